using System.Reflection;

namespace DioramaEngine;

/// <summary>What a program hands to the window in order to be played.</summary>
public interface IGame
{
    /// <summary>The window's title.</summary>
    string Title { get; }

    /// <summary>The window's picture among those of other programs: a PNG file below the content folder.</summary>
    string Icon { get; }
    string Version { get; }

    /// <summary>The name of the data folder, among those of other programs.</summary>
    string DataFolderFor(IReadOnlyDictionary<string, string> options);

    /// <summary>The application's identifier. One program may be several, told apart by an option.</summary>
    /// <exception cref="FormatException">An option has a wrong value.</exception>
    string IdentifierFor(IReadOnlyDictionary<string, string> options);

    /// <summary>What runs in its frames. It is compiled ahead while the game loads.</summary>
    IEnumerable<Assembly> Code { get; }

    /// <summary>The game's own options with what each does: <c>"--server &lt;address&gt;"</c>, or <c>"--debug"</c> without a value.</summary>
    IReadOnlyDictionary<string, string> Options { get; }

    /// <summary>Puts what a story asks for into the saved game of an unused data folder, before the start.</summary>
    /// <exception cref="ScriptException">One of the lines makes no sense.</exception>
    void PrepareSave(IReadOnlyList<string> wishes, string dataFolder);

    /// <summary>
    /// What the start will wait for and needs neither window nor host: files to read, code to compile by running it. Each
    /// runs on a worker thread while the window opens. What fails here fails again where it is needed, and is told there.
    /// </summary>
    /// <param name="contentFolder">As in <see cref="HostOptions.ContentFolder"/>.</param>
    IEnumerable<Func<Task>> HeadStart(string contentFolder);

    /// <summary>Whether the game has been loaded, so that the loading screen can lift.</summary>
    bool IsPlaying { get; }

    /// <summary>Makes the first objects, before the first frame.</summary>
    /// <exception cref="ScriptException">One of <see cref="HostOptions.GameOptions"/> has a wrong value.</exception>
    void Start(EngineHost host);

    /// <summary>
    /// Opens the menu of that name. It is called in every frame until it returns true, so it can wait for the game to
    /// be loaded.
    /// </summary>
    /// <exception cref="ArgumentException">There is no such menu.</exception>
    bool TryOpenMenu(string name);

    /// <summary>Adds the game's own commands and targets.</summary>
    void Extend(PlayScript script);
}
