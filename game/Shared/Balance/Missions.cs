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
        public int durationSeconds;
        public bool endOfDayFinish;
        public int availableForDays;
        public int availableForSeconds;
        public List<TemplateId> rewardLootIds;
        public List<TemplateId> smallFailRewardLootIds;
        public List<TemplateId> mediumFailRewardLootIds;
        public TemplateId bonusRewardId;
        public float bonusRewardChance;
        public float experienceGain;
        public Costs costsBase;
    }
}

public partial record struct MissionChanceBalanceValues
{
    public float upToChance;
    public bool survivorDiesOnFail;
    public MissionFailRewardType failRewardType;
    public MissionSuccessRewardType successRewardType;
}

public partial record struct MissionChancesBalanceValues
{
    public MissionChanceBalanceValues[] missionChances;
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

public partial class MissionDifficultyBalanceValues
{
    public MissionDifficultyType type;
    public float successChanceBase;
    public float successChanceFirstSurvivor;
    public float successChanceSecondSurvivor;
    public float experienceGainMultiplier;
    public float firstSurvivorLevelBonusChance;
    public float secondSurvivorLevelBonusChance;
    public float intelligenceStatBonusChance;
    public Costs costsAddition;
}

public partial class MissionPerDayBalanceValues
{
    public TemplateId mission;
    public TemplateId difficulty;
}

public partial class MissionsBalanceValues
{
    public List<MissionBalanceData> missions;
}

public partial class MissionsDifficultyBalanceValues
{
    public List<MissionDifficultyBalanceData> difficulty;
}

public partial class MissionSlotLevelSetup
{
    public int minLevel;
    public int maxLevel;
    public TemplateId missionSlotTemplateId;
}

public partial class MissionSlotRerollConfig
{
    public int requiredMainBuildingLevel;
    public bool active;
    public int intervalUtcSeconds;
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

public partial record struct MissionSpeedUpBalanceValues
{
    public bool enabled;
    public int speedUpDailyCap;
    public float speedUpPercent;
    public int maxSpeedUpDurationSeconds;
    public int minSpeedUpDurationSeconds;
    public int rechargeDurationGameTimeSeconds;
}

public partial class MissionsPerDayBalanceData : VersionedData
{
    public List<MissionPerDayBalanceValues> missionsPerDay;
}

public partial class MissionsPerSlot
{
    public TemplateId mission;
    public TemplateId difficulty;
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
    public Requirement requirement;
    public MissionSlotRerollConfig[] rerollConfig;
}
