namespace DioramaEngine;

/// <summary>A script's file. Its first lines say how it wants to be started; the others are played.</summary>
public sealed class Story
{
    static readonly string[] startWords = ["options", "save", "manual"];

    Story(string file)
    {
        File = file;
        var hasBegun = false;
        List<string> options = [];
        List<string> save = [];
        foreach (var (i, line) in System.IO.File.ReadLines(file).Index())
        {
            if (PlayScript.WordsOf(line) is not [var first, .. var rest])
                continue;
            if (!startWords.Contains(first))
                hasBegun = true;
            else if (hasBegun)
                throw new ScriptException($"{file}({i + 1}): '{first}' only works in the first lines.");
            else if (first == "options")
                options.AddRange(rest);
            else if (first == "save")
                save.Add(string.Join(' ', rest));
            else
                IsManual = true;
        }
        (Options, Save) = (options, save);
    }

    public string File { get; }
    public string Name => Path.GetFileNameWithoutExtension(File);

    /// <summary>What would otherwise stand on the command line.</summary>
    public IReadOnlyList<string> Options { get; }

    /// <summary>What the game shall put into the saved game before it starts. Without any, a new one is played.</summary>
    public IReadOnlyList<string> Save { get; }

    /// <summary>It measures or only shows something, so it isn't played with the others.</summary>
    public bool IsManual { get; }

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
