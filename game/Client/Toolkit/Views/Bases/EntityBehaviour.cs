namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A behaviour that only calls bind to a Core entity. Enabling and disabling change nothing.</summary>
public abstract class EntityBehaviour : DioramaBehaviour
{
    protected CoreEntityId EntityId { get; private set; }

    public void SetTarget(CoreEntityId entityId)
    {
        if (entityId == EntityId)
            return;
        if (!EntityId.IsEmpty())
            RemoveTarget();
        EntitySet(EntityId = entityId);
    }

    public void RemoveTarget()
    {
        var old = EntityId;
        EntityId = CoreEntityId.Empty;
        EntityRemoved(old);
    }

    protected abstract void EntitySet(CoreEntityId newEntityId);

    protected abstract void EntityRemoved(CoreEntityId oldEntityId);
}
