namespace Wrenfield.Dunmarrow.DMShared;

public enum PromotionRewardType
{
    VirtualGood = 0,
    ShopItem = 1,
}

public enum PromotionUpdateEvent
{
    Authentication = 0,
    FinishNight = 1,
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
