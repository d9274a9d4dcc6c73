/*
 * Fulfils the console's contract with empty members: output is dropped, commands aren't kept and
 * Show has no effect, so callers can use IConsole without asking whether there is a real one.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The console of a player's game, which never opens.</summary>
public sealed class EmptyConsole : IConsole
{
    public bool IsShown => false;

    public void AddOutput(string output, LogType logType) { }

    public void AddOutput(string[] outputs, LogType logType) { }

    public void AddCommand(
        string name,
        string description,
        Func<string[], object?> callback,
        params string[] aliases
    ) { }

    public void RemoveCommand(string name) { }

    public void Update() { }

    public void Show(bool show) { }
}
