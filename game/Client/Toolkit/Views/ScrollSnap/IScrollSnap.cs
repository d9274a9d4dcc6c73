using Wrenfield.Dunmarrow.Diorama;

namespace Wrenfield.Dunmarrow;

public enum ScrollSnapState
{
    Idle,
    Dragging,

    /// <summary>The list coasts after a drag or a turn of the wheel.</summary>
    Scrolling,
    Moving,

    /// <summary>The list is held on the target of a jump.</summary>
    Locked,

    /// <summary>The list is held on its first or last element.</summary>
    Docked,
}

/// <summary>
/// Moves a list. The list's model is one of these too, and hands each request on to the behaviour that it was given.
/// </summary>
public interface IScrollSnapBehaviour : IUpdatable
{
    ScrollSnapState State { get; }

    void DragStart();
    void DragEnd();
    void Reset();

    /// <summary>Moves to an index. A speed of 0 means no limit.</summary>
    void MoveTo(float index, float maxSpeed = 0);
    void JumpTo(float index);
    void DockToFirst();
    void DockToLast();
    void RangeChanged(int first, int count);
}

public interface IScrollSnapPositionBehaviour : IScrollSnapBehaviour
{
    event Action<float>? PositionChanged;

    float Velocity { get; }
    float AbsVelocity { get; }
    float Position { get; }

    /// <summary>The index to which the list is moving, or else the one where it is.</summary>
    int TargetedIndex { get; }

    void MoveToPosition(float position, float maxSpeed = 0);
    void JumpToPosition(float position);
}

public interface IScrollSnapBehaviour<TElement> : IScrollSnapPositionBehaviour
{
    TElement? TargetedElement { get; }

    void ElementClicked(TElement element);
    void MoveTo(TElement element, float maxSpeed = 0);
    void JumpTo(TElement element);
    void ElementRemoved(TElement element);
}

/// <summary>Where the elements of a list lie along its axis.</summary>
public interface IScrollSnap : IScrollSnapPositionBehaviour
{
    event Action<int>? CentralIndexChanged;
    event Action<float>? ContentSizeChanged;

    /// <summary>Raised with the first index and the count.</summary>
    new event Action<int, int>? RangeChanged;

    int Count { get; }
    int CentralIndex { get; }
    float ContentSize { get; }
    bool Invert { get; set; }

    void MoveToNext();
    void MoveToPrevious();
    void MoveToCurrent();
}

public interface IScrollSnap<TElement> : IScrollSnap, IScrollSnapBehaviour<TElement>, ICollection<TElement>
{
    event Action<TElement?>? CentralElementChanged;
    event Action<TElement>? ElementAdded;
    new event Action<TElement>? ElementRemoved;

    new int Count { get; }
    TElement[] AllElements { get; }
    TElement? CentralElement { get; }
    TElement FirstElement { get; }
    TElement? LastElement { get; }

    TElement GetElement(int index);
}

public interface IListScrollSnap<TElement> : IScrollSnap<TElement>, IList<TElement>;

/// <summary>Elements of one size, known only by their index.</summary>
public interface IPositionScrollSnap : IScrollSnap
{
    event Action<float>? PaddingChanged;
    event Action<int, int>? ElementRangeChanged;

    float ElementSize { get; }
    float Padding { get; }

    float GetPositionForIndex(float index);
}

/// <summary>Lets a behaviour install itself in the model of a list.</summary>
public interface IScrollSnapBehaviourConfigurable<TBehaviour>
{
    TBehaviour ScrollBehaviour { get; set; }
}

public interface IConfigurableBehaviourScrollSnap
    : IPositionScrollSnap,
        IScrollSnapBehaviourConfigurable<IScrollSnapPositionBehaviour>;

public interface IConfigurableBehaviourScrollSnap<TElement>
    : IScrollSnap<TElement>,
        IScrollSnapBehaviourConfigurable<IScrollSnapBehaviour<TElement>>;

public interface IConfigurableListBehaviourScrollSnap<TElement>
    : IConfigurableBehaviourScrollSnap<TElement>,
        IListScrollSnap<TElement>;
