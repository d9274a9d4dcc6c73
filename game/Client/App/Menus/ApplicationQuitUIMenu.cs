/*
 * Keeps the id of a waiting action and answers it by creating an action entity that names it,
 * either to confirm or to cancel. Going back counts as cancelling.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks before the game ends. It closes when the waiting action is confirmed or cancelled.</summary>
public sealed class ApplicationQuitUIMenu : UIMenu<ApplicationQuit_PopUpArgs>
{
    public ActionEntityStateView? ConfirmableActionView;

    ActionEntityId waitingAction;

    public override void Init(ApplicationQuit_PopUpArgs args)
    {
        waitingAction = args.TargetActionId;
        ConfirmableActionView?.RawValue = waitingAction;
    }

    /// <summary>
    /// Unlike Cancel, this doesn't close the menu itself.
    /// </summary>
    public void Confirm() => DioramaContexts.SharedInstance.Action.CreateEntity().AddConfirmAction(waitingAction);

    public void Cancel()
    {
        // With an empty id there is nothing to cancel, and the menu just closes.
        if (!waitingAction.IsEmpty())
            DioramaContexts.SharedInstance.Action.CreateEntity().AddCancelAction(waitingAction);
        CloseMenu();
    }

    public override void GoBack() => Cancel();

    protected override void CleanUp() => ConfirmableActionView.TryClear();
}
