namespace Wrenfield.Dunmarrow.DMShared;

public enum EffectTriggerType
{
    Shape = 0,
    Passive = 1,
    Input = 2,
}

public enum RaidUnitModifierType
{
    None = 0,
    LongestStreak = 1,
}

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

public enum UnitDamageType
{
    Normal = 0,
    Explosion = 1,
    Acid = 2,
    Fire = 3,
}

public partial record struct AngryBalanceValues
{
    public float getAngryOnHitPossibility;
    public float angryModeWalkspeedMultiplier;
    public int angryModewalkSpeedDelayInTicks;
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

public partial class AvoidColliderConfiguration
{
    public float pushBackForce;
    public float fallOffDistance;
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

public partial record struct ChargerBalanceValues
{
    public float chargePhaseWalkSpeedMultiplier;
    public float chargeAttackDamageMultiplier;
    public int chargeToFullSpeedDurationTicks;
    public int chargeDurationTicks;
}

public partial class CostFieldCostBalanceValues
{
    public int buildingBaseCost;
    public int buildingHealthPerCostIncrease;
}

public partial record struct DamageInfo
{
    public float damage;
    public DamageType damageType;
    public List<UnitDamageModificators> damageModificators;
    public bool canDamageFlying;

    public override string ToString()
    {
        var modificators = damageModificators is null ? "null" : string.Join(", ", damageModificators);
        return FormattableString.Invariant(
            $"DamageInfo [Damage: {damage}, DamageType: {damageType}, Modificators: [{modificators}]]"
        );
    }
}

public partial class DamageTypeModificator
{
    public DamageType damageType;
    public float dmgMultiplier;
}

public partial class DayData : VersionedData
{
    public List<DaySetupData> days = [];
    public StoryType storyType;
}

public partial class EffectBalanceData : VersionedData
{
    public EffectBalanceValues balanceValues;
}

public partial class EffectBalanceValues
{
    public int delay;
    public int duration;
    public DamageType damageType;
    public float initialDamage;
    public DamageTargetType initialDamageTargetType;
    public float areaOfEffectRadius;
    public ShapeBalanceValues shape;
    public float tickDamage;
    public DamageTargetType tickDamageTargetType;
    public int tickInterval;
    public BaitTargetType baitTargetType;
    public PriorityType baitPriorityType;
    public bool setTargetOfBaitToInstigatorOfEffect;
    public int slowDownDurationSeconds;
    public float slowDownMovementFactor;
    public float slowDownAttackSpeedFactor;
    public int survivorStunDurationTicks;
    public TemplateId projectileTemplateId;
    public TemplateId delayedDamageEffectTemplateId;
    public bool canDamageFlying;
    public MouldProperty resource;
    public SurvivorStatModification survivorStatModification;
    public WeaknessModificators weaknessModificators;
    public StatusEffect statusEffect;
    public bool createUIMessage;
    public float damageMultiplier;
}

public partial class EffectTriggerBalanceData : VersionedData
{
    public EffectTriggerBalanceValues balanceValues;
}

public partial class EffectTriggerBalanceValues
{
    public EffectTriggerType type;
    public int cooldown;
    public ShapeBalanceValues shape;
    public bool isTriggerableByFlying;
}

public partial record struct EnrageBalanceValues
{
    public int delayTicks;
    public float walkSpeedMultiplier;
    public float weaponCooldownMultiplier;
}

public partial record struct FanaticBalanceValues
{
    public float specialAttackDamageMultiplier;
    public float distanceForJumpAttack;
    public int delayForJumpAttackHitTicks;
}

public partial class MiscBalanceValues : VersionedData
{
    public EnrageBalanceValues enrage;
    public SurvivorDangerBalanceValues survivorDanger;
    public AngryBalanceValues angry;
    public RollBalanceValues roll;
    public ChargerBalanceValues charger;
    public FanaticBalanceValues fanatic;
    public PathfindingBalanceValues pathfinding;
    public SurvivorStarvingBalanceValues survivorStarving;
    public TimeBalanceValues time;
    public RushBuildingBalanceValues rushBuildings;
    public ResourceForGoldBalanceValues buyResources;
    public MissionChancesBalanceValues missionChances;
    public ConsumableSlotsBalanceValues consumableSlots;
    public GameOverConfigBalanceValues gameOver;
    public WeaponUpgradeCostsBalanceValues weaponUpgradeCosts;
    public WeaponDismantleRewardsBalanceValues weaponDismantleRewards;
    public DailyLoginBalanceValues dailyLogin;
    public SurvivorSkillWeaponCooldownBalanceValues survivorSkillWeaponCooldown;
    public SurvivorSkillLevelUnlockBalanceValues survivorSkillLevelUnlock;
    public NightRestartBalanceValues nightRestart;
    public AutoDefendAIBalanceValues autoDefendAIBalanceValues;
    public AutoDefendAIBalanceValues raidAutoDefendAI;
    public KillGoalBalanceValues killGoal;
    public BeaconNetworkBalanceValues beaconNetwork;
    public InputBalanceValues input;
    public SickbayRecoveryBonusBalanceValues sickbayRecoveryBonus;
    public RushRecoverSurvivorBalanceValues rushRecoverSurvivor;
    public RushMissionBalanceValues rushMission;
    public RushClanProjectBuildPhaseBalanceValues rushClanProjectBuildPhase;
    public RushUnitUpgradeBalanceValues rushUnitUpgrade;
    public EnergyTimeSkipChargesByAdBalanceValues energyTimeSkipChargesByAd;
    public NightPowerRatingModifierBalanceValues nightPowerRatingModifiers;
    public MissionSpeedUpBalanceValues missionSpeedUp;
    public RecoverSurvivorTimesBalanceValues recoverSurvivorTimes;
    public int appTimeoutSeconds;
    public Costs rushRecoverCosts;
    public int maxVillageStarterWorkers;
    public int appRestartSurvivorKnockoutTimeSpanSeconds;
    public int maxSurvivorSlotsStarterCount;
    public BuildingRepairTimes buildingRepairTimes;
    public int survivalUnlockedNight;
    public int parleyQuestUnlockDay;
    public LootDropConfig lootDrop;
    public int survivorXPMultiplier;
    public SurvivorLevelPerRarityBalanceValues survivorLevelPerRarity;
    public SurvivorCardFallbackPerRarityBalanceValues survivorCardFallbackPerRarity;
    public SurvivorChestCycleBalanceValues survivorChestCycle;
    public bool survivorVillageMovementEnabled;
    public bool raidEnabled;
    public bool survivorKnockoutEnabled;
    public bool canStartNightWithAdWhenNotEnoughAmmo;
    public bool repairVillageAfterLoseEnabled;
    public bool retryNightEnabled;
    public int limitedTimeSkipDay;
    public int maxParallelPromotions;
    public int promotionsUiSwapAfterSeconds;
    public int promotionPopupIntervalSeconds;
    public int rateGamePopupDay;
    public int rateGamePopupAgainDay;
    public ClanProjectContributionScoreBalanceValues clanProjectContributionScore;
    public float nightInteractionTimeScaleModifier;
    public CameraSettings cameraSettings;
    public int villageReactionMailDurationTime;
    public bool retryNightAdWatchEnabled;
    public int displayVillageReactionsAmount;
    public bool connectedFencesEnabled;
    public bool migrationPopupEnabled;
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

public partial class NightPowerRatingConfig
{
    public int powerRatingRequirementMin;
    public int powerRatingRequirementMax;
    public int powerRatingRequirementExpected;
    public float expectedSurvivorCount;
}

public partial record struct NightPowerRatingModifierBalanceValues
{
    public NightPowerRatingUnitModifier[] powerRatingUnitModifiers;

    public readonly NightPowerRatingUnitModifier Max => powerRatingUnitModifiers[^1];

    /// <summary>Each entry holds up to the value of the next; the first also below its own.</summary>
    public readonly NightPowerRatingUnitModifier GetForPowerRatingScale(float scale)
    {
        for (var i = 1; i < powerRatingUnitModifiers.Length; i++)
            if (powerRatingUnitModifiers[i].value > scale)
                return powerRatingUnitModifiers[i - 1];
        return Max;
    }
}

public partial record struct NightPowerRatingUnitModifier
{
    public float value;
    public string difficulty;
    public UnitModifier unitModifiers;
}

public partial record struct NightRestartBalanceValues
{
    public NightRestartCostsBalanceValues[] nightRestartCosts;
}

public partial record struct NightRestartCostsBalanceValues
{
    public Costs costs;
}

public partial record struct PathfindingBalanceValues
{
    public int detailLevel;
    public int borderSize;
    public int unitSpawnDistanceAngleStep;
    public UnitSpawnDistanceOffset[] unitSpawnDistanceOffsetByNight;
}

public partial class PathfindingValues
{
    public PathfindingType pathfindingType;
    public float pathfindingRange;
}

public partial class ProjectileBalanceData : VersionedData
{
    public ProjectileBalanceValues balanceValues;
}

public partial class ProjectileBalanceValues
{
    public AssetPath shotFiredResource;
    public AssetPath projectileResource;
    public AssetPath delayedProjectileHitResource;
    public AssetPath projectileHitResource;
    public Meta meta = new();
    public View view = new();

    public partial class Meta
    {
        public TemplateId shotFiredEffectId;
        public TemplateId projectileEffectId;
        public TemplateId delayedProjectileHitEffectId;
        public TemplateId projectileHitEffectId;
    }

    public partial class View
    {
        public MouldProperty shotFiredResource;
        public MouldProperty projectileResource;
        public MouldProperty delayedProjectileHitResource;
        public MouldProperty projectileHitResource;
    }
}

public partial record struct ProjectileInfo
{
    public DamageInfo damageInfo;
    public float projectileSpeed;
    public float areaOfEffect;
    public int pierce;
    public TemplateId projectileTemplateId;

    public override string ToString() =>
        FormattableString.Invariant(
            $"Projectile [DamageInfo: {damageInfo}, Speed: {projectileSpeed}, AoE: {areaOfEffect}, Pierce: {pierce}]"
        );
}

public partial class RaidBalanceData : VersionedData<RaidBalanceValues>;

public partial class RaidBalanceValues
{
    public RaidCostsConfig[] raidCosts;
    public RaidLootPenaltyConfig[] lootPenalties;
    public int raidDurationSeconds;
    public int raidPreparationDurationSeconds;
    public RaidLootStorageCap storageRaidCap;
    public float raidCooldownWeight;
    public float powerRatingWeight;
    public int raidPreparationTimeoutSeconds;
    public int raidDurationTimeoutSeconds;
    public float raidScoreTargetValue;
    public int raidSummaryExpirationAfterSeconds;
    public float minArmyDeployRatio;
    public RaidShieldConfig[] raidShields;
    public int[] shieldDeductions;
    public int maxShieldDeductionSeconds;
    public RaidShieldLeagueDeduction[] shieldLeagueDeductions;
    public int villageGuardDurationSeconds;
    public int startingPlayersShieldDurationSeconds;
    public Costs rerollMatchCosts;
    public int maxUnitUpgradeQueue;
    public int maxUnitTrainingQueue;
    public int maxLastMatchingPlayersHistory;
    public RaidUnitModifierType raidUnitModifierType;
    public TrophiesRatingPvPBalanceValues trophiesRating;
    public int playerLastSeenSeconds;
}

public partial class RaidCostsConfig
{
    public int mainBuildingLevel;
    public Costs costs;
}

public partial class RaidShieldConfig
{
    public float destructionRate;
    public int shieldDurationSeconds;
}

public partial record struct RollBalanceValues
{
    public float distanceForStartRoll;
    public float walkSpeedMultiplier;
}

public partial class ShieldBalanceData : VersionedData<ShieldBalanceValues>;

public partial class ShieldBalanceValues
{
    public TemplateId shieldTemplateId;
    public TemplateId rewardBagTemplateId;
    public int shieldDurationSeconds;
    public int shieldCooldownSeconds;
    public bool onlyGuard;
}

public partial class SpawnableUnitEffects
{
    public MouldProperty deathEffect;
    public MouldProperty attackEffect;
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

public partial class StatusEffect
{
    public string effectType;
    public PriorityType priority;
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

public partial record struct SurvivorDangerBalanceValues
{
    public float healthRatioLimit;
}

public partial class SurvivorModifier
{
    public float damageMultiplier;
    public float attackSpeedMultiplier;

    public static SurvivorModifier Default => new() { damageMultiplier = 1, attackSpeedMultiplier = 1 };
}

public partial class TriggerableUnitEffect
{
    public TemplateId triggerId;
    public TemplateId effectId;
}

public partial class UnitBalanceValues : VersionedData
{
    public ShapeBalanceValues attackRange;
    public ShapeBalanceValues hitbox;
    public ShapeBalanceValues collider;
    public ShapeBalanceValues inputCollider;
    public Vector2 projectileOffset;
    public float projectileHeight;
    public float projectileHitHeight;
    public float height;
    public float inputColliderTolerance;
    public bool isMortal;
    public float walkSpeed;
    public int despawnTime;
    public float health;
    public int experience;
    public bool isHidden;
    public bool isFlying;
    public MouldProperty resource;
    public TemplateId weaponId;
    public Vector2 healthBarOffset;
    public UnitType unitType;
    public SubUnitTypes subUnitType;
    public PathfindingValues pathfindingValues;
    public float complexity;
    public TriggerableUnitEffect triggerableEffect = new();
    public SpawnableUnitEffects SpawnableUnitEffects;
    public TrainingConfig trainingConfig;
    public UnitUpgradeConfig upgradeConfig;
    public MouldProperty trainedResource;
    public MouldProperty subVillageResource;

    /// <summary>Fails at the first part that no unit can do without.</summary>
    public void CheckNull()
    {
        Require(resource, nameof(resource));
        Require(collider, nameof(collider));
        Require(hitbox, nameof(hitbox));
        Require(attackRange, nameof(attackRange));
        Require(inputCollider, nameof(inputCollider));
        Require(triggerableEffect, nameof(triggerableEffect));
        Require(SpawnableUnitEffects, nameof(SpawnableUnitEffects));
    }

    void Require<T>(T part, string name)
    {
        if (part is null)
            throw new ArgumentNullException(
                name,
                resource is null ? "null was not expected." : $"null was not expected. {resource.assetPath}"
            );
    }

    public partial class TrainingConfig
    {
        public Costs trainingCosts;
        public int trainingTimeSeconds;
        public Costs rushTrainingCosts;
        public Requirement requirement;
        public int supplyRating;
    }

    public partial class UnitUpgradeConfig
    {
        public Costs upgradeCosts;
        public int upgradeTimeSeconds;
        public Requirement requirement;
        public TemplateId upgradeTemplateId;
        public TemplateId firstLevelTemplateId;
        public int level;
    }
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

public partial class UnitShopBalanceData : VersionedData<UnitShopBalanceValues>;

public partial class UnitShopBalanceValues
{
    public UnitShopItem[] shopItems;
}

public partial class UnitShopItem
{
    public TemplateId shopItem;
    public UnitType unitType;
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

public partial class WeaknessModificators
{
    public int duration;
    public DamageTargetType weaknessTargetType;
    public DamageTypeModificator[] damageTypeModificators;
    public PriorityType priority;
}

public partial class WeatherBalanceData : VersionedData
{
    public WeatherBalanceValues balanceValues;
}

public partial class WeatherBalanceValues
{
    public TemplateId weaponTemplateId;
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
