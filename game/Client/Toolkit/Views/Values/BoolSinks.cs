namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BoolViewSceneObjectActive : BoolView
{
    /// <summary>The object to switch; by default the view's own.</summary>
    public SceneObject? target;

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

    protected override void Show() => Sprite.Color = (Value ? trueColor : falseColor).WithAlpha(Sprite.Color.A);
}

/// <summary>Mirrors the chosen axes while the flag is false.</summary>
public sealed class BoolViewInvertTransformScale : BoolView
{
    public bool SetX;
    public bool SetY;
    public bool SetZ;

    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var scale = Transform.LocalScale;
        Transform.LocalScale = new(Signed(scale.X, SetX), Signed(scale.Y, SetY), Signed(scale.Z, SetZ));
    }

    float Signed(float length, bool isChosen) => isChosen ? MathF.CopySign(length, Value ? 1 : -1) : length;
}

public sealed class BoolMaterialBlockForConsumableRangeView : BoolView
{
    static readonly PropertyId inRange = "_InConsumableRange";

    public Renderer UnitRenderer
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => false;

    protected override void Show() => UnitRenderer.Block.SetInt(inRange, Value ? 1 : 0);
}

public sealed class BoolViewToIntViewSpriteRendererSortingOrder : BoolEventView
{
    public int overrideValue;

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
    public BoolEvent Event { get; } = new();

    protected override void Show() => Event.Invoke(Value);
}

/// <summary>Flashes a sprite: each true gives it a colour from which it fades back.</summary>
public abstract class BoolViewGetHitAnimation : BoolEventView
{
    public float animLength;

    Tween? fading;

    public SpriteRenderer Sprite
    {
        get => field = Found(field);
        set;
    }

    protected abstract Color HitColor { get; }
    protected abstract Color RestingColor { get; }
    protected override bool UpdateOnEqualValue => true;

    protected override void Show()
    {
        if (!Value)
            return;
        fading?.Kill();
        Sprite.Color = HitColor;
        fading = Tween.Color(Sprite, RestingColor, animLength);
    }

    protected override void OnEnable() => Sprite.Color = RestingColor;

    protected override void OnDisable() => fading?.Kill(complete: true);
}

public sealed class BoolViewGetHitAlphaAnimation : BoolViewGetHitAnimation
{
    public float effectStrength;
    public float targetStrength = 1;

    protected override Color HitColor => Sprite.Color.WithAlpha(effectStrength);
    protected override Color RestingColor => Sprite.Color.WithAlpha(targetStrength);
}

public sealed class BoolViewGetHitColorAnimation : BoolViewGetHitAnimation
{
    public Color startColor = Color.White;
    public Color endColor = Color.White;

    protected override Color HitColor => startColor;
    protected override Color RestingColor => endColor;
}
