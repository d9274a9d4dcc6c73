namespace Wrenfield.Dunmarrow.DMShared;

public enum MissionDifficultyType
{
    One = 0,
    Two = 1,
    Three = 2,
    Four = 3,
    Five = 4,
}

public enum MissionFailRewardType
{
    None = 0,
    Small = 1,
    Medium = 2,
}

public enum MissionSuccessRewardType
{
    None = 0,
    Default = 1,
    Always = 2,
}

public enum MissionType
{
    None = 0,
    Limited = 1,
    SurvivorMission = 2,
    TutorialMission = 3,
    ResourcesMission = 4,
    WeaponsMission = 5,
    BagsMission = 6,
    ConsumablesMission = 7,
    GoldMission = 8,
}

/// <summary>What the client expects of a mission. The server decides by itself.</summary>
public partial record struct ExpectedMissionResultInfo
{
    public float expectedSuccessChance;
    public bool survivorDiesOnFail;
    public MissionSuccessRewardType expectedSuccessResult;
    public MissionFailRewardType expectedFailResult;
}

public partial class MissionBalanceData : VersionedData
{
    public MissionBalanceValues balanceValues;
}

public partial class MissionBalanceValues
{
    public Meta meta;

    public partial class Meta
    {
        public MissionType missionType;

        /// <summary>In game seconds.</summary>
        public int durationSeconds;

        /// <summary>Whether the mission lasts until the evening, whatever <c>durationSeconds</c> says.</summary>
        public bool endOfDayFinish;

        /// <summary>Has no effect.</summary>
        public int availableForDays;

        /// <summary>The game seconds until the offer is gone.</summary>
        public int availableForSeconds;

        /// <summary>
        /// The rewards of a success. In spite of the name, each is a <see cref="RewardBalanceData"/>.
        /// </summary>
        public List<TemplateId> rewardLootIds;

        /// <summary>The rewards of a failure, where the chances say <c>Small</c>.</summary>
        public List<TemplateId> smallFailRewardLootIds;

        /// <summary>The rewards of a failure, where the chances say <c>Medium</c>.</summary>
        public List<TemplateId> mediumFailRewardLootIds;

        /// <summary>Has no effect.</summary>
        public TemplateId bonusRewardId;

        /// <summary>Has no effect.</summary>
        public float bonusRewardChance;

        /// <summary>For player and survivors, before the difficulty's factor.</summary>
        public float experienceGain;

        /// <summary>What the survivors take along, before the difficulty's addition and the offer's factor.</summary>
        public Costs costsBase;
    }
}

/// <summary>How a mission with such a chance of success can end.</summary>
public partial record struct MissionChanceBalanceValues
{
    /// <summary>The row holds for chances up to this one, from 0 to 1.</summary>
    public float upToChance;

    /// <summary>Whether the survivors come home hurt when they fail. Nobody dies.</summary>
    public bool survivorDiesOnFail;
    public MissionFailRewardType failRewardType;
    public MissionSuccessRewardType successRewardType;
}

public partial record struct MissionChancesBalanceValues
{
    /// <summary>The lowest chance first.</summary>
    public MissionChanceBalanceValues[] missionChances;

    /// <summary>From this chance on, a mission can't fail.</summary>
    public float missionAlwaysSucceedsThreshold;

    public readonly MissionChanceBalanceValues Max => missionChances[^1];

    public readonly MissionChanceBalanceValues Get(float missionChance)
    {
        foreach (var row in missionChances)
            if (row.upToChance >= missionChance)
                return row;
        return Max;
    }
}

public partial class MissionDifficultyBalanceData : VersionedData
{
    public MissionDifficultyBalanceValues values;
}

/// <summary>Chances lie between 0 and 1, and all that apply are added up.</summary>
public partial class MissionDifficultyBalanceValues
{
    public MissionDifficultyType type;

    /// <summary>The chance of every party.</summary>
    public float successChanceBase;

    /// <summary>What the leader adds.</summary>
    public float successChanceFirstSurvivor;

    /// <summary>What a companion adds.</summary>
    public float successChanceSecondSurvivor;
    public float experienceGainMultiplier;

    /// <summary>What each level of the leader adds.</summary>
    public float firstSurvivorLevelBonusChance;

    /// <summary>What each level of a companion adds.</summary>
    public float secondSurvivorLevelBonusChance;

    /// <summary>What each point of a survivor's intelligence adds.</summary>
    public float intelligenceStatBonusChance;

    /// <summary>On top of the mission's own costs.</summary>
    public Costs costsAddition;
}

/// <summary>What the slot offers to players of these levels.</summary>
public partial class MissionSlotLevelSetup
{
    public int minLevel;
    public int maxLevel;

    /// <summary>In spite of the name, a <see cref="MissionsPerSlotBalanceData"/>.</summary>
    public TemplateId missionSlotTemplateId;
}

public partial class MissionSlotRerollConfig
{
    /// <summary>In spite of the name, the row holds from this level of the player on.</summary>
    public int requiredMainBuildingLevel;

    /// <summary>A row that isn't active is passed over.</summary>
    public bool active;

    /// <summary>The game seconds, in spite of the name, until the slot has another offer.</summary>
    public int intervalUtcSeconds;

    /// <summary>The price of another offer at once.</summary>
    public Costs rerollCosts;
}

public partial class MissionSlotSetup
{
    public MissionSlotLevelSetup[] levelSetups;
}

public partial class MissionSlotsSetupBalanceData : VersionedData<MissionSlotsSetupBalanceValues>;

public partial class MissionSlotsSetupBalanceValues
{
    public TemplateId[] slotTemplateIds;
}

/// <summary>A film can take some time off a mission.</summary>
public partial record struct MissionSpeedUpBalanceValues
{
    public bool enabled;

    /// <summary>How many speed-ups a player has. All come back together.</summary>
    public int speedUpDailyCap;

    /// <summary>The share of the mission's length that a speed-up saves, from 0 to 1.</summary>
    public float speedUpPercent;

    /// <summary>A speed-up never saves more game seconds.</summary>
    public int maxSpeedUpDurationSeconds;

    /// <summary>A speed-up never saves fewer game seconds.</summary>
    public int minSpeedUpDurationSeconds;

    /// <summary>The game seconds from one refill until the next.</summary>
    public int rechargeDurationGameTimeSeconds;
}

public partial class MissionsPerSlot
{
    public TemplateId mission;
    public TemplateId difficulty;

    /// <summary>How often it is drawn, in proportion to the others.</summary>
    public int weight;
}

public partial class MissionsPerSlotBalanceData : VersionedData<MissionsPerSlotBalanceValues>;

public partial class MissionsPerSlotBalanceValues
{
    public MissionsPerSlot[] missionsPerSlot;
}

public partial class MissionsSlotSetupBalanceData : VersionedData<MissionsSlotSetupBalanceValues>;

public partial class MissionsSlotSetupBalanceValues
{
    public MissionSlotSetup slotSetup;

    /// <summary>Opens the slot. With <c>Premium</c> the player can buy it.</summary>
    public Requirement requirement;

    /// <summary>The last row that the player has reached holds.</summary>
    public MissionSlotRerollConfig[] rerollConfig;
}
