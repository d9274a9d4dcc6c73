namespace Wrenfield.Dunmarrow;

public sealed class ListScrollSnap<TElement>(ISpringBehaviour<float> spring, IList<TElement> collection)
    : ScrollSnap<TElement>(spring, collection),
        IConfigurableListBehaviourScrollSnap<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    public ListScrollSnap(
        IScrollSnapBehaviour<TElement> scrollBehaviour,
        ISpringBehaviour<float> spring,
        IList<TElement> collection
    )
        : this(spring, collection) => ScrollBehaviour = scrollBehaviour;

    /// <summary>
    /// Reads or replaces an element. A new one goes straight into the list, and nobody is told.
    /// </summary>
    public TElement this[int index]
    {
        get => Elements[index];
        set => Elements[index] = value;
    }

    public void Insert(int index, TElement item) => AddAt(index, item);

    public void RemoveAt(int index) =>
        Remove(index < Count ? Elements[index] : throw new InvalidScrollSnapIndexException(index, Count));
}
