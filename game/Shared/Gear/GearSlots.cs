/*
 * Finds a free slot for gear in the simulation, leaving the choice of slot to ConsumableRules.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Does with the simulation's gear what <see cref="ConsumableRules"/> does with the saved one.</summary>
static class GearSlots
{
    public static void EquipInFreeSlot(this CoreContext core, CoreEntity gear)
    {
        // Gear that has a slot keeps it, so callers may pass in all their stock.
        if (gear.HasConsumableEquippedInSlot)
            return;

        var open = core.GetGroup(CoreMatcher.ConsumableSlot);
        // The query is evaluated anew in each call, so slots filled for earlier gear count as
        // taken.
        var taken = open.Where(slot => core.TryGetEntityWithConsumableEquippedInSlot(slot.id) is not null);
        var free = ConsumableRules.FindFreeSlot(open.Select(NumberOf), taken.Select(NumberOf));
        if (!free.IsEmpty())
            gear.AddConsumableEquippedInSlot(core.GetEntityWithConsumableSlot(free).id);

        static ConsumableSlotId NumberOf(CoreEntity slot) => slot.ConsumableSlot.Value;
    }
}
