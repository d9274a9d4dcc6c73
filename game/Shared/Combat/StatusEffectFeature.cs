/*
 * Keeps the status sign shown on a target in step with the effects behind it. Three entities form
 * a chain: a sign points to its status effect, and the status effect points to the target. A sign
 * that comes or goes makes the service choose the status effect's type again, and a change of that
 * type is then copied to the target as its StatusEffectResource, or cleared from it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(StatusEffectFeature))]
public sealed partial class UnitFeature : Feature;

[Children(
    typeof(StatusEffectVisualisationRemovedInitializeSystem),
    typeof(StatusEffectVisualisationWithPriorityChangedSystem),
    typeof(StatusEffectVisualisationFeature)
)]
public sealed partial class StatusEffectFeature : Feature;

/// <summary>
/// Removes an effect's sign inside the change itself, because a destroyed sign no longer says whose it was.
/// </summary>
sealed class StatusEffectVisualisationRemovedInitializeSystem(CoreContext core, IStatusEffectVisualisationService signs)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.StatusEffectVisualisation;

    protected override void EntityRemoved(CoreEntity sign, IComponent component)
    {
        // The id is read from the component passed in, because the entity no longer holds it once
        // this event arrives.
        var statusId = ((StatusEffectVisualisationComponent)component).TargetEntityId;
        // A status effect that is gone, or has no type, shows nothing that would need correcting.
        if (context.TryGetEntityWithId(statusId) is not { HasStatusEffectType: true } status)
            return;

        // Another sign may remain, so the choice is made again. If the service returns none, the
        // type is removed, which leads StatusEffectTypeOfStatusEffectRemovedSystem to clear the
        // target.
        if (signs.GetPrioritizedEffectVisualisation(context, status) is { Length: > 0 } shown)
            status.ReplaceStatusEffectType(shown);
        else
            status.RemoveStatusEffectType();
    }
}

sealed class StatusEffectVisualisationWithPriorityChangedSystem(
    CoreContext core,
    IStatusEffectVisualisationService signs
)
    : AddedSystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.StatusEffectVisualisation, CoreMatcher.StatusEffectPriorityType)
            .NoneOf(CoreMatcher.StatusEffect)
    )
{
    protected override void ExecuteOnEach(CoreEntity sign)
    {
        // The new sign isn't simply shown: the service chooses among the signs, so a weaker
        // newcomer needn't replace a stronger one.
        if (
            Core.TryGetEntityWithId(sign.StatusEffectVisualisation.TargetEntityId) is { } status
            && signs.GetPrioritizedEffectVisualisation(Core, status) is { Length: > 0 } shown
        )
            status.ReplaceStatusEffectType(shown);
    }
}

[Children(typeof(StatusEffectTypeOfStatusEffectChangedSystem), typeof(StatusEffectTypeOfStatusEffectRemovedSystem))]
public sealed partial class StatusEffectVisualisationFeature : Feature;

sealed class StatusEffectTypeOfStatusEffectChangedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.StatusEffectType, CoreMatcher.StatusEffect))
{
    protected override void ExecuteOnEach(CoreEntity status) =>
        Core.TryGetEntityWithId(status.StatusEffect.Target)?.ReplaceStatusEffectResource(status.StatusEffectType.Value);
}

sealed class StatusEffectTypeOfStatusEffectRemovedSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.StatusEffectType)
{
    protected override void ExecuteOnEach(CoreEntity status)
    {
        // The type is already gone, but StatusEffect must still be there to name the target. The
        // target is checked too, since it may have no resource to remove.
        if (
            status.HasStatusEffect
            && Core.TryGetEntityWithId(status.StatusEffect.Target) is { HasStatusEffectResource: true } target
        )
            target.RemoveStatusEffectResource();
    }
}
