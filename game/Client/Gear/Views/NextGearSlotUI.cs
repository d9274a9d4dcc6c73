/*
 * Finds the first consumable slot from the balance that has no entity in Core and shows the
 * obstacles to its requirement. The work is done once on each enable.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells what opens the first gear slot that is still locked.</summary>
public sealed class NextGearSlotUI : DioramaBehaviour
{
    public StringViews obstacleViews = new();
    public BoolViews hasLockedSlotViews = new();

    protected override void OnEnable()
    {
        if (Singletons.ClientContext is null)
            return;

        // Slots keep their balance order. With none locked, FirstOrDefault gives null and
        // hasLockedSlotViews turns false.
        var locked = Meta
            .Balance.GetConsumableSlots()
            .slots.Index()
            .Where(slot => Core.TryGetEntityWithConsumableSlot(ConsumableRules.GetSlotId(slot.Index)) is null)
            .Select(slot => BuildingObstacles.Describe(BuildingObstacles.Of(slot.Item.slotRequirement)))
            .FirstOrDefault();
        (obstacleViews.Value, hasLockedSlotViews.Value) = (locked, locked is not null);
    }
}
