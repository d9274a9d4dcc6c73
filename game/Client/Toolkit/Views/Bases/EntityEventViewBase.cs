namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A short-lived pooled object that shows one event, such as a shot, and then gives itself back.</summary>
public abstract class EntityEventViewBase<TEntity, TEntityId> : DioramaBehaviour, IUpdatable
    where TEntityId : struct
{
    public DespawnType despawnType = DespawnType.Time;
    public float despawnTime = 3;
    public TriggerViews initializeViews = new();

    float timeLeft;

    public enum DespawnType
    {
        Manual,
        Time,
    }

    public TEntityId Identifier { get; private set; }

    public void Setup(TEntity entity, TEntityId entityId)
    {
        Identifier = entityId;
        Initialize(entity);
        initializeViews.Trigger();
        if (despawnType == DespawnType.Time)
            timeLeft = despawnTime;
    }

    public void Return()
    {
        CleanUp();
        PoolRefactoringHelper.Return(SceneObject);
        (timeLeft, Identifier) = (0, default);
    }

    [SceneIgnore]
    public virtual void DoUpdate()
    {
        if (timeLeft > 0 && (timeLeft -= Time.Delta) <= 0)
            Return();
    }

    protected abstract void Initialize(TEntity entity);

    /// <summary>Clears what the view shows. It can be called twice for one event, and without any.</summary>
    protected abstract void CleanUp();

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);
        CleanUp();
    }

    protected override void OnDestroy() => CleanUp();
}

public abstract class CoreEntityEventView : EntityEventViewBase<CoreEntity, CoreEntityId>;

public abstract class UIEntityEventView : EntityEventViewBase<UIEntity, UIEntityId>;
