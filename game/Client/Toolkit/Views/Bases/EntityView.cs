/*
 * Listens to an entity from the time it is set until it is removed, with a handle that the
 * subclass registers in AddListener. ValueChanged copies a new value to each view still alive.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public abstract class EntityView<T> : EntityBehaviour
    where T : struct, IEquatable<T>
{
    public List<ValueTypeView<T>> views = [];

    IListenerHandle? listener;

    protected abstract void AddListener(IListenerHandle listener);

    protected override void EntitySet(CoreEntityId newEntityId) => AddListener(ListenerHandles.Take(ref listener));

    protected override void EntityRemoved(CoreEntityId oldEntityId) => ListenerHandles.Return(ref listener);

    protected void ValueChanged(T newValue)
    {
        foreach (var view in views)
            Alive(view)?.RawValue = newValue;
    }
}
