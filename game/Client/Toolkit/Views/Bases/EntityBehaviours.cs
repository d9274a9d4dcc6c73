/*
 * Binds behaviours to a Core entity through SetTarget and RemoveTarget, which call the hooks
 * EntitySet and EntityRemoved. EntityView listens to the entity while bound and hands values to
 * its views, whereas EntityProvider passes the binding itself on to other behaviours.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A behaviour that only calls bind to a Core entity. Enabling and disabling change nothing.</summary>
public abstract class EntityBehaviour : DioramaBehaviour
{
    protected CoreEntityId EntityId { get; private set; }

    public void SetTarget(CoreEntityId entityId)
    {
        if (entityId == EntityId)
            return;
        // The old entity is let go first, so a subclass never has to hold two at once.
        if (!EntityId.IsEmpty())
            RemoveTarget();
        EntitySet(EntityId = entityId);
    }

    public void RemoveTarget()
    {
        // EntityId is already empty when the hook runs, so the hook gets the old id as its
        // argument.
        var old = EntityId;
        EntityId = CoreEntityId.Empty;
        EntityRemoved(old);
    }

    protected abstract void EntitySet(CoreEntityId newEntityId);

    protected abstract void EntityRemoved(CoreEntityId oldEntityId);
}

public abstract class EntityView<T> : EntityBehaviour
    where T : struct, IEquatable<T>
{
    public List<ValueTypeView<T>> views = [];

    IListenerHandle? listener;

    protected abstract void AddListener(IListenerHandle listener);

    protected override void EntitySet(CoreEntityId newEntityId) => AddListener(ListenerHandles.Take(ref listener));

    protected override void EntityRemoved(CoreEntityId oldEntityId) => ListenerHandles.Return(ref listener);

    /// <summary>
    /// Meant to be called by the subclass's listener; destroyed views in the list are skipped.
    /// </summary>
    protected void ValueChanged(T newValue)
    {
        foreach (var view in views)
            Alive(view)?.RawValue = newValue;
    }
}

public abstract class EntityProvider : EntityBehaviour
{
    public List<EntityBehaviour> entityViews = [];

    protected override void EntitySet(CoreEntityId newEntityId)
    {
        // Reaches only the views listed at this moment; one added later stays unbound until the
        // next change of target.
        foreach (var view in entityViews)
            Alive(view)?.SetTarget(newEntityId);
    }

    protected override void EntityRemoved(CoreEntityId oldEntityId)
    {
        foreach (var view in entityViews)
            Alive(view)?.RemoveTarget();
    }
}
