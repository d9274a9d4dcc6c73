/*
 * Holds two kinds of balance data without any logic: buildings to spawn, and modifiers of the
 * economy for levels of the main building. The classes derived from VersionedData wrap the values
 * classes declared beside them.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What grows again stands in <see cref="NatureSpawnBalanceData"/>.</summary>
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

public partial class GlobalCurrencyModifier
{
    public float gemModifier;
    public float goldModifier;
}

public partial class GlobalEconomyModifierBalanceData : VersionedData<GlobalEconomyModifierBalanceValues>;

public partial class GlobalEconomyModifierBalanceValues
{
    /// <summary>
    /// Both arrays have the same row type, so a row in either has room for a resource and a
    /// currency modifier.
    /// </summary>
    public GlobalEconomyModifiers[] resourceModifiers;
    public GlobalEconomyModifiers[] currencyModifiers;
}

public partial class GlobalEconomyModifiers
{
    public int mainBuildingLevel;
    public GlobalResourceModifier resourceModifier;
    public GlobalCurrencyModifier currencyModifier;
}
