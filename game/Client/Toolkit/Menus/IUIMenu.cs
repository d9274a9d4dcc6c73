namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A menu's loaded behaviour, as the menu stack drives it.</summary>
public interface IUIMenu
{
    void CloseMenu();

    /// <summary>Answers a press of the back button. A menu on whose answer something waits says no.</summary>
    void GoBack() => CloseMenu();
    void ActivateMenu();
    void DeactivateMenu();
}

/// <summary>The shop item that started a purchase; the confirmation tells it whether the player could pay.</summary>
public interface IPurchaseUI
{
    bool IsDestroyed { get; }
    void OnSuccess();
    void OnFailure();
}

/// <summary>The work that goes on behind the transition screen.</summary>
public interface ITransitionScreenJob
{
    void Start();
    void OnSuccess(Action callback);
    void OnCancelled(Action callback);
}
