namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the log over the game, and takes commands that other parts have registered.</summary>
public interface IConsole
{
    bool IsShown { get; }

    void AddOutput(string output, LogType logType);
    void AddOutput(string[] outputs, LogType logType);

    /// <param name="name">What is typed. A name or an alias that is taken leaves the command out.</param>
    /// <param name="description">For the list that "/help" shows.</param>
    /// <param name="callback">Gets all words of the line, the command's own first.</param>
    /// <param name="aliases">What can be typed as well.</param>
    void AddCommand(string name, string description, Func<string[], object?> callback, params string[] aliases);
    void RemoveCommand(string name);

    /// <summary>Is called once a frame.</summary>
    void Update();
    void Show(bool show);
}
