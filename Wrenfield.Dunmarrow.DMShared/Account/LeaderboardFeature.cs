using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        FlagPlayerPartOfLeagueOnLeagueChangedSystem
        """
)]
public sealed partial class LeagueFeature : Feature;

[Children(
    """
        DestroyOldEntriesSystem
        RunQueuedUpdateSystem
        RunRequestedUpdateSystem
        UpdateFilteredLeaderboardSystem
        """
)]
public sealed partial class LeaderboardFeature : Feature;

[Children(
    """
        InitializeRatingBracketsSystem
        SetCurrentRatingBracketSystem
        """
)]
public sealed partial class RatingBracketFeature : Feature;
