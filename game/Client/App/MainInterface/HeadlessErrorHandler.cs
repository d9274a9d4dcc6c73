/*
 * Takes the place of the error display where nothing can be shown: pop-up calls and restart
 * requests do nothing, the timeout pop-up never counts as showing, and failed actions are only
 * logged.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HeadlessErrorHandler : IMessageErrorHandler
{
    public IActionErrorHandler actionErrorHandler { get; } = new HeadlessActionErrorHandler();
    public bool IsTimeOutPopupShowing => false;

    public void ShowTimoutPopup() { }

    public void CloseTimeoutPopup() { }

    public void ShowConnectionWarningPopup() { }

    public void CloseConnectionWarningPopup() { }

    public void ShowErrorPopup(IErrorMessage errorMessage) { }

    public void RestartApp() { }
}

public sealed class HeadlessActionErrorHandler : IActionErrorHandler
{
    public void HandleError(FilterActionError error) => Log.Info(error.error ?? "");
}
