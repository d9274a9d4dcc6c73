/*
 * Creates the core entity of a consumable slot, with its slot id and a dependency on the village.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IConsumableSlotFactory
{
    CoreEntity Create(
        CoreContext coreContext,
        MetaContext metaContext,
        ConsumableSlotId consumableSlotId,
        ConsumableClass consumableClass
    );
}

public sealed class ConsumableSlotFactory : IConsumableSlotFactory
{
    public CoreEntity Create(
        CoreContext coreContext,
        MetaContext metaContext,
        ConsumableSlotId consumableSlotId,
        ConsumableClass consumableClass
    )
    {
        var slot = coreContext.CreateEntity();
        slot.AddConsumableSlot(consumableSlotId);
        // The village has to exist before this call, as the "!" checks nothing at run time.
        // AddConsumableSlotIfLevelReachedSystem returns early without one.
        slot.AddDependency(coreContext.VillageEntity!.id);
        return slot;
    }
}
