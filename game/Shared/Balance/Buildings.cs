namespace Wrenfield.Dunmarrow.DMShared;

public enum PromotionRewardType
{
    VirtualGood = 0,
    ShopItem = 1,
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

public partial class BuildMenuItemBalanceValues
{
    public TemplateId templateId;
}

public partial class CurrencyShopSetupBalanceData : VersionedData<CurrencyShopSetupBalanceValues>;

public partial class CurrencyShopSetupBalanceValues
{
    public CurrencyShopItemConfig[] shopItems;
}

public partial record struct DailyLoginBalanceValues
{
    public DailyLoginReward[] rewards;
}

public partial class DailyLoginBonusBalanceData : VersionedData<DailyLoginBonusBalanceValues>;

public partial class DailyLoginBonusBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public TemplateId rewardTemplateId;
    }
}

public partial record struct DailyLoginReward
{
    public LootTableOrBag reward;
}

public partial class DailyOffersBalanceData : VersionedData
{
    public DailyOffersBalanceValues balanceValues;
}

public partial class DailyOffersBalanceValues
{
    public TemplateId[] slotTemplateIds;
}

public partial class DailyOfferSlotBalanceData : VersionedData
{
    public DailyOfferSlotBalanceValues balanceValues;
}

public partial class DailyOfferSlotBalanceValues
{
    public string seed;
    public int startUtcSeconds;
    public int intervalUtcSeconds;
    public TemplateId rewardId;
    public SerializableDictionary<int, TemplateId> overrideDaySetups = new();
    public List<RepetitiveDailyOfferOverride> repetitiveOverrideSetups = [];
    public ShopMenuSubCategory subCategory;
}

public partial record struct EnergyTimeSkipChargesByAdBalanceValues
{
    public int amount;
    public bool enabled;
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

public partial class GameSparksVirtualGoodConfig
{
    public string name;
    public string description;
    public string shortCode;
    public string googlePlayProductId;
    public string iosAppStoreProductId;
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

public partial class GoldPackageBalanceData : VersionedData
{
    public GoldPackageBalanceValues balanceValues;
}

public partial class GoldPackageBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public int amount;
        public Costs costs;
        public string titleId;
        public string visualizationId;
    }
}

public partial class GridBalanceValues : VersionedData
{
    public Vector2 offset;
    public Int2 size;
    public Int2 buildableOffset;
    public Int2 buildableSize;
}

public partial class MembershipBalanceData : VersionedData
{
    public MembershipBalanceValues balanceValues;
}

public partial class MembershipBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public MembershipValue[] memberships;
    }
}

public partial class MembershipValue
{
    public MembershipValueType type;
    public TemplateId templateId;
}

public partial class MercenaryBalanceData : VersionedData
{
    public TemplateId mercenary;
    public MercenaryBalanceValues balanceValues;
}

public partial class MercenaryBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public MercenaryLevelBalanceValues[] mercenaryLevels;
    }
}

public partial class MercenaryLevelBalanceValues
{
    public int playerRank;
    public LevelConfig level;
    public CurrencyConfig costs;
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

public partial class PromotionBalanceValues
{
    public TemplateId defaultVirtualGoodId;
    public SerializableDictionary<string, TemplateId> spenderBracketVirtualGoodIds;
    public PromotionRewardType rewardType;
    public Costs shopItemRewardCosts;
    public TriggerPhasesData phases;
    public float durationHours;
    public int maxTriggerCount;
    public int maxPurchaseCount;
    public int cooldownInSeconds;
    public int priority;
    public PromotionUpdateEvent[] updateEvents;
}

public partial class PromotionBalanceValuesData : VersionedData
{
    public PromotionBalanceValues balanceValues;
}

public partial class PromotionsBalanceData : VersionedData
{
    public PromotionsBalanceValues balanceValues;
}

public partial class PromotionsBalanceValues
{
    public TemplateId[] promotionTemplateIds;
}

public partial class PromotionSetupBalanceData : VersionedData<PromotionSetupBalanceValues>;

public partial class PromotionSetupBalanceValues
{
    public List<TemplateId> shopItems;
}

public partial class Repairable
{
    public bool isRepairable;
    public int repairDurationSeconds;
    public Costs repairCosts;
    public Income destroyRepairableIncome;
}

public partial class RepetitiveDailyOfferOverride
{
    public int offset;
    public int interval;
    public TemplateId rewardId;
}

public partial class ResourceForGoldBalanceValues
{
    public ResourceForGoldCostsBalanceValues[] resourceForGoldCosts;
}

public partial record struct ResourceForGoldCostsBalanceValues
{
    public ResourceConfig resources;
    public ResourceConfig goldCosts;
}

public partial class RushBuildingBalanceValues
{
    public RushBuildingCostsBalanceValues[] rushBuildingCosts;
}

public partial class RushBuildingCostsBalanceValues : RushCostsBalanceValues;

public partial record struct RushClanProjectBuildPhaseBalanceValues
{
    public RushClanProjectBuildPhaseCostsBalanceValues[] rushClanProjectBuildPhaseCosts;
}

public partial class RushClanProjectBuildPhaseCostsBalanceValues : RushCostsBalanceValues;

public partial class RushCostsBalanceValues
{
    public long timeToFinish;
    public Costs costs;
}

public partial record struct RushMissionBalanceValues
{
    public RushMissionCostsBalanceValues[] rushMissionCosts;
}

public partial class RushMissionCostsBalanceValues : RushCostsBalanceValues;

public partial record struct RushRecoverSurvivorBalanceValues
{
    public RushRecoverSurvivorCostsBalanceValues[] rushRecoverSurvivorCosts;
}

public partial class RushRecoverSurvivorCostsBalanceValues : RushCostsBalanceValues;

public partial record struct RushUnitUpgradeBalanceValues
{
    public RushUnitUpgradeCostsBalanceValues[] rushUnitUpgradeCosts;
}

public partial class RushUnitUpgradeCostsBalanceValues : RushCostsBalanceValues;

public partial class ShopBalanceData : VersionedData
{
    public ShopBalanceValues balanceValues;
}

public partial class ShopBalanceValues
{
    public TemplateId[] shopItems;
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

public partial class VirtualGoodBalanceData : VersionedData<VirtualGoodBalanceValues>;

public partial class VirtualGoodBalanceValues
{
    public string productId;
    public string virtualGoodId;
    public string visualizationId;
    public int goldAmount;
    public int gemAmount;
    public string titleId;
    public string rewardId;
    public TemplateId[] rewardDataIds;
    public VirtualGoodType type;
    public bool isBestOffer;
    public TemplateId playerLevelReward;
    public bool isActiveInNight;
    public bool isLimitedGoldpassGood;
    public bool isAdFreeModeGood;

    public bool IsGoldGood => goldAmount > 0;
    public bool IsGemGood => gemAmount > 0;
    public bool IsSubscriptionGood => type == VirtualGoodType.Subscription && !string.IsNullOrEmpty(rewardId);

    public enum VirtualGoodType
    {
        Consumable = 0,
        Subscription = 1,
        NonConsumable = 2,
    }
}

public partial class VirtualGoodsBalanceData : VersionedData
{
    public VirtualGoodsBalanceValues balanceValues;
}

public partial class VirtualGoodsBalanceValues
{
    public TemplateId[] virtualGoodTemplateIds;
}

public partial class VirtualGoodScoreBalanceValues
{
    public string productId;
    public float score;
}

public partial class VirtualGoodScoresBalanceValues
{
    public VirtualGoodScoreBalanceValues[] scores;
}

public partial class VirtualGoodsScoresData : VersionedData<VirtualGoodScoresBalanceValues>;

public partial class VirtualGoodsSetupBalanceData : VersionedData<VirtualGoodsSetupBalanceValues>;

public partial class VirtualGoodsSetupBalanceValues
{
    public VirtualGoodBalanceValues virtualGoodBalanceValues;
    public int score;
    public GameSparksVirtualGoodConfig gameSparksConfig;
}
