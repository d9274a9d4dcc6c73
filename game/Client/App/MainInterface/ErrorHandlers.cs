/*
 * Carries trouble from the client to the player, or swallows it where there is no screen.
 * MessageErrorHandler switches two pop-up objects on and off, sends error messages to the pop-up
 * and reports to the server, and leaves a restart to a delegate. Failed actions take a separate
 * path through actionErrorHandler, which turns the error's key into a localized text and fires a
 * trigger. The headless pair fulfils the same interfaces and only logs failed actions.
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
    /// Message types already reported. Each type is sent at most once by this handler, whatever the
    /// text of later messages.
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
        // SendReport is tested first, so a message that wants no report doesn't use up the one
        // report of its type.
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

/// <summary>Tells the player why an action failed, in the words of the text "Error_" and its key.</summary>
public sealed class ActionErrorHandler(StringViews localizedErrorStringViews, TriggerViews triggerViews)
    : IActionErrorHandler
{
    const string Suppressed = "#DoNotShow";

    public void HandleError(FilterActionError error)
    {
        if (error.IsEmpty)
            return;

        Log.Info(error.error!);
        // For the key "Foo" the text "Error_Foo" is looked up. If it is missing or empty the
        // player sees "<Foo>", and the suppressing text becomes an empty one.
        localizedErrorStringViews.Value = Localization.Find($"Error_{error.error}") switch
        {
            null or "" => $"<{error.error}>",
            Suppressed => "",
            var text => string.Format(Localization.Culture, text, error.formatStrings ?? []),
        };
        // Comes after the text is set, so that whatever the trigger starts reads the new text.
        triggerViews.Trigger();
    }
}

public sealed class HeadlessActionErrorHandler : IActionErrorHandler
{
    public void HandleError(FilterActionError error) => Log.Info(error.error ?? "");
}
