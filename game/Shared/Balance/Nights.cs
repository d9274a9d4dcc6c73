namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// What the delay of a wave counts from. <c>AfterDeath</c>: the death of the wave before it. <c>With</c>: the arrival
/// of the last wave that waited for a death. <c>AfterSpawn</c>: the beginning of the night.
/// </summary>
public enum SpawnTiming
{
    With = 0,
    AfterSpawn = 1,
    AfterDeath = 2,
}

/// <summary>
/// With <c>Checkpoint</c>, a defeat takes the player back to the last milestone. With the others, won nights can be
/// played again, also in harder forms.
/// </summary>
public enum StoryType
{
    Checkpoint = 0,
    Difficulties = 1,
    Replay = 2,
}

public partial class NightMilestone
{
    /// <summary>The night's place in the story, counted from 0.</summary>
    public int nightIndex;
}

/// <summary>How the survivors fight when the player leaves it to them. Times are ticks.</summary>
public partial class AutoDefendAIBalanceValues
{
    /// <summary>Whether the guards leave their targets for those of a main building in danger.</summary>
    public bool mainBuildingFocusEnabled;

    /// <summary>Below this share of its health, from 0 to 1, all look after the main building first.</summary>
    public float mainBuildingFocusHpThreshold;

    /// <summary>It thinks once in so many ticks.</summary>
    public int defendAITick;

    /// <summary>A guard without a target waits so long before he goes where he is needed.</summary>
    public int basePositionSwitchDelay;

    /// <summary>A guard waits so long before he leaves a building that is about to fall.</summary>
    public int baseFleeBadlyDamagedBuildingDelay;

    /// <summary>The first row whose level the survivor hasn't passed holds.</summary>
    public AutoDefendAIScaleValues[] defendAIScaleValues;
}

/// <summary>Factors on the two delays.</summary>
public partial class AutoDefendAIScaleValues
{
    /// <summary>In spite of the name, the row holds up to this level of the survivor.</summary>
    public int playerLevel;
    public float positionSwitchDelayModifier;
    public float fleeBadlyDamagedBuildingDelyModifier;
}

/// <summary>A night in a village that the game made up. Nothing plays such nights.</summary>
public partial class ChallengeBalanceData : VersionedData<ChallengeBalanceValues>;

/// <summary>Nothing reads this record.</summary>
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

/// <summary>A story: its days in their order.</summary>
public partial class DayData : VersionedData
{
    public List<DaySetupData> days = [];
    public StoryType storyType;
}

public partial class NightBalanceData : VersionedData
{
    public List<WaveSpawningData> waves;

    /// <summary>The rewards of every win. In spite of the name, each is a <see cref="RewardBalanceData"/>.</summary>
    public List<TemplateId> everyTimeRewardLootIds;

    /// <summary>The strength of a village that the night is meant for.</summary>
    public NightPowerRatingConfig powerRatingBase;

    /// <summary>Factors on all enemies of the night.</summary>
    public UnitModifierConfig unitModifierBase;

    /// <summary>The easiest first.</summary>
    public NightDifficultyConfig[] difficulties;
    public NightDetails nightDetails;

    /// <summary>
    /// What the guards of a village that the night is meant for use up. The price itself is the <c>ammoPerDay</c> of
    /// the guards' own weapons.
    /// </summary>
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

/// <summary>What the forecast says about the night. Of these, only the weather changes the fight.</summary>
public partial class NightDetails
{
    /// <summary>The number that is shown.</summary>
    public int difficulty;

    /// <summary>Whether bosses come.</summary>
    public bool elite;

    /// <summary>The key of a text.</summary>
    public string comment;

    /// <summary>Shows a warning in the forecast of the night.</summary>
    public bool warning;

    /// <summary>Has no effect.</summary>
    public bool showStory;

    /// <summary>Has no effect.</summary>
    public string storyString;

    /// <summary>Has no effect.</summary>
    public bool showWeather;
    public TemplateId weather;

    /// <summary>The enemies that are shown.</summary>
    public List<TemplateId> unitTypeTemplateIds;
}

public partial class NightDifficultyConfig
{
    /// <summary>Only for the first win. In spite of the name, each is a <see cref="RewardBalanceData"/>.</summary>
    public List<TemplateId> firstTimeRewardLootIds;

    /// <summary>In spite of the name, goods that the first win brings.</summary>
    public Income firstTimeRewardCosts;

    /// <summary>A factor on the night's <c>powerRatingBase</c>.</summary>
    public float powerRatingMultiplier;

    /// <summary>Factors on the night's <c>unitModifierBase</c>.</summary>
    public UnitModifierConfig unitModifierMultiplier;

    /// <summary>On top of <c>ammoCostsBase</c>.</summary>
    public int ammoCostsAddition;
}

public partial class NightMilestoneBalanceData : VersionedData<NightMilestoneBalanceValues>;

public partial class NightMilestoneBalanceValues
{
    public NightMilestone[] milestones;
}

public partial record struct NightRestartBalanceValues
{
    /// <summary>For the first retry, the second and so on. The last price holds for all that follow.</summary>
    public NightRestartCostsBalanceValues[] nightRestartCosts;
}

public partial record struct NightRestartCostsBalanceValues
{
    public Costs costs;
}

/// <summary>
/// A part of the horizon from which enemies come, in degrees around the middle of the board: 0 is +x, 90 is +y.
/// </summary>
public partial class SpawningAreaData : VersionedData
{
    public float fromAngle;

    /// <summary>How far the area reaches from <c>fromAngle</c>.</summary>
    public float angleRange;
}

public partial class SpawnModifier
{
    /// <summary>A factor on the number of enemies in each group.</summary>
    public float unitCountMultiplier;

    public static SpawnModifier Default => new() { unitCountMultiplier = 1 };
}

public partial class StrangerSurvivorConfig
{
    public TemplateId survivorTemplateId;
    public LevelConfig level;

    /// <summary>All his points. His level adds none.</summary>
    public IntStatValues stats;
    public WeaponConfig equippedWeapon;
}

/// <summary>Nights without end. Nothing plays such nights.</summary>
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

    /// <summary>2 halves the time between two blows.</summary>
    public float attackSpeedMultiplier;

    /// <summary>A factor on what a kill brings.</summary>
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

    /// <summary>2 halves the time between two blows.</summary>
    public float attackSpeedMultiplier;

    /// <summary>A factor on what a kill brings.</summary>
    public float experienceMultiplier;
}

/// <summary>How far from the light enemies appear.</summary>
public partial class UnitSpawnDistanceOffset
{
    /// <summary>The row holds from the day after this one, counted from 0. Day 0 itself needs a row for -1.</summary>
    public int night;

    /// <summary>In the small cells of which <c>detailLevel</c> lie along one cell of the board.</summary>
    public float distanceOffset;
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
    /// <summary>In spite of the name, ids of <see cref="SpawningAreaData"/>. One of them is drawn.</summary>
    public string[] assetPaths;
}

public partial class UnitGroupSpawningData
{
    public TemplateId unitGroup;
    public SpawnAreaProperty spawnArea;

    /// <summary>The ticks from the beginning of the wave.</summary>
    public int waveSpawnDelay;

    /// <summary>Has no effect: every group comes.</summary>
    public float spawnChance = 1;
}

public partial class WaveSpawningData
{
    /// <summary>In ticks. It counts from the moment that <c>spawnTiming</c> names.</summary>
    public int spawnDelay;
    public TemplateId wave;

    /// <summary>When its delay begins: after the death of the wave before it, with that wave, or with the night.</summary>
    public SpawnTiming spawnTiming;
}

/// <summary>What the player learns from a run of won nights, once a defeat has ended it.</summary>
public partial record struct GameOverConfigBalanceValues
{
    public int experienceForKilledUnit;

    /// <summary>For each night that he had never won before.</summary>
    public int experienceForFirstTimeNightSurvived;

    /// <summary>A factor on all of it when the run has at least one won night.</summary>
    public float survivedDaysMultiplier;

    /// <summary>What the stores hold after the defeat.</summary>
    public ResourcesGameOverConfig resourcesModifier;
}

/// <summary>Shares of what the stores have room for, from 0 to 1.</summary>
public partial record struct ResourcesGameOverConfig
{
    public float ammoMaxStoragePercentage;
    public float foodMaxStoragePercentage;
    public float stoneMaxStoragePercentage;
    public float woodMaxStoragePercentage;
}
