namespace Wrenfield.Dunmarrow.Diorama;

public enum InstallMode
{
    Unknown,
    Store,
    DeveloperBuild,
    Adhoc,
    Enterprise,
    Editor,
}

/// <summary>What the client knows about its own build. The server sets the writable switches at each login.</summary>
public interface IBuild
{
    Version Version { get; }
    string VersionCode { get; }
    InstallMode InstallMode { get; }
    bool Debug { get; set; }
    bool Profile { get; }
    bool TrackLatency { get; set; }
    bool TrackMemoryWarning { get; set; }
    bool CleanUnusedAssets { get; set; }

    /// <summary>Logs one line for each fact; the format takes its label and its value.</summary>
    void PrintSummary(string format);
}

public sealed class DioramaBuild : IBuild
{
    public const string DebugKey = "Wrenfield.Dunmarrow.Diorama.Debug";
    public const string TrackLatencyKey = "Wrenfield.Dunmarrow.Diorama.TrackLatency";

    bool debug;

    /// <param name="isForDevelopers">
    /// Whether the game runs for developers. Then it doesn't count what the last server said about the build.
    /// </param>
    public DioramaBuild(bool isForDevelopers = false) =>
        Profile = debug = isForDevelopers || Preferences.GetInt(DebugKey) == 1;

    public Version Version { get; } = Version.Parse(EngineApplication.Version);

    /// <summary>A desktop has no installed package with a number of its own, so the version's digits stand in.</summary>
    public string VersionCode => Version.ToString().Replace(".", "");

    public InstallMode InstallMode => InstallMode.Unknown;
    public bool Profile { get; }
    public bool TrackMemoryWarning { get; set; }
    public bool CleanUnusedAssets { get; set; }

    public bool Debug
    {
        get => debug;
        set => Preferences.SetInt(DebugKey, (debug = value) ? 1 : 0);
    }

    public bool TrackLatency
    {
        get;
        set => Preferences.SetInt(TrackLatencyKey, (field = value) ? 1 : 0);
    }

    public void PrintSummary(string format) =>
        Summary.Print(
            format,
            ("Client Version", Version),
            ("Version Code", VersionCode),
            ("Install Mode", InstallMode)
        );
}

static class Summary
{
    public static void Print(string format, params ReadOnlySpan<(string Label, object Value)> facts)
    {
        foreach (var (label, value) in facts)
            Log.Info(string.Format(System.Globalization.CultureInfo.InvariantCulture, format, label, value));
    }
}
