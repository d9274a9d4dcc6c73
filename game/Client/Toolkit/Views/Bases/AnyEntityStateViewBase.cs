namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Keeps one pooled child for each entity that a listener hands to <see cref="ComponentChanged(TEntityId)"/>, until
/// <see cref="ComponentRemoved"/>. Disabling changes nothing; destroying clears.
/// </summary>
public abstract class AnyEntityStateViewBase<TEntityId> : ChildViewsBehaviour
    where TEntityId : struct, IEntityId<TEntityId>
{
    public BoolViews IsInitializedViews = new();
    public bool RotateElements;

    /// <summary>Whether a second report of an entity makes its child anew.</summary>
    public bool RecreateViews;

    /// <summary>Whether the child of a removed entity stays. It then has to give itself back.</summary>
    public bool DontDestroyViews;

    readonly Dictionary<TEntityId, SceneObjectCreator> views = [];

    /// <summary>Returns the child of an entity; null if it has none, or if that is still loading.</summary>
    public SceneObject? GetChild(TEntityId entityId) => views.GetValueOrDefault(entityId)?.Instance;

    public virtual void ComponentChanged(TEntityId entityId) => ComponentChanged(entityId, null);

    public virtual void ComponentChanged(TEntityId entityId, string? customAssetPath)
    {
        if (views.ContainsKey(entityId))
        {
            if (!RecreateViews)
                return;
            if (!DontDestroyViews)
                ComponentRemoved(entityId);
        }

        var creator = views[entityId] = new() { UseAsParent = UseAsParent, UIAssetPath = GetAssetPath(entityId) };
        SetupStateView(creator, entityId, customAssetPath);
    }

    public virtual void ComponentRemoved(TEntityId entityId)
    {
        if (views.Remove(entityId, out var creator) && !DontDestroyViews)
            ClearCreator(creator);
    }

    public virtual void Clear()
    {
        foreach (var creator in views.Values)
            ClearCreator(creator);
        ListenerHandles.Return(ref listener);
        views.Clear();
    }

    protected abstract void InitializeListener(IListenerHandle listener);

    protected virtual string GetAssetPath(TEntityId entity) => ItemPath;

    protected virtual void AdjustStateViewAfterSetup(EntityStateViewBase<TEntityId> view) { }

    protected virtual void SetupStateView(SceneObjectCreator creator, TEntityId id, string? customAssetPath) =>
        creator.Setup<EntityStateViewBase<TEntityId>>(
            view =>
            {
                Turn(view.Transform, RotateElements);
                view.Setup(id);
                AdjustStateViewAfterSetup(view);
            },
            customAssetPath
        );

    protected virtual void ClearCreator(SceneObjectCreator creator) =>
        creator.Clear<EntityStateViewBase<TEntityId>>(static view => view.Clear());

    protected override void OnEnable()
    {
        IsInitializedViews.Clear();
        InitializeListener(ListenerHandles.Take(ref listener));

        // Children let go of their entities while they are inactive together with this view, so they are bound again
        // here.
        foreach (var (id, creator) in views)
        {
            if (creator.Instance?.Get<EntityStateViewBase<TEntityId>>() is { } view && view.RawValue.IsEmpty())
                view.Setup(id);
        }
        IsInitializedViews.Value = true;
    }

    protected override void OnDestroy() => Clear();
}
