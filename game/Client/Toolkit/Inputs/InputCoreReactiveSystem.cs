/*
 * Pairs touch entities with the core entities they aim at and hands the pairs to a subclass. The
 * sealed overrides look up the target, so subclasses filter and execute on pairs alone.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public readonly record struct InputCoreEntityPair(InputEntity inputEntity, CoreEntity coreEntity);

/// <summary>Acts on the thing in the world that a touch aims at. Touches whose target is gone are left out.</summary>
public abstract class InputCoreReactiveSystem(InputContext inputContext, CoreContext coreContext)
    : ReactiveSystem<InputEntity>(inputContext)
{
    protected readonly InputContext inputContext = inputContext;
    protected readonly CoreContext coreContext = coreContext;

    /// <summary>
    /// Reused for each run, so a subclass must not keep the list it is given after Execute returns.
    /// </summary>
    readonly List<InputCoreEntityPair> buffer = [];

    protected abstract bool Filter(InputEntity inputEntity, CoreEntity coreEntity);

    protected abstract void Execute(List<InputCoreEntityPair> entityPairs);

    protected sealed override bool Filter(InputEntity entity) =>
        TargetOf(entity) is { } target && Filter(entity, target);

    protected sealed override void Execute(List<InputEntity> entities)
    {
        buffer.Clear();
        foreach (var entity in entities)
        {
            // The target is looked up again, since it may have gone after the filter let the touch
            // through.
            if (TargetOf(entity) is { } target)
                buffer.Add(new(entity, target));
        }
        // Subclasses are not called with an empty list.
        if (buffer.Count > 0)
            Execute(buffer);
    }

    CoreEntity? TargetOf(InputEntity entity) =>
        entity.HasTargetCoreEntity ? coreContext.TryGetEntityWithId(entity.TargetCoreEntity.CoreEntityId) : null;
}
