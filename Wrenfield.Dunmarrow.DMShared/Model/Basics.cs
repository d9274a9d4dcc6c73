/*
 * Plain data types for costs and income, resources, requirements, and the composite keys that name
 * survivor spots, waves and unit group spawns. The keys nest: a unit group spawn holds its wave,
 * and a wave holds its night. Record structs compare by value, so ids with equal parts are equal.
 * Several enums number the same resources and currencies differently, so check the numbering
 * before casting from one to another.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public enum BlueprintType
{
    None = 0,
    Bunker_Level_0 = 1,
}

/// <summary>
/// Each kind has its own bit, so kinds combine with |: wood and gold are 2 | 128 = 130. A
/// resource's bit is 1 shifted left by its ResourceType number, as with Ammo: 1 &lt;&lt; 2 = 4.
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
/// Resources keep their ResourceType numbers, while currencies are CurrencyType plus 100, so Gem,
/// 1, becomes 101 and can't collide with Wood.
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

public enum RequirementTypes
{
    None = 0,
    PlayerLevel = 1,
    Premium = 2,
    Building = 3,
    MainBuildingLevel = 4,
    BuildingClassLevel = 5,
    StoryNight = 6,
    Trophy = 7,
    SubVillage = 8,
    ClanProject = 9,
    Day = 10,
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

public partial record struct GameTime
{
    public int seconds;
}

public partial class Requirement
{
    public string requirementString;
    public RequirementTypes requirement;
    public int playerLevel;
    public CurrencyConfig premiumCosts;
    public TemplateId buildingTemplateId;
    public int buildingLevel;
    public BuildingClass buildingClass;
    public int storyNight;
    public int trophies;
    public string subVillageMappingId;
    public string clanProjectTemplateId;
    public int day;
}

public partial record struct RequirementId
{
    public Guid value;
}

public partial class PlayerLevelRequirement
{
    public int minLevel;
    /// <summary>
    /// Left unset, the range has no upper end.
    /// </summary>
    public int maxLevel = int.MaxValue;
}

public partial class MainBuildingLevelRequirement
{
    public int level;
}

public partial record struct AssetPath
{
    public Location location;
    public string path;

    public enum Location
    {
        None = 0,
        AssetBundle = 1,
        Resources = 2,
        StreamingAsset = 3,
    }
}

public partial record struct Int2
{
    public int x;
    public int y;
}

public partial class MouldProperty
{
    public string assetPath;
}

public partial class PlayerViewSettings
{
    /// <summary>
    /// These dictionaries start out empty, not null, so entries can be added at once. The same key
    /// may appear in more than one of them.
    /// </summary>
    public Dictionary<string, bool> bools = [];
    public Dictionary<string, float> floats = [];
    public Dictionary<string, string> strings = [];
    public Dictionary<string, int> ints = [];
}

public partial record struct CurrencyAndResourceType
{
    public CurrencyAndResourceGroupType group;
    /// <summary>
    /// Has a meaning only together with group: 1 is Gem as a CurrencyType but Wood as a
    /// ResourceType. A default value reads as Currency 0, which is Gold, because None is 2 in the
    /// group enum.
    /// </summary>
    public int type;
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

public partial record struct CurrencyConfig
{
    public int gold;
    public int gem;
}

public partial record struct ResourceConfig
{
    public int wood;
    public int stone;
    public int food;
    public int wire;
    public int metal;
    public int ammo;
    public int weaponParts;
}

public partial record struct Costs
{
    public CurrencyConfig currency;
    public ResourceConfig resource;
}

public partial record struct Income
{
    public CurrencyConfig currency;
    public ResourceConfig resource;
}

public partial record struct SurvivorSpotId
{
    public BuildingId buildingId;
    public int spotIndex;
}

public partial record struct WaveId
{
    public NightId nightId;
    public int waveIndex;
}

public partial record struct UnitGroupSpawnId
{
    public WaveId waveId;
    public int UnitGroupSpawnIndex;
}

public partial record struct BlueprintId
{
    public BlueprintType value;
}
