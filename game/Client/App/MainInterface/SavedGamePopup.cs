using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

public enum SavedGameChoice
{
    Quit,

    /// <summary>The player plays on in the village that was found.</summary>
    PlayOn,

    /// <summary>The player begins a new game. What was saved is kept, but no longer played.</summary>
    StartAnew,
}

/// <summary>Tells why the player's village can't be loaded, and offers what helps.</summary>
public sealed class SavedGamePopup : DioramaBehaviour
{
    public StringViews titleViews = new();
    public StringViews bodyViews = new();
    public StringViews fileViews = new();
    public BoolViews faultViews = new();
    public BoolViews lostVillageViews = new();
    public BoolViews canStartAnewViews = new();

    Action<SavedGameChoice>? choose;

    public void Show(SavedGame game, Action<SavedGameChoice> onChoice)
    {
        choose = onChoice;
        var fault = game.Problem?.Fault;
        var key = $"SavedGame_{fault?.ToString() ?? "Lost"}";
        titleViews.Value = Localization.Translate($"{key}_Title");
        bodyViews.Value = string.Format(Localization.Culture, Localization.Translate(key), game.Lost?.Day + 1);
        fileViews.Value = game.File;
        faultViews.Value = fault is not null;
        lostVillageViews.Value = game.Lost is not null;
        canStartAnewViews.Value = fault is null or DataFileFault.Damaged;
        SceneObject.SetActive(true);
    }

    public void Quit() => Choose(SavedGameChoice.Quit);

    public void PlayOn() => Choose(SavedGameChoice.PlayOn);

    public void StartAnew() => Choose(SavedGameChoice.StartAnew);

    // Only the first choice counts: a second press would act on a file that is being moved.
    void Choose(SavedGameChoice choice)
    {
        choose?.Invoke(choice);
        choose = null;
    }
}
