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

public partial class BuildingBalanceValues
{
    public Meta meta = new();
    public Session session = new();
    public View view = new();

    public partial class Meta
    {
        public float health;
        public BuildingClass buildingClass;
        public BuildingGroup buildingGroup;
        public bool permanent;
        public bool isRushBuilding;
        public BuildingMaxCountConfig[] maxCount = [];
        public PlayerLevelRequirement playerLevelRequirement = new();
        public MainBuildingLevelRequirement mainBuildingLevelRequirement = new();
        public int buildDurationSeconds;
        public Costs cost;
        public bool endOfDayFinish;
        public int buildingPriorityWeight;
        public Int2 size;
        public bool rotatable;
        public bool movable;
        public string upgradeTemplateId;
        public int level;
        public int powerRating;
        public Income gatherIncome;
        public int gatherDurationSeconds;
        public bool isGatherable;
        public bool isHarvestable;
        public int isHarvestableAfterSeconds;
        public Income harvestIncome;
        public int maxHarvestStacks;
        public bool isEnergyHarvestable;
        public bool IsRealtimeHarvestable;
        public Income realtimeHarvestIncome;
        public int realtimeHarvestingDurationSeconds;
        public int spotCount;
        public ResourceConfig storage;
        public bool hasTriggerableEffect;
        public TriggerableBuildingEffect triggerableEffect = new();
        public BuildingBalanceValuesPartsDiorama buildingParts = new();
        public TemplateId firstLevelBuildingTemplateId;
        public float experienceGain;
        public int unitStorage;
        public bool isPartOfRaidWinCondition;
        public bool isPartOfRaidReward;
    }

    public partial class Session
    {
        public int despawnTime;
        public Vector2 hitboxOffset;
        public Vector2 hitboxSize;
        public Vector2 boxColliderOffset;
        public Vector2 boxColliderSize;
        public Vector2 inputColliderOffset;
        public Vector2 inputColliderSize;
        public Vector2 lightAreaOffset;
        public float lightAreaRadius;
        public SurvivorSpotBalanceValues[] survivorSpots;
        public bool clickableAtNight;
        public bool attackableWithoutSpots;
        public float dmgModifier;
    }

    public partial class View
    {
        public Vector2 healthBarOffset;
        public MouldProperty resource;
        public MouldProperty constructionResource;
        public MouldProperty ruinResource;
        public ShapeBalanceValues doorPositionShape;
        public bool showUnitShopButton;
        public bool showGearButton;
        public bool hideBuildingFromStrangerPlayer;
        public BuildingBonusType firstBuildingBonusType;
        public BuildingBonusType secondBuildingBonusType;
    }
}

public partial class BuildingBalanceValuesPartsDiorama
{
    public Repairable repairable = new();
}

public partial class BuildingMaxCountConfig
{
    public int mainBuildingLevelRequirement;
    public int maxCount;
}

public partial class BuildingRepairTimes
{
    public int fromSeconds;
    public int toSeconds;
}

public partial class BuildingSpawnBalanceData : VersionedData<BuildingSpawnBalanceValues>;

public partial class BuildingSpawnBalanceValues
{
    public SpawnBuildingData spawnBuildingData;
    public float chance;
    public int count;
}

public partial class BuildingSpawnsSetupBalanceData : VersionedData<BuildingSpawnsSetupBalanceValues>;

public partial class BuildingSpawnsSetupBalanceValues
{
    public List<TemplateId> buildingSpawns;
}

public partial class GameBoardConfig
{
    public float isometricAngle = 45;
    public bool diagonal;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public Vector3 scale = Vector3.One;
    public Int2 size;
}

public partial class GlobalCurrencyModifier
{
    public float gemModifier;
    public float goldModifier;
}

public partial class GlobalEconomyModifierBalanceData : VersionedData<GlobalEconomyModifierBalanceValues>;

public partial class GlobalEconomyModifierBalanceValues
{
    public GlobalEconomyModifiers[] resourceModifiers;
    public GlobalEconomyModifiers[] currencyModifiers;
}

public partial class GlobalEconomyModifiers
{
    public int mainBuildingLevel;
    public GlobalResourceModifier resourceModifier;
    public GlobalCurrencyModifier currencyModifier;
}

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

public partial class GridBalanceValues : VersionedData
{
    public Vector2 offset;
    public Int2 size;
    public Int2 buildableOffset;
    public Int2 buildableSize;
}

public partial class NatureSpawnBalanceData : VersionedData<NatureSpawnBalanceValues>;

public partial class NatureSpawnBalanceValues
{
    public NatureSpawnChance[] natureSpawnChances;
    public NatureSpawnWeightTable natureSpawnWeightTable;
    public int utcSecondsSpawnInterval;
    public int maxNatureSpawnIterations;
}

public partial class NatureSpawnChance
{
    public float minSpaceLeft;
    public float maxSpaceLeft;
    public float chance;
}

public partial class NatureSpawnWeightTable
{
    public NatureSpawnWeightTableCell[] natureSpawnWeightTableCells;
}

public partial class NatureSpawnWeightTableCell
{
    public SpawnBuildingData spawnBuildingData;
    public int weight;
}

public partial class Repairable
{
    public bool isRepairable;
    public int repairDurationSeconds;
    public Costs repairCosts;
    public Income destroyRepairableIncome;
}

public partial class SpawnBuildingData
{
    public TemplateId buildingTemplateId;
    public bool spawnNearMiddle;
}

public partial class TriggerableBuildingEffect
{
    public TemplateId triggerId;
    public TemplateId effectId;
    public int maxAmount;
    public bool infiniteAmount;
}

public partial class BuildingPriority
{
    public BuildingClass buildingClass;
    public int weight;
}

public partial class ResourcePriority
{
    public int priority;
    public ResourceType resource;
}
