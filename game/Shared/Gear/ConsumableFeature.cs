using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ClampConsumableAtMaxSystem
        ConsumableSlotsFeature
        ClearConsumableCooldownsOnNightSystem
        DisableConsumablePurchasableInTutorialSystem
        """
)]
public sealed partial class ConsumablesFeature : Feature;

[Children(
    """
        AddConsumableSlotIfLevelReachedSystem
        """
)]
public sealed partial class ConsumableSlotsFeature : Feature;

sealed class ClampConsumableAtMaxSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.ConsumableAmount, CoreMatcher.ConsumableMaxAmount))
{
    protected override void ExecuteOnEach(CoreEntity consumable)
    {
        var amount = ConsumableRules.LimitAmount(
            consumable.ConsumableAmount.Value,
            consumable.ConsumableMaxAmount.Value
        );
        if (amount != consumable.ConsumableAmount.Value)
            consumable.ReplaceConsumableAmount(amount);
    }
}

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

sealed class ClearConsumableCooldownsOnNightSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Combat)
{
    readonly IGroup<CoreEntity> used = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.TotalCooldown)
    );

    protected override void ExecuteOnEach(CoreEntity combat)
    {
        foreach (var consumable in used)
        {
            consumable.ReplaceCurrentCooldown(0);
            consumable.ReplaceTotalCooldown(0);
        }
    }
}

sealed class DisableConsumablePurchasableInTutorialSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.Purchasable)),
        meta.CreateCollector(MetaMatcher.ActiveTutorialQuest.AddedOrRemoved())
    )
{
    readonly IGroup<CoreEntity> consumables = core.GetGroup(CoreMatcher.Consumable);

    protected override void ExecuteOnce()
    {
        foreach (var consumable in consumables)
            consumable.IsPurchasable = !meta.IsActiveTutorialQuest;
    }
}
