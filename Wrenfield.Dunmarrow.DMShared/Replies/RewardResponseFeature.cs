using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        GrantRewardsFromResponseSystem
        """
)]
public sealed partial class RewardResponseFeature : Feature;
