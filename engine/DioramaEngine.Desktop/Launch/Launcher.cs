/*
 * Parses the arguments, sorts out the runs that need no window, and then plays the game in a
 * window, turning expected failures into exit codes. The public Run with arguments parses them and
 * hands over to the one with options, which checks the content, the graphics and the data folder
 * in that order before it opens the window. The private Play then makes a new host for each start,
 * until a run asks for no other. All starts share the window, while each has its own host and log.
 */
using System.Globalization;

namespace DioramaEngine.Desktop;

/// <summary>
/// WrongUsage stands for a request that can't be understood, Failed for trouble with content, files
/// or a script, and NoWindow for an obstacle that the preflight found.
/// </summary>
public enum ExitCode
{
    Success = 0,
    Failed = 1,
    WrongUsage = 2,
    NoWindow = 3,
}

/// <summary>From a command line to a running game, and to the code that the process ends with.</summary>
public static class Launcher
{
    /// <summary>A script meets the same date, season and offers whenever it is played.</summary>
    public static readonly DateTimeOffset FirstDayOfScripts = new(2025, 4, 15, 9, 0, 0, TimeSpan.Zero);

    // Without one of these, a game would start and show an empty window.
    static readonly string[] contentParts =
    [
        "Scenes",
        "Menus",
        "Styles",
        "Texts",
        "fonts",
        "art/atlas.json",
        "balance",
    ];

    /// <summary>
    /// Only the exceptions caught here become exit codes; others pass through to the caller.
    /// </summary>
    public static ExitCode Run(IGame game, string[] arguments, Action<EngineHost>? atEnd = null)
    {
        LaunchOptions options;
        try
        {
            options = LaunchOptions.Parse(game, arguments);
            // The script's name and content folder are known only after a first parse. The second
            // one puts the script's own options first, so the command line wins: with --frames 60
            // in the script and --frames 10 typed, the run has 10.
            if (options.Script is { } script)
                options = LaunchOptions.Parse(
                    game,
                    [.. Story.Open(script, ContentFolderOf(options)).Options, .. arguments]
                );
        }
        catch (FormatException exception)
        {
            return Fail(ExitCode.WrongUsage, $"{exception.Message}\n{LaunchOptions.UsageOf(game)}");
        }
        catch (Exception exception) when (exception is ScriptException || SafeFile.IsFileError(exception))
        {
            return Fail(ExitCode.Failed, exception.Message);
        }

        // Help comes after the parsing, so a wrong option beside --help is still reported as
        // wrong.
        if (!options.Help)
            return Run(game, options, atEnd);
        ConsoleOfCaller.Attach();
        Console.WriteLine(LaunchOptions.UsageOf(game));
        return ExitCode.Success;
    }

    /// <param name="game">What is played.</param>
    /// <param name="options">How it is played.</param>
    /// <param name="atEnd">Sees the host after the last frame of each start; it fails the run by a <see cref="ScriptException"/>.</param>
    public static ExitCode Run(IGame game, LaunchOptions options, Action<EngineHost>? atEnd = null)
    {
        HostOptions hostOptions;
        try
        {
            // The game is asked about its own options here, and a FormatException from it counts
            // as wrong usage too.
            hostOptions = HostOptionsFor(game, options);
        }
        catch (FormatException exception)
        {
            return Fail(ExitCode.WrongUsage, exception.Message);
        }
        // Numbers and dates are read and written alike on all systems, such as 1.5 with a point on
        // a German one. The UI culture, from which the game's language comes, stays as it is.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (options is { IsUnattended: false, Preview: null, Check: false, WriteLayout: null, CodeProfile: null })
            FailureNotice.Prepare(game.Title, hostOptions);
        // Finds the first missing part, file or folder, and names it in the message.
        if (
            Array.Find(contentParts, part => !Path.Exists(Path.Combine(hostOptions.ContentFolder, part))) is { } missing
        )
        {
            FailureNotice.Show("Start_Incomplete");
            return Fail(
                ExitCode.Failed,
                $"The game's content is not in {hostOptions.ContentFolder}: {missing} is missing. Name its folder with --content."
            );
        }
        // This and the next two modes return before the preflight, so they open no window. They
        // also come before the lock, and so must keep off the player's data folder: two drop it
        // here, and the third puts a temporary one in its place.
        if (options.Check)
            return Check(hostOptions with { DataFolder = null });
        if (options.WriteLayout is { } menu)
            return WriteLayout(hostOptions with { DataFolder = null }, menu);
        if (options.CodeProfile is { } profile)
            return WriteCodeProfile(game, hostOptions, profile);

        // Starts reading before the window opens, so that both go on at the same time.
        BeginHeadStart(game, options, hostOptions.ContentFolder);
        using var preflight = new Preflight();
        if (preflight.Obstacle is { } obstacle)
        {
            FailureNotice.Show("Start_NoGraphics");
            return Fail(ExitCode.NoWindow, Preflight.Explain(obstacle));
        }

        // Held until this method returns, after the window has closed. A script without --data has
        // no folder yet and takes no lock; Play gives it one of its own.
        using var dataLock = hostOptions.DataFolder is { } folder ? new DataFolderLock(folder) : null;
        if (dataLock is { IsTaken: true })
        {
            FailureNotice.Show("Start_AlreadyRunning");
            return Fail(
                ExitCode.Failed,
                $"{game.Title} is already running with the saved game in {hostOptions.DataFolder}."
            );
        }

        // The window and the sound are declared inside the try, so they are closed before the body
        // of the catch shows its notice.
        try
        {
            // An unattended run keeps the exact size, on which its pictures depend.
            using var window = new GameWindow(
                game.Title,
                options.Width,
                options.Height,
                mayMaximize: !options.IsUnattended,
                mayGrow: !options.IsUnattended && !options.HasSize
            );
            StartTimes.Note("window");
            GameWindow.SetIcon(Path.Combine(hostOptions.ContentFolder, game.Icon));
            using var sound = options.IsUnattended ? null : SoundCard.TryOpen();
            Play(game, options, window, WithDevices(hostOptions, options, window, sound), atEnd);
            return ExitCode.Success;
        }
        catch (Exception exception) when (exception is ScriptException || SafeFile.IsFileError(exception))
        {
            FailureNotice.Show("Start_Failed", exception.Message);
            return Fail(ExitCode.Failed, exception.Message);
        }
    }

    static void BeginHeadStart(IGame game, LaunchOptions options, string contentFolder)
    {
        // Must be set before the first note.
        StartTimes.IsOn = options.StartTimes;
        StartTimes.Note("program");
        // Nobody waits for these tasks here; the start goes on while they work.
        _ = Task.Run(() => Sprites.ReadIndexAhead(contentFolder));
        // A preview shows a scene without starting the game, so the game's own work is left out.
        if (options.Preview is not null)
            return;
        foreach (var work in game.HeadStart(contentFolder))
            _ = Task.Run(work);
    }

    /// <summary>One start, and one more on the same data for each <c>restart</c> of a script.</summary>
    static void Play(
        IGame game,
        LaunchOptions options,
        GameWindow window,
        HostOptions hostOptions,
        Action<EngineHost>? atEnd
    )
    {
        // Without a data folder, all starts of this call share a temporary one, which is deleted
        // at the end.
        var fresh = hostOptions.DataFolder is null ? Directory.CreateTempSubdirectory("diorama-") : null;
        if (fresh is not null)
            hostOptions = hostOptions with { DataFolder = fresh.FullName };
        // Holds for a script with --data too.
        if (fresh is not null || options.Script is not null)
            hostOptions = hostOptions with { StartTime = FirstDayOfScripts };
        try
        {
            var story = options.Script is { } script ? Story.Open(script, hostOptions.ContentFolder) : null;
            // Kept apart because hostOptions changes in the loop. Folders for later saves thus lie
            // side by side in the first one, not inside each other.
            var firstFolder = hostOptions.DataFolder;
            // The loop has no step of its own: its body sets restart from the finished run, and
            // null ends it.
            for (var restart = new ScriptRestart(LinesPlayed: 0, Away: TimeSpan.Zero); restart is not null; )
            {
                if (story?.SaveAfter(restart.LinesPlayed) is [_, ..] save)
                {
                    if (restart.LinesPlayed > 0)
                        hostOptions = hostOptions with
                        {
                            DataFolder = Path.Combine(firstFolder!, $"after-line-{restart.LinesPlayed}"),
                        };
                    game.PrepareSave(save, hostOptions.DataFolder!);
                }
                // The window's device outlives the hosts, so the textures of the last start are
                // released before the next host is made.
                window.Device.ReleaseTextures();
                // Declared before the host and therefore disposed after it, so that what the host
                // logs while it closes still reaches the file.
                using var log = new RunLog();
                using var host = new EngineHost(hostOptions);
                log.Follow(host);
                var run = new GameRun(game, options, window, host);
                run.Play(restart.LinesPlayed, atEnd);
                restart = run.Restarts;
                // The next start begins where this host's clock stands, plus the time away: a run
                // that ends at 9:10 with two hours away is followed by one at 11:10. It must be
                // read before the host is disposed at the end of this pass.
                hostOptions = hostOptions with { StartTime = host.WallClock.GetUtcNow() + (restart?.Away ?? default) };
            }
        }
        finally
        {
            // Also runs when a script fails. The log and the host in the loop are closed by then.
            fresh?.Delete(recursive: true);
        }
    }

    static string ContentFolderOf(LaunchOptions options) =>
        Path.GetFullPath(options.Content ?? HostOptions.Headless().ContentFolder);

    static HostOptions HostOptionsFor(IGame game, LaunchOptions options)
    {
        var usual = HostOptions.Headless();
        // Without DoNotVerify, a folder that doesn't exist yet would come back as an empty text,
        // and the data folder would become a relative path.
        var home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );
        // The language is the one named, else the system's; an unattended run, or a system that
        // names none, keeps the usual one. The data folder is null only for a script without
        // --data, so --frames alone uses the player's folder.
        return usual with
        {
            Identifier = game.IdentifierFor(options.GameOptions),
            Version = game.Version,
            Language = options.Language
                ?? (
                    options.IsUnattended || CultureInfo.CurrentUICulture.Name == ""
                        ? usual.Language
                        : CultureInfo.CurrentUICulture
                ),
            Width = options.Width,
            Height = options.Height,
            GameOptions = options.GameOptions,
            IsPreview = options.Preview is not null,
            ContentFolder = ContentFolderOf(options),
            DataFolder = options.Data
                ?? (options.Script is null ? Path.Combine(home, game.DataFolderFor(options.GameOptions)) : null),
        };
    }

    /// <summary>
    /// GameWindow.RunFrame takes an Input as the sign that somebody plays, and a real clock as the
    /// order to wait between frames. An unattended run therefore gets the window's drawing device
    /// and nothing else.
    /// </summary>
    static HostOptions WithDevices(HostOptions host, LaunchOptions options, GameWindow window, SoundCard? sound) =>
        options.IsUnattended
            ? host with
            {
                DrawDevice = window.Device,
            }
            : host with
            {
                DrawDevice = window.Device,
                Clock = new RealClock(),
                Input = window.Input,
                Platform = window,
                SoundDevice = sound?.Device ?? host.SoundDevice,
            };

    static ExitCode Check(HostOptions options)
    {
        using var host = new EngineHost(options);
        Audio.LoadAll();
        // Warnings count as errors here, since only entries of level Info are left out.
        List<string> errors =
        [
            .. ContentCheck.Run(host),
            .. host.Log.Entries.Where(entry => entry.Level != LogLevel.Info).Select(entry => entry.Message),
        ];
        // A message that comes up more than once is counted once: three messages, two of them
        // alike, make 2 errors.
        errors = [.. errors.Distinct()];
        errors.ForEach(Console.WriteLine);
        Console.WriteLine($"{errors.Count} errors in {options.ContentFolder}");
        return errors.Count == 0 ? ExitCode.Success : ExitCode.Failed;
    }

    static ExitCode WriteLayout(HostOptions options, string menu)
    {
        using var host = new EngineHost(options);
        // Null means that the name fits no class, which is the caller's mistake and so wrong
        // usage.
        if (PlainLayout.Write(menu) is not { } xml)
            return Fail(ExitCode.WrongUsage, $"There is no class '{menu}'.");
        Console.Write(xml);
        return ExitCode.Success;
    }

    // The second start finds the saved game of the first.
    static ExitCode WriteCodeProfile(IGame game, HostOptions options, string file)
    {
        const int FramesOfStart = 600;
        // Made before the first start and written after the last work, so that it spans the code
        // that runs in between.
        using var compiled = new CompiledGenerics();
        var folder = Directory.CreateTempSubdirectory("diorama-");
        try
        {
            for (var start = 0; start < 2; start++)
            {
                // Disposed at the end of each pass, before the next start opens the same folder.
                using var host = new EngineHost(options with { DataFolder = folder.FullName });
                game.Start(host);
                for (var frame = 0; frame < FramesOfStart; frame++)
                    host.Step();
                // No profile is written unless both starts got as far as playing. The return still
                // deletes the folder.
                if (!game.IsPlaying)
                    return Fail(ExitCode.Failed, $"The game didn't start.\n{string.Join('\n', host.Log.Errors)}");
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }
        // This mode returns before BeginHeadStart, so the game's early work is run here, and
        // waited for before the profile is written.
        Task.WaitAll(game.HeadStart(options.ContentFolder).Select(Task.Run));
        compiled.Write(file);
        return ExitCode.Success;
    }

    /// <summary>
    /// Writes to the error stream and hands the code back, so that a caller can report and return
    /// in one statement.
    /// </summary>
    static ExitCode Fail(ExitCode code, string message)
    {
        ConsoleOfCaller.Attach();
        Console.Error.WriteLine(message);
        return code;
    }
}
