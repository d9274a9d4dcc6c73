/*
 * Shows events of entities by spawning pooled views. While enabled, a derived class listens
 * through InitializeListener and passes ids to ComponentAdded, which looks up the entity, filters
 * it and asks the async pool for an object. If the request is done at once, InitSync parents the
 * object, adjusts it and calls Setup on its view; otherwise the event is dropped with a warning.
 * The nested job offers the same set-up for a load that finishes later.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Spawns an event view for each entity that a listener hands to <see cref="ComponentAdded"/>. An event can't wait for
/// a load, so a view with paths of its own prepares their pools.
/// </summary>
public abstract class EntityGroupEventViewBase<TEntityEventView, TEntity, TEntityId> : ChildViewsBehaviour
    where TEntityEventView : EntityEventViewBase<TEntity, TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    protected abstract IIdContext<TEntity, TEntityId> Context { get; }

    public void ComponentAdded(TEntityId entityId)
    {
        // An id whose entity can't be found gives null here, and the event is skipped without a
        // log.
        if (GetEntity(entityId) is { } entity && Filter(entity))
            LoadEntityEventView(entityId, entity);
    }

    /// <summary>
    /// Gives all event views back. Without this call they live on when this view is disabled.
    /// </summary>
    public void ReturnAll()
    {
        // The views are collected into a list first, so giving them back can't disturb the search
        // through the children.
        foreach (var view in UseAsParent.GetInChildren(new List<TEntityEventView>()))
            view.Return();
    }

    protected abstract void InitializeListener(IListenerHandle listener);

    protected abstract IMatcher<TEntity> GetMatcher();

    protected virtual TEntity? GetEntity(TEntityId entityId) => Context.TryGetEntityWithId(entityId);

    protected virtual bool Filter(TEntity entity) => true;

    protected virtual AssetPath GetAssetPath(TEntity entity) => AssetPath.FromPath(ItemPath);

    protected virtual void AdjustSceneObjectAfterInit(TEntityEventView go) => Turn(go.Transform, upsideDown: false);

    protected override void OnEnable()
    {
        // Asks for one pooled object of ItemPath, so that an event can find it ready.
        Singletons.AsyncPool?.Prepare(AssetPath.FromPath(ItemPath), 1);
        InitializeListener(ListenerHandles.Take(ref listener));
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);

    void LoadEntityEventView(TEntityId id, TEntity entity)
    {
        var path = GetAssetPath(entity);
        var result = Singletons.AsyncPool.TryGetAsync(path, UseAsParent);
        if (result.IsDone)
        {
            // A finished load can still hold no object. This only logs it; InitSync then returns
            // without doing anything.
            if (result.Result is null)
                Log.Warning($"No Asset found for path {path}");
            LoadEntityEventViewJob.InitSync(result, this, entity, id);
            return;
        }

        Log.Warning($"Asset at '{path}' should be pooled to avoid event views not being able to spawn.");
        // The object would arrive too late for its event, so it is switched off on arrival, and
        // the load is handed back.
        result.AddCallback(() => result.Result?.SetActive(false));
        PoolRefactoringHelper.Return(result);
    }

    /// <summary>Sets an event view up when its object has come, for an event that is still worth showing then.</summary>
    public sealed class LoadEntityEventViewJob : IExecutable
    {
        IProgressResult<SceneObject> load = null!;
        Action setUp = null!;

        /// <summary>
        /// Passed straight through to the load, so it can be used only after Init has set it.
        /// </summary>
        public int Priority
        {
            get => load.Priority;
            set => load.Priority = value;
        }

        public bool IsBlocking { get; set; } = true;

        internal static void InitSync(
            IProgressResult<SceneObject> getPoolObjectJob,
            EntityGroupEventViewBase<TEntityEventView, TEntity, TEntityId> eventView,
            TEntity entity,
            TEntityId entityId
        )
        {
            if (getPoolObjectJob.Result is not { } spawned)
                return;
            if (spawned.Get<TEntityEventView>() is not { } view)
            {
                Log.Error($"{spawned.Name} has no {typeof(TEntityEventView).Name}.");
                // Without the expected view the object can't show the event, so its load goes back
                // to the pool.
                PoolRefactoringHelper.Return(getPoolObjectJob);
                return;
            }

            spawned.Transform.SetParent(eventView.UseAsParent, keepWorldPose: true);
            // Adjusted before Setup, so that Initialize and the triggers in Setup find the view
            // already parented and adjusted.
            eventView.AdjustSceneObjectAfterInit(view);
            view.Setup(entity, entityId);
        }

        public LoadEntityEventViewJob Init(
            IProgressResult<SceneObject> getPoolObjectJob,
            EntityGroupEventViewBase<TEntityEventView, TEntity, TEntityId> eventView,
            TEntity entity,
            TEntityId entityId
        )
        {
            (load = getPoolObjectJob).Retain(this);
            setUp = () => InitSync(load, eventView, entity, entityId);
            return this;
        }

        public bool Execute()
        {
            if (!load.IsDone)
                return false;
            // Set up before the release, because setUp still reads the load's result.
            setUp();
            load.Release(this);
            return true;
        }
    }
}

public abstract class CoreEntityGroupEventView<TUiBehaviour>
    : EntityGroupEventViewBase<TUiBehaviour, CoreEntity, CoreEntityId>
    where TUiBehaviour : EntityEventViewBase<CoreEntity, CoreEntityId>
{
    protected override IIdContext<CoreEntity, CoreEntityId> Context => ViewContexts.Core;
}

public abstract class UIEntityGroupEventView<TUiBehaviour>
    : EntityGroupEventViewBase<TUiBehaviour, UIEntity, UIEntityId>
    where TUiBehaviour : EntityEventViewBase<UIEntity, UIEntityId>
{
    protected override IIdContext<UIEntity, UIEntityId> Context => ViewContexts.UI;
}
