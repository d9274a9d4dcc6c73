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
    protected override void ExecuteOnRequirementChange()
    {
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
                core.ReplaceConsumableSlotsIndex(id.value + 1);
                isAnyNew = true;
            }
        }
        if (isAnyNew)
            commands.CreateEntity().IsEnsureConsumableSlotsInBackendCommand = true;
    }
}
