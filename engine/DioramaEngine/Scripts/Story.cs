namespace DioramaEngine;

/// <summary>
/// A script's file. Its first lines say how it wants to be started; the others are played. A <c>save</c> right after a
/// <c>restart</c> begins another saved game.
/// </summary>
public sealed class Story
{
    static readonly string[] startWords = ["options", "save", "manual"];

    readonly Dictionary<int, List<string>> saves = [];

    Story(string file)
    {
        File = file;
        var (hasBegun, takesSave) = (false, true);
        List<string> options = [];
        var save = saves[0] = [];
        foreach (var (i, line) in System.IO.File.ReadLines(file).Index())
        {
            if (PlayScript.WordsOf(line) is not [var first, .. var rest])
                continue;
            if (!startWords.Contains(first))
            {
                (hasBegun, takesSave) = (true, first == "restart");
                if (takesSave)
                    save = saves[i + 1] = [];
            }
            else if (first == "save" ? !takesSave : hasBegun)
                throw new ScriptException($"{file}({i + 1}): '{first}' only works in the first lines.");
            else if (first == "options")
                options.AddRange(rest);
            else if (first == "save")
                save.Add(string.Join(' ', rest));
            else
                IsManual = true;
        }
        Options = options;
    }

    public string File { get; }
    public string Name => Path.GetFileNameWithoutExtension(File);

    /// <summary>
    /// The options with which the story wants to be started, as they would otherwise stand on the command line.
    /// </summary>
    public IReadOnlyList<string> Options { get; }

    /// <summary>Whether the story measures or only shows something, and so isn't played with the others.</summary>
    public bool IsManual { get; }

    /// <summary>What the game shall put into a new saved game before the start that follows so many lines.</summary>
    public IReadOnlyList<string> SaveAfter(int linesPlayed) => saves.GetValueOrDefault(linesPlayed, []);

    /// <param name="name">A file, or the name of one in <c>content/scripts/</c>.</param>
    /// <param name="contentFolder">Where that folder lies.</param>
    public static Story Open(string name, string contentFolder)
    {
        var packaged = Path.Combine(FolderIn(contentFolder), Path.ChangeExtension(name, "play"));
        return new(System.IO.File.Exists(name) || !System.IO.File.Exists(packaged) ? name : packaged);
    }

    public static IEnumerable<Story> All(string contentFolder) =>
        Directory
            .GetFiles(FolderIn(contentFolder), "*.play")
            .Order(StringComparer.Ordinal)
            .Select(file => new Story(file));

    static string FolderIn(string contentFolder) => Path.Combine(contentFolder, "scripts");
}
