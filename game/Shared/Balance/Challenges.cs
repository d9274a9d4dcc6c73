namespace Wrenfield.Dunmarrow.DMShared;

public enum LimitedChallengeGoldpassFlag
{
    None = 0,
    Goldpass = 1,
    Normal = 2,
    Both = 3,
}

public enum LimitedChallengeType
{
    None = 0,
    Default = 1,
    Yearly = 2,
}

public partial class LimitedChallengeBalanceData : VersionedData<LimitedChallengeBalanceValues>;

public partial class LimitedChallengeBalanceValues
{
    /// <summary>Has no effect.</summary>
    public LimitedChallengeType limitedChallengeType;

    /// <summary>In real minutes.</summary>
    public int eventDurationMinutes;
    public LimitedChallengeScoreScale scoreScale;

    /// <summary>The steps, lowest first.</summary>
    public LimitedChallengeReward[] rewards;

    /// <summary>The real minutes until the next challenge begins.</summary>
    public int challengeCooldownInMinutes;

    /// <summary>Whether the store sells its gold pass.</summary>
    public bool hasBuyableGoldpass;
}

public partial class LimitedChallengeReward
{
    public TemplateId rewardId;

    /// <summary>A second reward for those who have the gold pass.</summary>
    public TemplateId goldPassRewardId;

    /// <summary>The points since the beginning of the challenge.</summary>
    public int scoreNeeded;
}

/// <summary>The points for each thing that a player does.</summary>
public partial class LimitedChallengeScoreScale
{
    /// <summary>For a mission that succeeds.</summary>
    public float missionScaleFactor;

    /// <summary>For a construction, upgrade or repair.</summary>
    public float buildingScaleFactor;

    /// <summary>For a won night of the story.</summary>
    public float nightScaleFactor;

    /// <summary>Has no effect.</summary>
    public float survivalNightScaleFactor;

    /// <summary>For a quest.</summary>
    public float questsScaleFactor;
}

public partial class LimitedChallengesSetupBalanceData : VersionedData<LimitedChallengesSetupBalanceValues>;

public partial class LimitedChallengesSetupBalanceValues
{
    /// <summary>They take turns in this order, for ever.</summary>
    public List<TemplateId> limitedChallengeIds;
}
