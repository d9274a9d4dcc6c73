using Parley;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes each service in the form that the configuration names. It keeps nothing of what it makes.</summary>
public sealed partial class ServiceFactory(ServiceConfiguration serviceConfiguration, IBuild build)
{
    const float SecondsBetweenMemorySnapshots = 10;

    public ServiceConfiguration Configuration => serviceConfiguration;
    public IBuild Build => build;

    ParleyConnect.ParleyEnvironment Environment =>
        Configuration.parleyEnvironment switch
        {
            ServiceConfiguration.ParleyEnvironment.Test => ParleyConnect.ParleyEnvironment.Test,
            _ => ParleyConnect.ParleyEnvironment.Production,
        };

    /// <summary>
    /// The preference of a developer who wants to know where in the code each owner took hold of something. That is
    /// slow.
    /// </summary>
    public const string DebugArcKey = "DN_DEBUG_ARC";

    public IFactory<IARC> CreateARCFactory() =>
        Configuration.arc switch
        {
            _ when Configuration.debug && Preferences.GetString(DebugArcKey) == $"{true}" => new GenericFactory<
                IARC,
                DebugUnsafeARC
            >(),
            ServiceConfiguration.Arc.Unsafe => new GenericFactory<IARC, UnsafeARC>(),
            ServiceConfiguration.Arc.Safe => new GenericFactory<IARC, SafeARC>(),
            var other => throw new InvalidOperationException($"{other} is no kind of retain counter."),
        };

    public IGenericPoolFactory CreateGenericPoolFactory() =>
        Build.Debug ? new SafeGenericPoolFactory() : new UnsafeGenericPoolFactory();

    public IAudioService CreateAudio() =>
        Configuration.audio == ServiceConfiguration.Audio.Soundboard ? new SoundboardService() : new NoAudioService();

    public IAdvertisement CreateAdvertisement(IExecutor executor, ITracking tracking, IAnalytics analytics) =>
        Configuration.advertisement == ServiceConfiguration.Advertisement.Mediation
            ? new MediationAdvertisement(new LocalRewardedVideos(executor), Build, tracking, analytics)
            : new NoAds();

    /// <summary>
    /// Makes the service for the billboards' pictures. If its environment has no address, the kit stays on the one that
    /// the scene has set.
    /// </summary>
    public IParleyService CreateParleyService() =>
        ParleySettings.Instance.AddressOf(Environment) == ""
            ? new ParleyService()
            : new ParleyService(Configuration.parleyEnvironment, requestTestAds: false);

    /// <summary>
    /// Whether a publisher runs campaigns for the players. The kit's made-up ones are only for trying it out.
    /// </summary>
    public bool HasCampaigns => Configuration.testServices || ParleySettings.Instance.AddressOf(Environment) != "";

    public IVideoPlatformService CreateVideoPlatform() =>
        Configuration.testServices
            ? new LocalVideoService()
            : new BrowserVideoService(
                Configuration.videoSite,
                Configuration.videoThumbnailSite,
                Configuration.videoDataAddress
            );

    public IMemoryProfiler CreateMemoryProfiler(IOnUpdate onUpdate, ITimeManager timeManager) =>
        Configuration.memoryProfiler == ServiceConfiguration.MemoryProfiler.Default
            ? new DioramaMemoryProfiler(onUpdate, timeManager, SecondsBetweenMemorySnapshots)
            : new NoMemoryProfiler();

    public IConsole CreateConsole(ILogger logger, IOnUpdate onUpdate) =>
        Configuration.console == ServiceConfiguration.Console.Custom
            ? new Console(logger, onUpdate, Console.Config.Default)
            : new EmptyConsole();

    public IClientCheats CreateClientCheats(ClientServices services) =>
        Configuration.debug ? new ClientCheats(services) : new NoClientCheats();

    /// <summary>Makes the cheats that go over the server; null for players.</summary>
    public IBackendCheats? CreateBackendCheats(IClient client) =>
        Configuration.debug ? new BackendCheats(client) : null;

    public IDisposable[] CreateLoggers(Logger logger, IClient client)
    {
        List<IDisposable> loggers = [logger];
        if (Configuration.loggers.HasFlag(ServiceConfiguration.Logger.Array))
        {
            ArrayLogger lines = new();
            lines.Init(logger);
            loggers.Add(lines);
        }
        if (Configuration.loggers.HasFlag(ServiceConfiguration.Logger.File))
            loggers.Add(new FileLogger(logger));
        if (Configuration.loggers.HasFlag(ServiceConfiguration.Logger.BackendException))
            loggers.Add(new BackendExceptionLogger(info => client.SendMessage(new LogExceptionMessage(client, info))));
        if (Configuration.loggers.HasFlag(ServiceConfiguration.Logger.IOSConsole))
        {
            IOSLogManager console = new();
            console.Init();
            loggers.Add(console);
        }
        if (Configuration.loggers.HasFlag(ServiceConfiguration.Logger.CrashReportMetaData))
            loggers.Add(new CrashReportMetaDataLogger(CrashNotes.Set));
        return [.. loggers];
    }
}
