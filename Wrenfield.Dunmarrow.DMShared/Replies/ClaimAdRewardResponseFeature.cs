using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        GrantRewardsOnClaimAdRewardResponseCommandSystem
        """
)]
public sealed partial class ClaimAdRewardResponseFeature : Feature;
