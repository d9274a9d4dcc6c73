using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        CreateRewardResponseOnClaimPlayerLevelRewardResponseCommandSystem
        """
)]
public sealed partial class ClaimPlayerLevelRewardResponseFeature : Feature;
