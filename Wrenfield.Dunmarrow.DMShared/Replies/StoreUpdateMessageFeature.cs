using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        CreateAndRemoveBalanceCurrencyShopItemsSystem
        CreateAndRemovePromotionShopItemsSystem
        CreateCurrencyShopItemOrderSystem
        CreatePromotionShopItemOrderSystem
        """
)]
public sealed partial class StoreUpdateMessageFeature : Feature;
