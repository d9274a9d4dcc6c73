namespace DioramaEngine.Desktop;

/// <summary>The frames of one run, from the game's start to its last picture.</summary>
sealed class GameRun(IGame game, LaunchOptions options, GameWindow window, EngineHost host)
{
    string? menuToOpen = options.Open;
    bool isPictureWhole;
    Task? warmUp;

    string ShotFolder => options.Shot is null ? "." : Path.GetDirectoryName(Path.GetFullPath(options.Shot))!;

    /// <summary>Set if the script asks for another start.</summary>
    public ScriptRestart? Restarts { get; private set; }

    public void Play(int linesPlayed, Action<EngineHost>? atEnd)
    {
        using var signals = new QuitSignals(host);
        Stage.Current.ShowsFrames = options.Show || !options.IsUnattended;
        _ = CrashNotes.OfLastCrash;
        Audio.Preload();
#if DEBUG
        if (!options.IsUnattended)
            HotReload.Watch();
#endif
        if (options.Preview is not { } file)
            game.Start(host);
        else if (SceneLibrary.Current.Has(file))
            Show(file);
        else
            throw new ScriptException($"There is no scene file {file} in {host.Options.ContentFolder}.");
        try
        {
            var hasQuit = options.Script is not null && PlayScript(options.Script, linesPlayed);
            while (!hasQuit && !EngineApplication.IsQuitting && (options.Script is null || options.Frames is not null))
                RunFrame();
            if (menuToOpen is not null && options.IsUnattended)
                throw new ScriptException($"The run was over before {menuToOpen} could be opened.");
            if (options.Shot is not null)
                Screen.Capture().Save(options.Shot);
            atEnd?.Invoke(host);
        }
        catch (ScriptException)
        {
            Screen.Capture().Save(Path.Combine(ShotFolder, "failed.png"));
            throw;
        }
    }

    // A scene knows its name, by which it may ask for another one.
    void Show(string file)
    {
        if (file.StartsWith("Scenes/", StringComparison.Ordinal))
            Scenes.OpenAsync(file);
        else
            host.Load(file);
    }

    // Compiles the game's code and reads its menus ahead. Otherwise the first opening of a menu would hold up a frame.
    Task WarmUp()
    {
        var library = SceneLibrary.Current;
        return Task.WhenAll(CodeWarmUp.Start(game), Task.Run(library.ReadAhead));
    }

    /// <summary>True if the script ended the run itself.</summary>
    bool PlayScript(string name, int linesPlayed)
    {
        var script = new PlayScript(host, RunFrame) { ShotFolder = ShotFolder };
        script.Commands["restart"] = script.Restart;

        // A player takes longer to get anywhere than the warm-up does; a script doesn't.
        var measure = script.Commands["measure"];
        script.Commands["measure"] = words =>
        {
            if (words is ["start"])
                WarmUp().Wait();
            measure(words);
        };
        if (options.Preview is null)
            game.Extend(script);
        script.RunFile(Story.Open(name, host.Options.ContentFolder).File, linesPlayed);
        Restarts = script.Restarts;
        return script.HasQuit;
    }

    // Notes when the first frame and the first whole picture were shown, then quits. What has been loaded by the end of
    // one frame is seen in the next.
    void FollowStart()
    {
        if (Time.Frame == 1)
            StartTimes.Note("first frame");
        if (isPictureWhole)
        {
            StartTimes.Note("first whole picture");
            Console.WriteLine(StartTimes.Describe());
            EngineApplication.Quit();
        }
        isPictureWhole = game.IsPlaying && Sprites.AreLoaded;
    }

    void RunFrame()
    {
        try
        {
            if (menuToOpen is not null && game.TryOpenMenu(menuToOpen))
                menuToOpen = null;
        }
        catch (ArgumentException exception)
        {
            throw new ScriptException(exception.Message);
        }

        window.RunFrame(host);
        if (!options.IsUnattended && game.IsPlaying)
            warmUp ??= WarmUp();
        if (options.StartTimes)
            FollowStart();
        if (Time.Frame >= options.Frames)
            EngineApplication.Quit();
    }
}
