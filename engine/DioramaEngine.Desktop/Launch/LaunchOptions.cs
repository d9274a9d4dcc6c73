/*
 * Turns the command line into one record that the launcher and the run read. Parse takes the
 * arguments from left to right out of a queue, and an option that needs a value takes it from the
 * same queue. What the engine doesn't know is looked up among the options that the game declares,
 * and kept in GameOptions. The first wrong option or value ends the parsing with a
 * FormatException, whose message is written for the terminal.
 */
using System.Globalization;

namespace DioramaEngine.Desktop;

/// <summary>What the command line asks for.</summary>
public sealed record LaunchOptions
{
    /// <summary>
    /// The descriptions start after 20 characters, which UsageOf repeats for the game's own
    /// options. Change both together.
    /// </summary>
    const string EngineUsage = """
        --size 1280x720     the size of the window
        --language de       in place of the system's; a script is played in English without it
        --data <folder>     where preferences, the saved game and the log are kept
        --content <folder>  where scenes, art and balance data are read from
        --open <menu>       opens a menu after the start
        --preview <file>    shows one scene file without the game, such as Templates/Samples/Styles
        --write-layout <c>  prints the plain layout of a menu's class, as a start for its file
        --script <file>     plays a script, on a fresh saved game unless --data names one
        --frames <n>        ends after n frames of 1/30 s
        --shot <file.png>   saves the last frame
        --show              with --script or --frames: draws every frame, not only those that are saved
        --start-times       prints when each part of the start was done, and ends with the first whole picture
        --check             reads all content and prints its errors; opens no window
        --code-profile <f>  starts the game without a window and lists in that file what a release should compile ahead
        """;

    /// <summary>
    /// These sizes hold without --size. Naming the same 1280x720 still makes a difference: HasSize
    /// is then true, and the launcher doesn't let the window grow with the screen's scale.
    /// </summary>
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Whether the command line names the size.</summary>
    public bool HasSize { get; init; }

    public CultureInfo? Language { get; init; }
    public string? Data { get; init; }
    public string? Content { get; init; }
    public string? Open { get; init; }
    public string? Preview { get; init; }
    public string? WriteLayout { get; init; }
    public string? Script { get; init; }
    /// <summary>
    /// Null sets no limit, since GameRun's comparison of the frame with null is false. Any number
    /// also makes the run unattended.
    /// </summary>
    public int? Frames { get; init; }
    public string? Shot { get; init; }
    public bool Show { get; init; }
    public bool StartTimes { get; init; }
    public bool Check { get; init; }
    public string? CodeProfile { get; init; }
    public bool Help { get; init; }

    /// <summary>Those that the game has named as its own.</summary>
    public IReadOnlyDictionary<string, string> GameOptions { get; init; } = new Dictionary<string, string>();

    /// <summary>Nobody plays, so frames are steps of 1/30 s that don't wait for real time.</summary>
    public bool IsUnattended => Script is not null || Frames is not null;

    /// <summary>
    /// Pads each form to 19 characters and adds a space, to meet the column of EngineUsage. A
    /// longer form pushes its description to the right.
    /// </summary>
    public static string UsageOf(IGame game) =>
        $"{EngineUsage}\n{string.Join('\n', game.Options.Select(option => $"{option.Key, -19} {option.Value}"))}";

    /// <exception cref="FormatException">It says which option is wrong.</exception>
    public static LaunchOptions Parse(IGame game, IEnumerable<string> arguments)
    {
        // Each "with" below copies the reference to this dictionary, so entries added later also
        // show in the record that is returned.
        var gameOptions = new Dictionary<string, string>();
        var options = new LaunchOptions { GameOptions = gameOptions };
        var rest = new Queue<string>(arguments);
        while (rest.TryDequeue(out var option))
        {
            // A repeated option replaces the earlier one: "--frames 5 --frames 9" gives 9. The
            // launcher builds on this when it puts a script's options in front of the command
            // line's.
            options = option switch
            {
                "--size" => Value().Split('x') is [var width, var height]
                    ? options with
                    {
                        Width = Count(width),
                        Height = Count(height),
                        HasSize = true,
                    }
                    : throw new FormatException("--size takes a width and a height, such as 1280x720."),
                "--language" => options with { Language = FindLanguage(Value()) },
                "--data" => options with { Data = Value() },
                "--content" => options with { Content = Value() },
                "--open" => options with { Open = Value() },
                "--preview" => options with { Preview = Value() },
                "--write-layout" => options with { WriteLayout = Value() },
                "--script" => options with { Script = Value() },
                "--frames" => options with { Frames = Count(Value()) },
                "--shot" => options with { Shot = Value() },
                "--show" => options with { Show = true },
                "--start-times" => options with { StartTimes = true },
                "--check" => options with { Check = true },
                "--code-profile" => options with { CodeProfile = Value() },
                "--help" or "-h" => options with { Help = true },
                _ => ReadForGame(),
            };

            LaunchOptions ReadForGame()
            {
                // The game's keys are forms as the usage prints them, with the option as the first
                // word, and only that word is compared.
                var form = game.Options.Keys.FirstOrDefault(form => form.Split(' ')[0] == option)
                    ?? throw new FormatException($"There is no option {option}.");
                // A form of one word is a switch: it is stored with an empty text and leaves the
                // queue alone. A form with more words takes the next argument.
                gameOptions[option] = form == option ? "" : Value();
                return options;
            }

            // Takes the next argument as it stands, even if it begins with dashes.
            string Value() =>
                rest.TryDequeue(out var value) ? value : throw new FormatException($"{option} needs a value.");

            // Compares with the list of known cultures, upper and lower case included, so "de" is
            // found and "DE" is not.
            static CultureInfo FindLanguage(string code) =>
                Array.Find(CultureInfo.GetCultures(CultureTypes.AllCultures), language => language.Name == code)
                ?? throw new FormatException($"--language takes a code such as de, not '{code}'.");

            // Refuses 0, negative numbers, fractions and what exceeds an int. "800x600" reaches it
            // as 800 and then 600.
            int Count(string text) =>
                int.TryParse(text, CultureInfo.InvariantCulture, out var count) && count > 0
                    ? count
                    : throw new FormatException($"{option} takes whole numbers above 0, not '{text}'.");
        }
        return options;
    }
}
