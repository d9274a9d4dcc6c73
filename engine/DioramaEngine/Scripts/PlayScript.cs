using System.Numerics;
using System.Text.RegularExpressions;

namespace DioramaEngine;

/// <summary>A script's line could not be played.</summary>
public sealed class ScriptException(string message) : Exception(message);

/// <param name="LinesPlayed">How many lines the next start has behind it.</param>
/// <param name="Away">How long the player was away.</param>
public sealed record ScriptRestart(int LinesPlayed, TimeSpan Away);

/// <summary>
/// Plays lines of text as a player would, through the queue that the mouse uses. It runs the frames itself, so a
/// command is plain code that does something and lets time pass.
/// </summary>
public sealed partial class PlayScript
{
    const float UsualPatienceSeconds = 30;

    readonly Action runFrame;
    float patienceSeconds = UsualPatienceSeconds;
    int lineNumber;

    /// <param name="host">Whose game is played.</param>
    /// <param name="runFrame">For a window, which does more in a frame than step the host.</param>
    public PlayScript(EngineHost host, Action? runFrame = null)
    {
        (Host, this.runFrame) = (host, runFrame ?? host.Step);
        Targets = [ScriptTargets.Point, ScriptTargets.Object];
        Commands = ScriptCommands.For(this);
    }

    public EngineHost Host { get; }

    /// <summary>
    /// What a script can do, by the first word of a line. Each command gets the words after it, and the game may add
    /// its own.
    /// </summary>
    public Dictionary<string, Action<string[]>> Commands { get; }

    /// <summary>
    /// Ways to find what a name stands for. Each returns the pixel at which it can be pressed now, or null. The game
    /// may add its own.
    /// </summary>
    public List<Func<string, Vector2?>> Targets { get; }

    /// <summary>Where pictures go whose names have no folder of their own.</summary>
    public string ShotFolder { get; set; } = ".";

    /// <summary>Set by <c>quit</c>; no further line is played.</summary>
    public bool HasQuit { get; internal set; }

    /// <summary>Set by <c>restart</c>, which ends the run.</summary>
    public ScriptRestart? Restarts { get; private set; }

    /// <summary>
    /// Asked in each frame of a wait: it may press away what comes up by itself, as a player does on his way to something else.
    /// </summary>
    public Action? ClearTheWay { get; set; }

    internal FrameMeter? Meter { get; set; }

    public void RunFile(string file, int linesPlayed = 0) => Run(File.ReadAllText(file), file, linesPlayed);

    /// <exception cref="ScriptException">It names the line, the reason and what could have been pressed.</exception>
    public void Run(string text, string source = "script", int linesPlayed = 0)
    {
        Host.MakeCurrent();
        var lines = text.Split('\n');
        for (var i = linesPlayed; i < lines.Length && !HasQuit; i++)
        {
            try
            {
                lineNumber = i + 1;
                RunLine(lines[i]);
            }
            catch (Exception exception) when (exception is ScriptException or FormatException)
            {
                throw new ScriptException(
                    $"{source}({lineNumber}): {lines[i].Trim()}\n  {exception.Message}\n  These can be pressed: {string.Join(", ", ControlIds.Pressable())}"
                );
            }
        }
    }

    /// <summary>Ends this run, and asks whoever plays the script to go on with it in a new one.</summary>
    /// <param name="words">How long the player is away, such as "+1d"; not at all without it.</param>
    public void Restart(string[] words)
    {
        if (words is not ([] or [_]) || ScriptCommands.TryReadSpan(words.FirstOrDefault("+0d")) is not { } away)
            throw new ScriptException("It must read: restart, or restart +1d (or +12h, +30m)");
        (HasQuit, Restarts) = (true, new(lineNumber, away));
    }

    public void Frame()
    {
        if (EngineApplication.IsQuitting)
            throw new ScriptException("The program ended before the script.");
        if (Meter is null)
            runFrame();
        else
            Meter.Measure(Host, lineNumber, runFrame);
    }

    /// <summary>Lets that much unscaled time pass, and one frame at least.</summary>
    public void Wait(float seconds)
    {
        var end = Host.Time.UnscaledNow + seconds - FrameTime.Tolerance;
        do Frame();
        while (Host.Time.UnscaledNow < end);
    }

    /// <summary>Runs frames until the condition holds, for as long as the line's patience lasts.</summary>
    public void WaitUntil(Func<bool> condition, Func<string> failure)
    {
        var end = Host.Time.UnscaledNow + patienceSeconds - FrameTime.Tolerance;
        while (!condition())
        {
            if (Host.Time.UnscaledNow >= end)
                throw new ScriptException($"After {patienceSeconds} s: {failure()}");
            ClearTheWay?.Invoke();
            Frame();
        }
    }

    public Vector2? TryLocate(string target) =>
        Targets.Select(locate => locate(target)).FirstOrDefault(point => point is not null);

    /// <summary>Waits until the target can be pressed and has come to rest, and tells where.</summary>
    public Vector2 Locate(string target)
    {
        // A finger that goes down on a sliding panel would come up beside the button. One that never rests is taken as it is.
        const int longestSlideFrames = 20;
        for (var frames = 0; ; frames++)
        {
            Vector2? point = null;
            WaitUntil(
                () => (point = TryLocate(target)) is not null,
                () => $"'{target}' is not there or can't be pressed."
            );
            if (frames == longestSlideFrames)
                return point!.Value;
            Frame();
            if (TryLocate(target) is { } next && Vector2.Distance(next, point!.Value) < 1)
                return next;
        }
    }

    public void Tap(Vector2 point, float holdSeconds = 0)
    {
        Host.Input.Press(point);
        Wait(holdSeconds);
        Host.Input.Release(point);
        Frame();
    }

    /// <summary>The end is asked for anew in each frame, since places to drop on often appear only during a drag.</summary>
    public void Drag(Vector2 from, Func<Vector2?> to, float seconds, Action? beforeRelease = null)
    {
        Host.Input.Press(from);
        Frame();
        var (start, end) = (Host.Time.UnscaledNow, to());
        for (var share = 0f; share < 1; )
        {
            end = to() ?? end;
            share = Math.Min(
                1,
                (float)(Host.Time.UnscaledNow - start + Host.Time.UnscaledDelta) / Math.Max(seconds, 1e-3f)
            );
            Host.Input.Move(Vector2.Lerp(from, end ?? Screen.Size / 2, share));
            Frame();
        }
        beforeRelease?.Invoke();
        Host.Input.Release(end ?? throw new ScriptException("The end of the drag is not there."));
        Frame();
    }

    // Some control ids have spaces.
    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Word();

    internal static string[] WordsOf(string line) =>
        [
            .. Word()
                .Matches(line)
                .Select(match => match.Value)
                .TakeWhile(word => word[0] != '#')
                .Select(word => word.Trim('"')),
        ];

    void RunLine(string line)
    {
        var words = WordsOf(line);
        if (words.Length == 0)
            return;

        patienceSeconds = UsualPatienceSeconds;
        if (words is [_, .., "within", var limit])
            (patienceSeconds, words) = (ScriptCommands.Seconds(limit), words[..^2]);
        if (!Commands.TryGetValue(words[0], out var command))
            throw new ScriptException($"There is no such command. Commands: {string.Join(", ", Commands.Keys)}.");
        command(words[1..]);
    }
}

public sealed partial class EngineHost
{
    /// <summary>Plays lines of a script.</summary>
    public void Play(string lines) => new PlayScript(this).Run(lines);

    /// <summary>Waits until the control or object can be pressed, and taps it.</summary>
    public void Press(string target) => Play($"tap {target}");
}
