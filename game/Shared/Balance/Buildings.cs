namespace Wrenfield.Dunmarrow.DMShared;

public enum BuildingClass
{
    MainBuilding = 0,
    Bunker = 1,
    Tower = 2,
    Shed = 3,
    Fence = 4,
    Plant = 5,
    Trench = 6,
    FoodStorage = 7,
    AmmoStorage = 8,
    Bus = 9,
    RadioTower = 10,
    Cellar = 11,
    Mine = 12,
    CryoMine = 13,
    MegaTurret = 14,
    TeslaCoil = 15,
    Scarecrow = 16,
    Treegroup = 17,
    Tree = 18,
    Bunker2 = 19,
    Tower2 = 20,
    Tower3 = 21,
    Shed2 = 22,
    Fence2 = 23,
    Shed3 = 24,
    BorderX = 25,
    BorderY = 26,
    Stone01 = 27,
    Stone02 = 28,
    Stone03 = 29,
    Stone04 = 30,
    Stone05 = 31,
    Stone06 = 32,
    Axt = 33,
    Bank = 34,
    Bones01 = 35,
    Bones02 = 36,
    Bones03 = 37,
    Bones04 = 38,
    PlantCorn = 39,
    PlantPumpkin = 40,
    PlantTomato = 41,
    Lantern = 42,
    Log01 = 43,
    Log02 = 44,
    Mushroom01 = 45,
    Mushroom02 = 46,
    Mushroom03 = 47,
    Saw = 48,
    TreeFinSmall = 49,
    TreeFinBig = 50,
    Woodstack = 51,
    Spikes = 52,
    BearTrap = 53,
    Warehouse = 54,
    Flowerbed = 55,
    Treegroup01 = 56,
    Treegroup02 = 57,
    Tree01 = 58,
    Tree02 = 59,
    Tree03 = 60,
    Flag = 61,
    Banner = 62,
    Statue = 63,
    Statue02 = 64,
    Statue03 = 65,
    Floodlight = 66,
    Piggybank = 67,
    GemMine = 68,
    AmmoFactory = 69,
    Lumbermill = 70,
    Gift = 71,
    Christmas = 72,
    Easter = 73,
    Halloween = 74,
    Sickbay = 75,
    Dynamite = 76,
    Challenge = 77,
    Statue04 = 78,
    ChineseStatue = 79,
    Quarry = 80,
    ArmyCamp = 81,
    HunterHouse = 82,
    CloneLaboratory = 83,
    ResearchLab = 84,
}

public enum BuildingGroup
{
    Environment = 0,
    Player = 1,
}

public enum ModifierType
{
    Additive = 0,
    Multiply = 1,
    Set = 2,
}

public partial class BuildingBalanceData : VersionedData
{
    public BuildingBalanceValues balanceValues;
}

/// <summary>
/// One level of a building, or a tree, rock or other thing of nature: its rules, its body on the board and its looks.
/// </summary>
public partial class BuildingBalanceValues
{
    public Meta meta = new();
    public Session session = new();
    public View view = new();

    public partial class Meta
    {
        /// <summary>How much damage it bears.</summary>
        public float health;

        /// <summary>What it counts as for limits, quests and requirements.</summary>
        public BuildingClass buildingClass;

        /// <summary>Whether players build it or it belongs to nature, which has no power rating.</summary>
        public BuildingGroup buildingGroup;

        /// <summary>Has no effect.</summary>
        public bool permanent;

        /// <summary>Whether gold can finish the work on it at once.</summary>
        public bool isRushBuilding;

        /// <summary>
        /// How many of its class a village may have, by the level of the main building, lowest first. Empty: as many as
        /// you like.
        /// </summary>
        public BuildingMaxCountConfig[] maxCount = [];

        /// <summary>The player's level from which it can be built, or cleared away.</summary>
        public PlayerLevelRequirement playerLevelRequirement = new();

        /// <summary>The level of the main building from which this level can be built.</summary>
        public MainBuildingLevelRequirement mainBuildingLevelRequirement = new();

        /// <summary>
        /// In game seconds, also for the upgrade to this level. With 0 it stands as soon as it is paid for.
        /// </summary>
        public int buildDurationSeconds;

        /// <summary>The price of building it, or of the upgrade to this level.</summary>
        public Costs cost;

        /// <summary>Whether the work lasts until the evening, whatever <c>buildDurationSeconds</c> says.</summary>
        public bool endOfDayFinish;

        /// <summary>
        /// What the building is worth to the guide, which weighs it against the price. It suggests no new ones of 0.
        /// </summary>
        public int buildingPriorityWeight;

        /// <summary>In cells along x and y, as long as it isn't turned.</summary>
        public Int2 size;
        public bool rotatable;
        public bool movable;

        /// <summary>The document of the next level; empty at the last one.</summary>
        public string upgradeTemplateId;

        /// <summary>Counted from 0.</summary>
        public int level;

        /// <summary>What it adds to the village's power rating.</summary>
        public int powerRating;

        /// <summary>What a survivor brings home who clears it away.</summary>
        public Income gatherIncome;

        /// <summary>In game seconds.</summary>
        public int gatherDurationSeconds;

        /// <summary>Whether a survivor can clear it away, as a tree.</summary>
        public bool isGatherable;

        /// <summary>Whether it produces <c>harvestIncome</c> again and again.</summary>
        public bool isHarvestable;

        /// <summary>The game seconds in which one stack grows.</summary>
        public int isHarvestableAfterSeconds;

        /// <summary>One stack.</summary>
        public Income harvestIncome;

        /// <summary>How many stacks it holds. Then it stops until somebody harvests.</summary>
        public int maxHarvestStacks;

        /// <summary>Whether a harvest empties it even when the stores have no room.</summary>
        public bool isEnergyHarvestable;

        /// <summary>
        /// Whether it also produces by the real clock, which doesn't stop in the evening: one
        /// <c>realtimeHarvestIncome</c>, which then waits.
        /// </summary>
        public bool IsRealtimeHarvestable;

        /// <summary>One harvest by the real clock.</summary>
        public Income realtimeHarvestIncome;

        /// <summary>In real seconds.</summary>
        public int realtimeHarvestingDurationSeconds;

        /// <summary>How many guards it has room for: the length of <c>survivorSpots</c>.</summary>
        public int spotCount;

        /// <summary>What it adds to the village's stores.</summary>
        public ResourceConfig storage;

        /// <summary>Whether <c>triggerableEffect</c> counts, as for a trap.</summary>
        public bool hasTriggerableEffect;
        public TriggerableBuildingEffect triggerableEffect = new();
        public BuildingBalanceValuesPartsDiorama buildingParts = new();

        /// <summary>
        /// The same building at level 0. The handbook and the base editor list it once, under this id.
        /// </summary>
        public TemplateId firstLevelBuildingTemplateId;

        /// <summary>
        /// The player gets it when work on the building ends. An upgrade gives that of the level it leaves.
        /// </summary>
        public float experienceGain;

        /// <summary>Room for trained units, as a sum of their <c>supplyRating</c>.</summary>
        public int unitStorage;

        /// <summary>Whether its fall counts towards the stars of a raid.</summary>
        public bool isPartOfRaidWinCondition;

        /// <summary>Whether it holds a part of what raiders can take.</summary>
        public bool isPartOfRaidReward;
    }

    /// <summary>The building's body on the board. Lengths are cells, and offsets count from its middle.</summary>
    public partial class Session
    {
        /// <summary>The ticks from its fall until it is gone.</summary>
        public int despawnTime;
        public Vector2 hitboxOffset;

        /// <summary>The area in which it can be hit. With 0 it can't be.</summary>
        public Vector2 hitboxSize;
        public Vector2 boxColliderOffset;

        /// <summary>The area that keeps walkers out. With 0 they walk over it.</summary>
        public Vector2 boxColliderSize;
        public Vector2 inputColliderOffset;

        /// <summary>The area in which a tap selects it.</summary>
        public Vector2 inputColliderSize;
        public Vector2 lightAreaOffset;

        /// <summary>Enemies appear where the light of all buildings ends. 0 for one without a lamp.</summary>
        public float lightAreaRadius;

        /// <summary>Where guards can stand.</summary>
        public SurvivorSpotBalanceValues[] survivorSpots;

        /// <summary>Whether the player can select it during a night.</summary>
        public bool clickableAtNight;

        /// <summary>Whether enemies attack the building itself. One with spots is attacked through them.</summary>
        public bool attackableWithoutSpots;

        /// <summary>A factor on the damage that it takes.</summary>
        public float dmgModifier;
    }

    public partial class View
    {
        /// <summary>In cells from its middle.</summary>
        public Vector2 healthBarOffset;

        /// <summary>The finished building.</summary>
        public MouldProperty resource;

        /// <summary>The building while it is built, repaired or upgraded.</summary>
        public MouldProperty constructionResource;
        public MouldProperty ruinResource;

        /// <summary>Has no effect.</summary>
        public ShapeBalanceValues doorPositionShape;

        /// <summary>Whether its menu leads to the shop of trained units.</summary>
        public bool showUnitShopButton;

        /// <summary>Whether its menu leads to the gear.</summary>
        public bool showGearButton;

        /// <summary>Whether a visitor or raider doesn't see it until it strikes, as a trap.</summary>
        public bool hideBuildingFromStrangerPlayer;

        /// <summary>The first of the two figures in its menus.</summary>
        public BuildingBonusType firstBuildingBonusType;

        /// <summary>The second of the two figures in its menus.</summary>
        public BuildingBonusType secondBuildingBonusType;
    }
}

public partial class BuildingBalanceValuesPartsDiorama
{
    /// <summary>What becomes of it when it falls.</summary>
    public Repairable repairable = new();
}

public partial class BuildingMaxCountConfig
{
    /// <summary>The row holds from this level of the main building on.</summary>
    public int mainBuildingLevelRequirement;
    public int maxCount;
}

/// <summary>Nothing reads this record.</summary>
public partial class BuildingRepairTimes
{
    public int fromSeconds;
    public int toSeconds;
}

/// <summary>How the board lies in front of the camera.</summary>
public partial class GameBoardConfig
{
    /// <summary>In degrees.</summary>
    public float isometricAngle = 45;

    /// <summary>Whether a corner of the board points at the player, and not a side.</summary>
    public bool diagonal;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public Vector3 scale = Vector3.One;

    /// <summary>In cells.</summary>
    public Int2 size;
}

/// <summary>Nothing reads this record.</summary>
public partial class GlobalResourceModifier
{
    public float woodModifier;
    public float stoneModifier;
    public float metalModifier;
    public float wireModifier;
    public float weaponPartsModifier;
    public float ammoModifier;
    public float foodModifier;
}

/// <summary>The board, in cells.</summary>
public partial class GridBalanceValues : VersionedData
{
    /// <summary>Shifts the grids for ways and light against the board.</summary>
    public Vector2 offset;
    public Int2 size;

    /// <summary>The corner of the area in which the player can build.</summary>
    public Int2 buildableOffset;

    /// <summary>The size of that area.</summary>
    public Int2 buildableSize;
}

public partial class NatureSpawnBalanceData : VersionedData<NatureSpawnBalanceValues>;

/// <summary>What grows on the free cells of a village between two mornings.</summary>
public partial class NatureSpawnBalanceValues
{
    /// <summary>The first row that holds for the share of free cells decides.</summary>
    public NatureSpawnChance[] natureSpawnChances;
    public NatureSpawnWeightTable natureSpawnWeightTable;

    /// <summary>The real seconds for one try. A try brings one thing at most.</summary>
    public int utcSecondsSpawnInterval;

    /// <summary>The most tries for one morning.</summary>
    public int maxNatureSpawnIterations;
}

public partial class NatureSpawnChance
{
    /// <summary>The least share of buildable cells that are free, from 0 to 1.</summary>
    public float minSpaceLeft;

    /// <summary>The greatest share of buildable cells that are free, from 0 to 1.</summary>
    public float maxSpaceLeft;

    /// <summary>The chance of a try, from 0 to 1.</summary>
    public float chance;
}

public partial class NatureSpawnWeightTable
{
    public NatureSpawnWeightTableCell[] natureSpawnWeightTableCells;
}

public partial class NatureSpawnWeightTableCell
{
    public SpawnBuildingData spawnBuildingData;

    /// <summary>How often it is drawn, in proportion to the other rows.</summary>
    public int weight;
}

public partial class Repairable
{
    /// <summary>Whether the building leaves a ruin when it falls. Otherwise it vanishes.</summary>
    public bool isRepairable;

    /// <summary>Has no effect: a ruin is rebuilt with the next day.</summary>
    public int repairDurationSeconds;

    /// <summary>Has no effect: a ruin is rebuilt for nothing.</summary>
    public Costs repairCosts;

    /// <summary>What the player gets who clears the ruin away.</summary>
    public Income destroyRepairableIncome;
}

public partial class SpawnBuildingData
{
    public TemplateId buildingTemplateId;

    /// <summary>Has no effect.</summary>
    public bool spawnNearMiddle;
}

/// <summary>What a trap does, and what sets it off.</summary>
public partial class TriggerableBuildingEffect
{
    public TemplateId triggerId;
    public TemplateId effectId;

    /// <summary>How often it works in one night.</summary>
    public int maxAmount;

    /// <summary>Whether it works without end. <c>maxAmount</c> must still be 1 or more.</summary>
    public bool infiniteAmount;
}

/// <summary>Nothing reads this record.</summary>
public partial class BuildingPriority
{
    public BuildingClass buildingClass;
    public int weight;
}

public partial class ResourcePriority
{
    /// <summary>Has no effect: the order of the list counts.</summary>
    public int priority;
    public ResourceType resource;
}
