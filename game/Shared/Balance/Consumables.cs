namespace Wrenfield.Dunmarrow.DMShared;

public enum ConsumableClass
{
    None = 0,
    Grenade = 1,
    Flare = 2,
    Molotov = 3,
    Repairkit = 4,
    Flash = 5,
    Turret = 6,
}

public partial class ConsumableBalanceData : VersionedData
{
    public ConsumableBalanceValues balanceValues;
}

/// <summary>One level of something that the player throws into the night.</summary>
public partial class ConsumableBalanceValues
{
    public TemplateId firstLevelConsumableTemplateId;

    /// <summary>The ticks until the next can be thrown.</summary>
    public int cooldown;

    /// <summary>How many a village can keep.</summary>
    public int maxAmount;
    public TemplateId effectId;
    public ConsumableClass consumableType;
    public ConsumableUpgrade upgrade;
    public ConsumableShop shop;

    /// <summary>What follows the finger before the throw.</summary>
    public MouldProperty draggingEffectResource;
}

public partial class ConsumableShop
{
    /// <summary>Has no effect.</summary>
    public Costs costs;

    /// <summary>The price of one more during a night, when none is left.</summary>
    public Costs nightBuyCosts;
}

public partial record struct ConsumableSlotBalanceValues
{
    public Requirement slotRequirement;
}

public partial record struct ConsumableSlotsBalanceValues
{
    public ConsumableSlotBalanceValues[] slots;
}

/// <summary>The way to the next level. Price and requirement stand with the level that is left.</summary>
public partial class ConsumableUpgrade
{
    /// <summary>Empty at the last level.</summary>
    public TemplateId next;
    public Costs costs;
    public Requirement requirement;

    /// <summary>The level that is left, counted from 0.</summary>
    public int level;
}
