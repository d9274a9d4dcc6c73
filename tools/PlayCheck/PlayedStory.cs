using System.Diagnostics;
using DioramaEngine.Desktop;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>One story in a real window. It fails on an error, a warning, a step that doesn't happen or an empty picture.</summary>
static class PlayedStory
{
    const string StoryWithTestCard = "first-playable";

    /// <param name="name">Of a story, or the file of one.</param>
    /// <param name="options">Of the game's command line.</param>
    public static ExitCode Play(string name, string[] options)
    {
        var folder = Path.Combine(
            "artifacts",
            "shots",
            Path.GetFileName(Path.GetDirectoryName(name)) ?? "",
            Path.GetFileNameWithoutExtension(name)
        );
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);

        var watch = Stopwatch.StartNew();
        List<HostLog> logs = [];
        string[] arguments = ["--script", name, "--shot", Path.Combine(folder, "last.png"), .. options];
        var outcome = Launcher.Run(new PlayedGame(), arguments, atEnd: host =>
        {
            logs.Add(host.Log);
            Judge(host, showsTestCard: name == StoryWithTestCard && logs.Count == 1);
        });
        // Each start is judged before it quits, and quitting may go wrong too.
        if (logs.Exists(log => log.Errors.Count > 0))
            outcome = ExitCode.Failed;
        Console.WriteLine($"{name}: {outcome} after {watch.Elapsed:m\\:ss}");
        return outcome;
    }

    static void Judge(EngineHost host, bool showsTestCard)
    {
        if (host.Log.Errors is [var first, ..] errors)
            throw new ScriptException($"The log has {errors.Count} errors. The first: {first}");
        // A missing picture, sound or text lets a player go on, but must not be released.
        if (host.Log.Warnings is [var earliest, ..] warnings)
            throw new ScriptException($"The log has {warnings.Count} warnings. The first: {earliest}");
        if (!Screen.Capture().Pixels.Chunk(4).Select(pixel => BitConverter.ToInt32(pixel)).Distinct().Skip(1).Any())
            throw new ScriptException("The picture has only one colour.");

        WrittenEvents.Check(host);
        if (showsTestCard)
            TestCard.Check(host.Options);
    }
}
