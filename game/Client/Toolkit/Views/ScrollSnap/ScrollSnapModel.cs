/*
 * Lays out the elements of a list and passes requests to move on to its scroll behaviour, which
 * holds position, velocity and target. Changes to padding, direction or range only set isDirty;
 * the layout is redone when DoUpdate or a jump needs it. Subclasses do the placing in
 * UpdateElementPositions and find the central element in UpdateCentral. ScrollBehaviour must be
 * set before anything asks for state or motion, or its getter throws.
 */
namespace Wrenfield.Dunmarrow;

/// <summary>Where the elements of a list lie along its axis. Its behaviour moves the list; an empty one stays put.</summary>
public abstract class ScrollSnapModel<TBehaviour>(ISpringBehaviour<float> spring)
    : IScrollSnap,
        IScrollSnapBehaviourConfigurable<TBehaviour>
    where TBehaviour : class, IScrollSnapPositionBehaviour
{
    TBehaviour? behaviour;
    bool isDirty;

    public event Action<float>? ContentSizeChanged;
    public event Action<float>? PositionChanged;
    public event Action<int>? CentralIndexChanged;
    public event Action<int, int>? RangeChanged;

    public abstract int Count { get; }
    public abstract int CentralIndex { get; }

    public float ContentSize
    {
        get;
        private protected set
        {
            // A value that the spring takes as equal is dropped: the old size stays and no event
            // is raised.
            if (spring.AreEqual(field, value))
                return;
            field = value;
            ContentSizeChanged?.Invoke(value);
        }
    }

    /// <summary>The gap between elements.</summary>
    public float Padding
    {
        get;
        set
        {
            if (spring.AreEqual(field, value))
                return;
            (isDirty, field) = (true, value);
            OnPaddingChanged();
        }
    }

    public bool Invert
    {
        get;
        // An equal value must not clear a layout request that is already pending, hence the
        // isDirty on the right.
        set => (isDirty, field) = (isDirty || field != value, value);
    }

    public TBehaviour ScrollBehaviour
    {
        get => behaviour ?? throw new InvalidOperationException("The list has no scroll behaviour yet.");
        set
        {
            behaviour?.PositionChanged -= NotifyPositionChanged;
            behaviour = value;
            behaviour?.PositionChanged += NotifyPositionChanged;
        }
    }

    public ScrollSnapState State => ScrollBehaviour.State;
    public float Position => ScrollBehaviour.Position;
    public float Velocity => ScrollBehaviour.Velocity;
    public float AbsVelocity => ScrollBehaviour.AbsVelocity;
    public int TargetedIndex => ScrollBehaviour.TargetedIndex;

    public void MoveTo(float index, float maxSpeed = 0) => ScrollBehaviour.MoveTo(index, maxSpeed);

    /// <summary>
    /// Settles first, so a jump right after a change of the elements goes by their new places.
    /// </summary>
    public void JumpTo(float index) => Settled().JumpTo(index);

    public void MoveToNext() => MoveBy(1);

    public void MoveToPrevious() => MoveBy(-1);

    public void MoveToCurrent() => MoveBy(0);

    public void MoveToPosition(float position, float maxSpeed = 0) =>
        ScrollBehaviour.MoveToPosition(position, maxSpeed);

    public void JumpToPosition(float position) => Settled().JumpToPosition(position);

    public void DockToFirst() => ScrollBehaviour.DockToFirst();

    public void DockToLast() => ScrollBehaviour.DockToLast();

    public void DragStart() => ScrollBehaviour.DragStart();

    public void DragEnd() => ScrollBehaviour.DragEnd();

    public virtual void Reset() => ScrollBehaviour.Reset();

    public void DoUpdate()
    {
        Settled().DoUpdate();
        // The behaviour's update may have asked for a new layout, so it is settled again before
        // the central element is looked for.
        Settle();
        if (UpdateCentral())
            CentralIndexChanged?.Invoke(CentralIndex);
    }

    void IScrollSnapBehaviour.RangeChanged(int first, int count) =>
        throw new NotImplementedException("A model tells its range; it is not told.");

    /// <summary>Places all elements, and sets the size that they have together.</summary>
    protected abstract void UpdateElementPositions();

    protected virtual void OnPaddingChanged() { }

    /// <summary>Looks for the central element. True if it is another one than before.</summary>
    protected abstract bool UpdateCentral();

    /// <summary>Asks for a new layout. Many changes in one frame cost only one.</summary>
    protected void MarkDirty() => isDirty = true;

    protected void NotifyRangeChanged()
    {
        // Marked before the event, so a listener that jumps at once gets the new layout.
        MarkDirty();
        RangeChanged?.Invoke(0, Count);
    }

    /// <summary>Returns the behaviour after bringing the layout up to date.</summary>
    protected TBehaviour Settled()
    {
        Settle();
        return ScrollBehaviour;
    }

    void NotifyPositionChanged(float position) => PositionChanged?.Invoke(position);

    void MoveBy(int steps)
    {
        // With 5 elements and index 4 targeted, a step of 1 gives 5, clamped back to 4. An empty
        // list is left out because Math.Clamp throws for a maximum of -1.
        if (Count > 0)
            MoveTo(Math.Clamp(TargetedIndex + steps, 0, Count - 1));
    }

    void Settle()
    {
        if (!isDirty)
            return;
        // Cleared before the layout, so a change reported during it is kept for the next call.
        isDirty = false;
        UpdateElementPositions();
    }
}
