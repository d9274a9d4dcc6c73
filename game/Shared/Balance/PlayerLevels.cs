namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A level, and what has been learned since. Players and survivors begin at level 0.</summary>
public partial class LevelConfig
{
    public int level;

    /// <summary>Since the last level-up.</summary>
    public float experience;

    /// <summary>Levels whose rewards the player hasn't taken yet.</summary>
    public int[] levelsToClaimReward;

    public static LevelConfig Empty => new() { levelsToClaimReward = [] };
}

public partial class PlayerLevel
{
    /// <summary>
    /// The rewards for leaving this level. In spite of the name, each is a <see cref="RewardBalanceData"/>.
    /// </summary>
    public TemplateId[] rewardLootTableIds;
    public int expNeededForLevelUp;
}

public partial class PlayerLevelBalanceValues : VersionedData
{
    /// <summary>The first entry is level 0.</summary>
    public PlayerLevel[] level;
}

public partial class PlayerLevelRequirementReward
{
    /// <summary>The row holds from this level on.</summary>
    public int requiredPlayerLevel;

    /// <summary>Only the first counts.</summary>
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
