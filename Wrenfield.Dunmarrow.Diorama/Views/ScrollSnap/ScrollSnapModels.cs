/*
 * Works out where the elements of a list lie, which one is central and where a move should go,
 * while a ScrollableSpringScrollBehaviour does the moving. Changes of size, count or padding only
 * mark the layout as dirty; DoUpdate and Jump settle it, so ContentSize and element positions can
 * be out of date in between. DoUpdate lays out, lets the behaviour move and then finds the central
 * index from the new position. GenericScrollSnap computes positions from an index alone, whereas
 * ListScrollSnap keeps elements and writes a position into each.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Where the elements of a list lie along its axis. Its behaviour moves the list; an empty one stays put.</summary>
public abstract class ScrollSnapModel(ScrollableSpringScrollBehaviour behaviour) : IUpdatable
{
    bool isDirty;

    public event Action<float>? ContentSizeChanged;
    public event Action<int>? CentralIndexChanged;

    public abstract int Count { get; }
    public float ContentSize { get; private set; }
    public int CentralIndex { get; private set; }

    /// <summary>The gap between elements.</summary>
    public float Padding
    {
        get;
        // An equal value costs no layout, and a layout that is already due stays due.
        set => (isDirty, field) = (isDirty || field != value, value);
    }

    public ScrollableSpringScrollBehaviour ScrollBehaviour => behaviour;
    public ScrollSnapState State => behaviour.State;
    public float Position => behaviour.Position;
    public float Velocity => behaviour.Velocity;
    public float AbsVelocity => Math.Abs(Velocity);

    /// <summary>Where it is going, or else where it is.</summary>
    public abstract int TargetedIndex { get; }

    /// <summary>An index outside the list means its nearest end.</summary>
    public abstract void MoveTo(float index, float maxSpeed = 0);

    /// <inheritdoc cref="MoveTo"/>
    public abstract void JumpTo(float index);

    public void MoveToNext() => MoveTo(TargetedIndex + 1);

    public void MoveToPrevious() => MoveTo(TargetedIndex - 1);

    public void MoveToCurrent() => MoveTo(TargetedIndex);

    public void MoveToPosition(float position, float maxSpeed = 0) => behaviour.MoveTo(() => position, maxSpeed);

    public void JumpToPosition(float position) => Jump(() => position);

    public void DockToFirst() => behaviour.DockTo(static () => 0);

    /// <summary>
    /// Passed as a function, so the size is read when the behaviour asks and not now.
    /// </summary>
    public void DockToLast() => behaviour.DockTo(() => ContentSize);

    public virtual void Reset() => behaviour.Reset();

    public virtual void DoUpdate()
    {
        // Settled before the behaviour asks for its target, and again after it, because a listener
        // may have changed a size or the count in the meantime.
        Settle();
        behaviour.DoUpdate(this);
        Settle();
        if (FindCentralIndex() is var central && central != CentralIndex)
        {
            CentralIndex = central;
            CentralIndexChanged?.Invoke(central);
        }
    }

    /// <summary>Places the elements and returns the size of them all.</summary>
    protected abstract float LayOut();

    protected abstract int FindCentralIndex();

    /// <summary>Many changes in one frame cost one layout.</summary>
    protected void MarkDirty() => isDirty = true;

    protected void Jump(Func<float> position)
    {
        // The behaviour may read the target at once, so pending changes are laid out first.
        Settle();
        behaviour.JumpTo(position);
    }

    void Settle()
    {
        if (!isDirty)
            return;
        // Cleared before the layout, so that a change made by a ContentSizeChanged listener marks
        // it again instead of being lost.
        isDirty = false;
        if (LayOut() is var size && size != ContentSize)
        {
            ContentSize = size;
            ContentSizeChanged?.Invoke(size);
        }
    }
}

/// <summary>Elements of one size, known only by their index. Its position is the start of the viewport.</summary>
public sealed class GenericScrollSnap(ScrollableSpringScrollBehaviour behaviour, float elementSize)
    : ScrollSnapModel(behaviour)
{
    int count;
    /// <summary>
    /// The index last asked for, possibly fractional, or -1 for none. Arriving does not clear it,
    /// which is why TargetedIndex also looks at the state.
    /// </summary>
    float targetIndex = -1;

    public event Action? RangeChanged;

    public override int Count => count;
    public float ElementSize => elementSize;

    public override int TargetedIndex =>
        State == ScrollSnapState.Moving && targetIndex >= 0 ? (int)MathF.Round(targetIndex) : CentralIndex;

    public float GetPositionForIndex(float index) => (elementSize + Padding) * index;

    public void SetCount(int newCount)
    {
        count = newCount;
        MarkDirty();
        RangeChanged?.Invoke();
        // A target past the new end is given up: with a count of 5, a target of 7 stops the
        // behaviour and one of 4 goes on.
        if (targetIndex >= count)
        {
            targetIndex = -1;
            ScrollBehaviour.Stop();
        }
    }

    public override void MoveTo(float index, float maxSpeed = 0)
    {
        if (count > 0)
            ScrollBehaviour.MoveTo(Target(index), maxSpeed);
    }

    public override void JumpTo(float index)
    {
        if (count > 0)
            Jump(Target(index));
    }

    public override void Reset()
    {
        SetCount(0);
        base.Reset();
    }

    /// <summary>
    /// No gap follows the last element: 3 of size 100 with a padding of 10 take 3 * 110 - 10 = 320.
    /// An empty list takes 0, not -10.
    /// </summary>
    protected override float LayOut() => count == 0 ? 0 : GetPositionForIndex(count) - Padding;

    /// <summary>
    /// A gap counts towards the element after it. With a size of 100 and a padding of 10, position
    /// 95 gives 105 / 110, so index 0, and position 100 gives 110 / 110, so index 1. An empty list
    /// gives 0.
    /// </summary>
    protected override int FindCentralIndex() =>
        Math.Clamp((int)((Position + Padding) / (elementSize + Padding)), 0, Math.Max(0, count - 1));

    Func<float> Target(float index)
    {
        // Needs a count above 0, since Math.Clamp throws when its upper end is below the lower
        // one. The local copy keeps the function on its own index when targetIndex changes later.
        var inList = targetIndex = Math.Clamp(index, 0, count - 1);
        return () => GetPositionForIndex(inList);
    }
}

public class ScrollSnapElement
{
    /// <summary>Only for a size that differs.</summary>
    public event Action? SizeChanged;

    public float Size
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            SizeChanged?.Invoke();
        }
    }

    /// <summary>Of its start.</summary>
    public float Position { get; internal set; }
    public bool Centered { get; internal set; }
}

public sealed class EntityScrollSnapElement<TEntityId>(TEntityId id) : ScrollSnapElement
{
    public TEntityId entityId => id;
}

/// <summary>Elements of any size, end to end. Its position is the middle of the viewport.</summary>
public sealed class ListScrollSnap<TElement>(ScrollableSpringScrollBehaviour behaviour) : ScrollSnapModel(behaviour)
    where TElement : ScrollSnapElement
{
    readonly List<TElement> elements = [];
    TElement? target;

    public event Action<TElement>? ElementRemoved;
    public event Action<TElement?>? CentralElementChanged;

    public override int Count => elements.Count;
    public IReadOnlyList<TElement> AllElements => elements;

    /// <summary>The one at the position, or else the nearest.</summary>
    public TElement? CentralElement { get; private set; }

    /// <summary>
    /// Looked up anew, since inserts and removals before the target shift its index.
    /// </summary>
    public override int TargetedIndex =>
        State == ScrollSnapState.Moving && target is not null ? elements.IndexOf(target) : CentralIndex;

    public void Add(TElement element) => Insert(Count, element);

    public void Insert(int index, TElement element)
    {
        // A second entry would subscribe MarkDirty twice and share one Position between two
        // places.
        if (elements.Contains(element))
            throw new ArgumentException("The list already has this element.", nameof(element));

        elements.Insert(index, element);
        element.SizeChanged += MarkDirty;
        MarkDirty();
    }

    public void RemoveAt(int index) => Remove(elements[index]);

    public bool Remove(TElement element)
    {
        if (!elements.Remove(element))
            return false;

        element.SizeChanged -= MarkDirty;
        MarkDirty();
        ElementRemoved?.Invoke(element);
        if (element == target)
        {
            target = null;
            ScrollBehaviour.Stop();
        }
        return true;
    }

    /// <summary>To its middle.</summary>
    public void MoveTo(TElement element, float maxSpeed = 0) => ScrollBehaviour.MoveTo(Target(element), maxSpeed);

    public void JumpTo(TElement element) => Jump(Target(element));

    public override void MoveTo(float index, float maxSpeed = 0)
    {
        if (Nearest(index) is { } element)
            MoveTo(element, maxSpeed);
    }

    public override void JumpTo(float index)
    {
        if (Nearest(index) is { } element)
            JumpTo(element);
    }

    public override void DoUpdate()
    {
        base.DoUpdate();
        // Compared by element and not by index: an insert before the central one can change the
        // index alone, and its removal the element alone. An empty list has the index -1 and no
        // element.
        var central = CentralIndex < 0 ? null : elements[CentralIndex];
        if (central == CentralElement)
            return;

        CentralElement?.Centered = false;
        CentralElement = central;
        central?.Centered = true;
        CentralElementChanged?.Invoke(central);
    }

    protected override float LayOut()
    {
        var end = 0f;
        foreach (var element in elements)
        {
            element.Position = end;
            end += element.Size + Padding;
        }
        return end;
    }

    /// <summary>
    /// Each gap is split between its neighbours. With sizes 100 and 50 and a padding of 10, element
    /// 0 holds the positions below 105 and element 1 the rest, as the result is capped at the last
    /// index. An empty list gives -1.
    /// </summary>
    protected override int FindCentralIndex()
    {
        var index = 0;
        while (index < Count && elements[index].Position + elements[index].Size + Padding / 2 <= Position)
            index++;
        return Math.Min(index, Count - 1);
    }

    /// <summary>
    /// Among 3 elements, 7 means the last and -2 the first; null comes only from an empty list, and
    /// then MoveTo and JumpTo do nothing.
    /// </summary>
    TElement? Nearest(float index) => Count == 0 ? null : elements[Math.Clamp((int)MathF.Round(index), 0, Count - 1)];

    Func<float> Target(TElement element)
    {
        target = element;
        // An element at 110 with a size of 50 gives 135. It is read at each call, so it follows a
        // new layout.
        return () => element.Position + element.Size / 2;
    }
}
