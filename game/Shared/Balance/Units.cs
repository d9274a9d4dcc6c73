namespace Wrenfield.Dunmarrow.DMShared;

public enum BaitTargetType
{
    None = 0,
    Survivor = 1,
    Unit = 2,
}

public enum PathfindingType
{
    Default = 0,
    Aggressive = 1,
    Reactionary = 2,
    Instinct = 3,
    MainBuilding = 4,
}

public enum PriorityType
{
    None = 0,
    Low = 1,
    Middle = 2,
    High = 3,
}

public enum SubUnitTypes
{
    DefaultZombie = 0,
    AngryZombie = 1,
    FireZombie = 2,
    IceZombie = 3,
    WaterZombie = 4,
    DefaultBrute = 5,
    AngryBrute = 6,
    DefaultCamo = 7,
    DefaultCrow = 8,
    AngryCrow = 9,
    DefaultSpitter = 10,
    IceSpitter = 11,
    FireSpitter = 12,
    AcidSpitter = 13,
    DefaultExploder = 14,
    IceExploder = 15,
    AcidExploder = 16,
    FireExploder = 17,
    DefaultDog = 18,
    AngryDog = 19,
    DefaultGhost = 20,
    AngryGhost = 21,
    DefaultDiva = 22,
    AngryDiva = 23,
    DefaultBear = 24,
    IceBear = 25,
    DefaultCharger = 26,
    AngryCharger = 27,
    FireCharger = 28,
    DefaultFanatic = 29,
    AngryFanatic = 30,
    AcidFanatic = 31,
    ShadowFanatic = 32,
    BanditShotgun = 33,
    BanditAssault = 34,
    BanditSniper = 35,
    AlphaDog = 36,
    AngryZombie2 = 37,
    EliteBanditDefault = 38,
    EliteBanditQuillon = 39,
    EliteBanditTorvane = 40,
    EliteBanditSanta = 41,
    EliteBanditScarrow = 42,
    EliteBearDefault = 43,
    EliteBearXP = 44,
    EliteBruteDefault = 45,
    EliteCamoDefault = 46,
    EliteChargerDefault = 47,
    EliteCrowDefault = 48,
    EliteDivaDefault = 49,
    EliteDogDefault = 50,
    EliteExploderDefault = 51,
    EliteFanaticDefault = 52,
    EliteGhostDefault01 = 53,
    EliteGhostDefault02 = 54,
    EliteGhostDefault03 = 55,
    EliteSpitterDefault = 56,
    EliteZombieDefault = 57,
    EliteZombieAngry = 58,
    ZombieDefault = 59,
    ZombieAngry = 60,
    ZombieAngry02 = 61,
    ZombieStarter = 62,
    ZombieTutorial = 63,
    BanditAssault02 = 64,
    BearDefault = 65,
    BearBig = 66,
    BruteDefault = 67,
    BruteAngry = 68,
    CamoDefault = 69,
    ChargerDefault = 70,
    ChargerAngry = 71,
    ChargerBurning = 72,
    CrowDefault = 73,
    CrowRaven = 74,
    CrowXP = 75,
    DivaDefault = 76,
    DivaDonna = 77,
    DogDefault = 78,
    DogAlpha = 79,
    ExploderDefault = 80,
    ExploderAcid = 81,
    ExploderBurning = 82,
    ExploderGold = 83,
    ExploderSmoke = 84,
    FanaticDefault = 85,
    FanaticAcid = 86,
    FanaticAngry = 87,
    FanaticShadow = 88,
    GhostDefault = 89,
    SpitterDefault = 90,
    SpitterAcid = 91,
    SpitterBurning = 92,
    SpitterSmoke = 93,
    SpitterStarter = 94,
}

public enum UnitType
{
    Zombie = 0,
    Exploder = 1,
    Fanatic = 2,
    Spitter = 3,
    Brute = 4,
    Charger = 5,
    Camo = 6,
    Dog = 7,
    Bandit = 8,
    Crow = 9,
    Diva = 10,
    Bear = 11,
    Ghost = 12,
}

public partial record struct SpawnedUnit
{
    public TemplateId templateId;
    public int spawnedAmount;
}

public partial class UnitDamageModificators
{
    public UnitType unitType;
    public float dmgMultiplier;

    public override string ToString() => FormattableString.Invariant($"DamageModificator [{unitType}x{dmgMultiplier}]");
}

public partial record struct AngryBalanceValues
{
    public float getAngryOnHitPossibility;
    public float angryModeWalkspeedMultiplier;
    public int angryModewalkSpeedDelayInTicks;
}

public partial class AvoidColliderConfiguration
{
    public float pushBackForce;
    public float fallOffDistance;
}

public partial record struct ChargerBalanceValues
{
    public float chargePhaseWalkSpeedMultiplier;
    public float chargeAttackDamageMultiplier;
    public int chargeToFullSpeedDurationTicks;
    public int chargeDurationTicks;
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

public partial record struct RollBalanceValues
{
    public float distanceForStartRoll;
    public float walkSpeedMultiplier;
}

public partial class SpawnableUnitEffects
{
    public MouldProperty deathEffect;
    public MouldProperty attackEffect;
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

public partial class WeaknessModificators
{
    public int duration;
    public DamageTargetType weaknessTargetType;
    public DamageTypeModificator[] damageTypeModificators;
    public PriorityType priority;
}
