namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Takes listener handles from the client's pool and gives them back.</summary>
public static class ListenerHandles
{
    /// <summary>
    /// Gives the owner a new handle; one that it still holds goes back first. Without a client, as in a preview, the
    /// new one hears nothing.
    /// </summary>
    public static IListenerHandle Take([System.Diagnostics.CodeAnalysis.NotNull] ref IListenerHandle? held)
    {
        Return(ref held);
        return held = Singletons.ListenerHandlePool?.TryGet() ?? new ListenerHandle(new ListenerProvider());
    }

    public static void Return(ref IListenerHandle? held)
    {
        var handle = held;
        held = null;
        if (handle is not null)
            SingletonsPoolHelper.ReturnOrDisposeListenerHandle(handle);
    }
}

public readonly record struct QueuedAction(QueuedAction.ActionType Type)
{
    public enum ActionType
    {
        None,
        Enable,
        Disable,
    }
}

public interface ISafeEnableDisableTarget
{
    bool IsPerformingAction { get; set; }
    QueuedAction QueuedAction { get; set; }

    void EnableInternal();
    void DisableInternal();
    string ErrorInformations();
}

/// <summary>
/// Keeps the enabling and the disabling of a target from overlapping. Of the requests that come meanwhile, the last one
/// counts.
/// </summary>
public static class SafeEnableDisable
{
    public static void SafeEnable(ISafeEnableDisableTarget target) => Request(target, QueuedAction.ActionType.Enable);

    public static void SafeDisable(ISafeEnableDisableTarget target) => Request(target, QueuedAction.ActionType.Disable);

    static void Request(ISafeEnableDisableTarget target, QueuedAction.ActionType step)
    {
        target.QueuedAction = new(step);
        if (target.IsPerformingAction)
            return;

        target.IsPerformingAction = true;
        try
        {
            while (target.QueuedAction.Type is not QueuedAction.ActionType.None and var next)
            {
                target.QueuedAction = default;
                if (next == QueuedAction.ActionType.Enable)
                    target.EnableInternal();
                else
                    target.DisableInternal();
            }
        }
        finally
        {
            target.IsPerformingAction = false;
        }
    }
}

/// <summary>
/// Listens to the game for as long as it is enabled, without being bound to one entity. One that is
/// <see cref="IUpdatable"/> is updated as long.
/// </summary>
public abstract class UIListenerBaseBehaviour : DioramaBehaviour, ISafeEnableDisableTarget
{
    public TriggerViews Initialized = new();

    protected IListenerHandle? listener;

    bool ISafeEnableDisableTarget.IsPerformingAction { get; set; }
    QueuedAction ISafeEnableDisableTarget.QueuedAction { get; set; }

    /// <summary>
    /// Scene files may call <see cref="Initialized"/> by the name that entity views and group views use.
    /// </summary>
    [SceneField]
    TriggerViews InitializedViews => Initialized;

    /// <summary>Called when the listeners are gone.</summary>
    [SceneIgnore]
    public virtual void CleanUp() { }

    [SceneIgnore]
    public string ErrorInformations() => $"SceneObject: {Name}, Type: {GetType().Name}";

    void ISafeEnableDisableTarget.EnableInternal()
    {
        if (listener is not null)
            StopListening();
        BeforeInitialize();
        Initialize(ListenerHandles.Take(ref listener));
        Initialized.Trigger();
    }

    void ISafeEnableDisableTarget.DisableInternal() => StopListening();

    protected virtual void BeforeInitialize() { }

    protected abstract void Initialize(IListenerHandle listener);

    protected override void OnEnable()
    {
        if (this is IUpdatable updatable)
            UpdateManager.AddSafeUpdateListener(updatable);
        SafeEnableDisable.SafeEnable(this);
    }

    protected override void OnDisable()
    {
        if (this is IUpdatable updatable)
            UpdateManager.RemoveSafeUpdateListener(updatable);
        SafeEnableDisable.SafeDisable(this);
    }

    void StopListening()
    {
        ListenerHandles.Return(ref listener);
        CleanUp();
    }
}
