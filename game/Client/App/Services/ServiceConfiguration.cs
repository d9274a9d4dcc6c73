namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Which form each service takes in a build. The start-up scene gives the values.</summary>
[SceneData]
public sealed class ServiceConfiguration
{
    public Tracking tracking;

    /// <summary>Debug logs each event, Info where the events go, and Warning what keeps them from getting there.</summary>
    public TrackingLoggingLevel trackingLoggingLevel;
    public Analytics analytics;
    public Facebook facebook;
    public Social social;
    public Advertisement advertisement;
    public ParleyEnvironment parleyEnvironment;
    public Arc arc;
    public LocalNotification localNotification;
    public IAP iAP;
    public IAPConfiguration iAPConfiguration;
    public Console console;
    public Logger loggers;
    public InputProvider inputProvider;
    public MemoryProfiler memoryProfiler;
    public Bundles bundles;
    public Audio audio;
    public Backend backend;
    public Messenger messenger;
    public BundlePreloadingStrategy bundlePreloading;
    public Monitoring monitoring;
    public List<string> priorityBundles = [];

    /// <summary>
    /// The game's names at the analytics services. The second is for players of the preview server.
    /// </summary>
    public string trackingKey = "";
    public string previewTrackingKey = "";
    public string analyticsKey = "";

    /// <summary>Proves to the attribution service that the game's events are its own.</summary>
    public string analyticsSecret = "";

    /// <summary>The host that the developers' window asks for an answer when it tests the network.</summary>
    public string pingHost = "127.0.0.1";

    /// <summary>
    /// The site on which the films of the video channel are watched, such as "https://videos.example".
    /// </summary>
    public string videoSite = "";

    /// <summary>The site with the pictures of the films.</summary>
    public string videoThumbnailSite = "";

    /// <summary>
    /// The address that tells about a film, whose id is put behind it, such as
    /// "https://data.example/videos?key=1&amp;id=".
    /// </summary>
    public string videoDataAddress = "";

    /// <summary>
    /// The site for testers' reports, such as "https://issues.example". Without it, reports stay on the machine.
    /// </summary>
    public string issueTracker = "";

    /// <summary>The page on which a tester gets his token for the issue tracker.</summary>
    public string issueTrackerTokenPage = "";

    /// <summary>
    /// Whether the command line asks for the developer's windows and cheats. They are there then, whatever the server
    /// says.
    /// </summary>
    public bool debug;

    /// <summary>
    /// Whether the command line asks for test services. Store, films, logins, campaigns and notifications then have
    /// stand-ins that charge and send nothing.
    /// </summary>
    public bool testServices;

    public enum Tracking
    {
        None,
        DeltaDNA,
    }

    public enum TrackingLoggingLevel
    {
        Debug,
        Info,
        Warning,
        Error,
    }

    public enum Analytics
    {
        None,
        Singular,
    }

    public enum Facebook
    {
        None,
        FacebookSDK,
    }

    public enum Social
    {
        None,
        Native,
    }

    public enum Advertisement
    {
        None,
        Mediation,
    }

    public enum ParleyEnvironment
    {
        Test,
        Production,
    }

    public enum Arc
    {
        Unsafe,
        Safe,
    }

    public enum LocalNotification
    {
        None,
        Native,
    }

    public enum IAP
    {
        None,
        Dummy,
        DioramaIAP,
        Automatic,
    }

    public enum IAPConfiguration
    {
        Default,
        SimulateAskToBuy,
    }

    public enum Console
    {
        None,
        Custom,
    }

    [Flags]
    public enum Logger
    {
        None = 0,
        File = 1,
        Array = 2,
        BackendException = 4,
        IOSConsole = 8,
        CrashReportMetaData = 16,
    }

    public enum InputProvider
    {
        None,
        Mouse,
        Touch,
        Automatic,
    }

    public enum MemoryProfiler
    {
        None,
        Default,
    }

    /// <summary>The game always runs with Download; the others are for an authoring tool.</summary>
    public enum Bundles
    {
        None,
        Simulation,
        Download,
        NoBundles,
    }

    public enum Audio
    {
        None,
        Soundboard,
    }

    public enum Backend
    {
        None,
        Nakama,
    }

    public enum Messenger
    {
        Real,
        Fake,
    }

    [Flags]
    public enum Monitoring
    {
        None = 0,
        BundleLoading = 1,
    }

    /// <summary>
    /// Applies what holds whatever the scene says: the rules of a release, then the overrides stored on this device.
    /// </summary>
    public void ApplyForcedOverrides(IBuild build, string? overridePriorityBundlesJson = null)
    {
        if (!string.IsNullOrEmpty(overridePriorityBundlesJson))
            priorityBundles = BundleLoadingTimeFile
                .Parse(overridePriorityBundlesJson)
                .orderedLoadedBundles.ConvertAll(bundle => bundle.bundleName);

        (console, bundles) = (Console.None, Bundles.Download);
        if (!build.Debug)
        {
            parleyEnvironment = ParleyEnvironment.Production;
            loggers &= Logger.BackendException | Logger.CrashReportMetaData;
        }
        if (!build.Profile)
            memoryProfiler = MemoryProfiler.None;

        if (Preferences.GetInt("Configuration.Override") == 1)
        {
            SwitchPlugins(Preferences.GetInt("Configuration.Plugins") == 1);
            audio = Preferences.GetInt("Configuration.Audio") == 1 ? Audio.Soundboard : Audio.None;
        }
        if (debug)
            SwitchOnForDevelopers();
    }

    public void ApplyOptions(IReadOnlyDictionary<string, string> options)
    {
        debug = options.ContainsKey("--debug");
        testServices = options.ContainsKey("--test-services");
        if (testServices)
            (iAP, advertisement, localNotification) = (IAP.Dummy, Advertisement.Mediation, LocalNotification.Native);
    }

    void SwitchOnForDevelopers()
    {
        loggers |= Logger.File | Logger.Array;
        (console, memoryProfiler) = (Console.Custom, MemoryProfiler.Default);
        (tracking, analytics) = (Tracking.DeltaDNA, Analytics.Singular);
    }

    void SwitchPlugins(bool on)
    {
        // Events are written to a file for developers only, whatever a stored choice says.
        (tracking, analytics) = (Tracking.None, Analytics.None);
        facebook = on ? Facebook.FacebookSDK : Facebook.None;
        social = on ? Social.Native : Social.None;
        advertisement = on ? Advertisement.Mediation : Advertisement.None;
        localNotification = on ? LocalNotification.Native : LocalNotification.None;
        console = on ? Console.Custom : Console.None;
        iAP = on ? IAP.DioramaIAP : IAP.None;
    }
}
