using System.Globalization;

namespace DioramaEngine;

/// <summary>What a host is built from: its devices and its folders.</summary>
public sealed record HostOptions
{
    public required IClock Clock { get; init; }
    public IInputSource? Input { get; init; }

    /// <summary>
    /// Turns draw lists into pixels. Without a device the lists are built and can be read, but nothing is drawn.
    /// </summary>
    public IDrawDevice? DrawDevice { get; init; }
    public ISoundDevice SoundDevice { get; init; } = new RecordingSoundDevice();
    public IPlatform Platform { get; init; } = new HeadlessPlatform();

    public string Identifier { get; init; } = "diorama";
    public string Version { get; init; } = "1.0.0";
    public CultureInfo Language { get; init; } = CultureInfo.GetCultureInfo("en-US");
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>The game's own options from the command line, such as "--server". One without a value has an empty text.</summary>
    public IReadOnlyDictionary<string, string> GameOptions { get; init; } = new Dictionary<string, string>();

    /// <summary>What the game loads: scenes, menus, art, balance data.</summary>
    public string ContentFolder { get; init; } = FindContentFolder();

    /// <summary>Preferences, saved games, logs. Without one the host makes its own and deletes it at the end.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Whether only a scene file is shown, without the game, for whoever writes that file.</summary>
    public bool IsPreview { get; init; }

    /// <summary>What <see cref="EngineHost.WallClock"/> shows before the first frame of a manual clock.</summary>
    public DateTimeOffset StartTime { get; init; } = DateTimeOffset.UtcNow;

    /// <summary>How long a frame of a manual clock is held for loads and requests that are under way.</summary>
    public TimeSpan PendingLimit { get; init; } = TimeSpan.FromMinutes(1);

    /// <summary>No window, no sound, and every frame takes <paramref name="step"/> seconds.</summary>
    public static HostOptions Headless(float step = 1f / 30) => new() { Clock = new ManualClock(step) };

    // A release has its content beside the program; in a checkout the program lies some folders below it.
    static string FindContentFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "fonts")))
                return content;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
