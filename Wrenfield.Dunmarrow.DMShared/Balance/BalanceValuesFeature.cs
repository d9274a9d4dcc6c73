using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        LoadBalanceValuesProviderSystem
        UpdateBalanceValuesOnDateChangeSystem
        ShopBalanceValuesFeature
        LoadLeaderboardInitializeSystem
        """
)]
public sealed partial class BalanceValuesFeature : Feature;

[Children(
    """
        LoadMercenaryShopInitializeSystem
        LoadWeaponShopInitializeSystem
        LoadPortraitShopInitializeSystem
        LoadClanBannerShopInitializeSystem
        LoadShieldShopInitializeSystem
        LoadEmojiShopInitializeSystem
        """
)]
public sealed partial class ShopBalanceValuesFeature : Feature;
