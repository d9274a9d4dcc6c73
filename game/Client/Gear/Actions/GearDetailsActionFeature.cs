/*
 * Keeps the selection in the gear pop-up, which lives in the UI context. One system moves the
 * selected flag between consumable entries. Two more deal with upgrades: the first stores the
 * chosen template as GearDetailsUpgradeSelected, and the second reads it back on a later action
 * and creates the upgrade command.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Chooses a consumable in the gear pop-up, or one of its upgrades.</summary>
[Children(typeof(SelectGearDetailsConsumableSystem), typeof(SelectGearDetailsConsumableUpgradeFeature))]
public sealed partial class GearDetailsActionFeature : Feature;

sealed class SelectGearDetailsConsumableSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectGearDetailsConsumableAction)
{
    readonly IGroup<UIEntity> selected = ui.GetGroup(UIMatcher.GearDetailsSelectedConsumable);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Stops both for an id without an entity and for an entry that is already selected, so
        // selecting it again changes nothing.
        if (
            ui.TryGetEntityWithId(action.SelectGearDetailsConsumableAction.UIEntityId)
            is not { IsGearDetailsSelectedConsumable: false } entry
        )
            return;

        // The old flags are cleared before the new one is set, which leaves this entry as the only
        // selected one.
        foreach (var other in selected)
            other.IsGearDetailsSelectedConsumable = false;
        entry.IsGearDetailsSelectedConsumable = true;
    }
}

[Children(
    typeof(SelectGearDetailsConsumableUpgradeSystem),
    typeof(UpgradeToSelectedGearDetailsUpgradeConsumableSystem)
)]
public sealed partial class SelectGearDetailsConsumableUpgradeFeature : Feature;

sealed class SelectGearDetailsConsumableUpgradeSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectGearDetailsConsumableUpgrade)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.Gear_PopUpEntity is not { } menu)
            return;

        ui.ReplaceGearDetailsUpgradeSelected(action.SelectGearDetailsConsumableUpgrade.TemplateId);
        // Ties the choice to the pop-up by its id. Replace is used for both components because an
        // earlier choice may still be there.
        ui.GearDetailsUpgradeSelectedEntity!.ReplaceDependency(menu.id);
    }
}

sealed class UpgradeToSelectedGearDetailsUpgradeConsumableSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.UpgradeToSelectedGearDetailsUpgradeConsumable)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The stored choice is only a template id. The UI entry of that template supplies the
        // consumable class for the command, so without a choice, an entry or a class on it,
        // nothing is created.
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
