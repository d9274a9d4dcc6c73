/*
 * Flag views that each write their Value, after any inversion, to one property of a scene
 * component. Most look their component up through Found when it is first needed, and a caller may
 * set another. The base view decides when Show runs, and a few classes change that through
 * ShowsPreset or UpdateOnEqualValue. The last two are event views, which act on changes only.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BoolViewSceneObjectActive : BoolView
{
    /// <summary>The object to switch; by default the view's own.</summary>
    public SceneObject? target;

    /// <summary>
    /// Set by the first Show; from then on updateOnEqualValue alone decides whether an equal value
    /// is shown again.
    /// </summary>
    bool hasShown;

    // An object that starts inactive never wakes to show its preset, so its first value must always be shown.
    protected override bool UpdateOnEqualValue => !hasShown || updateOnEqualValue;

    protected override void Show()
    {
        hasShown = true;
        (Alive(target) ?? SceneObject).SetActive(Value);
    }
}

public sealed class BoolViewDioramaBehaviourEnabled : BoolView
{
    public DioramaBehaviour Behaviour
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Behaviour.Enabled = Value;
}

public sealed class BoolViewButtonActive : BoolView
{
    public Control Button
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Button.Interactable = Value;
}

public sealed class BoolViewIgnoreLayoutGroup : BoolView
{
    public LayoutElement LayoutElement
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => LayoutElement.IgnoreLayout = Value;
}

public sealed class BoolViewCanvasOverrideSorting : BoolView
{
    public Canvas Canvas
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Writes the flag even when it equals the last one, so a canvas whose OverrideSorting was
    /// changed elsewhere is put right by the next value.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    protected override void Show() => Canvas.OverrideSorting = Value;
}

/// <summary>Sets the colour of a picture or a text.</summary>
public sealed class BoolViewColorImage : BoolView
{
    public Color falseColor = Color.White;
    public Color trueColor = Color.White;

    public Graphic Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Image.Color = Value ? trueColor : falseColor;
}

/// <summary>Sets the colour of a sprite, but leaves its alpha alone.</summary>
public sealed class BoolViewColorSprite : BoolView
{
    public Color falseColor = Color.White;
    public Color trueColor = Color.White;

    public SpriteRenderer Sprite
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// The alpha is read from the sprite at this moment, so a fade that runs on the same sprite
    /// keeps its progress when the colour changes.
    /// </summary>
    protected override void Show() => Sprite.Color = (Value ? trueColor : falseColor).WithAlpha(Sprite.Color.A);
}

public sealed class BoolMaterialBlockForConsumableRangeView : BoolView
{
    static readonly PropertyId inRange = "_InConsumableRange";

    public Renderer UnitRenderer
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Nothing is written to the renderer's block until a flag has been given.
    /// </summary>
    protected override bool ShowsPreset => false;

    protected override void Show() => UnitRenderer.Block.SetInt(inRange, Value ? 1 : 0);
}

public sealed class BoolViewToIntViewSpriteRendererSortingOrder : BoolEventView
{
    public int overrideValue;

    /// <summary>
    /// The target's value from just before the override. With 3 in the target and an overrideValue
    /// of 10, true stores 3 and writes 10, and false writes 3 back. Whatever others wrote to the
    /// target in between is lost.
    /// </summary>
    int remembered;

    public IntViewSpriteRendererSortingOrder Target
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        if (Value)
            remembered = Target.RawValue;
        Target.RawValue = Value ? overrideValue : remembered;
    }
}

public sealed class BoolEvent : SceneEvent<bool>;

public sealed class BoolViewGenericDioramaAction : BoolEventView
{
    /// <summary>
    /// Handlers get the flag after inversion, for false as well as for true.
    /// </summary>
    public BoolEvent Event { get; } = new();

    protected override void Show() => Event.Invoke(Value);
}
