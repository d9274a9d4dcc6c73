using System.Numerics;

namespace DioramaEngine;

/// <summary>One finger's gesture, in pixels from the lower left. The same instance serves all of that finger's events.</summary>
public sealed class PointerEventData
{
    public int PointerId { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>In notches of the wheel; positive y is away from the player.</summary>
    public Vector2 ScrollDelta { get; set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; set; }

    /// <summary>The object that gets the drag. A handler may set it: the rest of the drag goes to that object.</summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Hovered { get; set; }
    public bool IsDragging { get; set; }

    /// <summary>True from the press until it turns into a drag; a handler may clear it.</summary>
    public bool EligibleForClick { get; set; }

    /// <summary>For handlers on one object to tell each other; cleared before each event.</summary>
    public bool Used { get; set; }
}
