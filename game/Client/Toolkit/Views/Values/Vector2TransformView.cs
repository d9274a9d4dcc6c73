/*
 * Writes the modified Value to the X and Y of a Transform's position, local position or local
 * scale each time the view shows.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public abstract class Vector2TransformView : Vector2View
{
    [SceneField("transform")]
    public new Transform Transform
    {
        // Keeps what was found, so the search runs again only once that target is destroyed.
        get => field = Found(field);
        set;
    }
}

public sealed class Vector2ViewTransformPosition : Vector2TransformView
{
    protected override void Show() => Transform.SetPositionXY(Value);
}

public sealed class Vector2ViewTransformLocalPosition : Vector2TransformView
{
    protected override void Show() => Transform.SetLocalPositionXY(Value);
}

public sealed class Vector2ViewTransformLocalScale : Vector2TransformView
{
    protected override void Show() => Transform.SetLocalScaleXY(Value);
}
