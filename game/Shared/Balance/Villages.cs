namespace Wrenfield.Dunmarrow.DMShared;

public partial class BackendPlayerBalanceData : VersionedData
{
    public BackendPlayerBalanceValues balanceValues;
}

public partial class BackendPlayerBalanceValues
{
    /// <summary>Has no effect.</summary>
    public bool repairVillageEnabled;
}

/// <summary>An outpost that a player gets when he meets the requirement.</summary>
public partial class SubVillage
{
    /// <summary>The name by which requirements ask for it.</summary>
    public string villageMappingId;
    public Requirement requirement;
    public TemplateId villageTemplateId;

    /// <summary>How many units stroll about there, in equal numbers of each kind that it makes available.</summary>
    public int maxRoamingUnits;
}

public partial class SubVillageBalanceData : VersionedData
{
    public SubVillageBalanceValues balanceValues;
}

public partial class SubVillageBalanceValues
{
    /// <summary>Whether players can get outposts.</summary>
    public bool enabled;

    /// <summary>Has no effect.</summary>
    public bool startInSubVillageEnabled;
    public SubVillage[] subVillages;
}

/// <summary>A village that the game made up: one that nobody lives in, or a player's outpost.</summary>
public partial class VillageTemplateBalanceData : VersionedData<VillageTemplateBalanceValues>;

public partial class VillageTemplateBalanceValues
{
    /// <summary>A proper name, the same in all languages.</summary>
    public string name;

    /// <summary>Counted from 0.</summary>
    public int day;

    /// <summary>What lies in its stores.</summary>
    public ResourceConfig resource;

    /// <summary>A building's id is its place in this list, counted from 1.</summary>
    public VillageTemplateBuilding[] buildings;
    public VillageTemplateGuard[] guards;
}

public partial class VillageTemplateBuilding
{
    public TemplateId templateId;
    public Int2 position;
    public bool rotated;
}

public partial class VillageTemplateGuard
{
    public StrangerSurvivorConfig survivor;
    public SurvivorSpotId spot;
}

/// <summary>The villages that a search for an opponent finds when no player fits.</summary>
public partial class ShadowVillagesBalanceData : VersionedData<ShadowVillagesBalanceValues>;

public partial class ShadowVillagesBalanceValues
{
    public TemplateId[] villageTemplateIds;
}
