/*
 * Keeps UI entities in step with the consumables equipped in the core context, and sets two flags,
 * one from the consumables on sale and one from select commands. A removal marks the entry for
 * destruction inside the group event. The systems for added slots react afterwards: one creates an
 * entry if there is none, the other takes the mark off again.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>One entry of the bar for each equipped consumable. One that only changes its slot keeps its entry.</summary>
[Children(
    typeof(AddConsumableUIOnConsumableEquippedInSlotSystem),
    typeof(RevertDestroyOfConsumableUIIfSameIsAddedSystem),
    typeof(RemoveConsumableUIOnRemoveConsumableEquippedInSlotSystem),
    typeof(UpdateAnyConsumablePurchasableSystem)
)]
public sealed partial class ConsumableUIFeature : Feature;

public sealed class AddConsumableUIOnConsumableEquippedInSlotSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.ConsumableEquippedInSlot)
{
    protected override void ExecuteOnEach(CoreEntity consumable)
    {
        // An entry marked for destruction is still found here, so a consumable that changes its
        // slot gets no second one.
        if (ui.TryGetEntityWithConsumableUI(consumable.id) is null)
            ui.CreateEntity().AddConsumableUI(consumable.id);
    }
}

public sealed class RevertDestroyOfConsumableUIIfSameIsAddedSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.ConsumableEquippedInSlot)
{
    /// <summary>
    /// Undoes the mark of the removal if the consumable is equipped again before its entry is gone.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity consumable) =>
        ui.TryGetEntityWithConsumableUI(consumable.id)?.IsDestroy = false;
}

public sealed class RemoveConsumableUIOnRemoveConsumableEquippedInSlotSystem(UIContext ui, CoreContext core)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.ConsumableEquippedInSlot;

    protected override void EntityRemoved(CoreEntity consumable, IComponent component) =>
        ui.TryGetEntityWithConsumableUI(consumable.id)?.IsDestroy = true;
}

public sealed class UpdateAnyConsumablePurchasableSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(OnSale.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> onSale = core.GetGroup(OnSale);

    /// <summary>
    /// Static, because the call of the base constructor needs it before there is an instance.
    /// </summary>
    static IMatcher<CoreEntity> OnSale =>
        CoreMatcher.AllOf(
            CoreMatcher.Consumable,
            CoreMatcher.ConsumableAmount,
            CoreMatcher.ConsumableEquippedInSlot,
            CoreMatcher.Purchasable
        );

    protected override void ExecuteOnce()
    {
        // Goes through the whole group again on a change: amounts 3, 0 and 2 give true, an empty
        // group gives false.
        var isAnyEmpty = false;
        foreach (var consumable in onSale)
            isAnyEmpty |= consumable.ConsumableAmount.Value == 0;
        ui.IsAnyConsumableEmptyAndPurchasable = isAnyEmpty;
    }
}

public sealed class RemoveIsConsumableSelectedOnConsumableSelectedCommandInitializeSystem(
    UIContext ui,
    CommandContext commands
) : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.SelectConsumableCommand;

    /// <summary>
    /// A command with an empty id stands for no selection, so the same command both sets and clears
    /// the flag.
    /// </summary>
    protected override void EntityAdded(CommandEntity command) =>
        ui.IsConsumableSelected = !command.SelectConsumableCommand.ConsumableId.IsEmpty();
}
