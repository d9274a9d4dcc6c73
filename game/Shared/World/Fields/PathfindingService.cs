/*
 * Hands out an entity's integration and flow field and rebuilds them only when asked while a dirty
 * flag is set. InvalidateFields sets both flags; the getters rebuild, store the result on the
 * entity and clear the flag. GetFlowField goes through GetIntegrationField first, so directions
 * come from up-to-date totals. FlowFieldGenerator calculates nothing itself but returns the flow
 * that belongs to the integration field.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Gives a target's fields and rebuilds them first when they are dirty.</summary>
public interface IPathfindingService
{
    bool IsPathfindable(CoreEntity entity);

    IIntegrationField GetIntegrationField(
        CoreEntity entity,
        CoreContext coreContext,
        IIntegrationFieldGenerator generator
    );

    IFlowField GetFlowField(
        CoreEntity entity,
        CoreContext coreContext,
        IIntegrationFieldGenerator integrationFieldGenerator,
        IFlowFieldGenerator flowFieldGenerator
    );
}

public interface IFlowFieldGenerator
{
    IFlowField Generate(IIntegrationField integrationField);

    /// <summary>
    /// Works out the ways to a target anew, in the given field if it belongs to that integration field.
    /// </summary>
    IFlowField Regenerate(IIntegrationField integrationField, IFlowField? flowField);
}

public sealed class PathfindingService : IPathfindingService
{
    /// <summary>
    /// A target that was only marked dirty counts too: it has no field yet, but the first request
    /// builds one. With neither, the getters would have no field to return.
    /// </summary>
    public bool IsPathfindable(CoreEntity entity) => entity.HasIntegrationField || entity.IsIntegrationFieldDirty;

    public IIntegrationField GetIntegrationField(
        CoreEntity entity,
        CoreContext coreContext,
        IIntegrationFieldGenerator generator
    )
    {
        if (entity.IsIntegrationFieldDirty)
        {
            // Null on the first build; later the generator gets the previous field along with the
            // new inputs.
            var old = entity.HasIntegrationField ? entity.IntegrationField.Value : null;
            var isMain = IsMainTarget(entity, coreContext);
            entity.ReplaceIntegrationField(
                generator.Regenerate(coreContext.CostField.Value, entity.Hitbox.Shape, isMain, old)
            );
            // Cleared only after the new field is stored, so a rebuild that throws is tried again
            // on the next request.
            entity.IsIntegrationFieldDirty = false;
        }
        return entity.IntegrationField.Value;
    }

    public IFlowField GetFlowField(
        CoreEntity entity,
        CoreContext coreContext,
        IIntegrationFieldGenerator integrationFieldGenerator,
        IFlowFieldGenerator flowFieldGenerator
    )
    {
        if (entity.IsFlowFieldDirty)
        {
            var totals = GetIntegrationField(entity, coreContext, integrationFieldGenerator);
            entity.ReplaceFlowField(
                flowFieldGenerator.Regenerate(totals, entity.HasFlowField ? entity.FlowField.Value : null)
            );
            // This has to come last, because storing a new integration field above sets this flag
            // again.
            entity.IsFlowFieldDirty = false;
        }
        return entity.FlowField.Value;
    }

    /// <summary>Whether the entity is the main building or one of its spots.</summary>
    static bool IsMainTarget(CoreEntity entity, CoreContext core) =>
        entity.IsMainTarget
        || (
            entity.HasPartOfBuilding
            && core.TryGetEntityWithBuildingTemplate(entity.PartOfBuilding.BuildingId) is { IsMainTarget: true }
        );
}

public sealed class FlowFieldGenerator : IFlowFieldGenerator
{
    /// <summary>
    /// A field that is a flow field itself is returned as it is. Anything else must be an
    /// IntegrationField, or the cast throws.
    /// </summary>
    public IFlowField Generate(IIntegrationField integrationField) =>
        integrationField as IFlowField ?? ((IntegrationField)integrationField).Flow;

    public IFlowField Regenerate(IIntegrationField integrationField, IFlowField? flowField) =>
        Generate(integrationField);
}

static class TargetFields
{
    /// <summary>The target's fields are built when they are next asked for.</summary>
    public static void InvalidateFields(this CoreEntity target)
    {
        // Both flags are needed: GetFlowField looks only at its own and would otherwise return the
        // old directions.
        target.IsIntegrationFieldDirty = true;
        target.IsFlowFieldDirty = true;
    }
}
