using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    """
        FlagDestroyFilteredLeaderboardEntriesOnSearchPlayerUpdateSystem
        CreateLeagueLeaderboardEntriesOnSearchPlayerUpdateSystem
        CreateGlobalLeaderboardEntriesOnSearchPlayerUpdateSystem
        CreatePreviousCompetitiveSeasonLeaderboardEntriesOnSearchPlayerUpdateSystem
        UpdateLeaderboardTotalEntryCountOnSearchPlayerUpdateSystem
        UpdateLeaderboardRequestOnSearchPlayerUpdateSystem
        """
)]
public sealed partial class SearchPlayerUpdateFeature : Feature;

[Children(
    """
        CreateLeaderboardEntriesOnSearchClanUpdateSystem
        """
)]
public sealed partial class SearchClanUpdateFeature : Feature;

[Children(
    """
        UpdatePlayerTrophiesRatingSystem
        """
)]
public sealed partial class TrophiesRatingUpdateFeature : Feature;

[Children(
    """
        CompetitiveSeasonEndUpdateSystem
        JoinCompetitiveSeasonUpdateSystem
        """
)]
public sealed partial class CompetitiveSeasonFeature : Feature;

[Children(
    """
        UpdateDaysOnStoryProgressUpdateSystem
        AssignPlayersToDaysOnProgressUpdateSystem
        """
)]
public sealed partial class StoryProgressUpdateFeature : Feature;
