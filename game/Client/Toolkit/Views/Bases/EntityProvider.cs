/*
 * Passes its own target on to the listed entity behaviours, setting or removing theirs with it,
 * and skips entries for which Alive gives null.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public abstract class EntityProvider : EntityBehaviour
{
    public List<EntityBehaviour> entityViews = [];

    protected override void EntitySet(CoreEntityId newEntityId)
    {
        foreach (var view in entityViews)
            Alive(view)?.SetTarget(newEntityId);
    }

    protected override void EntityRemoved(CoreEntityId oldEntityId)
    {
        foreach (var view in entityViews)
            Alive(view)?.RemoveTarget();
    }
}
