namespace DioramaEngine;

public enum RuntimePlatform
{
    Linux,
    Windows,
    MacOS,
}

public enum NetworkReachability
{
    NotReachable,
    LocalNetwork,
}

/// <summary>The program as the game sees it: its name, its folder, and the turns of its life.</summary>
public static class EngineApplication
{
    /// <summary>True when the window is minimised, false when it comes back.</summary>
    public static event Action<bool> Paused
    {
        add => State.Paused.Add(value);
        remove => State.Paused.Remove(value);
    }

    public static event Action<bool> FocusChanged
    {
        add => State.FocusChanged.Add(value);
        remove => State.FocusChanged.Remove(value);
    }

    /// <summary>Raised once, before any object is destroyed.</summary>
    public static event Action Quitting
    {
        add => State.Quitting.Add(value);
        remove => State.Quitting.Remove(value);
    }

    public static event Action LowMemory
    {
        add => State.LowMemory.Add(value);
        remove => State.LowMemory.Remove(value);
    }

    public static string Identifier => EngineHost.Current.Options.Identifier;
    public static string Version => EngineHost.Current.Options.Version;
    public static string ContentFolder => EngineHost.Current.Options.ContentFolder;

    /// <summary>Preferences, saved games and logs. It exists.</summary>
    public static string DataFolder => EngineHost.Current.DataFolder;
    public static bool IsQuitting => State.IsQuitting;
    public static bool IsPaused => State.IsPaused;

    public static RuntimePlatform Platform =>
        OperatingSystem.IsWindows() ? RuntimePlatform.Windows
        : OperatingSystem.IsMacOS() ? RuntimePlatform.MacOS
        : RuntimePlatform.Linux;

    public static NetworkReachability Reachability =>
        EngineHost.Current.Options.Platform.IsOnline
            ? NetworkReachability.LocalNetwork
            : NetworkReachability.NotReachable;

    static Life State => EngineHost.Current.Service<Life>();

    /// <summary>
    /// Opens an address of the web, of mail or of an app store. Others are refused, since the system would just as well
    /// start a program that a server names.
    /// </summary>
    public static void OpenUrl(string url)
    {
        if (
            Uri.TryCreate(url, UriKind.Absolute, out var address)
            && address.Scheme is "http" or "https" or "mailto" or "market"
        )
            EngineHost.Current.Options.Platform.OpenUrl(address);
        else
            Log.Warning($"'{url}' is not an address that can be opened.");
    }

    /// <summary>The program ends after this frame.</summary>
    public static void Quit()
    {
        if (State.IsQuitting)
            return;

        State.IsQuitting = true;
        State.Quitting.Invoke();
    }

    /// <summary>Tells the game whether it is paused and has the focus. The window and tests call it.</summary>
    public static void Report(bool paused, bool focused)
    {
        var (pauseChanged, focusChanged) = (paused != State.IsPaused, focused != State.HasFocus);
        (State.IsPaused, State.HasFocus) = (paused, focused);
        if (focusChanged)
            State.FocusChanged.Invoke(focused);
        if (pauseChanged)
            State.Paused.Invoke(paused);
    }

    /// <summary>Tells the game that memory is running out. The window's <see cref="MemoryWatch"/> calls it.</summary>
    public static void ReportLowMemory() => State.LowMemory.Invoke();

    sealed class Life
    {
        public SceneEvent<bool> Paused { get; } = new();
        public SceneEvent<bool> FocusChanged { get; } = new();
        public SceneEvent Quitting { get; } = new();
        public SceneEvent LowMemory { get; } = new();
        public bool IsQuitting { get; set; }
        public bool IsPaused { get; set; }
        public bool HasFocus { get; set; } = true;
    }
}
