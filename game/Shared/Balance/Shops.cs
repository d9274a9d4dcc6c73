namespace Wrenfield.Dunmarrow.DMShared;

public enum CurrencyShopItemType
{
    IAPGood = 0,
    VirtualGoodItem = 1,
}

public enum ShopMenuHiddenSubCategory
{
    None = 0,
    Emoji = 1,
    Subscription = 2,
}

public enum ShopMenuSubCategory
{
    None = 0,
    Housing = 1,
    Defense = 2,
    Decoration = 3,
    Survivor = 4,
    Weapon = 5,
    Resource = 6,
    Consumable = 7,
    Promotion = 8,
    SurvivorChest = 9,
    ResourceBag = 10,
    WeaponCrate = 11,
    Gem = 12,
    Gold = 13,
    Shield = 14,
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

public partial class GameSparksVirtualGoodConfig
{
    public string name;
    public string description;
    public string shortCode;
    public string googlePlayProductId;
    public string iosAppStoreProductId;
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

public partial class RepetitiveDailyOfferOverride
{
    public int offset;
    public int interval;
    public TemplateId rewardId;
}

public partial class ShopBalanceData : VersionedData
{
    public ShopBalanceValues balanceValues;
}

public partial class ShopBalanceValues
{
    public TemplateId[] shopItems;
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

public partial class CurrencyShopItemConfig
{
    public CurrencyShopItemType shopItemType;
    public TemplateId templateId;
}

public partial class VillageWorkersUnlockBalanceData : VersionedData<VillageWorkersUnlockBalanceValues>;

public partial class VillageWorkersUnlockBalanceValues
{
    public int requiredWorkers;
    public TemplateId rewardBagTemplateId;
}

public partial class SpenderBracketConfig
{
    public TemplateId templateId;
    public int score;
}

public partial class SpenderBracketsSetupBalanceData : VersionedData<SpenderBracketsSetupBalanceValues>;

public partial class SpenderBracketsSetupBalanceValues
{
    public int decayTimeSeconds;
    public SpenderBracketConfig[] spenderBrackets;
}
