namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(LightFieldFeature),
    typeof(CostFieldFeature),
    typeof(InvalidateIntegrationFieldForTargetablesSystem),
    typeof(InvalidateIntegrationFieldForUpdatedCostFieldSystem),
    typeof(FlagFlowFieldDirtyForIntegrationFieldInitializeSystem),
    typeof(RecycleIntegrationFieldSystem),
    typeof(PathfindingTypesFeature)
)]
public sealed partial class PathfindingFeature : Feature;

[Children(typeof(CreateCostFieldSystem))]
public sealed partial class CostFieldFeature : Feature;

public sealed class CreateCostFieldSystem(CoreContext core, MetaContext meta) : IInitializeSystem
{
    public void Initialize() =>
        core.ReplaceCostField(
            new CostField(FieldGeometry.Of(meta.Balance.GetGrid(), meta.Balance.GetPathfinding().detailLevel))
        );
}

/// <summary>
/// Marks the fields of a new target as out of date. This is how an entity gets fields at all.
/// </summary>
public sealed class InvalidateIntegrationFieldForTargetablesSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AimTargetableByUnits)
{
    protected override void ExecuteOnEach(CoreEntity target)
    {
        if (target.HasHitbox)
            target.InvalidateFields();
    }
}

/// <summary>However many walls fell in a tick, each field is rebuilt once, and only if someone asks for it.</summary>
public sealed class InvalidateIntegrationFieldForUpdatedCostFieldSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.CostField)
{
    readonly IGroup<CoreEntity> targets = core.GetGroup(CoreMatcher.IntegrationField);

    protected override void ExecuteOnEach(CoreEntity costField)
    {
        foreach (var target in targets)
            target.InvalidateFields();
    }
}

/// <summary>Acts inside the change, so that nobody reads a flow field that is older than its integration field.</summary>
public sealed class FlagFlowFieldDirtyForIntegrationFieldInitializeSystem(CoreContext core)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.IntegrationField;

    protected override void EntityAdded(CoreEntity target) => target.IsFlowFieldDirty = true;
}

/// <summary>
/// Takes back the field of a target that is gone. It runs also when a session ends, as the fields serve the next one
/// too.
/// </summary>
public sealed class RecycleIntegrationFieldSystem : ISystem
{
    public RecycleIntegrationFieldSystem(CoreContext core, IIntegrationFieldGenerator generator) =>
        core.GetGroup(CoreMatcher.IntegrationField).OnEntityRemoved += (_, target, _, component) =>
        {
            // A replaced field is reported as removed too.
            if (!target.HasIntegrationField)
                generator.Recycle(((IntegrationFieldComponent)component).Value);
        };
}
