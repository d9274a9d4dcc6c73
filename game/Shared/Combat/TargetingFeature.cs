namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        HiddenUnitsAreNotAimTargetableBySurvivors
        HiddenUnitsThatHaveAnAimTargetAreRevealedSystem
        HiddenUnitsThatTakeDamageAreRevealedSystem
        UnitsThatAreNotHiddenAnymoreBecomeAimTargetableBySurvivors
        """
)]
public sealed partial class HiddenFeature : Feature;

sealed class HiddenUnitsAreNotAimTargetableBySurvivors(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.AimTargetableBySurvivors, CoreMatcher.Hidden))
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.IsAimTargetableBySurvivors = false;
}

sealed class HiddenUnitsThatHaveAnAimTargetAreRevealedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AimTarget, CoreMatcher.Hidden))
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.IsHidden = false;
}

sealed class HiddenUnitsThatTakeDamageAreRevealedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Damage)
{
    protected override void ExecuteOnEach(CoreEntity damage) =>
        Core.TryGetEntityWithId(damage.Damage.TargetEntityId)?.IsHidden = false;
}

sealed class UnitsThatAreNotHiddenAnymoreBecomeAimTargetableBySurvivors(CoreContext core)
    : RemovedSystem(core, CoreMatcher.Hidden)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.IsUnit)
            entity.IsAimTargetableBySurvivors = true;
    }
}

[Children(
    """
        ClearInRangeFlagTickSystem
        FlagEntitiesInRangeOfDraggedConsumableTickSystem
        """
)]
public sealed partial class InRangeFeature : Feature;

sealed class ClearInRangeFlagTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.InRangeOfConsumableEffect)
{
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsInRangeOfConsumableEffect = false;
}

sealed class FlagEntitiesInRangeOfDraggedConsumableTickSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> grid,
    IAssert assert
) : TickEntitySystem(core, CoreMatcher.DraggedConsumable)
{
    readonly AreaSearch search = new(grid);

    protected override void ExecuteOnEach(CoreEntity dragged)
    {
        if (!dragged.HasLocalTransform)
        {
            assert.True(false, $"DraggedConsumableEntity {dragged.id} has no localTransform");
            return;
        }

        var consumable = Core.GetEntityWithConsumableTemplate(dragged.DraggedConsumable.TemplateId).Consumable;
        var area = Shape2D.Circle(dragged.LocalTransform.Value.Position, consumable.Radius);

        // What does no damage, such as a bait, still acts on enemies.
        var kinds = consumable.InitialDamageTargetType;
        if (kinds == DamageTargetType.None)
            kinds = DamageTargetType.Unit;
        foreach (var entity in search.Inside(area, static near => !near.IsDead))
        {
            if (kinds.Includes(entity))
                entity.IsInRangeOfConsumableEffect = true;
        }
    }
}

[Children(
    """
        RemoveEmptyPathfindingTargetsSystem
        EntityWithoutPathfindingTargetRemovesAlsoItsTargetSystem
        """
)]
public sealed partial class TargetingFeature : Feature;

sealed class RemoveEmptyPathfindingTargetsSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.PathfindingTarget, CoreMatcher.Unit))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        if (Core.HasEntityWithId(unit.PathfindingTarget.Target))
            return;

        unit.RemovePathfindingTarget();
        if (unit.HasAggroTarget)
            unit.RemoveAggroTarget();
    }
}

sealed class EntityWithoutPathfindingTargetRemovesAlsoItsTargetSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.PathfindingTarget)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasTarget)
            entity.RemoveTarget();
    }
}
