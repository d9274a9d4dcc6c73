/*
 * Builds the table from a line's first word to the code that plays it, bound to one PlayScript.
 * PlayScript.RunLine has already split the line, stripped the quotes and taken off a closing
 * "within", so a command sees only its own words. Commands put input into the host's queue and
 * then let the script run frames, in which the game reacts. Wrong words end in a ScriptException
 * or FormatException, to which PlayScript.Run adds the line.
 */
using System.Globalization;

namespace DioramaEngine;

/// <summary>The commands that every script has.</summary>
sealed class ScriptCommands(PlayScript script)
{
    InputQueue Input => script.Host.Input;

    public static Dictionary<string, Action<string[]>> For(PlayScript script)
    {
        // One instance serves all entries of the table. The table compares exactly, so "Tap" is
        // not "tap".
        var commands = new ScriptCommands(script);
        return new()
        {
            ["wait"] = commands.Wait,
            ["tap"] = words => script.Tap(script.Locate(One(words, "tap <target>"))),
            ["hold"] = commands.Hold,
            ["drag"] = commands.Drag,
            ["scroll"] = commands.Scroll,
            ["type"] = commands.Type,
            ["key"] = commands.Key,
            ["expect"] = commands.Expect,
            ["shot"] = commands.Shot,
            ["measure"] = commands.Measure,
            ["speed"] = words => Time.Scale = Number(One(words, "speed <factor>")),
            ["quit"] = _ => script.HasQuit = true,
            // The first lines of a story were read before the start, so nothing is left to do for them.
            ["options"] = _ => { },
            ["save"] = _ => { },
            ["manual"] = _ => { },
        };
    }

    /// <summary>Reads "2s" or "0.5".</summary>
    public static float Seconds(string word) => Number(word.TrimEnd('s'));

    /// <summary>Reads "+1d", "+12h" or "+30m".</summary>
    public static TimeSpan? TryReadSpan(string word) =>
        word is ['+', .. var number, var unit] && float.TryParse(number, CultureInfo.InvariantCulture, out var count)
            ? unit switch
            {
                'd' => TimeSpan.FromDays(count),
                'h' => TimeSpan.FromHours(count),
                'm' => TimeSpan.FromMinutes(count),
                _ => null,
            }
            : null;

    /// <summary>
    /// Reads a point as the decimal sign on any machine. Bad text throws a FormatException, which
    /// the script reports like its own errors.
    /// </summary>
    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    static ScriptException Usage(string form) => new($"It must read: {form}");

    static string One(string[] words, string form) => words is [var word] ? word : throw Usage(form);

    void Wait(string[] words)
    {
        // Only a word with a digit first and an "s" last is a time: "wait 2s" lets two seconds
        // pass, while "wait 2" waits for a target called 2.
        if (words is [[>= '0' and <= '9', .., 's'] time])
            script.Wait(Seconds(time));
        else if (words is ["gone", var gone])
            script.WaitUntil(
                () => ControlIds.Find(gone) is null && script.TryLocate(gone) is null,
                () => $"'{gone}' is still there."
            );
        else if (words is [var target])
            script.WaitUntil(
                () => script.TryLocate(target) is not null || ScriptTargets.IsShown(target),
                () => $"'{target}' is not there or can't be pressed."
            );
        else
            throw Usage("wait <target>, wait gone <target> or wait <seconds>s");
    }

    void Hold(string[] words)
    {
        if (words is not [var time, var target])
            throw Usage("hold <seconds> <target>");
        script.Tap(script.Locate(target), Seconds(time));
    }

    void Drag(string[] words)
    {
        // For "drag card to slot in 0.5 shot a.png" the rest is "shot" and "a.png"; without a
        // picture it is empty.
        if (words is not [var from, "to", var to, "in", var time, .. var rest] || rest is not ([] or ["shot", _]))
            throw Usage("drag <from> to <to> in <seconds>, and perhaps: shot <file>");
        // The start is waited for until it rests, but the end is only looked up, anew in each
        // frame. The picture is taken before the release, so it shows the drag under way.
        script.Drag(
            script.Locate(from),
            () => script.TryLocate(to),
            Seconds(time),
            beforeRelease: rest is [_, var file] ? () => Shot([file]) : null
        );
    }

    void Scroll(string[] words)
    {
        if (words is not [var target, var notches])
            throw Usage("scroll <target> <notches>");
        // The pointer has to be over the target before the wheel turns; both are handed in ahead
        // of the same frame.
        Input.Move(script.Locate(target));
        Input.Scroll(new(0, Number(notches)));
        script.Frame();
    }

    void Type(string[] words)
    {
        // The words are joined by single spaces, so wider gaps survive only inside quotes.
        Input.Type(string.Join(' ', words));
        script.Frame();
    }

    void Key(string[] words)
    {
        // The list is complete before a key goes down, so in "A+Nonsense" the unknown name throws
        // without leaving A pressed.
        var keys = One(words, "key <name>, or several with + between them")
            .Split('+')
            .Select(name =>
                Enum.TryParse<Key>(name, ignoreCase: true, out var key)
                    ? key
                    : throw new ScriptException($"There is no key '{name}'.")
            )
            .ToList();
        keys.ForEach(Input.KeyDown);
        // The keys are held together for this one frame; the next one sees them released.
        script.Frame();
        keys.ForEach(Input.KeyUp);
        script.Frame();
    }

    void Expect(string[] words)
    {
        switch (words)
        {
            case ["no", "errors"]:
                // Judged at once, while the other forms wait until they hold or patience runs out.
                if (script.Host.Log.Errors is [var first, ..] errors)
                    throw new ScriptException($"The log has {errors.Count} errors. The first: {first}");
                break;
            // With nothing after "text" the wanted text is empty.
            case [var target, "text", .. var text]:
                ExpectState(target, ScriptTargets.TextOf, string.Join(' ', text));
                break;
            case [var target, ("on" or "off") and var state]:
                ExpectState(target, ScriptTargets.SwitchOf, state);
                break;
            default:
                throw Usage("expect no errors, expect <target> text <text>, or expect <target> on or off");
        }
    }

    /// <summary>
    /// The comparison is exact, case included. The value is read again for the message, so it tells
    /// what stood there when patience ran out.
    /// </summary>
    void ExpectState(string target, Func<string, string?> read, string wanted) =>
        script.WaitUntil(
            () => read(target) == wanted,
            () => read(target) is { } actual ? $"It is '{actual}'." : $"'{target}' is not there."
        );

    void Measure(string[] words)
    {
        // A second start replaces the running meter and drops its figures.
        if (words is ["start"])
            script.Meter = new();
        else if (words is ["end"] && script.Meter is { } meter)
        {
            Console.WriteLine(meter);
            script.Meter = null;
        }
        else
            throw Usage("measure start, and some lines later measure end");
        // Keeps the host's flag in step with the meter after a start as well as an end.
        script.Host.IsMeasured = script.Meter is not null;
    }

    // The frame shows what the line before has done.
    void Shot(string[] words)
    {
        // The words are checked before the frame runs. A rooted file name makes Path.Combine
        // ignore ShotFolder.
        var file = Path.Combine(script.ShotFolder, One(words, "shot <file>"));
        script.Frame();
        Screen.Capture().Save(file);
    }
}
