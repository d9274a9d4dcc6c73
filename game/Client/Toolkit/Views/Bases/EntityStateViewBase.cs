namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A control whose id can name the entity it acts for.</summary>
public interface IConfigurableInteractableUI : IInteractableUI
{
    void SetEntityId<TEntityId>(TEntityId entityId)
        where TEntityId : struct, IEntityId<TEntityId>;

    /// <summary>Takes the entity's id away, so that the control has its own id again.</summary>
    void RemoveEntityId();
}

public interface IEntityInteractableUIManager
{
    List<IInteractableUI> InteractableUIs { get; set; }
}

/// <summary>
/// Shows the entity whose id is its value. An empty id unbinds it, and so does disabling. One that is
/// <see cref="IUpdatable"/> is updated while it is enabled.
/// </summary>
public abstract class EntityStateViewBase<TEntityId> : ValueTypeView<TEntityId>, IEntityInteractableUIManager
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>Further views of the same entity. They keep it when this view lets go.</summary>
    public ValueTypeViews<EntityStateViewBase<TEntityId>, TEntityId> OtherStateViews = new();
    public TriggerViews InitializedViews = new();
    public BoolViews IsInitializedViews = new();

    protected IListenerHandle? listener;

    /// <summary>
    /// The controls that get the entity's id. If the scene file names none, they are the controls below this view that
    /// no other entity view is nearer to.
    /// </summary>
    [SceneField]
    List<IInteractableUI>? interactableUis;

    bool isPerformingAction;
    bool isChangeWaiting;

    public event Action<TEntityId>? OnSetup;
    public event Action? OnCleanUp;

    [SceneIgnore]
    public List<IInteractableUI> InteractableUIs
    {
        get => [.. Controls];
        set => interactableUis = [.. value];
    }

    List<IInteractableUI> Controls => interactableUis ??= FindControls();

    public void Setup(TEntityId identifier) => RawValue = identifier;

    protected static void ClearViews(params ReadOnlySpan<IView?> views)
    {
        foreach (var view in views)
        {
            if (view is not EngineObject { IsDestroyed: true })
                view?.Clear();
        }
    }

    protected abstract void InitializeListener(TEntityId identifier, IListenerHandle listener);

    /// <summary>
    /// Clears what the view shows; its listeners go with the handle. This also runs before each set-up.
    /// </summary>
    protected abstract void CleanUp();

    protected IListenerHandle? GetListener() => listener;

    // Binding and unbinding never overlap. Of the ids that come meanwhile, only the last one counts.
    protected override IProgressResult? OnValueChanged()
    {
        isChangeWaiting = true;
        if (isPerformingAction)
            return null;

        isPerformingAction = true;
        try
        {
            while (isChangeWaiting)
            {
                isChangeWaiting = false;
                var id = RawValue;
                Unbind();
                if (!id.IsEmpty())
                    Bind(id);
            }
        }
        finally
        {
            isPerformingAction = false;
        }
        return null;
    }

    protected override void OnEnable()
    {
        if (this is IUpdatable updatable)
            UpdateManager.AddSafeUpdateListener(updatable);
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        if (this is IUpdatable updatable)
            UpdateManager.RemoveSafeUpdateListener(updatable);
        Clear();
    }

    // A view that was bound while it was inactive is never disabled, so its listeners must go here.
    protected override void OnDestroy()
    {
        base.OnDestroy();
        ListenerHandles.Return(ref listener);
    }

    void Bind(TEntityId id)
    {
        IsInitializedViews.Clear();
        foreach (var control in Controls)
            Configurable(control)?.SetEntityId(id);
        OtherStateViews.Value = id;
        InitializeListener(id, ListenerHandles.Take(ref listener));
        OnSetup?.Invoke(RawValue);
        IsInitializedViews.Value = true;
        InitializedViews.Trigger();
    }

    void Unbind()
    {
        try
        {
            CleanUp();
        }
        finally
        {
            ListenerHandles.Return(ref listener);
        }
        foreach (var control in Controls)
            Configurable(control)?.RemoveEntityId();
        OnCleanUp?.Invoke();
    }

    IConfigurableInteractableUI? Configurable(IInteractableUI control)
    {
        if (control is not IConfigurableInteractableUI)
            Log.Exception(new DioramaBehaviourException(this, $"{control} is not of type {typeof(IInteractableUI)}"));
        return control as IConfigurableInteractableUI;
    }

    List<IInteractableUI> FindControls() =>
        GetInChildren(new List<IInteractableUI>(), includeInactive: true)
            .FindAll(control =>
                control is IConfigurableInteractableUI and SceneElement element
                && element.GetInParents<IEntityInteractableUIManager>() == this
            );
}

public static class EntityStateViewBaseExtension
{
    public static void TryClear<TEntityId>(this EntityStateViewBase<TEntityId>? view)
        where TEntityId : struct, IEntityId<TEntityId> => EngineObject.Alive(view)?.RawValue = default;
}

public abstract class MetaEntityStateView : EntityStateViewBase<MetaEntityId>;

public abstract class UIEntityStateView : EntityStateViewBase<UIEntityId>;

public abstract class ActionEntityStateView : EntityStateViewBase<ActionEntityId>;

public abstract class IAPEntityStateView : EntityStateViewBase<IAPEntityId>;

public abstract class InputEntityStateView : EntityStateViewBase<InputEntityId>;
