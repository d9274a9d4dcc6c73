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
    /// <summary>What is offered.</summary>
    public TemplateId defaultVirtualGoodId;

    /// <summary>Has no effect.</summary>
    public SerializableDictionary<string, TemplateId> spenderBracketVirtualGoodIds;

    /// <summary>Whether the store sells it for money, or the game for <c>shopItemRewardCosts</c>.</summary>
    public PromotionRewardType rewardType;
    public Costs shopItemRewardCosts;
    public TriggerPhasesData phases;

    /// <summary>In real hours.</summary>
    public float durationHours;

    /// <summary>How often a player gets the offer.</summary>
    public int maxTriggerCount;

    /// <summary>How often a player can buy it.</summary>
    public int maxPurchaseCount;

    /// <summary>The real seconds from the end of the offer until it can come again.</summary>
    public int cooldownInSeconds;

    /// <summary>When several are due, the highest comes first.</summary>
    public int priority;

    /// <summary>The moments at which the offer can begin.</summary>
    public PromotionUpdateEvent[] updateEvents;
}

public partial class PromotionBalanceValuesData : VersionedData
{
    public PromotionBalanceValues balanceValues;
}
