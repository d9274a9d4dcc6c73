/*
 * Opens, changes and closes the weapon details window, which shows one weapon type at a time. It
 * can be opened for a type or for a specific weapon. The second way also selects the weapon and
 * notes the selected survivor on the survivors' screen, and the way back uses that note to select
 * him again. The window and its tabs are UI state changed directly, while selections in the meta
 * context go through commands.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateWeaponDetailsUIOnOpenForWeaponTypeActionSystem),
    typeof(CreateWeaponDetailsUIOnOpenSpecificWeaponActionSystem),
    typeof(FlagDestroyWeaponDetailsUIOnCloseActionSystem),
    typeof(ChangeWeaponDetailsShowingWeaponTypeSystem),
    typeof(OnWeaponDetailsBackToSurvivorDetailsActionSelectOldSurvivorBeforeLeftSystem),
    typeof(WeaponDetailsCategoryFeature)
)]
public sealed partial class WeaponDetailsFeature : Feature;

static class WeaponDetails
{
    /// <summary>
    /// Opens the weapon details. They are a page of the survivors' screen, and close with it.
    /// </summary>
    public static UIEntity OpenWeaponDetails(this UIContext ui)
    {
        // Setting the flag provides the window entity, which is why the next line can rely on it.
        ui.IsWeaponDetailsWindow = true;
        var window = ui.WeaponDetailsWindowEntity!;
        // Replace also works for a window that is already open and has a dependency. Without a
        // survivors' screen the window gets no new one.
        if (ui.SurvivorDetailsEntity is { } screen)
            window.ReplaceDependency(screen.id);
        return window;
    }
}

sealed class CreateWeaponDetailsUIOnOpenForWeaponTypeActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.OpenWeaponDetailsForWeaponTypeAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        ui.OpenWeaponDetails().ReplaceWeaponDetailsShowForType(action.OpenWeaponDetailsForWeaponTypeAction.WeaponType);
    }
}

sealed class CreateWeaponDetailsUIOnOpenSpecificWeaponActionSystem(
    ActionContext actions,
    UIContext ui,
    MetaContext meta,
    CommandContext commands,
    ISurvivorService survivors
) : ActionSystem(actions, ActionMatcher.OpenWeaponDetailsForSpecificWeaponAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Opened before the weapon is checked, so the window appears even for an id that isn't a
        // weapon's; the type and the selections then stay as they are.
        var window = ui.OpenWeaponDetails();
        if (
            meta.TryGetEntityWithId(action.OpenWeaponDetailsForSpecificWeaponAction.EntityId)
            is not { HasWeaponType: true } weapon
        )
            return;

        // Read before the command that deselects the survivors' layer is created, as the note
        // needs the survivor who is still selected.
        if (ui.SurvivorDetailsEntity is { } details && survivors.GetSelectedSurvivorTemplate(meta) is { } survivor)
            details.ReplaceSurvivorDetailsSelectedSurvivorBeforeLeft(survivor.id);
        window.ReplaceWeaponDetailsShowForType(weapon.WeaponType.Value);
        commands.CreateEntity().AddDeselectSelectedLayerCommand(SelectedLayerType.Survivors);
        commands.CreateEntity().AddSelectMetaCommand(weapon.id);
    }
}

sealed class FlagDestroyWeaponDetailsUIOnCloseActionSystem(ActionContext actions, UIContext ui, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.CloseWeaponDetailsAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        ui.WeaponDetailsWindowEntity?.IsDestroy = true;
        // Created whether or not there was a window to mark, so the weapon selection is dropped in
        // both cases.
        commands.CreateEntity().AddDeselectMetaSelectedLayerCommand(SelectedLayerType.Weapons);
    }
}

sealed class ChangeWeaponDetailsShowingWeaponTypeSystem(ActionContext actions, UIContext ui, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.WeaponDetailsChangeShowingWeaponTypeAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var type = action.WeaponDetailsChangeShowingWeaponTypeAction.WeaponType;
        // The window must already show a type. Choosing that same type again stops here, which
        // also keeps the selected weapon selected.
        if (
            ui.WeaponDetailsWindowEntity is not { HasWeaponDetailsShowForType: true } window
            || window.WeaponDetailsShowForType.Type == type
        )
            return;

        // The selected weapon belongs to the type shown so far, so the selection is dropped as the
        // type changes.
        commands.CreateEntity().AddDeselectMetaSelectedLayerCommand(SelectedLayerType.Weapons);
        window.ReplaceWeaponDetailsShowForType(type);
    }
}

sealed class OnWeaponDetailsBackToSurvivorDetailsActionSelectOldSurvivorBeforeLeftSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.WeaponDetailsBackToSurvivorDetailsAction)
{
    /// <summary>
    /// Going back once is enough, and the action's data isn't read, so of a batch of three only the
    /// last is handled. The batch must not be empty, as the index would throw.
    /// </summary>
    protected override void Execute(List<ActionEntity> batch) => ExecuteOnEach(batch[^1]);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The note is written when the details are opened for a specific weapon. Without it or
        // without the window, nothing happens.
        if (
            ui.WeaponDetailsWindowEntity is not { } window
            || ui.SurvivorDetailsEntity is not { HasSurvivorDetailsSelectedSurvivorBeforeLeft: true } details
        )
            return;

        commands.CreateEntity().AddSelectMetaCommand(details.SurvivorDetailsSelectedSurvivorBeforeLeft.EntityId);
        // The note is good for one return; left in place, it could bring back an outdated survivor
        // later.
        details.RemoveSurvivorDetailsSelectedSurvivorBeforeLeft();
        window.IsDestroy = true;
    }
}

[Children(typeof(SelectWeaponDetailsCategoryItemSystem))]
public sealed partial class WeaponDetailsCategoryFeature : Feature;

/// <summary>
/// Marks one category tab as selected. The Identifier in the action is the id of a UI entity, which
/// has to be such a tab.
/// </summary>
sealed class SelectWeaponDetailsCategoryItemSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectWeaponDetailsCategoryItemAction)
{
    readonly IGroup<UIEntity> selected = ui.GetGroup(UIMatcher.WeaponDetailsSelectedTypeCategoryMenuItemUI);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            ui.TryGetEntityWithId(action.SelectWeaponDetailsCategoryItemAction.Identifier)
            is not { HasWeaponDetailsTypeCategoryMenuItemUI: true } tab
        )
            return;

        // Clearing comes first, because the tab itself may be in the group and would otherwise
        // lose the flag it was just given.
        foreach (var other in selected)
            other.IsWeaponDetailsSelectedTypeCategoryMenuItemUI = false;
        tab.IsWeaponDetailsSelectedTypeCategoryMenuItemUI = true;
    }
}
