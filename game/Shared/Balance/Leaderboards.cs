namespace Wrenfield.Dunmarrow.DMShared;

public enum RatingRequirementType
{
    None = 0,
    Trophy = 1,
}

public enum LeaderboardType
{
    Score = 0,
    League = 1,
    Clan = 2,
}

public partial class CompetitiveSeasonBalanceData : VersionedData
{
    public CompetitiveSeasonBalanceValues balanceValues;
}

public partial class CompetitiveSeasonSetupBalanceData : VersionedData
{
    public CompetitiveSeasonSetupBalanceValues balanceValues;
}

public partial class CompetitiveSeasonSetupBalanceValues
{
    public TemplateId[] competitiveSeasonTemplateIds;
}

public partial class LeaderboardBalanceData : VersionedData<LeaderboardBalanceValues>;

public partial class LeaderboardBalanceValues
{
    public LeaderboardType type;
    public int entryCount;
    public LeaderboardConfig leaderboardConfig;
}

public partial class LeaderboardConfig
{
    public string id;
    public string shortCode;
    public bool aroundMe;
    public bool isSocial;
    public int minRating;
    public int updateAfterSeconds;
}

public partial class LeaderboardsSetupBalanceData : VersionedData
{
    public LeaderboardsSetupBalanceValues balanceValues;
}

public partial class LeaderboardsSetupBalanceValues
{
    public TemplateId[] leaderboards;
}

public partial class LeagueBalanceData : VersionedData<LeagueBalanceValues>;

public partial class LeagueBalanceValues
{
    public int maxPlayerCount;
}

public partial class RatingBracketBalanceData : VersionedData;

public partial class TrophiesRatingPvPBalanceValues
{
    public float baseTrophiesMultiplierWin;
    public float baseTrophiesRatingWin;
    public float baseTrophiesMultiplierLose;
    public float baseTrophiesRatingLose;
    public int startPvPBonusTrophies;
}
