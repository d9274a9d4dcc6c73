/*
 * Holds one context for each start-up step and offers the services inside them as static
 * properties. A read first finds the instance for the current host, then the context, then the
 * service. The start-up code fills the contexts through the setters, and ServiceFactory reads
 * earlier ones while it builds later ones, so the order in which they are set matters.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// How views, menus and jobs, which no constructor serves, reach the services of the start-up steps. Each engine host
/// has a registry of its own. An accessor gives null before its step has run and after it was undone; only code that
/// can run then has to test for that, so they are not marked nullable.
/// </summary>
public sealed partial class Singletons
{
    /// <summary>
    /// Each thread without a host gets its own instance, so contexts set on one thread are not seen
    /// on another. It has no initializer because that would run for one thread only; Instance
    /// creates the object on first use instead.
    /// </summary>
    [ThreadStatic]
    static Singletons? withoutHost;

    InitializationContext? initialization;
    MainAppHealthContext? appHealth;
    OfflineAssetContext? offlineAsset;
    ClientContext? client;
    AuthenticationContext? authentication;
    AssetContext? asset;
    BalanceValuesContext? balanceValues;
    MainSceneContext? scene;

    /// <summary>
    /// The host's registry goes first, and the thread's own instance serves only when that gives
    /// nothing.
    /// </summary>
    public static Singletons Instance => EngineHost.CurrentOrNull?.Service<Singletons>() ?? (withoutHost ??= new());

    /// <summary>
    /// Setting a context swaps the reference and no more: the old one is not disposed, and contexts
    /// of other steps stay.
    /// </summary>
    public static InitializationContext? InitializationContext
    {
        get => Instance.initialization;
        set => Instance.initialization = value;
    }

    public static MainAppHealthContext? AppHealthContext
    {
        get => Instance.appHealth;
        set => Instance.appHealth = value;
    }

    public static OfflineAssetContext? OfflineAssetContext
    {
        get => Instance.offlineAsset;
        set => Instance.offlineAsset = value;
    }

    /// <summary>
    /// Application also changes the stored object in place: StartGame sets its clientMessenger and
    /// EmptySession clears it, without going through this setter.
    /// </summary>
    public static ClientContext? ClientContext
    {
        get => Instance.client;
        set => Instance.client = value;
    }

    /// <summary>
    /// Null has a meaning of its own here: ServiceFactory.CreateAssets takes it as a run without
    /// downloads.
    /// </summary>
    public static AuthenticationContext? AuthenticationContext
    {
        get => Instance.authentication;
        set => Instance.authentication = value;
    }

    public static AssetContext? AssetContext
    {
        get => Instance.asset;
        set => Instance.asset = value;
    }

    public static BalanceValuesContext? BalanceValuesContext
    {
        get => Instance.balanceValues;
        set => Instance.balanceValues = value;
    }

    public static MainSceneContext? SceneContext
    {
        get => Instance.scene;
        set => Instance.scene = value;
    }

    public static IECS ECS => InitializationContext?.ecs!;
    public static IEngine Engine => InitializationContext?.engine!;

    public static IApplicationPublic Application => AppHealthContext?.application!;
    public static IExecutor Executor => AppHealthContext?.executor!;
    public static IFactory<IARC> ARCFactory => AppHealthContext?.arcFactory!;
    public static IGenericPools GenericPools => AppHealthContext?.genericPools!;
    public static ITimeManager TimeManager => AppHealthContext?.timeManager!;
    public static IMemoryProfiler MemoryProfiler => AppHealthContext?.memoryProfiler!;

    public static IResources AssetLoaderService => OfflineAssetContext?.resources!;
    public static IBundleManager BundleManager => OfflineAssetContext?.bundleManager!;

    public static IListenerHandlePool ListenerHandlePool => ClientContext?.listenerHandlePool!;
    public static IUtcTimeService UtcTimeService => ClientContext?.utcTimeService!;

    public static TemplateSceneObjectPools SceneObjectPool => AssetContext?.sceneObjectPool!;
    /// <summary>
    /// Declared nullable, unlike its neighbours, so the compiler makes callers consider a missing
    /// asset step.
    /// </summary>
    public static IMemory? Memory => AssetContext?.memory;
    public static IAssetARC AssetArc => AssetContext?.assetArc!;
    public static IIdSceneObjectPool<AssetPath> Pool => AssetContext?.pool!;
    public static IAsyncIdSceneObjectPool<AssetPath> AsyncPool => AssetContext?.asyncPool!;

    public static IBalanceValuesProvider BalanceValuesProvider => BalanceValuesContext?.balanceValuesProvider!;
    public static IStateGraphService StateGraphService => SceneContext?.stateGraphService!;
}
