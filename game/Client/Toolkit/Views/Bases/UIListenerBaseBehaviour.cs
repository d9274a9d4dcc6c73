namespace Wrenfield.Dunmarrow.Diorama;

public interface ISafeEnableDisableTarget
{
    bool IsPerformingAction { get; set; }
    QueuedAction QueuedAction { get; set; }

    void EnableInternal();
    void DisableInternal();
    string ErrorInformations();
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
