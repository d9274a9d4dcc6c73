/*
 * Runs the life of traps and sets up units that trigger effects. A building or unit that becomes
 * an effect trigger gets its trigger components from balance data. A trap that turns active is
 * given its full number of uses, each release takes one, and at zero it turns inactive until a new
 * day refills and rearms it. Triggers with a shape are enabled only while it is not day.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SetTriggerableAmountOnEffectTriggerActiveSystem),
    typeof(AddEffectTriggerComponentsToBuildingForEffectTriggerSystem),
    typeof(ReduceTriggerableAmountOnTriggerableEffectIsReleasedSystem),
    typeof(DeactivateEffectTriggerOnTriggerableAmountZeroSystem),
    typeof(ReactivateInactiveEffectTriggersSystem),
    typeof(SetTriggerableBuildingToBeVisibleSystem),
    typeof(EnableEffectTriggerSystem)
)]
public sealed partial class TriggerableBuildingFeature : Feature;

sealed class SetTriggerableAmountOnEffectTriggerActiveSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.EffectTriggerActive)
{
    protected override void ExecuteOnEach(CoreEntity trigger)
    {
        // The count comes from building balance, so triggers without a building template get none
        // here.
        if (trigger is { IsEffectTrigger: true, HasBuildingTemplate: true })
            trigger.ReplaceTriggerableAmount(
                meta.Balance.GetBuilding(trigger.BuildingTemplate.TemplateId).meta.triggerableEffect.maxAmount
            );
    }
}

sealed class AddEffectTriggerComponentsToBuildingForEffectTriggerSystem(
    CoreContext core,
    MetaContext meta,
    IEffectTriggerFactory triggers
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.EffectTrigger, CoreMatcher.BuildingTemplate))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        var trap = meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta.triggerableEffect;
        // Buildings start disabled; EnableEffectTriggerSystem turns on those with a shape trigger
        // when it is not day.
        triggers.CreateEffectTriggerComponents(
            Core,
            meta,
            building,
            trap.triggerId,
            trap.effectId,
            enabledByDefault: false
        );
    }
}

sealed class ReduceTriggerableAmountOnTriggerableEffectIsReleasedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.EffectTriggerReleased)
{
    protected override void ExecuteOnEach(CoreEntity trigger)
    {
        // With a maxAmount of 3, three releases leave 2, 1 and 0, and the 0 makes the next system
        // deactivate the trap. Infinite traps keep their count.
        if (trigger is { HasTriggerableAmount: true, IsTriggerableInfiniteAmount: false })
            trigger.ReplaceTriggerableAmount(trigger.TriggerableAmount.Value - 1);
    }
}

sealed class DeactivateEffectTriggerOnTriggerableAmountZeroSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.TriggerableAmount)
{
    protected override void ExecuteOnEach(CoreEntity trigger)
    {
        // Woken by refills as well as by reductions, so a count of 1 or more has to pass without
        // effect.
        if (trigger.TriggerableAmount.Value < 1 && !trigger.IsTriggerableInfiniteAmount)
            trigger.IsEffectTriggerActive = false;
    }
}

/// <summary>Each morning every trap has all its uses again, also one that was used only in part.</summary>
sealed class ReactivateInactiveEffectTriggersSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.Day)
{
    /// <summary>
    /// Triggers without a count are outside this group and are not rearmed by it.
    /// </summary>
    readonly IGroup<CoreEntity> traps = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.EffectTrigger, CoreMatcher.TriggerableAmount)
    );

    protected override void ExecuteOnEach(CoreEntity day)
    {
        foreach (var trap in traps)
        {
            trap.ReplaceTriggerableAmount(meta.GetTemplateOf(trap).meta.triggerableEffect.maxAmount);
            if (trap.IsEffectTriggerActive)
                continue;

            // Only inactive traps are rearmed. Released is cleared so that the next firing adds it
            // again, which is what the reduction reacts to.
            trap.IsEffectTriggerActive = true;
            trap.IsEffectTriggerReady = true;
            trap.IsEffectTriggerReleased = false;
        }
    }
}

/// <summary>A stranger's trap shows itself when it first fires.</summary>
sealed class SetTriggerableBuildingToBeVisibleSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.EffectTriggerReleased, CoreMatcher.EffectTriggeredBy))
{
    protected override void ExecuteOnEach(CoreEntity trap)
    {
        // A building that already has a resource is left alone, its hidden flag included.
        if (trap is not { HasBuildingTemplate: true, HasResource: false })
            return;

        trap.SetLook(meta.Balance.GetBuilding(trap.BuildingTemplate.TemplateId).view.resource);
        trap.IsHidden = false;
    }
}

/// <summary>
/// Three events call for a new pass: Day added or removed, Combat added or removed, and a new shape
/// trigger, which would otherwise keep its default until the next change.
/// </summary>
sealed class EnableEffectTriggerSystem(CoreContext core)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Day.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.Combat.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.ShapeEffectTrigger)
    )
{
    readonly IGroup<CoreEntity> triggers = core.GetGroup(CoreMatcher.ShapeEffectTrigger);

    protected override void ExecuteOnce()
    {
        // Sets every shape trigger again, whichever event woke the system; combat itself has no
        // part in the value.
        foreach (var trigger in triggers)
            trigger.IsEffectTriggerEnabled = !core.IsDay;
    }
}

[Children(typeof(AddEffectTriggerComponentsToUnitForEffectTriggerSystem))]
public sealed partial class TriggerableUnitFeature : Feature;

sealed class AddEffectTriggerComponentsToUnitForEffectTriggerSystem(
    CoreContext core,
    MetaContext meta,
    IEffectTriggerFactory triggers
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.EffectTrigger, CoreMatcher.UnitTemplate))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        var aura = meta.Balance.GetUnit(unit.UnitTemplate.Value).triggerableEffect;
        // Unit triggers start enabled, unlike those of buildings, but one with a shape trigger
        // also follows EnableEffectTriggerSystem.
        triggers.CreateEffectTriggerComponents(Core, meta, unit, aura.triggerId, aura.effectId, enabledByDefault: true);
    }
}
