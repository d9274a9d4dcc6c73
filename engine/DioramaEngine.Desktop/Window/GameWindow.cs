using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Numerics;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>The program's one window. <see cref="Preflight"/> must have found no obstacle.</summary>
public sealed class GameWindow : IPlatform, IDisposable
{
    const int FrameRateWhenMinimised = 10;

    // Each step of the loading takes a frame, most of which are short.
    const int FrameRateWhileLoading = 120;

    // Texts are just readable in the narrowest window, which may also stand upright like a phone.
    const int SmallestWidth = 720;
    const int SmallestHeight = 540;

    // What the window's title bar and the desktop's own bar take of the screen, at a scale of 1.
    const int HeightOfBars = 80;

    readonly KeyStore keyStore = new();
    readonly MemoryWatch memory = new();
    long nextFrameAt = Stopwatch.GetTimestamp();
    bool hasVSync;
    Vector2 toldSize;

    /// <param name="mayMaximize">A script says no, so that its pictures have the size that it asks for.</param>
    /// <param name="mayGrow">Any size but a chosen one grows with the screen's scale.</param>
    public GameWindow(string title, int width, int height, bool mayMaximize = false, bool mayGrow = false)
    {
        Preflight.WatchWindowLibrary();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetWindowMinSize(Math.Min(width, SmallestWidth), Math.Min(height, SmallestHeight));
        if (mayMaximize)
            FitScreen(width, height, mayGrow);

        // Escape is the game's back button.
        Raylib.SetExitKey(KeyboardKey.Null);
        Device = new();
    }

    /// <summary>
    /// How many pixels of the picture lie along one unit of the window library's sizes and places. On a Mac with a
    /// Retina screen there are two.
    /// </summary>
    public static float PixelsPerUnit => OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI().X : 1;

    public GlDevice Device { get; }
    public IInputSource Input { get; } = new MouseAndKeys();
    public string GraphicsDevice => "OpenGL 3.3";
    public bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Each place that shows an icon picks the size that suits it.</summary>
    public static unsafe void SetIcon(string file)
    {
        if (!File.Exists(file))
            return;

        // On Windows the window library can't open a path with letters of another language.
        var picture = File.ReadAllBytes(file);
        int[] sizes = [16, 32, 48, 128];
        var icons = stackalloc Raylib_cs.Image[sizes.Length];
        for (var i = 0; i < sizes.Length; i++)
        {
            icons[i] = Raylib.LoadImageFromMemory(".png", picture);
            Raylib.ImageFormat(ref icons[i], PixelFormat.UncompressedR8G8B8A8);
            Raylib.ImageResize(ref icons[i], sizes[i], sizes[i]);
        }
        Raylib.SetWindowIcons(icons, sizes.Length);
        for (var i = 0; i < sizes.Length; i++)
            Raylib.UnloadImage(icons[i]);
    }

    public void OpenUrl(Uri url)
    {
        try
        {
            Process.Start(new ProcessStartInfo(url.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"{url} can't be opened: {exception.Message}");
        }
    }

    public string GetSecret(string name) => keyStore.Read(name);

    public void SetSecret(string name, string secret) => keyStore.Write(name, secret);

    /// <summary>Tells the host what has become of the window, steps it, and shows the picture if one was drawn.</summary>
    public void RunFrame(EngineHost host)
    {
        var isPlayed = host.Options.Input is not null;
        if (!isPlayed)
            Raylib.PollInputEvents();

        // The game has asked for another orientation since the last frame.
        if (toldSize != default && Screen.Size != toldSize)
        {
            // GL only gets the new size with a swap, which a script's frames don't have.
            Raylib.SetWindowSize((int)(Screen.Width / PixelsPerUnit), (int)(Screen.Height / PixelsPerUnit));
            Raylib.SwapScreenBuffer();
        }

        bool isMinimised = Raylib.IsWindowMinimized();
        Stage.Current.IsOutOfSight = isPlayed && isMinimised;
        if (!isMinimised)
            Screen.Resize(
                (int)(Raylib.GetScreenWidth() * PixelsPerUnit),
                (int)(Raylib.GetScreenHeight() * PixelsPerUnit),
                96 * Raylib.GetWindowScaleDPI().X
            );
        toldSize = Screen.Size;

        // A script plays the same game wherever the window is.
        if (isPlayed)
            EngineApplication.Report(isMinimised, Raylib.IsWindowFocused());
        host.Step();

        // What a full memory makes the game give back must not differ between two runs of a script.
        if (host.Options.Clock.IsRealTime)
            memory.Look();
        if (Stage.Current.HasDrawn)
        {
            FollowVSync();
            Raylib.SwapScreenBuffer();
        }
        if (host.Options.Clock.IsRealTime)
            WaitForNextFrame(
                isMinimised ? FrameRateWhenMinimised
                : Stage.Current.IsWorldCovered ? FrameRateWhileLoading
                : Screen.TargetFrameRate
            );
        if (Raylib.WindowShouldClose())
            EngineApplication.Quit();
    }

    public void Dispose() => Raylib.CloseWindow();

    static void FitScreen(int width, int height, bool mayGrow)
    {
        var screen = Raylib.GetCurrentMonitor();
        var corner = Raylib.GetMonitorPosition(screen);
        var room = new Vector2(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        var scale = Math.Max(1, Raylib.GetWindowScaleDPI().X / PixelsPerUnit);
        var bars = new Vector2(0, HeightOfBars * scale);
        var size = new Vector2(width, height) * (mayGrow ? scale : 1);
        var isTooLarge = size.X >= room.X || size.Y + bars.Y >= room.Y;
        if (!isTooLarge && size.X == width)
            return;

        // "Restore" brings a maximized window back to this size and place. Its title bar must not lie above the screen's
        // edge, or nobody could move or close the window.
        Place(corner, room, Vector2.Min(size, room - bars));
        if (!isTooLarge)
            return;

        var place = Raylib.GetWindowPosition();
        Raylib.MaximizeWindow();

        // A bare virtual screen has no window manager, and there nothing happens.
        if (OperatingSystem.IsLinux() && !SpinWait.SpinUntil(() => Raylib.GetWindowPosition() != place, 250))
            Place(corner, room, room);
    }

    static void Place(Vector2 corner, Vector2 room, Vector2 size)
    {
        var place = corner + (room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    void FollowVSync()
    {
        if (hasVSync == Screen.VSync)
            return;

        hasVSync = Screen.VSync;
        if (hasVSync)
            Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }

    // Frames are due on a fixed beat, so what one sleep overshoots the next makes up; a late frame starts the beat anew.
    void WaitForNextFrame(int frameRate)
    {
        var now = Stopwatch.GetTimestamp();
        nextFrameAt = Math.Max(now, nextFrameAt + (frameRate > 0 ? Stopwatch.Frequency / frameRate : 0));
        Thread.Sleep(Stopwatch.GetElapsedTime(now, nextFrameAt));
    }
}

/// <summary>Each frame stands for the time that has really passed, but none for that of a computer's sleep.</summary>
sealed class RealClock : IClock
{
    // Windows counts the hours for which the computer slept.
    static readonly TimeSpan longestFrame = TimeSpan.FromSeconds(10);

    long? previous;

    public bool IsRealTime => true;

    public double NextFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = Stopwatch.GetElapsedTime(previous ?? now, now);
        previous = now;
        return Math.Min(passed.TotalSeconds, longestFrame.TotalSeconds);
    }
}
