namespace Wrenfield.Dunmarrow.Diorama;

// What each step of the start-up makes. A test fills only what it needs, so nothing is required.

public sealed partial class InitializationContext : IDisposable
{
    public IDevice device { get; init; } = null!;
    public IEngine engine { get; init; } = null!;
    public IECS ecs { get; init; } = new TesselECS();
    public IBuild build { get; init; } = null!;
    public ServiceFactory serviceFactory { get; init; } = null!;
    public Systems? globalApplicationFeatures { get; init; }

    public void Initialize() => globalApplicationFeatures?.Initialize();

    public void Dispose()
    {
        (engine as IDisposable)?.Dispose();
        globalApplicationFeatures?.TearDown();
    }
}

public sealed partial class MainAppHealthContext : IDisposable
{
    public ITimeManager timeManager { get; init; } = null!;
    public IFactory<IARC> arcFactory { get; init; } = null!;
    public IExecutor executor { get; init; } = null!;
    public IGenericPools genericPools { get; init; } = null!;
    public IOnUpdate onUpdate { get; init; } = null!;
    public ClientProvider clientProvider { get; init; } = null!;
    public IMessageErrorHandler messageErrorHandler { get; init; } = new HeadlessErrorHandler();
    public IApplicationPublic application { get; init; } = null!;
    public IMemoryProfiler memoryProfiler { get; init; } = new NoMemoryProfiler();

    public void Dispose()
    {
        clientProvider?.Dispose();
        (genericPools as IDisposable)?.Dispose();
    }
}

public sealed partial class OfflineAssetContext : IDisposable
{
    public IBundleManager bundleManager { get; init; } = null!;
    public IResources resources { get; init; } = null!;

    public void Dispose()
    {
        bundleManager?.Dispose();
        resources?.Dispose();
    }
}

public sealed partial class ClientContext : IDisposable
{
    public ClientServices Services
    {
        get => field ??= new() { DioramaContexts = DioramaContexts.SharedInstance };
        init;
    }
    public IListenerHandlePool listenerHandlePool
    {
        get => field ?? Services.ListenerHandlePool;
        init;
    }
    public IUtcTimeService utcTimeService
    {
        get => field ?? Services.UtcTimeService;
        init;
    }
    public IDisposable[] loggers { get; set; } = [];

    /// <summary>The messenger is there only while a game is started.</summary>
    public ClientMessenger? clientMessenger { get; set; }

    public void Dispose()
    {
        listenerHandlePool.Dispose();
        clientMessenger?.Dispose();
        Services.Analytics.Dispose();
        (Services.Console as IDisposable)?.Dispose();
        (Services.MenuService as IDisposable)?.Dispose();
        (Services.Backend as IDisposable)?.Dispose();
        Array.ForEach(loggers, logger => logger.Dispose());
    }
}

public sealed partial class AuthenticationContext : IDisposable
{
    public IBundleOfflineCache bundleOfflineCache { get; init; } = null!;
    public IBundleConfigProvider bundleConfigProvider { get; init; } = null!;
    public IBundlePreloader bundlePreloader { get; init; } = null!;
    public IBundleDownloadService bundleDownloadService { get; init; } = null!;
    public BundleDownloader bundleDownloader { get; init; } = null!;

    public void Dispose() => bundleDownloader?.Dispose();
}

public sealed partial class AssetContext : IDisposable
{
    public TemplateSceneObjectPools sceneObjectPool { get; init; } = null!;
    public IIdSceneObjectPool<AssetPath> pool { get; init; } = null!;
    public IAsyncIdSceneObjectPool<AssetPath> asyncPool { get; init; } = null!;
    public IMemory? memory { get; init; }
    public IAssetARC assetArc { get; init; } = null!;
    public IAudioService audioService { get; init; } = new NoAudioService();
    public IAssetPreLoaderService bundleLoaderService { get; init; } = new AssetPreLoaderService();

    public void Dispose()
    {
        (asyncPool as IDisposable)?.Dispose();
        (audioService as IDisposable)?.Dispose();
    }
}

public sealed partial class BalanceValuesContext : IDisposable
{
    public IBalanceValuesProvider balanceValuesProvider { get; init; } = null!;

    public void Dispose() => (balanceValuesProvider as IDisposable)?.Dispose();
}

public sealed class MainSceneContext
{
    public IStateGraphService stateGraphService { get; init; } = null!;
}
