namespace Wrenfield.Dunmarrow;

public interface IScrollSnapElement
{
    event Action<float>? SizeChanged;
    event Action<float>? PositionChanged;

    float Size { get; }

    /// <summary>The place along the list at which the element starts.</summary>
    float Position { get; }
    bool Centered { get; }
    bool Targeted { get; }
}

/// <summary>The element as its model and its view see it.</summary>
public interface IScrollSnapElementInternal : IScrollSnapElement
{
    event Action? ElementChanged;

    new float Size { get; set; }
    new float Position { get; set; }
    new bool Centered { get; set; }
    new bool Targeted { get; set; }
}

/// <summary>The list on the screen, along its one axis, in the units of its elements' positions.</summary>
public interface IScrollController
{
    event Action? ScrollStarted;
    event Action? ScrollEnded;

    float Velocity { get; set; }

    float Position { get; set; }
    bool HasBounds { get; }
    float MinPosition { get; }
    float MaxPosition { get; }
    float ViewportSize { get; set; }
}
