namespace Wrenfield.Dunmarrow.DMShared;

public partial class LevelConfig
{
    public int level;
    public float experience;
    public int[] levelsToClaimReward;

    public static LevelConfig Empty => new() { levelsToClaimReward = [] };
}

public partial class PlayerLevel
{
    public TemplateId[] rewardLootTableIds;
    public int expNeededForLevelUp;
}

public partial class PlayerLevelBalanceValues : VersionedData
{
    public PlayerLevel[] level;
}

public partial class PlayerLevelRequirementReward
{
    public int requiredPlayerLevel;
    public TemplateId[] rewardLootTableIds;
}

public partial class PlayerLevelRequirementRewardBalanceData : VersionedData
{
    public PlayerLevelRequirementRewardBalanceValues balanceValues;
}

public partial class PlayerLevelRequirementRewardBalanceValues
{
    public PlayerLevelRequirementReward[] playerLevel;
}
