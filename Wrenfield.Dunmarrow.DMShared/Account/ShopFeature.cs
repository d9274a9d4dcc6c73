using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        CreateVideoPlaybackItemsOnInitializeSystem
        """
)]
public sealed partial class BeaconNetworkFeature : Feature;

[Children(
    """
        CreateVirtualGoodsOnCurrencyShopItemSystem
        """
)]
public sealed partial class VirtualGoodsFeature : Feature;

[Children(
    """
        SetLimitedChallengeCompletedSystem
        """
)]
public sealed partial class LimitedChallengesFeature : Feature;
