namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How the backend client tells the player of trouble, and asks for a restart.</summary>
public interface IMessageErrorHandler
{
    bool IsTimeOutPopupShowing { get; }
    IActionErrorHandler actionErrorHandler { get; }

    void ShowTimoutPopup();
    void CloseTimeoutPopup();
    void ShowConnectionWarningPopup();
    void CloseConnectionWarningPopup();
    void ShowErrorPopup(IErrorMessage errorMessage);
    void RestartApp();
}

public interface IActionErrorHandler
{
    void HandleError(FilterActionError error);
}
