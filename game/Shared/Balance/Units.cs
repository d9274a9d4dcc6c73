namespace Wrenfield.Dunmarrow.DMShared;

public enum BaitTargetType
{
    None = 0,
    Survivor = 1,
    Unit = 2,
}

/// <summary>
/// What an enemy turns aside for on its way to the main building: the nearest thing in range (<c>Aggressive</c>), what
/// another enemy is after (<c>Reactionary</c>) or a guard (<c>Instinct</c>). No bait lures <c>MainBuilding</c>.
/// </summary>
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

/// <summary>A hit can make a zombie angry: it stops, and is faster from then on.</summary>
public partial record struct AngryBalanceValues
{
    /// <summary>The chance with each hit, from 0 to 1.</summary>
    public float getAngryOnHitPossibility;
    public float angryModeWalkspeedMultiplier;

    /// <summary>For so long it stands still first.</summary>
    public int angryModewalkSpeedDelayInTicks;
}

/// <summary>How bodies push each other away.</summary>
public partial class AvoidColliderConfiguration
{
    /// <summary>At a touch, in the unit of <c>walkSpeed</c>.</summary>
    public float pushBackForce;

    /// <summary>In cells. So far apart, they don't push any more.</summary>
    public float fallOffDistance;
}

/// <summary>A charger gathers strength while it walks, and then runs until its first blow.</summary>
public partial record struct ChargerBalanceValues
{
    /// <summary>Its full speed, compared with its walk.</summary>
    public float chargePhaseWalkSpeedMultiplier;

    /// <summary>A factor on that blow.</summary>
    public float chargeAttackDamageMultiplier;

    /// <summary>The ticks from the beginning of the run to its full speed.</summary>
    public int chargeToFullSpeedDurationTicks;

    /// <summary>The ticks for which it gathers strength.</summary>
    public int chargeDurationTicks;
}

/// <summary>A brute that lives on for a while after the first hit is healed and grows stronger.</summary>
public partial record struct EnrageBalanceValues
{
    /// <summary>The ticks from that hit.</summary>
    public int delayTicks;
    public float walkSpeedMultiplier;

    /// <summary>A factor on the time between two blows: below 1 it strikes faster.</summary>
    public float weaponCooldownMultiplier;
}

/// <summary>A fanatic leaps at its target once.</summary>
public partial record struct FanaticBalanceValues
{
    /// <summary>A factor on the damage of the leap.</summary>
    public float specialAttackDamageMultiplier;

    /// <summary>It leaps from so many cells away.</summary>
    public float distanceForJumpAttack;

    /// <summary>How long the leap lasts.</summary>
    public int delayForJumpAttackHitTicks;
}

/// <summary>The grids for ways and light have smaller cells than the board.</summary>
public partial record struct PathfindingBalanceValues
{
    /// <summary>So many of them lie along one cell of the board.</summary>
    public int detailLevel;

    /// <summary>So many of them along the edge are never lit.</summary>
    public int borderSize;

    /// <summary>The places at which enemies can appear lie so many degrees apart.</summary>
    public int unitSpawnDistanceAngleStep;
    public UnitSpawnDistanceOffset[] unitSpawnDistanceOffsetByNight;
}

public partial class PathfindingValues
{
    public PathfindingType pathfindingType;

    /// <summary>In cells.</summary>
    public float pathfindingRange;
}

/// <summary>An exploder begins to roll when it is near its target.</summary>
public partial record struct RollBalanceValues
{
    /// <summary>In cells.</summary>
    public float distanceForStartRoll;
    public float walkSpeedMultiplier;
}

/// <summary>Has no effect: these are loaded, but never shown.</summary>
public partial class SpawnableUnitEffects
{
    public MouldProperty deathEffect;
    public MouldProperty attackEffect;
}

/// <summary>What an enemy does again and again besides its blows. Both ids may be empty.</summary>
public partial class TriggerableUnitEffect
{
    public TemplateId triggerId;
    public TemplateId effectId;
}

/// <summary>An enemy, or a unit that the player trains for raids. Lengths are cells.</summary>
public partial class UnitBalanceValues : VersionedData
{
    /// <summary>It stops and strikes when a target is in this area.</summary>
    public ShapeBalanceValues attackRange;

    /// <summary>The area in which it can be hit.</summary>
    public ShapeBalanceValues hitbox;

    /// <summary>The body that pushes others away.</summary>
    public ShapeBalanceValues collider;

    /// <summary>The area in which a tap selects it.</summary>
    public ShapeBalanceValues inputCollider;

    /// <summary>From its middle to its weapon.</summary>
    public Vector2 projectileOffset;

    /// <summary>How high above the ground it shoots.</summary>
    public float projectileHeight;

    /// <summary>How high above the ground shots meet it.</summary>
    public float projectileHitHeight;

    /// <summary>How high above the ground it is.</summary>
    public float height;

    /// <summary>Has no effect.</summary>
    public float inputColliderTolerance;

    /// <summary>Whether it dies when its health is gone.</summary>
    public bool isMortal;

    /// <summary>A force. The speed in cells a second is 45 times as much.</summary>
    public float walkSpeed;

    /// <summary>The ticks from its death until it is gone.</summary>
    public int despawnTime;

    /// <summary>How much damage it bears, before the night's factors.</summary>
    public float health;

    /// <summary>For a kill, before the night's factor.</summary>
    public int experience;

    /// <summary>Whether nobody sees it until it attacks or is hurt.</summary>
    public bool isHidden;

    /// <summary>Whether it flies over walls and traps, where many weapons can't reach it.</summary>
    public bool isFlying;
    public MouldProperty resource;
    public TemplateId weaponId;
    public Vector2 healthBarOffset;
    public UnitType unitType;
    public SubUnitTypes subUnitType;
    public PathfindingValues pathfindingValues;

    /// <summary>Has no effect.</summary>
    public float complexity;
    public TriggerableUnitEffect triggerableEffect = new();
    public SpawnableUnitEffects SpawnableUnitEffects;
    public TrainingConfig trainingConfig;
    public UnitUpgradeConfig upgradeConfig;

    /// <summary>Its look in the player's camp.</summary>
    public MouldProperty trainedResource;

    /// <summary>Its look where it roams about an outpost.</summary>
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

    /// <summary>For units that the player trains. Prices and times are for one of them.</summary>
    public partial class TrainingConfig
    {
        public Costs trainingCosts;

        /// <summary>In game seconds.</summary>
        public int trainingTimeSeconds;
        public Costs rushTrainingCosts;
        public Requirement requirement;

        /// <summary>The room that it takes in a camp.</summary>
        public int supplyRating;
    }

    /// <summary>The way to the next level, for units that the player trains.</summary>
    public partial class UnitUpgradeConfig
    {
        public Costs upgradeCosts;

        /// <summary>In game seconds.</summary>
        public int upgradeTimeSeconds;
        public Requirement requirement;

        /// <summary>Empty at the last level.</summary>
        public TemplateId upgradeTemplateId;

        /// <summary>Has no effect.</summary>
        public TemplateId firstLevelTemplateId;

        /// <summary>Counted from 0.</summary>
        public int level;
    }
}

/// <summary>For a while, some types of damage hurt more.</summary>
public partial class WeaknessModificators
{
    /// <summary>In ticks.</summary>
    public int duration;
    public DamageTargetType weaknessTargetType;
    public DamageTypeModificator[] damageTypeModificators;

    /// <summary>A higher one isn't replaced by a lower one.</summary>
    public PriorityType priority;
}
