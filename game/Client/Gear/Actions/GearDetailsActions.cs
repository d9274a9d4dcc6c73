/*
 * Covers what the player does with consumables in the gear pop-up: selecting one, choosing an
 * upgrade, moving one into a slot and upgrading. Selections are kept as flags and components in
 * the UI context, and later actions read them from there. The systems change UI state directly,
 * but changes to the simulation leave as commands. Moving a selected consumable goes through a
 * second action, so both ways of moving share the same checks.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Chooses a consumable in the gear pop-up, or one of its upgrades.</summary>
[Children(
    """
        SelectGearDetailsConsumableSystem
        SelectGearDetailsConsumableUpgradeFeature
        """
)]
public sealed partial class GearDetailsActionFeature : Feature;

/// <summary>
/// Keeps the selection to a single entry by clearing the flagged entries before it flags the new
/// one.
/// </summary>
sealed class SelectGearDetailsConsumableSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectGearDetailsConsumableAction)
{
    readonly IGroup<UIEntity> selected = ui.GetGroup(UIMatcher.GearDetailsSelectedConsumable);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // With the pattern on false, a missing entity and an already selected entry both end here.
        if (
            ui.TryGetEntityWithId(action.SelectGearDetailsConsumableAction.UIEntityId)
            is not { IsGearDetailsSelectedConsumable: false } entry
        )
            return;

        foreach (var other in selected)
            other.IsGearDetailsSelectedConsumable = false;
        entry.IsGearDetailsSelectedConsumable = true;
    }
}

[Children(
    """
        SelectGearDetailsConsumableUpgradeSystem
        UpgradeToSelectedGearDetailsUpgradeConsumableSystem
        """
)]
public sealed partial class SelectGearDetailsConsumableUpgradeFeature : Feature;

/// <summary>
/// Remembers which upgrade is chosen, by template id. This needs the pop-up, whose id the choice
/// takes as its dependency.
/// </summary>
sealed class SelectGearDetailsConsumableUpgradeSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectGearDetailsConsumableUpgrade)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.Gear_PopUpEntity is not { } menu)
            return;

        ui.ReplaceGearDetailsUpgradeSelected(action.SelectGearDetailsConsumableUpgrade.TemplateId);
        // The entity exists for certain at this point, because the line above has just set its
        // component.
        ui.GearDetailsUpgradeSelectedEntity!.ReplaceDependency(menu.id);
    }
}

/// <summary>
/// Upgrades what was chosen before; the action itself carries no template that is read here.
/// </summary>
sealed class UpgradeToSelectedGearDetailsUpgradeConsumableSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.UpgradeToSelectedGearDetailsUpgradeConsumable)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // HasGearDetailsUpgradeSelected must be tested first, as the lookup reads the stored
        // template. The entry found also needs a class, since that is what the command is given.
        if (
            ui.HasGearDetailsUpgradeSelected
            && ui.TryGetEntityWithGearDetailsConsumableUpgrade(ui.GearDetailsUpgradeSelected.TemplateId)
                is { HasGearDetailsConsumableUpgradeClass: true } upgrade
        )
            commands
                .CreateEntity()
                .AddUpgradeConsumableCommand(upgrade.GearDetailsConsumableUpgradeClass.ConsumableClass);
    }
}

[Children(
    """
        MoveSelectedConsumableInSlotSystem
        MoveConsumableInSlotSystem
        """
)]
public sealed partial class ConsumableSlotsFeature : Feature;

/// <summary>
/// Supplies the consumable that the slot action doesn't name, by taking it from the selection.
/// </summary>
sealed class MoveSelectedConsumableInSlotSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.MoveSelectedConsumableInSlotAction)
{
    /// <summary>
    /// The second component is required because its CoreEntityId is read below; a selected entry
    /// without it is passed over.
    /// </summary>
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
            // The selection is used up by the move, so a further slot action needs a new one.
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
        // Ids may be outdated or belong to something else, so both entities are checked for the
        // component that is read from them.
        if (
            core.TryGetEntityWithId(move.ConsumableEntityId) is not { HasConsumable: true } consumable
            || core.TryGetEntityWithId(move.SlotEntityId) is not { HasConsumableSlot: true } slot
        )
            return;

        var kind = consumable.Consumable.ConsumableType;
        // Compares kinds, not entities. With an empty slot the left side is null and the move goes
        // ahead; with the same kind inside it would change nothing and is left out. The command
        // takes the slot's value: for a slot entity 40 with value 2 it gets 2.
        if (core.TryGetEntityWithConsumableEquippedInSlot(slot.id)?.Consumable.ConsumableType != kind)
            commands.CreateEntity().AddMoveConsumableInSlotCommand(kind, slot.ConsumableSlot.Value);
    }
}

[Children("UpgradeConsumableActionSystem")]
public sealed partial class UpgradeConsumableFeature : Feature;

/// <summary>
/// Upgrades a kind of consumable by one step, if the action asks for exactly the step that comes
/// next.
/// </summary>
sealed class UpgradeConsumableActionSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    ICurrenciesAndResourcesService wallet,
    IRequirementService requirements
) : ActionSystem(actions, ActionMatcher.UpgradeConsumableAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // This is the template to reach, not the present one. It serves to find the kind, and
        // through the kind the stock.
        var wanted = action.UpgradeConsumableAction.TemplateId;
        var kind = meta.Balance.GetConsumable(wanted).consumableType;
        if (core.TryGetEntityWithConsumable(kind) is not { } stock)
            return;

        var present = meta.Balance.GetConsumable(stock.ConsumableTemplate.TemplateId);
        // HasUpgrade comes first because the later conditions read the upgrade. Take steps A, B
        // and C: a second request for B, handled when the stock is already at B, fails because
        // next is now C.
        if (
            ConsumableRules.HasUpgrade(present)
            && present.upgrade.next == wanted
            && wallet.CanAfford(ConsumableRules.GetUpgradePrice(present))
            && requirements.ValidateRequirement(meta, core, present.upgrade.requirement)
        )
            commands.CreateEntity().AddUpgradeConsumableCommand(kind);
    }
}
