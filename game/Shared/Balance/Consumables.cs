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

public partial class ConsumableBalanceValues
{
    public TemplateId firstLevelConsumableTemplateId;
    public int cooldown;
    public int maxAmount;
    public TemplateId effectId;
    public ConsumableClass consumableType;
    public ConsumableUpgrade upgrade;
    public ConsumableShop shop;
    public MouldProperty draggingEffectResource;
}

public partial class ConsumableShop
{
    public Costs costs;
    public Costs nightBuyCosts;
}

public partial class ConsumableShopBalanceData : VersionedData
{
    public ConsumableShopBalanceValues balanceValues;
}

public partial class ConsumableShopBalanceValues
{
    public TemplateId[] firstLevelTemplateIds;
}

public partial record struct ConsumableSlotBalanceValues
{
    public Requirement slotRequirement;
}

public partial record struct ConsumableSlotsBalanceValues
{
    public ConsumableSlotBalanceValues[] slots;
}

public partial class ConsumableUpgrade
{
    public TemplateId next;
    public Costs costs;
    public Requirement requirement;
    public int level;
}
