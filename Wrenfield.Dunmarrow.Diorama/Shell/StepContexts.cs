/*
 * Holds what the steps of the start-up hand on, one class per step. The properties can be set only
 * during construction. Those initialised with null! stay null unless supplied, so a caller has to
 * fill the ones its code touches; a few others bring a working default.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// What each step of the start-up makes. A test fills only what it needs, so nothing is required.

public sealed partial class InitializationContext
{
    public IDevice device { get; init; } = null!;
    public IEngine engine { get; init; } = null!;
    public IECS ecs { get; init; } = new TesselECS();
    public IBuild build { get; init; } = null!;
}

public sealed partial class MainAppHealthContext
{
    public ITimeManager timeManager { get; init; } = null!;
    public IFactory<IARC> arcFactory { get; init; } = null!;
    public IExecutor executor { get; init; } = null!;
    public IGenericPools genericPools { get; init; } = null!;
    public IOnUpdate onUpdate { get; init; } = null!;
}

public sealed partial class OfflineAssetContext
{
    public IBundleManager bundleManager { get; init; } = null!;
    public IResources resources { get; init; } = null!;
}

public sealed partial class ClientContext
{
    /// <summary>
    /// Created on first read if none was given, over the shared contexts, and then kept, so later
    /// reads get the same instance.
    /// </summary>
    public ClientServices Services
    {
        get => field ??= new() { DioramaContexts = DioramaContexts.SharedInstance };
        init;
    }
    /// <summary>
    /// A supplied pool wins. Otherwise each read goes on to Services and may thereby create them;
    /// nothing is stored here.
    /// </summary>
    public IListenerHandlePool listenerHandlePool
    {
        get => field ?? Services.ListenerHandlePool;
        init;
    }
    /// <summary>
    /// Follows the same rule, so a test can supply its own clock without ClientServices being built
    /// for it.
    /// </summary>
    public IUtcTimeService utcTimeService
    {
        get => field ?? Services.UtcTimeService;
        init;
    }
}

public sealed partial class AuthenticationContext
{
    public IBundleOfflineCache bundleOfflineCache { get; init; } = null!;
    public IBundleConfigProvider bundleConfigProvider { get; init; } = null!;
    public IBundlePreloader bundlePreloader { get; init; } = null!;
    public IBundleDownloadService bundleDownloadService { get; init; } = null!;
    public BundleDownloader bundleDownloader { get; init; } = null!;
}

public sealed partial class AssetContext
{
    public TemplateSceneObjectPools sceneObjectPool { get; init; } = null!;
    public IIdSceneObjectPool<AssetPath> pool { get; init; } = null!;
    public IAsyncIdSceneObjectPool<AssetPath> asyncPool { get; init; } = null!;
    /// <summary>
    /// The default keeps this from being null in a context built without audio.
    /// </summary>
    public IAudioService audioService { get; init; } = new NoAudioService();
    public IAssetPreLoaderService bundleLoaderService { get; init; } = new AssetPreLoaderService();
}

public sealed partial class BalanceValuesContext
{
    public IBalanceValuesProvider balanceValuesProvider { get; init; } = null!;
}
