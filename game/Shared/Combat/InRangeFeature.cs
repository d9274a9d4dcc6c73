/*
 * Marks, anew on each tick, the entities that a dragged consumable would reach if it were dropped
 * where it is. The clearing system has to come before the flagging one: the other way round, fresh
 * flags would be wiped at once, and without it, entities that the drag has left behind would stay
 * marked.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(ClearInRangeFlagTickSystem), typeof(FlagEntitiesInRangeOfDraggedConsumableTickSystem))]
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
            // The return is needed as well as the assert, because the position is read from the
            // missing component further down.
            assert.True(false, $"DraggedConsumableEntity {dragged.id} has no localTransform");
            return;
        }

        var consumable = Core.GetEntityWithConsumableTemplate(dragged.DraggedConsumable.TemplateId).Consumable;
        var area = Shape2D.Circle(dragged.LocalTransform.Value.Position, consumable.Radius);

        // A consumable that does no damage, such as a bait, names no targets. It acts on enemies.
        var kinds = consumable.InitialDamageTargetType;
        if (kinds == DamageTargetType.None)
            kinds = DamageTargetType.Unit;
        // The dead are filtered out in the search, and the kind of target is tested afterwards.
        foreach (var entity in search.Inside(area, static near => !near.IsDead))
        {
            if (kinds.Includes(entity))
                entity.IsInRangeOfConsumableEffect = true;
        }
    }
}
