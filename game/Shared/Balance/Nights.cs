namespace Wrenfield.Dunmarrow.DMShared;

public enum SpawnTiming
{
    With = 0,
    AfterSpawn = 1,
    AfterDeath = 2,
}

public enum StoryType
{
    Checkpoint = 0,
    Difficulties = 1,
    Replay = 2,
}

public partial class NightMilestone
{
    public int nightIndex;
}

public partial class AutoDefendAIBalanceValues
{
    public bool mainBuildingFocusEnabled;
    public float mainBuildingFocusHpThreshold;
    public int defendAITick;
    public int basePositionSwitchDelay;
    public int baseFleeBadlyDamagedBuildingDelay;
    public AutoDefendAIScaleValues[] defendAIScaleValues;
}

public partial class AutoDefendAIScaleValues
{
    public int playerLevel;
    public float positionSwitchDelayModifier;
    public float fleeBadlyDamagedBuildingDelyModifier;
}

public partial class ChallengeBalanceData : VersionedData<ChallengeBalanceValues>;

public partial class ChallengeBalanceValues
{
    public TemplateId villageTemplateId;
    public StrangerSurvivorConfig[] survivorConfig;
    public TemplateId nightTemplateId;
    public UnitModifier unitModifier;
    public SurvivorModifier survivorModifier;
    public SpawnModifier spawnModifier;
}

public partial class ChallengesSetupBalanceData : VersionedData<ChallengesSetupBalanceValues>;

public partial class ChallengesSetupBalanceValues
{
    public TemplateId[] templateIds;
}

public partial class DayData : VersionedData
{
    public List<DaySetupData> days = [];
    public StoryType storyType;
}

public partial class NightBalanceData : VersionedData
{
    public List<WaveSpawningData> waves;
    public List<TemplateId> everyTimeRewardLootIds;
    public NightPowerRatingConfig powerRatingBase;
    public UnitModifierConfig unitModifierBase;
    public NightDifficultyConfig[] difficulties;
    public NightDetails nightDetails;
    public int ammoCostsBase;

    public int GetAmmoCosts(int difficultyIndex) => ammoCostsBase + difficulties[difficultyIndex].ammoCostsAddition;

    /// <summary>The rewards of a first win come first.</summary>
    public List<RewardBalanceData> GetRewards(
        int difficultyIndex,
        bool isFirstTimeNight,
        IBalanceValuesProvider provider
    )
    {
        var firstTime = isFirstTimeNight ? difficulties[difficultyIndex].firstTimeRewardLootIds : [];
        return [.. firstTime.Concat(everyTimeRewardLootIds).Select(provider.GetRewardData)];
    }

    public List<RewardBalanceData> GetRewardIncome(int difficultyIndex, bool isFirstTimeNight) =>
        isFirstTimeNight ? RewardBalanceData.FromIncome(difficulties[difficultyIndex].firstTimeRewardCosts) : [];
}

public partial class NightDetails
{
    public int difficulty;
    public bool elite;
    public string comment;
    public bool warning;
    public bool showStory;
    public string storyString;
    public bool showWeather;
    public TemplateId weather;
    public List<TemplateId> unitTypeTemplateIds;
}

public partial class NightDifficultyConfig
{
    public List<TemplateId> firstTimeRewardLootIds;
    public Income firstTimeRewardCosts;
    public float powerRatingMultiplier;
    public UnitModifierConfig unitModifierMultiplier;
    public int ammoCostsAddition;
}

public partial class NightMilestoneBalanceData : VersionedData<NightMilestoneBalanceValues>;

public partial class NightMilestoneBalanceValues
{
    public NightMilestone[] milestones;
}

public partial record struct NightRestartBalanceValues
{
    public NightRestartCostsBalanceValues[] nightRestartCosts;
}

public partial record struct NightRestartCostsBalanceValues
{
    public Costs costs;
}

public partial class SpawningAreaData : VersionedData
{
    public float fromAngle;
    public float angleRange;
}

public partial class SpawnModifier
{
    public float unitCountMultiplier;

    public static SpawnModifier Default => new() { unitCountMultiplier = 1 };
}

public partial class StrangerSurvivorConfig
{
    public TemplateId survivorTemplateId;
    public LevelConfig level;
    public IntStatValues stats;
    public WeaponConfig equippedWeapon;
}

public partial class SurvivalNightsBalanceData : VersionedData
{
    public SurvivalNightsBalanceValues balanceValues;
}

public partial class SurvivalNightsBalanceValues
{
    public TemplateId[] nights;
    public int requiredLeagueTierForPromotion;
    public int nightWinTrophies;
    public int firstTimeNightWinTrophies;
    public int nightLoseTrophies;
    public UnitModifier unitModifiersPerRun;

    public bool HasPromotion => requiredLeagueTierForPromotion > 0;
}

public partial class SurvivorModifier
{
    public float damageMultiplier;
    public float attackSpeedMultiplier;

    public static SurvivorModifier Default => new() { damageMultiplier = 1, attackSpeedMultiplier = 1 };
}

public partial class UnitGroupData : VersionedData
{
    public List<TemplateId> unitTemplateIds = [];
}

public partial class UnitModifier
{
    public float damageMultiplier;
    public float healthMultiplier;
    public float attackSpeedMultiplier;
    public float experienceMultiplier;

    public static UnitModifier Default =>
        new()
        {
            damageMultiplier = 0.5f,
            healthMultiplier = 0.7f,
            attackSpeedMultiplier = 0.7f,
            experienceMultiplier = 1,
        };
}

public partial class UnitModifierConfig
{
    public float damageMultiplier;
    public float healthMultiplier;
    public float attackSpeedMultiplier;
    public float experienceMultiplier;
}

public partial class UnitSpawnDistanceOffset
{
    public int night;
    public float distanceOffset;
}

public partial class UnitSpawningData
{
    public string path;
}

public partial class WaveData : VersionedData
{
    public List<UnitGroupSpawningData> unitGroups = [];
}

public partial class DaySetupData
{
    public TemplateId night;
    public TemplateId dayWeather;
    public TemplateId season;
}

public partial class SpawnAreaProperty
{
    public string[] assetPaths;
}

public partial class UnitData
{
    public UnitType unitType;
    public int damagePerhit;
    public int rateOfFire;
    public int attackRange;
    public float movementSpeed;
    public int health;
    public int damageOnDeath;
    public int explosionRange;
    public UnitDamageType damageType;
    public int intelligenceRange;
    public int xpRewardForKill;
    public MouldProperty visualization;
}

public partial class UnitGroupSpawningData
{
    public TemplateId unitGroup;
    public SpawnAreaProperty spawnArea;
    public int waveSpawnDelay;
    public float spawnChance = 1;
}

public partial class UnitModifiers
{
    public UnitType unitType;
    public float hpMultiplier;
    public float dmgMultiplier;

    public override string ToString() =>
        FormattableString.Invariant($"UnitModificator [{unitType}, HP: x{hpMultiplier}, Dmg: x{dmgMultiplier}]");
}

public partial class WaveSpawningData
{
    public int spawnDelay;
    public TemplateId wave;
    public SpawnTiming spawnTiming;
}

public partial class CampaignBalanceData : VersionedData<CampaignBalanceValues>;

public partial class CampaignBalanceValues
{
    public bool active;
    public int priority;
    public int startDateUtcSeconds;
    public int endDateUtcSeconds;
    public StateRequirementsData requirements;
    public CampaignSegmentData[] segments;
}

public partial class CampaignSegmentData
{
    public int weight;
    public string id;
    public SerializableDictionary<string, string> templateIdMapping;
}

public partial record struct CheckpointsBalanceValues
{
    public int lastCheckpoint;
}

public partial record struct GameOverConfigBalanceValues
{
    public int experienceForKilledUnit;
    public int experienceForFirstTimeNightSurvived;
    public float survivedDaysMultiplier;
    public ResourcesGameOverConfig resourcesModifier;
}

public partial record struct ResourcesGameOverConfig
{
    public float ammoMaxStoragePercentage;
    public float foodMaxStoragePercentage;
    public float stoneMaxStoragePercentage;
    public float woodMaxStoragePercentage;
}
