using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace DioramaEngine.Desktop;

/// <summary>
/// Tells a player in a message box of the system's why the game doesn't run. Without a terminal he doesn't see the error
/// output.
/// </summary>
static partial class FailureNotice
{
    // The texts can be among the files that are missing.
    const string Incomplete = "Some of the game's files are missing. Install it again.";
    const uint ErrorIcon = 0x10;
    const string MacScript =
        "on run argv\ndisplay alert (item 1 of argv) message (item 2 of argv) as critical\nend run";

    static string title = "";
    static HostOptions? host;

    static bool HasTerminal => !(Console.IsInputRedirected && Console.IsOutputRedirected && Console.IsErrorRedirected);

    /// <summary>Nothing is shown before this, and nothing in a run that nobody watches.</summary>
    public static void Prepare(string gameTitle, HostOptions options)
    {
        if (HasTerminal)
            return;

        (title, host) = (gameTitle, options);
        AppDomain.CurrentDomain.UnhandledException += (_, failure) =>
            Show("Start_Failed", (failure.ExceptionObject as Exception)?.Message);
    }

    public static void Show(string textKey, string? detail = null)
    {
        if (host is null)
            return;

        using var reader = new EngineHost(host with { DataFolder = null });
        Localization.Current = host.Language.TwoLetterISOLanguageName;
        var text = Localization.Has(textKey) ? Localization.Format(textKey, detail) : Incomplete;
        if (OperatingSystem.IsWindows())
            _ = ShowBox(0, text, title, ErrorIcon);
        else if (OperatingSystem.IsMacOS())
            TryStart("osascript", "-e", MacScript, title, text);
        else
            _ =
                TryStart("zenity", "--error", "--no-markup", "--title", title, "--text", text)
                || TryStart("kdialog", "--title", title, "--error", text)
                || TryStart("xmessage", "-center", "-title", title, text);
    }

    // Nobody waits for the program, so the box outlives the game.
    static bool TryStart(string program, params string[] arguments)
    {
        try
        {
            using var box = Process.Start(program, arguments);
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, uint kind);
}
