namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The cheats of a player's game, none of which does anything. A derived class has those that it overrides.
/// </summary>
public class NoClientCheats : IClientCheats
{
    public virtual object? ToggleGodMode(string[]? args) => null;

    public virtual object? CheatGrantGold(string[]? args) => null;

    public virtual object? CheatGrantResources(string[]? args) => null;

    public virtual object? SkipTime(string[]? args) => null;

    public virtual object? DeletePlayer(Action? success)
    {
        success?.Invoke();
        return null;
    }

    public virtual object? DeletePlayer(string[]? args) => null;

    public virtual object? DeletePlayerAndRestartApp() => null;

    public virtual object? LoseNight(string[]? args) => null;

    public virtual object? PlayTutorial(string[]? args) => null;

    public virtual object? SkipTutorial(string[]? args) => null;

    public virtual object? WinNight(string[]? args) => null;

    public virtual object? ReloadApp(string[]? args) => null;

    public virtual object? SetDay(int dayNumber) => null;

    public virtual object? ChangeRatingBracket(string[]? args) => null;

    public virtual object? ChangeLeague(string[]? args) => null;

    public virtual object? SetGameTimeFactor(string[]? args) => null;

    public virtual object? AddGameTimeOffset(string[]? args) => null;

    public virtual void StartNightTesting(Dictionary<SubUnitTypes, TemplateId> unitsToSpawn) { }

    public virtual void StartNightTesting(TemplateId nightTemplateId) { }

    public virtual object? KillAllUnits(string[]? args) => null;
}

/// <summary>A cheat's own row on the cheats page. The page makes one of each class.</summary>
public interface IClientCheatUI
{
    /// <summary>The name in which the page's filter looks.</summary>
    string Name { get; }
    bool IsEnabled { get; }

    /// <summary>Higher ones come first.</summary>
    int Priority { get; }

    void RenderCheat();
}

/// <summary>The game server's own cheats.</summary>
public interface IBackendCheats
{
    void Draw(string filter);
}
