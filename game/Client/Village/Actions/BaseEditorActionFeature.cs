/*
 * Carries out what the player does in the base editor: previewing the night, resetting, saving and
 * closing. Each system takes one kind of action and turns it into a command, a message or a change
 * of UI state. Reset and close park their action while changes are at stake, and go on once it
 * comes back confirmed. Two systems share the close action: the first may park it and the second
 * does the closing, so their order in the list must stay. The menu entity holds the shared state,
 * namely the saved layout and the changes made since.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(DisableNightModeSystem),
    typeof(ResetBaseEditorBuildingsActionSystem),
    typeof(SaveBaseEditorBuildingsActionSystem),
    typeof(ToggleNightPreviewModeActionSystem),
    typeof(TryCloseBaseEditorMenuActionSystem),
    typeof(CloseBaseEditorMenuActionSystem)
)]
public sealed partial class BaseEditorActionFeature : Feature;

static class NightPreview
{
    /// <summary>Shows by day what the lights reach, and lets the guards change places.</summary>
    public static void ShowNight(this UIContext ui, ActionContext actions, bool isOn)
    {
        // Movement mode, the light range display and the fog have to switch together. The display
        // may be absent and is then skipped, while the fog follows through an action of its own.
        ui.IsInSurvivorMovementMode = isOn;
        ui.TryGetEntityWithUIGroup(UIType.LightRange)?.ReplaceToggleUI(isOn);
        actions.CreateEntity().AddToggleFogOfWarAction(isOn);
    }
}

/// <summary>A village without buildings has no lights to show.</summary>
sealed class DisableNightModeSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CollectAllBuildingsAction)
{
    /// <summary>
    /// Calls ShowNight directly, so that the preview goes off without a toggle action being created
    /// first.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.ShowNight(Actions, isOn: false);
}

static class UnsavedChanges
{
    /// <summary>Parks an action that would undo all changes, until the player has said yes.</summary>
    public static void AskAboutChanges(this IActionService queue, ActionEntity action, string question)
    {
        queue.Disable(action);
        // Without a text no dialogue id is set, but the action still requires confirmation.
        if (question.Length > 0)
            action.ReplaceDialogueId(question);
        action.ReplaceRequiresConfirmation(question);
    }
}

sealed class ResetBaseEditorBuildingsActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    IActionService queue,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.ResetBaseEditorBuildingsAction)
{
    /// <summary>
    /// An action can pass through here twice: unconfirmed it is parked, and confirmed it creates
    /// the command. The filter is asked both times, since the changes may be gone by then.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!ActionFilterImplementations.CanResetBaseEditorBuildings(out var error))
        {
            action.IsCancelled = true;
            errors.HandleError(error);
        }
        else if (action.IsConfirmed)
            commands
                .CreateEntity()
                .AddResetBuildingsCommand(ui.BaseEditorMenuEntity!.SavedBuildingState.BuildingPositions);
        else
            queue.AskAboutChanges(action, "");
    }
}

sealed class SaveBaseEditorBuildingsActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MessageContext messages,
    IClient client,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.SaveBaseEditorBuildingsAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Once this has passed, the menu entity exists and has changed positions, which the code
        // below relies on.
        if (!ActionFilterImplementations.CanSaveBaseEditorBuildings(out var error))
        {
            action.IsCancelled = true;
            errors.HandleError(error);
            return;
        }

        var menu = ui.BaseEditorMenuEntity!;
        // Has to be built before the changed state is replaced below, or the message would carry
        // no positions.
        action.WaitFor(
            messages,
            new MoveMultipleBuildingsMessage(
                client,
                menu.ChangedBaseEditorBuildingState.BuildingPositions,
                overrideEnvironmentBuildingsMovable: true
            )
        );
        // With an empty state, another save is refused with ThereAreNoChanges until something is
        // moved again.
        menu.ReplaceChangedBaseEditorBuildingState([]);
        // The layout now on the board becomes the one that a later reset or an unsaved close
        // returns to.
        menu.ReplaceSavedBuildingState(core.GetLayout());
    }
}

/// <summary>
/// Switches the preview of the night at once, without waiting for the action's turn in the queue.
/// </summary>
sealed class ToggleNightPreviewModeActionSystem(ActionContext actions, UIContext ui)
    : EntityReactiveSystem<ActionEntity, ActionContext>(actions)
{
    protected override IMatcher<ActionEntity> Matcher => ActionMatcher.ToggleNightPreviewModeAction;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.ShowNight(context, action.ToggleNightPreviewModeAction.Value);
}

/// <summary>Parks the action behind a question while there is something to lose.</summary>
sealed class TryCloseBaseEditorMenuActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.CloseBaseEditorMenuAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Leaves the action untouched if it is confirmed, no menu is open or nothing has changed,
        // so that the next system closes the menu.
        if (action.IsConfirmed || ui.BaseEditorMenuEntity is not { } menu || !menu.HasUnsavedChanges(core))
            return;

        queue.AskAboutChanges(action, action.CloseBaseEditorMenuAction.ConfirmationId ?? "");
    }
}

sealed class CloseBaseEditorMenuActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.CloseBaseEditorMenuAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A disabled action is one that has been parked for the player's answer, so the menu must
        // stay open.
        if (action.IsDisabled || ui.BaseEditorMenuEntity is not { } menu)
            return;

        // Changes that are still there at this point have been given up by the player's
        // confirmation, so the board goes back to the saved layout.
        if (menu.HasUnsavedChanges(core))
            commands.CreateEntity().AddResetBuildingsCommand(menu.SavedBuildingState.BuildingPositions);
        ui.IsInSurvivorMovementMode = false;
        // Takes the light range and the fog back to day as well, through the toggle system.
        Actions.CreateEntity().AddToggleNightPreviewModeAction(false);
        menus.CloseBaseEditorMenu(force: true);
    }
}
