/*
 * Supplies the client's basic services, each with a default that an object initializer can replace
 * unless the property has no init. Defaults that need nothing else are made with the object, and
 * those that build on other services are made at first read and then kept. Reading one can thus
 * create a chain: the notifications need OnUpdate, which adds a FrameEvent to the main scene
 * object.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The services of the client. The start-up sets those that its earlier steps have made. What it leaves out, as a test
// does, is made on first use.
public sealed partial class ClientServices
{
    const int ExpectedListenerHandles = 50;

    public IBuild Build
    {
        get => field ??= new DioramaBuild();
        init;
    }
    public IDevice Device
    {
        get => field ??= new DioramaDevice(targetFramerate: 0);
        init;
    }
    public IEngine Engine
    {
        get => field ??= new DioramaBuildEngine();
        init;
    }
    /// <summary>
    /// Not stored, unlike its neighbours, so each read follows the current Singletons.Executor
    /// unless one was set.
    /// </summary>
    public IExecutor Executor
    {
        get => field ?? Singletons.Executor;
        init;
    }

    /// <summary>The object of the main behaviour.</summary>
    public SceneObject SceneObject
    {
        get => field ??= new("Main");
        init;
    }
    public IOnUpdate OnUpdate
    {
        get => field ??= SceneObject.Add<FrameEvent>();
        init;
    }

    public IMessageErrorHandler MessageErrorHandler { get; init; } = new HeadlessErrorHandler();
    public IActionErrorHandler ActionErrorHandler
    {
        get => field ?? MessageErrorHandler.actionErrorHandler;
        init;
    }
    public IClipboardService ClipboardService =>
        field ??= new ClipboardService(UtcTimeService, ActionErrorHandler, TickTimeConfig.clipboardTimeSpanMs);
    public IDebugGUI DebugGUI { get; init; } = new HeadlessDebugGUI();

    public TickTimeConfig TickTimeConfig { get; init; } = TickTimeConfig.ForGame();
    public ITickTimeConverter TickTimeConverter => field ??= new DioramaTickTimeConverter(TickTimeConfig);
    public ITimeProvider TimeProvider { get; init; } = new TimeManager();
    public IUtcTimeService UtcTimeService
    {
        // The host's clock wins if a host exists at the first read, and that choice then stays.
        // System must be spelled out, because the property TimeProvider above hides the type of
        // that name.
        get => field ??= new UtcTimeService(EngineHost.CurrentOrNull?.WallClock ?? System.TimeProvider.System);
        init;
    }

    public Session Session { get; } = new();
    public ISystem SimulationSystems
    {
        // Wraps the same Session that this object exposes, so both see one state.
        get => field ??= new SimulationSystemsWrapper(Session);
        init;
    }
    public ISystem DebugSystems => DebugSystemsProvider;

    public ICamera Camera { get; init; } = new DioramaMainCamera();
    public IScreen Screen { get; init; } = new DioramaScreen();
    public ICameraProvider UICameraProvider { get; init; } = new UICameraProvider();
    public IFSMUpdateEventHandler FSMUpdateEventHandler { get; init; } = new FSMUpdateEventHandler();
    public IListenerHandlePool ListenerHandlePool
    {
        get => field ??= new ListenerHandlePool(ListenerProvider, ExpectedListenerHandles);
        init;
    }
    public ILocalNotificationService LocalNotificationService
    {
        get => field ??= new DummyLocalNotificationService(OnUpdate);
        init;
    }
}

/// <summary>The event of each frame, for services that run without the main behaviour.</summary>
public sealed class FrameEvent : DioramaBehaviour, IOnUpdate
{
    event Action? Raised;

    /// <summary>
    /// Implemented explicitly because the class already has a method named OnUpdate, and passes
    /// subscribers on to Raised.
    /// </summary>
    event Action IOnUpdate.OnUpdate
    {
        add => Raised += value;
        remove => Raised -= value;
    }

    protected override void OnUpdate() => Raised?.Invoke();
}
