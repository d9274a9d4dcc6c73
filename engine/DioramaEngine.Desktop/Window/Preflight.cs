using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>Opening a window where there can be none kills the process, so the ground is tested first.</summary>
public sealed class Preflight : IDisposable
{
    const string Advice = """
        On a desktop, start the game from a terminal inside it. Without a screen:
          apt-get install xvfb xauth libgl1 libgl1-mesa-dri
          xvfb-run -a -s "-screen 0 1280x720x24" <the same command>
        """;

    // A bare X server resets when its last client leaves, and would refuse the window meanwhile; so this stays open.
    nint display;

    public Preflight() => Obstacle = OperatingSystem.IsLinux() ? FindObstacle() : null;

    /// <summary>Why no window can be opened; null if one can.</summary>
    public string? Obstacle { get; }

    public static string Explain(string obstacle) => $"No window can be opened: {obstacle}.\n{Advice}";

    /// <summary>
    /// Whether the driver has the GL we need only shows when the window is made. The library then says so in its log
    /// and crashes, so the program has to end from within that log.
    /// </summary>
    internal static unsafe void WatchWindowLibrary()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnLibraryWarning);
    }

    public void Dispose()
    {
        if (display != 0)
            _ = X11.CloseDisplay(display);
        display = 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void OnLibraryWarning(int level, sbyte* format, sbyte* arguments)
    {
        const string noApi = "65542";
        const string noSuchVersion = "65543";
        var words = Logging.GetLogMessage((nint)format, (nint)arguments).Split(' ');
        if (
            words
            is not (["GLFW:", "Error:", noApi or noSuchVersion, ..] or ["GLFW:", "Failed", "to", "initialize", ..])
        )
            return;

        FailureNotice.Show("Start_NoGraphics");
        Console.Error.WriteLine(
            Explain("the graphics driver has no OpenGL 3.3 (update it, or install libgl1-mesa-dri)")
        );
        Environment.Exit((int)ExitCode.NoWindow);
    }

    string? FindObstacle()
    {
        var name = Environment.GetEnvironmentVariable("DISPLAY");
        if (string.IsNullOrEmpty(name))
            return "no display (DISPLAY is not set)";
        if (!NativeLibrary.TryLoad(X11.Library, out _))
            return $"missing library {X11.Library} (package libx11-6)";
        if (!NativeLibrary.TryLoad(X11.GlLibrary, out _))
            return $"missing library {X11.GlLibrary} (package libgl1)";
        if (!NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out _))
            return $"the window library does not load on this system ({RuntimeInformation.RuntimeIdentifier})";

        display = X11.OpenDisplay(0);
        if (display == 0)
            return $"display {name} does not answer";
        return X11.QueryGl(display, out _, out _) == 0 || X11.GlFormats(display, X11.DefaultScreen(display), out _) == 0
            ? "the display has no GL (package libgl1-mesa-dri)"
            : null;
    }
}
