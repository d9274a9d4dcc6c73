/*
 * Opens consumable slots when a change in requirements allows it, then puts stock that has no slot
 * yet into the free ones and sends a command about the slots for the backend.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(AddConsumableSlotIfLevelReachedSystem))]
public sealed partial class ConsumableSlotsFeature : Feature;

sealed class AddConsumableSlotIfLevelReachedSystem(
    Contexts all,
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    IConsumableSlotFactory factory,
    IRequirementService requirements
) : RequirementBaseSystem(all)
{
    readonly IGroup<CoreEntity> stock = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.ConsumableAmount)
    );

    protected override void ExecuteOnRequirementChange()
    {
        // A missing village fails the pattern too, so nothing happens without one, in a stranger's
        // village or in one being destroyed.
        if (core.VillageEntity is not { IsStrangerVillage: false, IsDestroy: false })
            return;

        var slots = meta.Balance.GetConsumableSlots().slots;
        var isAnyNew = false;
        for (var index = 0; index < slots.Length; index++)
        {
            var id = ConsumableRules.GetSlotId(index);
            if (
                core.TryGetEntityWithConsumableSlot(id) is null
                && requirements.ValidateRequirement(meta, core, slots[index].slotRequirement)
            )
            {
                factory.Create(core, meta, id, ConsumableClass.None);
                // Holds one more than the id value of the slot created last: 3 after the slot with
                // value 2.
                core.ReplaceConsumableSlotsIndex(id.value + 1);
                isAnyNew = true;
            }
        }
        if (!isAnyNew)
            return;

        // Sorting by type makes it predictable which kinds get the free slots when there are too
        // few. Kinds with an amount of 0 are passed over.
        foreach (var gear in stock.Where(gear => gear.ConsumableAmount.Value > 0).OrderBy(KindOf))
            core.EquipInFreeSlot(gear);
        commands.CreateEntity().IsEnsureConsumableSlotsInBackendCommand = true;

        static ConsumableClass KindOf(CoreEntity gear) => gear.Consumable.ConsumableType;
    }
}
