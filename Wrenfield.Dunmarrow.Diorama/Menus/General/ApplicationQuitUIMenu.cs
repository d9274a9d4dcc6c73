namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks before the game ends. It closes when the waiting action is confirmed or cancelled.</summary>
public sealed class ApplicationQuitUIMenu : UIMenu<ApplicationQuit_PopUpArgs>
{
    public ActionEntityStateView? ConfirmableActionView;

    public override void Init(ApplicationQuit_PopUpArgs args) => ConfirmableActionView?.RawValue = args.TargetActionId;

    protected override void CleanUp() => ConfirmableActionView.TryClear();
}
