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

/// <summary>One of the offers that change each day.</summary>
public partial class DailyOfferSlotBalanceValues
{
    /// <summary>Any text. Slots with different texts draw differently.</summary>
    public string seed;

    /// <summary>The first day begins here, and days are counted from it.</summary>
    public int startUtcSeconds;

    /// <summary>The length of a day, in real seconds.</summary>
    public int intervalUtcSeconds;

    /// <summary>The offer of an ordinary day.</summary>
    public TemplateId rewardId;

    /// <summary>The offers of certain days, by their number.</summary>
    public SerializableDictionary<int, TemplateId> overrideDaySetups = new();

    /// <summary>The offers of days that come again and again. They win over all others, the last row first.</summary>
    public List<RepetitiveDailyOfferOverride> repetitiveOverrideSetups = [];
    public ShopMenuSubCategory subCategory;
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
        /// <summary>The gold.</summary>
        public int amount;
        public Costs costs;

        /// <summary>The key of its name.</summary>
        public string titleId;

        /// <summary>Its picture.</summary>
        public string visualizationId;
    }
}

public partial class RepetitiveDailyOfferOverride
{
    /// <summary>The first day, counted from 0.</summary>
    public int offset;

    /// <summary>The days from one time to the next. 0 for a single day.</summary>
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

/// <summary>Something that is sold for money, or in a promotion.</summary>
public partial class VirtualGoodBalanceValues
{
    /// <summary>The store's own id, such as <c>wrenfield.gems.small</c>.</summary>
    public string productId;
    public string virtualGoodId;

    /// <summary>Its picture.</summary>
    public string visualizationId;
    public int goldAmount;
    public int gemAmount;

    /// <summary>The key of its name.</summary>
    public string titleId;

    /// <summary>A reward, or the membership that a subscription brings.</summary>
    public string rewardId;

    /// <summary>More rewards.</summary>
    public TemplateId[] rewardDataIds;
    public VirtualGoodType type;
    public bool isBestOffer;

    /// <summary>
    /// A reward that depends on the player's level: a <see cref="PlayerLevelRequirementRewardBalanceData"/>.
    /// </summary>
    public TemplateId playerLevelReward;

    /// <summary>Whether it can also be bought during a night.</summary>
    public bool isActiveInNight;

    /// <summary>Whether it brings the gold pass of the running challenge.</summary>
    public bool isLimitedGoldpassGood;

    /// <summary>Whether it ends the films for good.</summary>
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

public partial class CurrencyShopItemConfig
{
    public CurrencyShopItemType shopItemType;
    public TemplateId templateId;
}

public partial class VillageWorkersUnlockBalanceData : VersionedData<VillageWorkersUnlockBalanceValues>;

public partial class VillageWorkersUnlockBalanceValues
{
    /// <summary>The offer is for villages with exactly so many workers.</summary>
    public int requiredWorkers;

    /// <summary>What the player gets. The bag also has the price.</summary>
    public TemplateId rewardBagTemplateId;
}
