/*
 * Keeps elements of differing sizes in order, lays them end to end and tracks which one is
 * central. AddAt and Remove change the list, raise the events and report the new range, while a
 * change of size only marks the model dirty. UpdateCentral relies on the positions that
 * UpdateElementPositions has set. Moves and clicks are passed on to ScrollBehaviour.
 */
using System.Collections;

namespace Wrenfield.Dunmarrow;

/// <summary>Elements of any size, end to end, kept in the given list. Its position is the middle of the viewport.</summary>
public class ScrollSnap<TElement>(ISpringBehaviour<float> spring, IList<TElement> collection)
    : ScrollSnapModel<IScrollSnapBehaviour<TElement>>(spring),
        IConfigurableBehaviourScrollSnap<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    public ScrollSnap(
        IScrollSnapBehaviour<TElement> scrollBehaviour,
        ISpringBehaviour<float> spring,
        IList<TElement> collection
    )
        : this(spring, collection) => ScrollBehaviour = scrollBehaviour;

    public event Action<TElement>? ElementAdded;
    public event Action<TElement>? ElementRemoved;
    public event Action<TElement?>? CentralElementChanged;

    public override int Count => Elements.Count;
    public bool IsReadOnly => false;
    public TElement[] AllElements => [.. Elements];
    /// <summary>
    /// Throws on an empty list, whereas LastElement gives null.
    /// </summary>
    public TElement FirstElement => GetElement(0);
    public TElement? LastElement => Count == 0 ? null : Elements[^1];
    public TElement? TargetedElement => ScrollBehaviour.TargetedElement;

    /// <summary>The element at the list's position, or else the nearest one.</summary>
    public TElement? CentralElement { get; private set; }
    /// <summary>
    /// Searches the list on each read. It is also -1 when the central element was removed and
    /// UpdateCentral has not run since.
    /// </summary>
    public override int CentralIndex => CentralElement is null ? -1 : IndexOf(CentralElement);

    protected IList<TElement> Elements { get; } = collection;

    public TElement GetElement(int index) =>
        index < Count
            ? Elements[index]
            : throw new InvalidScrollSnapIndexException(index, Count, "Can not GetElement at given index. ");

    public void Add(TElement item) => AddAt(Count, item);

    public bool Remove(TElement item)
    {
        if (!Elements.Remove(item))
            return false;

        item.SizeChanged -= ElementSizeChanged;
        // Listeners run when the item is already out of the list and Count is lower; the behaviour
        // hears of it last, after the range has been updated.
        ElementRemoved?.Invoke(item);
        NotifyRangeChanged();
        ScrollBehaviour.ElementRemoved(item);
        return true;
    }

    public void Clear() => throw new NotImplementedException("Whoever added the elements removes them, one by one.");

    public bool Contains(TElement item) => Elements.Contains(item);

    public int IndexOf(TElement item) => Elements.IndexOf(item);

    public void CopyTo(TElement[] array, int arrayIndex) => Elements.CopyTo(array, arrayIndex);

    public IEnumerator<TElement> GetEnumerator() => Elements.GetEnumerator();

    public void MoveTo(TElement element, float maxSpeed = 0) => ScrollBehaviour.MoveTo(element, maxSpeed);

    public void JumpTo(TElement element) => Settled().JumpTo(element);

    public void ElementClicked(TElement element) => ScrollBehaviour.ElementClicked(element);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void IScrollSnapBehaviour<TElement>.ElementRemoved(TElement element) =>
        throw new NotImplementedException("A model tells of removals; it is not told.");

    protected void AddAt(int index, TElement element)
    {
        // Both checks come before any change, so a refused element leaves the list as it was. An
        // index equal to Count is allowed and appends.
        if (Contains(element))
            throw new ElementAlreadyOwnedByScrollSnapException(element, this);
        if (index > Count)
            throw new InvalidElementIndexException(element, this);

        Elements.Insert(index, element);
        // Remove must undo this, or an element that has left would still mark the model dirty.
        element.SizeChanged += ElementSizeChanged;
        ElementAdded?.Invoke(element);
        NotifyRangeChanged();
    }

    protected override void UpdateElementPositions()
    {
        // An inverted list is measured from its far end, so its length must be known before anything moves.
        if (Invert)
            ContentSize = Elements.Sum(element => element.Size + Padding);

        // Padding follows each element, the last included: sizes 100 and 50 with a padding of 10
        // give positions 0 and 110 and a content size of 170.
        var end = 0f;
        for (var place = 0; place < Count; place++)
        {
            var element = AtPlace(place);
            element.Position = end;
            end += element.Size + Padding;
        }
        if (!Invert)
            ContentSize = end;
    }

    protected override bool UpdateCentral()
    {
        var central = GetCentralElement();
        if (central == CentralElement)
            return false;

        // The old element loses its mark before the new one gets it, so the two are not marked
        // together. Listeners are called once both are up to date.
        CentralElement?.Centered = false;
        CentralElement = central;
        central?.Centered = true;
        CentralElementChanged?.Invoke(central);
        return true;
    }

    TElement? GetCentralElement()
    {
        // Stays null for an empty list. If the position lies beyond the end, the loop runs out and
        // the last place wins.
        TElement? element = null;
        for (var place = 0; place < Count; place++)
        {
            element = AtPlace(place);
            // The border lies halfway through the padding: after an element at 0 with size 100 and
            // padding 10, position 104 still picks it, while 105 picks the next.
            if (element.Position + element.Size + Padding / 2 > Position)
                break;
        }
        return element;
    }

    /// <summary>
    /// Turns a place counted from the start of the layout into a list index: with 3 inverted
    /// elements, place 0 is index 2.
    /// </summary>
    TElement AtPlace(int place) => Elements[Invert ? Count - 1 - place : place];

    /// <summary>
    /// The new size is not used here, since the next layout reads Size from the element itself.
    /// </summary>
    void ElementSizeChanged(float size) => MarkDirty();
}
