/*
 * Decides what becomes of an error message: a report to the server, a pop-up, both or neither. The
 * two choices in ShowErrorPopup are independent, so a plain error that is hidden from the player
 * is still reported if it asks for that. The other pop-ups are simple switches over objects handed
 * in.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MessageErrorHandler(
    SceneObject timeoutPopup,
    SceneObject connectionWarningPopup,
    IErrorPopupUI errorPopup,
    Action? restartApp,
    IClient client,
    IActionErrorHandler actionErrorHandler,
    IBuild build
) : IMessageErrorHandler
{
    /// <summary>
    /// Keyed by type, not by text: a second error of the same type isn't reported again by this
    /// handler.
    /// </summary>
    readonly HashSet<Type> reported = [];

    public IActionErrorHandler actionErrorHandler { get; } = actionErrorHandler;
    public bool IsTimeOutPopupShowing => timeoutPopup.ActiveInHierarchy;

    public void ShowTimoutPopup() => timeoutPopup.SetActive(true);

    public void CloseTimeoutPopup() => timeoutPopup.SetActive(false);

    public void ShowConnectionWarningPopup() => connectionWarningPopup.SetActive(true);

    public void CloseConnectionWarningPopup() => connectionWarningPopup.SetActive(false);

    public void ShowErrorPopup(IErrorMessage errorMessage)
    {
        if (errorMessage.SendReport && reported.Add(errorMessage.GetType()))
            client.SendMessage(new ErrorReportMessage(client, errorMessage));

        // Plain errors are for developers, but a player who waits for a server that is down must be told.
        if (
            errorMessage.MessageType != ErrorMessageType.Error
            || errorMessage is CanNotReachBackendError
            || build.Debug
        )
            errorPopup.ShowError(errorMessage);
    }

    public void RestartApp() => restartApp?.Invoke();
}
