namespace Wrenfield.Dunmarrow.Diorama.Planner;

public enum BuildingState
{
    Construction = 0,
    Completed = 1,
    Upgrading = 2,
}

public readonly record struct BuildingInfo(BuildingClass BuildingClass, float Level, BuildingState BuildingState)
{
    public bool CanUpgrade => BuildingState == BuildingState.Completed;
    public bool IsBeingUpgraded => BuildingState == BuildingState.Upgrading;
}

/// <summary>
/// The levels of buildings, as numbers that grow with each step of work: 0.5 is a new site, 1 a building of level 0,
/// 1.5 the same while it is raised.
/// </summary>
public interface IBuildingsGameState
{
    /// <summary>Returns the levels of all buildings of a class, the highest first.</summary>
    List<float> GetLevels(BuildingClass buildingClass);
    IReadOnlyDictionary<BuildingClass, List<float>> AllLevels { get; }
    bool HasLevels(BuildingClass buildingClass);
    BuildingInfo GetBuildingInfo(BuildingId buildingId);
}

/// <summary>Works out its values at most once in a tick, however many steps are weighed.</summary>
public abstract class TickCache(CoreContext core)
{
    long lastUpdateTick = -1;

    protected abstract void Update();

    protected void Refresh()
    {
        if (!core.HasTick || core.Tick.CurrentTick == lastUpdateTick)
            return;

        lastUpdateTick = core.Tick.CurrentTick;
        Update();
    }
}

/// <param name="change">What a step would change in the levels.</param>
public sealed class BuildingsGameState(CoreContext core, Action<BuildingsGameState>? change = null)
    : TickCache(core),
        IBuildingsGameState
{
    readonly IGroup<CoreEntity> buildings = core.GetGroup(
        CoreMatcher.AnyOf(CoreMatcher.Building, CoreMatcher.Construction)
    );
    readonly Dictionary<BuildingClass, List<float>> levels = [];

    public IReadOnlyDictionary<BuildingClass, List<float>> AllLevels
    {
        get
        {
            Refresh();
            return levels;
        }
    }

    public static float LevelOf(CoreEntity building) =>
        (building.HasLevel ? building.Level.Value + 1 : 0)
        - (building.HasConstruction ? 0.5f : 0)
        + (building.HasUpgrade ? 0.5f : 0);

    public List<float> GetLevels(BuildingClass buildingClass)
    {
        Refresh();
        return ListOf(buildingClass);
    }

    public bool HasLevels(BuildingClass buildingClass) => GetLevels(buildingClass).Count > 0;

    public BuildingInfo GetBuildingInfo(BuildingId buildingId)
    {
        var building = core.GetEntityWithBuildingTemplate(buildingId);
        var state =
            !building.IsBuilding ? BuildingState.Construction
            : building.HasUpgrade ? BuildingState.Upgrading
            : BuildingState.Completed;
        return new(building.BuildingTemplate.BuildingClass, LevelOf(building), state);
    }

    public void Add(BuildingClass buildingClass, float level)
    {
        var list = ListOf(buildingClass);
        var place = list.FindIndex(other => other < level);
        list.Insert(place < 0 ? list.Count : place, level);
    }

    /// <summary>
    /// Changes the level of one building. Nothing happens if no building of the class has the old level.
    /// </summary>
    public void Replace(BuildingClass buildingClass, float old, float level)
    {
        if (ListOf(buildingClass).Remove(old))
            Add(buildingClass, level);
    }

    protected override void Update()
    {
        foreach (var list in levels.Values)
            list.Clear();
        foreach (var building in buildings)
        {
            if (building.HasBuildingTemplate)
                Add(building.BuildingTemplate.BuildingClass, LevelOf(building));
        }
        change?.Invoke(this);
    }

    List<float> ListOf(BuildingClass buildingClass) =>
        levels.TryGetValue(buildingClass, out var list) ? list : levels[buildingClass] = [];
}
