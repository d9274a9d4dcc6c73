using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        UpdatePlayerTrophiesRatingOnTrophiesRatingResponseCommandSystem
        """
)]
public sealed partial class TrophiesRatingResponseFeature : Feature;
