namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How the developer's tools bend the game. The arguments are those of a console line, its command first; null means none.</summary>
public interface IClientCheats
{
    /// <summary>Returns the new state as a boolean, if there is one.</summary>
    object? ToggleGodMode(string[]? args);
    object? CheatGrantGold(string[]? args);
    object? CheatGrantResources(string[]? args);
    object? SkipTime(string[]? args);
    object? DeletePlayer(Action? success);
    object? DeletePlayer(string[]? args);
    object? DeletePlayerAndRestartApp();
    object? LoseNight(string[]? args);
    object? PlayTutorial(string[]? args);
    object? SkipTutorial(string[]? args);
    object? WinNight(string[]? args);
    object? ReloadApp(string[]? args);
    object? SetDay(int dayNumber);
    object? ChangeRatingBracket(string[]? args);
    object? ChangeLeague(string[]? args);
    object? SetGameTimeFactor(string[]? args);
    object? AddGameTimeOffset(string[]? args);
    void StartNightTesting(Dictionary<SubUnitTypes, TemplateId> unitsToSpawn);
    void StartNightTesting(TemplateId nightTemplateId);
    object? KillAllUnits(string[]? args);
}
