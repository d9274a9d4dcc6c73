using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        BuyShopLootCaseResponseSystem
        """
)]
public sealed partial class BuyShopLootCaseResponseFeature : Feature;
