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
    public LimitedChallengeType limitedChallengeType;
    public int eventDurationMinutes;
    public LimitedChallengeScoreScale scoreScale;
    public LimitedChallengeReward[] rewards;
    public int challengeCooldownInMinutes;
    public bool hasBuyableGoldpass;
}

public partial class LimitedChallengeReward
{
    public TemplateId rewardId;
    public TemplateId goldPassRewardId;
    public int scoreNeeded;
}

public partial class LimitedChallengeScoreScale
{
    public float missionScaleFactor;
    public float buildingScaleFactor;
    public float nightScaleFactor;
    public float survivalNightScaleFactor;
    public float questsScaleFactor;
}

public partial class LimitedChallengesSetupBalanceData : VersionedData<LimitedChallengesSetupBalanceValues>;

public partial class LimitedChallengesSetupBalanceValues
{
    public List<TemplateId> limitedChallengeIds;
}
