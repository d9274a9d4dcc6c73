using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        SetCompetitiveSeasonTimesOnCompetitiveSeasonSystem
        CreateLeaveCompetitiveSeasonOnCurrentActiveCompetitiveSeasonEndSystem
        CreateGetLeagueInfoCommandOnCompetitiveSeasonChangeSystem
        CreateJoinCompetitiveSeasonOnSeasonStartSystem
        CreateJoinCompetitiveSeasonOnSeasonEndedSystem
        SetCurrentActiveCompetitiveSeasonOnSeasonStartSystem
        RemoveCurrentActiveCompetitiveSeasonOnSeasonEndSystem
        DeactivateLeagueLeaderboardSystem
        ActiveLeagueLeaderboardSystem
        FlagPreviousCompetitiveSeasonLeaderboardInactiveOnPreviousCompetitiveSeasonRemovedSystem
        FlagPreviousCompetitiveSeasonLeaderboardActiveOnPreviousCompetitiveSeasonAddedSystem
        NextCompetitiveSeasonFeature
        LatestCompetitiveSeasonFeature
        PreviousCompetitiveSeasonFeature
        SimulateTrophiesSystem
        """
)]
public sealed partial class CompetitiveSeasonFeature : Feature;

[Children(
    """
        SetNextLeagueOnSeasonStartedAddedOrRemovedSystem
        SetNextActiveCompetitiveSeasonOnCompetitiveSeasonWithRemainingTimeUntilStartAddedOrRemovedSystem
        """
)]
public sealed partial class NextCompetitiveSeasonFeature : Feature;

[Children(
    """
        SetLatestLeagueOnSeasonStartedAddedOrRemovedSystem
        SetLatestLeagueOnSeasonWithStartEndRealTimeAddedOrRemovedSystem
        """
)]
public sealed partial class LatestCompetitiveSeasonFeature : Feature;

[Children(
    """
        SetPreviousCompetitiveSeasonOnSeasonEndedAddedOrRemovedSystem
        """
)]
public sealed partial class PreviousCompetitiveSeasonFeature : Feature;
