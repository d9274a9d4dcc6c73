namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Extra systems for special nights, such as the first ones.</summary>
public interface INightSystemsProvider
{
    Systems? CreateFor(NightComponent nightComponent);
    void TearDown(Systems? systems);
}

public partial record struct SpawnableUnitInfo
{
    public TemplateId UnitToSpawn;
    public SubUnitTypes SubUnitType;
    public int AvailableCount;
}
