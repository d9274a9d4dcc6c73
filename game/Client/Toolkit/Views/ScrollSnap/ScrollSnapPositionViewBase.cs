namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Places an element's object in the list. It sits on the root of that object; a factory adds it where the file has
/// none.
/// </summary>
public abstract class ScrollSnapPositionViewBase : DioramaBehaviour, IScrollSnapPositionView
{
    public BoolViews IsCenteredViews = new();
    public BoolViews IsTargetedViews = new();

    [SceneIgnore]
    public bool Invert
    {
        get;
        set
        {
            field = value;
            Axis.Adopt(Rectangle);
        }
    }

    [SceneIgnore]
    public float Size
    {
        get => Axis.LengthOf(Rectangle);
        set => Axis.SetLength(Rectangle, value);
    }

    [SceneIgnore]
    public float Position
    {
        get => Axis.DistanceOf(Rectangle.AnchoredPosition);
        set => Rectangle.AnchoredPosition = Axis.Along(value);
    }

    protected abstract bool IsVertical { get; }

    ScrollSnapAxis Axis => new(IsVertical, Invert);
    RectTransform Rectangle => SceneObject.UseTransform<RectTransform>();
}
