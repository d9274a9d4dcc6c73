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

public interface IIntegrationFieldGenerator
{
    /// <summary>The shape is the target's hitbox, a rectangle.</summary>
    IIntegrationField Generate(ICostField costField, Shape2D shape, bool isMainTarget);

    /// <summary>Works out the field of a target anew, in the given one if that is of the right kind.</summary>
    IIntegrationField Regenerate(
        ICostField costField,
        Shape2D shape,
        bool isMainTarget,
        IIntegrationField? integrationField
    );

    /// <summary>Takes back a field that nobody reads any longer.</summary>
    void Recycle(IIntegrationField integrationField);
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
    public bool IsPathfindable(CoreEntity entity) => entity.HasIntegrationField || entity.IsIntegrationFieldDirty;

    public IIntegrationField GetIntegrationField(
        CoreEntity entity,
        CoreContext coreContext,
        IIntegrationFieldGenerator generator
    )
    {
        if (entity.IsIntegrationFieldDirty)
        {
            var old = entity.HasIntegrationField ? entity.IntegrationField.Value : null;
            var isMain = IsMainTarget(entity, coreContext);
            entity.ReplaceIntegrationField(
                generator.Regenerate(coreContext.CostField.Value, entity.Hitbox.Shape, isMain, old)
            );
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
            entity.IsFlowFieldDirty = false;
        }
        return entity.FlowField.Value;
    }

    /// <summary>The spots on the main building count too.</summary>
    static bool IsMainTarget(CoreEntity entity, CoreContext core) =>
        entity.IsMainTarget
        || (
            entity.HasPartOfBuilding
            && core.TryGetEntityWithBuildingTemplate(entity.PartOfBuilding.BuildingId) is { IsMainTarget: true }
        );
}

/// <summary>A field is as large as the board, so those of targets that are gone serve the next ones.</summary>
public sealed class IntegrationFieldGenerator : IIntegrationFieldGenerator
{
    readonly List<IIntegrationField> spare = [];

    public void Recycle(IIntegrationField integrationField) => spare.Add(integrationField);

    public IIntegrationField Generate(ICostField costField, Shape2D shape, bool isMainTarget) =>
        Regenerate(costField, shape, isMainTarget, null);

    public IIntegrationField Regenerate(
        ICostField costField,
        Shape2D shape,
        bool isMainTarget,
        IIntegrationField? integrationField
    )
    {
        if (isMainTarget)
        {
            var whole =
                integrationField as IntegrationField
                ?? TakeSpare<IntegrationField>(costField)
                ?? new(costField.Geometry);
            whole.Fill(costField, shape);
            return whole;
        }

        var flexible =
            integrationField as FlexibleFlowField ?? TakeSpare<FlexibleFlowField>(costField) ?? new(costField);
        flexible.Restart(costField, shape);
        return flexible;
    }

    T? TakeSpare<T>(ICostField costField)
        where T : class, IIntegrationField
    {
        for (var i = spare.Count - 1; i >= 0; i--)
        {
            if (spare[i] is T found && found.Geometry == costField.Geometry)
            {
                spare.RemoveAt(i);
                return found;
            }
        }
        return null;
    }
}

public sealed class FlowFieldGenerator : IFlowFieldGenerator
{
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
        target.IsIntegrationFieldDirty = true;
        target.IsFlowFieldDirty = true;
    }
}
