/*
 * Feeds the child handling of its base from a reactive system, which a UI entity holds so that it
 * gets run. Both are made at the first enabling, outlast disabling and go in Clear.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Makes a pooled child for each entity that enters a matcher's group. It finds these entities with a system of its
/// own.
/// </summary>
public abstract class CollectorEntityStateViewBase<TEntity, TEntityId> : AnyEntityStateViewBase<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    AnyStateListerSystem<TEntity, TEntityId>? collectorSystem;
    UIEntityId systemEntityId;

    protected abstract IMatcher<TEntity> Matcher { get; }
    /// <summary>
    /// Single throws unless exactly one context holds this type of entity.
    /// </summary>
    protected virtual IContext<TEntity> Context =>
        DioramaContexts.SharedInstance.allContexts.OfType<IContext<TEntity>>().Single();

    public override void Clear()
    {
        base.Clear();
        collectorSystem?.Deactivate();
        collectorSystem = null;
        ViewContexts.UI.TryGetEntityWithId(systemEntityId)?.Destroy();
        systemEntityId = UIEntityId.Empty;
    }

    protected override void InitializeListener(IListenerHandle listener) { }

    protected override void OnEnable()
    {
        // Kept across disabling, so a second enabling doesn't report each entity through two
        // systems.
        if (collectorSystem is null)
        {
            collectorSystem = new(Context, Matcher, ComponentChanged, ComponentRemoved);
            var holder = ViewContexts.UI.CreateEntity();
            holder.AddViewExecuteSystem(collectorSystem);
            systemEntityId = holder.id;
        }
        // Repeats known entities at each enabling; the base ignores those with a child unless
        // RecreateViews is set. It runs before the base declares the view initialized.
        collectorSystem.Initialize();
        base.OnEnable();
    }
}
