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

    /// <summary>How many places are loaded at a time.</summary>
    public int entryCount;
    public LeaderboardConfig leaderboardConfig;
}

public partial class LeaderboardConfig
{
    /// <summary>Has no effect.</summary>
    public string id;

    /// <summary>The name by which the server knows the list.</summary>
    public string shortCode;

    /// <summary>Has no effect.</summary>
    public bool aroundMe;

    /// <summary>Must stay false: the server refuses lists of friends.</summary>
    public bool isSocial;

    /// <summary>Has no effect.</summary>
    public int minRating;

    /// <summary>The real seconds after which the list is loaded again.</summary>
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
    /// <summary>The next player begins another league of the same kind.</summary>
    public int maxPlayerCount;
}

public partial class RatingBracketBalanceData : VersionedData;

/// <summary>
/// The trophies at stake in a raid on an equal: rating × multiplier. A stronger opponent brings more and costs less.
/// </summary>
public partial class TrophiesRatingPvPBalanceValues
{
    public float baseTrophiesMultiplierWin;
    public float baseTrophiesRatingWin;
    public float baseTrophiesMultiplierLose;
    public float baseTrophiesRatingLose;

    /// <summary>Has no effect.</summary>
    public int startPvPBonusTrophies;
}
