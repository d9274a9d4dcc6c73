/*
 * Gives the shared names and small value types for currencies, resources, costs and income. A
 * CurrencyAndResourceType pairs a group with a plain int, and CostInfo and IncomeInfo each attach
 * an amount to such a pair.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Each kind has a bit of its own, so kinds combine: ResourceWood with CurrencyGold is 2 + 128 =
/// 130.
/// </summary>
[Flags]
public enum CostTypes
{
    None = 0,
    ResourceFood = 1,
    ResourceWood = 2,
    ResourceAmmo = 4,
    ResourceStone = 8,
    ResourceWire = 16,
    ResourceMetal = 32,
    ResourceWeaponParts = 64,
    CurrencyGold = 128,
    CurrencyGem = 256,
}

public enum CurrencyAndResourceGroupType
{
    Currency = 0,
    Resource = 1,
    None = 2,
}

public enum CurrencyType
{
    Gold = 0,
    Gem = 1,
}

/// <summary>
/// Resources keep the numbers of ResourceType, while currencies are CurrencyType plus 100, so Gem
/// is 101.
/// </summary>
public enum IncomeType
{
    ResourceFood = 0,
    ResourceWood = 1,
    ResourceAmmo = 2,
    ResourceStone = 3,
    ResourceWire = 4,
    ResourceMetal = 5,
    ResourceWeaponParts = 6,
    CurrencyGold = 100,
    CurrencyGem = 101,
}

public enum ResourceType
{
    Food = 0,
    Wood = 1,
    Ammo = 2,
    Stone = 3,
    Wire = 4,
    Metal = 5,
    WeaponParts = 6,
}

public partial class PlayerViewSettings
{
    public Dictionary<string, bool> bools = [];
    public Dictionary<string, float> floats = [];
    public Dictionary<string, string> strings = [];
    public Dictionary<string, int> ints = [];
}

public partial record struct CurrencyAndResourceType
{
    public CurrencyAndResourceGroupType group;
    /// <summary>
    /// Means nothing without the group, since 0 is Gold in CurrencyType but Food in ResourceType.
    /// </summary>
    public int type;

    public CurrencyAndResourceType(CurrencyAndResourceGroupType group, int type)
    {
        this.group = group;
        this.type = type;
    }
}

public partial record struct CostInfo
{
    public CurrencyAndResourceType identifier;
    public int amount;
}

public partial record struct IncomeInfo
{
    public CurrencyAndResourceType identifier;
    public int amount;
}
