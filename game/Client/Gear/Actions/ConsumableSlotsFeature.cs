/*
 * Puts consumables into slots in two steps. The first system pairs the consumable selected in the
 * gear details with the slot of its action and passes both entity ids on as a
 * MoveConsumableInSlotAction. The second checks what these ids stand for and creates the command.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(MoveSelectedConsumableInSlotSystem), typeof(MoveConsumableInSlotSystem))]
public sealed partial class ConsumableSlotsFeature : Feature;

sealed class MoveSelectedConsumableInSlotSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.MoveSelectedConsumableInSlotAction)
{
    readonly IGroup<UIEntity> selected = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.GearDetailsSelectedConsumable, UIMatcher.GearDetailsConsumable)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        foreach (var entry in selected)
        {
            Actions
                .CreateEntity()
                .AddMoveConsumableInSlotAction(
                    entry.GearDetailsConsumable.CoreEntityId,
                    action.MoveSelectedConsumableInSlotAction.SlotEntityId
                );
            // Ends the selection once it is used, so that the next slot action doesn't move the
            // same consumable again.
            entry.IsGearDetailsSelectedConsumable = false;
        }
    }
}

sealed class MoveConsumableInSlotSystem(ActionContext actions, CoreContext core, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.MoveConsumableInSlotAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var move = action.MoveConsumableInSlotAction;
        if (
            core.TryGetEntityWithId(move.ConsumableEntityId) is not { HasConsumable: true } consumable
            || core.TryGetEntityWithId(move.SlotEntityId) is not { HasConsumableSlot: true } slot
        )
            return;

        var kind = consumable.Consumable.ConsumableType;
        // An empty slot gives null, which differs from the kind, so the command is created. A slot
        // that already holds this kind is left alone.
        if (core.TryGetEntityWithConsumableEquippedInSlot(slot.id)?.Consumable.ConsumableType != kind)
            commands.CreateEntity().AddMoveConsumableInSlotCommand(kind, slot.ConsumableSlot.Value);
    }
}
