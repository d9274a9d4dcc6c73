/*
 * Takes a trigger from its release through its cooldown, and a waiting effect from its delay to
 * its creation. A release makes a waiting instance through the effect factory and then starts the
 * cooldown. When the instance's end tick comes, it is marked ready, the effect is made from its
 * template and position, and the instance is flagged for destruction. IsEffectTriggerReady links
 * the trigger systems: it is cleared when a cooldown starts and set again at its end tick, and a
 * release that finds it cleared is dropped before anything fires.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(IgnoreReleaseOfCoolingEffectTriggerSystem),
    typeof(ShapeEffectTriggerFeature),
    typeof(PassiveEffectTriggerFeature),
    typeof(TriggerableBuildingFeature),
    typeof(TriggerableUnitFeature),
    typeof(DelayedEffectReadyTickSystem),
    typeof(CreateEffectTypeInstanceOnEffectReadySystem),
    typeof(FlagEffectDestroyOnEffectReadySystem),
    typeof(RemoveEffectTriggeredByFromEffectOnDestroySystem),
    typeof(CreateEffectInstanceOnEffectTriggerReleasedSystem),
    typeof(AddEffectTriggerEndTickOnEffectTriggerReleasedSystem),
    typeof(FlagEffectTriggerReadyOnEffectTriggerEndTickReachedTickSystem)
)]
public sealed partial class EffectTriggerFeature : Feature;

/// <summary>A tap on a trigger that is cooling down neither fires it nor costs a use.</summary>
sealed class IgnoreReleaseOfCoolingEffectTriggerSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.EffectTriggerReleased)
{
    protected override void ExecuteOnEach(CoreEntity trigger) =>
        trigger.IsEffectTriggerReleased = trigger.IsEffectTriggerReady;
}

sealed class DelayedEffectReadyTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.EffectDelayEndTick, CoreMatcher.RemainingEffectDelayTicks))
{
    protected override void ExecuteOnEach(CoreEntity instance)
    {
        // The remaining count is lowered on the last tick too, but only the end tick is tested.
        instance.ReplaceRemainingEffectDelayTicks(instance.RemainingEffectDelayTicks.Value - 1);
        if (Core.Tick.CurrentTick < instance.EffectDelayEndTick.Value)
            return;

        instance.IsEffectReady = true;
        // Without its end tick the instance no longer matches this system, so it is made ready
        // only once.
        instance.RemoveEffectDelayEndTick();
    }
}

sealed class CreateEffectTypeInstanceOnEffectReadySystem(CoreContext core, MetaContext meta, IEffectFactory effects)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.EffectReady, CoreMatcher.EffectTemplate, CoreMatcher.EffectPosition)
    )
{
    /// <summary>
    /// The matcher doesn't ask for EffectTriggeredBy, yet it is read here, so the instance must
    /// still have it. That is why its removal waits for the Destroy flag. The factory's null result
    /// outside a fight is ignored.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity instance) =>
        effects.CreateEffectProjectileInstance(
            Core,
            meta,
            instance.EffectTriggeredBy.TriggerEntityId,
            instance.EffectTemplate.Value,
            instance.EffectPosition.Value
        );
}

sealed class FlagEffectDestroyOnEffectReadySystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.EffectReady).NoneOf(CoreMatcher.StartEndTime))
{
    /// <summary>
    /// An instance with StartEndTime is left out, so becoming ready doesn't end it.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity instance) => instance.IsDestroy = true;
}

/// <summary>Tells the trigger that its effect has ended, so that its views learn of it.</summary>
sealed class RemoveEffectTriggeredByFromEffectOnDestroySystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.EffectTriggeredBy, CoreMatcher.Destroy))
{
    protected override void ExecuteOnEach(CoreEntity instance) => instance.RemoveEffectTriggeredBy();
}

sealed class CreateEffectInstanceOnEffectTriggerReleasedSystem(
    CoreContext core,
    MetaContext meta,
    IEffectFactory effects
) : AddedSystem(core, CoreMatcher.EffectTriggerReleased)
{
    protected override void ExecuteOnEach(CoreEntity trigger)
    {
        // A trigger without an effect template makes nothing here, but it can still go into its
        // cooldown.
        if (trigger.HasEffectTemplate)
            effects.CreateEffectInstance(Core, meta, trigger.id, trigger.EffectTemplate.Value, trigger.Transform.Value);
    }
}

sealed class AddEffectTriggerEndTickOnEffectTriggerReleasedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.EffectTriggerReleased)
{
    protected override void ExecuteOnEach(CoreEntity trigger)
    {
        // A trigger that has had its last use doesn't cool down. It stays released until the morning.
        if (trigger is not { IsEffectTriggerReady: true, IsEffectTriggerActive: true, HasEffectTriggerCooldown: true })
            return;

        // Clearing both flags ends this release and makes the first system drop new ones until the
        // cooldown is over. This must come after the system that creates the effect, which matches
        // on the release.
        trigger.IsEffectTriggerReady = false;
        trigger.IsEffectTriggerReleased = false;
        // Released at tick 200 with a cooldown of 60, the trigger is ready again at tick 260.
        trigger.ReplaceEffectTriggerEndTick(Core.Tick.CurrentTick + trigger.EffectTriggerCooldown.Value);
    }
}

sealed class FlagEffectTriggerReadyOnEffectTriggerEndTickReachedTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.EffectTriggerEndTick).NoneOf(CoreMatcher.EffectTriggerReady))
{
    protected override void ExecuteOnEach(CoreEntity trigger)
    {
        if (Core.Tick.CurrentTick < trigger.EffectTriggerEndTick.Value)
            return;

        trigger.IsEffectTriggerReady = true;
        // The end tick has served its purpose, and the next release sets a new one.
        trigger.RemoveEffectTriggerEndTick();
    }
}
