/*
 * Moves, swaps, equips and unequips consumables in their slots. A move changes no slot itself: it
 * is split into unequip and equip commands, which the features listed after it carry out, so
 * unequipping has to come before equipping. What a slot holds is stored on the consumable, as the
 * entity id of the slot, while commands name slots by slot id. The helpers in Slots translate
 * between the two and empty a slot for the other systems.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(MoveConsumableInSlotFeature),
    typeof(SwapConsumableSlotFeature),
    typeof(UnequipConsumableFromSlotFeature),
    typeof(EquipConsumableInSlotFeature)
)]
public sealed partial class ConsumableSlotsFeature : Feature;

[Children(
    typeof(UnequipFromSourceSlotIfConsumableIsInSlotSystem),
    typeof(UnequipDestinationSlotIfConsumableIsInSlotSystem),
    typeof(EquipConsumableInSlotAfterMoveConsumableSystem)
)]
public sealed partial class MoveConsumableInSlotFeature : Feature;

[Children(typeof(SwapConsumableSlotSystem))]
public sealed partial class SwapConsumableSlotFeature : Feature;

[Children(typeof(UnequipConsumableFromSlotSystem))]
public sealed partial class UnequipConsumableFromSlotFeature : Feature;

[Children(typeof(EquipConsumableInSlotSystem))]
public sealed partial class EquipConsumableInSlotFeature : Feature;

/// <summary>
/// Checks the move for all three of its systems. Removing a refused command here keeps the next two
/// from sending commands for a consumable or slot that doesn't exist.
/// </summary>
sealed class UnequipFromSourceSlotIfConsumableIsInSlotSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.MoveConsumableInSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var move = command.MoveConsumableInSlotCommand;
        if (
            core.TryGetEntityWithConsumable(move.ConsumableClass) is not { } consumable
            || core.TryGetEntityWithConsumableSlot(move.ConsumableSlotId) is null
        )
        {
            log.Refused(command, "no such consumable or slot");
            command.RemoveMoveConsumableInSlotCommand();
        }
        else if (consumable.HasConsumableEquippedInSlot)
        {
            // The consumable stores the entity id of its slot, but the unequip command wants the
            // slot id, so the slot's entity is looked up to get it.
            var source = core.GetEntityWithId(consumable.ConsumableEquippedInSlot.Value);
            Commands.CreateEntity().AddUnequipConsumableFromSlotCommand(source.ConsumableSlot.Value);
        }
    }
}

sealed class UnequipDestinationSlotIfConsumableIsInSlotSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.MoveConsumableInSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var move = command.MoveConsumableInSlotCommand;
        // The slots are still unchanged at this point, because the unequip command from the system
        // before has yet to be carried out. If the consumable is moved to the slot it is already
        // in, the type matches and no second unequip is sent for that slot.
        if (
            core.ContentOf(move.ConsumableSlotId) is { } content
            && content.Consumable.ConsumableType != move.ConsumableClass
        )
            Commands.CreateEntity().AddUnequipConsumableFromSlotCommand(move.ConsumableSlotId);
    }
}

/// <summary>
/// Sends the last part of a move. Take G in slot 1, moved to slot 2, which holds F: the commands
/// are unequip 1, unequip 2, then equip G in 2. F ends up without a slot.
/// </summary>
sealed class EquipConsumableInSlotAfterMoveConsumableSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.MoveConsumableInSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        Commands
            .CreateEntity()
            .AddEquipCosumableInSlotCommand(
                command.MoveConsumableInSlotCommand.ConsumableClass,
                command.MoveConsumableInSlotCommand.ConsumableSlotId
            );
}

sealed class SwapConsumableSlotSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.SwapConsumableSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var (a, b) = (
            command.SwapConsumableSlotCommand.ConsumableSlotIdA,
            command.SwapConsumableSlotCommand.ConsumableSlotIdB
        );
        // Both slots are found before either is emptied, so a bad id leaves the two as they were.
        if (
            core.TryGetEntityWithConsumableSlot(a) is not { } slotA
            || core.TryGetEntityWithConsumableSlot(b) is not { } slotB
        )
        {
            log.Refused(command, "no such slot");
            return;
        }

        // Both slots are emptied before either is filled, so that two consumables don't claim one
        // slot in between. An empty slot gives null and its half is skipped: with G in A and
        // nothing in B, G just moves to B. If A and B are the same slot, its content is put back.
        var (fromA, fromB) = (core.Empty(a), core.Empty(b));
        fromA?.AddConsumableEquippedInSlot(slotB.id);
        fromB?.AddConsumableEquippedInSlot(slotA.id);
    }
}

sealed class UnequipConsumableFromSlotSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.UnequipConsumableFromSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var slotId = command.UnequipConsumableFromSlotCommand.ConsumableSlotId;
        // An unknown slot is reported through the log. A known slot that is already empty passes,
        // and Empty then changes nothing.
        if (log.Require(command, core.TryGetEntityWithConsumableSlot(slotId)) is not null)
            core.Empty(slotId);
    }
}

sealed class EquipConsumableInSlotSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.EquipCosumableInSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var equip = command.EquipCosumableInSlotCommand;
        if (
            core.TryGetEntityWithConsumable(equip.ConsumableClass) is not { } consumable
            || core.TryGetEntityWithConsumableSlot(equip.ConsumableSlotId) is not { } slot
        )
        {
            log.Refused(command, "no such consumable or slot");
            return;
        }
        // Whatever held the slot loses it first, which may be this very consumable; the next line
        // then gives it the slot again. Replace also covers a consumable that comes from another
        // slot, whose old link is overwritten.
        core.Empty(equip.ConsumableSlotId);
        consumable.ReplaceConsumableEquippedInSlot(slot.id);
    }
}

file static class Slots
{
    /// <summary>
    /// Gives null both for an unknown slot and for an empty one, so a caller that must tell them
    /// apart has to look up the slot itself.
    /// </summary>
    public static CoreEntity? ContentOf(this CoreContext core, ConsumableSlotId id) =>
        core.TryGetEntityWithConsumableSlot(id) is { } slot
            ? core.TryGetEntityWithConsumableEquippedInSlot(slot.id)
            : null;

    /// <summary>Empties a slot and returns what was in it.</summary>
    public static CoreEntity? Empty(this CoreContext core, ConsumableSlotId id)
    {
        // The content is fetched before the link is removed, since the lookup goes by that link
        // and would find nothing afterwards.
        var content = core.ContentOf(id);
        content?.RemoveConsumableEquippedInSlot();
        return content;
    }
}
