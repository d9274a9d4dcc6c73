/*
 * Keeps a field of lit ground and uses it at nightfall to find where enemies can appear. A new
 * date or a dirty flag puts a dark field in place; that change makes CalculateLightAreasSystem add
 * the lamps. During a raid, fallen buildings have their light taken out again. At night the spawn
 * nodes are created first and then searched, with the spawn node service carrying their number
 * from one system to the other.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(InitializeLightFieldSystem),
    typeof(UpdateLightFieldSystem),
    typeof(CalculateLightAreasSystem),
    typeof(DecreaseLightAreaSystem),
    typeof(CreateSpawnNodesForLightFieldSystem),
    typeof(FindSpawnAreasForLightFieldSystem)
)]
public sealed partial class LightFieldFeature : Feature;

public sealed class InitializeLightFieldSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.Date)
{
    protected override void ExecuteOnEach(CoreEntity date)
    {
        Lighting.StartDark(Core, meta.Balance);
        // Has to follow StartDark, which puts the field in place and so makes sure its entity
        // exists.
        Core.LightFieldEntity!.ReplaceDependency(date.id);
    }
}

public sealed class UpdateLightFieldSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.LightFieldDirty)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // Without this check StartDark would create a field that lacks the dependency on the date.
        if (!Core.HasLightField)
            return;

        Lighting.StartDark(Core, meta.Balance);
        // The flag is taken off so that setting it again counts as a new change.
        Core.LightFieldEntity!.IsLightFieldDirty = false;
    }
}

public sealed class CalculateLightAreasSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.LightField)
{
    /// <summary>
    /// Both components are needed: a light area on something that is no building adds nothing to
    /// the field.
    /// </summary>
    readonly IGroup<CoreEntity> lamps = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.LightArea));

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // The new field is dark, so each lamp is added once. Modify changes the field in place and
        // doesn't replace the component, so this doesn't trigger the system again.
        foreach (var building in lamps)
            Lighting.Modify(entity.LightField.Value, building, meta.Balance, LightFieldModifyTypes.Increase);
    }
}

/// <summary>
/// Takes away the light of a building that falls in a raid. Raiders can only be put down in the dark, so this makes
/// room for them.
/// </summary>
public sealed class DecreaseLightAreaSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.Dead)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (
            Core is { HasRaid: true, HasLightField: true }
            && building is { HasBuildingTemplate: true, HasLightArea: true }
        )
            Lighting.Modify(Core.LightField.Value, building, meta.Balance, LightFieldModifyTypes.Decrease);
    }
}

public sealed class CreateSpawnNodesForLightFieldSystem(
    CoreContext core,
    MetaContext meta,
    ISpawnNodeService spawnNodes
) : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        if (!Core.HasLightField)
            return;

        var step = meta.Balance.GetPathfinding().unitSpawnDistanceAngleStep;
        // A step of 0 gives no nodes instead of a division by zero, and the search below then does
        // nothing.
        spawnNodes.NodeCount = step == 0 ? 0 : SpawnNodeService.FullCircle / step;
        spawnNodes.CreateNodes(Core, night.id);
    }
}

/// <summary>
/// Must run after CreateSpawnNodesForLightFieldSystem, which sets the node count for this night.
/// </summary>
public sealed class FindSpawnAreasForLightFieldSystem(CoreContext core, ISpawnNodeService spawnNodes)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        if (!Core.HasLightField)
            return;

        var field = Core.LightField.Value;
        var centre = new Vector2(field.Width, field.Height) * 0.5f;
        for (var index = 0; index < spawnNodes.NodeCount; index++)
        {
            // Nodes are spread evenly from angle 0 in degrees: with 10 between them, index 3 looks
            // towards 30.
            var angle = index * spawnNodes.AngleBetween;
            var hitPoint = centre + Vector2.FromRadians(angle * Maths.DegreesToRadians);
            spawnNodes.MarkUnitSpawnPositions(Core, field, centre, hitPoint, angle, index);
        }
    }
}
