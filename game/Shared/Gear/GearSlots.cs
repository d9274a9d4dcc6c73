namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Does with the simulation's gear what <see cref="ConsumableRules"/> does with the saved one.</summary>
static class GearSlots
{
    public static void EquipInFreeSlot(this CoreContext core, CoreEntity gear)
    {
        if (gear.HasConsumableEquippedInSlot)
            return;

        var stocks = core.GetGroup(CoreMatcher.ConsumableEquippedInSlot)
            .ToLookup(
                content => NumberOf(core.GetEntityWithId(content.ConsumableEquippedInSlot.Value)),
                content => content.ConsumableAmount.Value
            );
        var free = ConsumableRules.FindFreeSlot(core.GetGroup(CoreMatcher.ConsumableSlot).Select(NumberOf), stocks);
        if (free.IsEmpty())
            return;

        var slot = core.GetEntityWithConsumableSlot(free);
        core.TryGetEntityWithConsumableEquippedInSlot(slot.id)?.RemoveConsumableEquippedInSlot();
        gear.AddConsumableEquippedInSlot(slot.id);

        static ConsumableSlotId NumberOf(CoreEntity slot) => slot.ConsumableSlot.Value;
    }
}
