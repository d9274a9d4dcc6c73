/*
 * Writes numbers into properties of scene components such as images, sliders, transforms, cameras
 * and renderers. Show takes Value, with the modifications applied, and assigns it to the component
 * that the view refers to. Where a property has several parts, flags choose which parts are
 * replaced, and the others are read from the component first and written back unchanged. The two
 * slider views work as a pair: the one for the maximum can make the other write its value again.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FloatViewFilledSprite : FloatView
{
    public Image FilledSprite
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;

    /// <summary>
    /// The share is passed on as it is; a range has to be enforced with modifications.
    /// </summary>
    protected override void Show() => FilledSprite.FillAmount = Value;
}

public abstract class FloatSliderView : FloatView
{
    public Slider Slider
    {
        get => field = Found(field);
        set;
    }

    // The same value must be written again, since the player may have moved the slider.
    protected override bool UpdateOnEqualValue => true;
}

public sealed class FloatViewSliderValue : FloatSliderView
{
    /// <summary>
    /// Public so that FloatViewSliderMaxValue can repeat the write although this view's number
    /// hasn't changed.
    /// </summary>
    public void UpdateSlider() => Slider.Value = Value;

    protected override void Show() => UpdateSlider();
}

public sealed class FloatViewSliderMaxValue : FloatSliderView
{
    /// <summary>The view that must write its value again, because the old maximum may have cut it.</summary>
    public FloatViewSliderValue? sliderValueToUpdate;

    protected override void Show()
    {
        // The maximum has to be set before the value is repeated, or the value would still meet
        // the old limit. If 80 was cut to 50 by a maximum of 50, raising that to 100 lets the
        // second write restore 80.
        Slider.Max = Value;
        Alive(sliderValueToUpdate)?.UpdateSlider();
    }
}

/// <summary>Writes its number into the chosen axes of a transform's position, rotation or scale.</summary>
public abstract class FloatAxesView : FloatView
{
    /// <summary>
    /// An axis whose flag is off keeps what the transform has at the time of the write.
    /// </summary>
    public bool setX;
    public bool setY;
    public bool setZ;

    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// With only setY on and a Value of 5, the old vector (1, 2, 3) becomes (1, 5, 3). With no flag
    /// on, the old vector comes back.
    /// </summary>
    protected Vector3 Into(Vector3 old) => new(setX ? Value : old.X, setY ? Value : old.Y, setZ ? Value : old.Z);
}

public sealed class FloatViewTransformScale : FloatAxesView
{
    protected override void Show() => Transform.LocalScale = Into(Transform.LocalScale);
}

public class FloatViewTransformLocalRotation : FloatAxesView
{
    protected override void Show() => Transform.LocalEulerAngles = Into(Transform.LocalEulerAngles);
}

public sealed class FloatViewLocalEulerAnglesZ : FloatViewTransformLocalRotation
{
    /// <summary>
    /// The other two flags start as false, so x and y are kept unless they are switched on as well.
    /// </summary>
    public FloatViewLocalEulerAnglesZ() => setZ = true;
}

/// <summary>Moves the anchor of a rectangle, as a share of its parent: a mark along a bar.</summary>
public sealed class FloatViewAnchoredPosition : FloatView
{
    public bool SetX;
    public bool SetY;

    public RectTransform RectTransform
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;

    protected override void Show()
    {
        var old = RectTransform.AnchorMin;
        // Both anchors get the same point, so the rectangle doesn't stretch with its parent on
        // either axis. An axis that isn't chosen takes the old minimum for both anchors: with SetX
        // and 0.25, a minimum of (0, 0.5) puts both at (0.25, 0.5).
        RectTransform.AnchorMin = RectTransform.AnchorMax = new Vector2(SetX ? Value : old.X, SetY ? Value : old.Y);
    }
}

/// <summary>Writes its number into the chosen channels of a colour.</summary>
public sealed class FloatViewColorBlue : FloatView
{
    /// <summary>
    /// These flags alone decide which channels are written; blue isn't preset, whatever the type's
    /// name suggests.
    /// </summary>
    public bool setR;
    public bool setG;
    public bool setB;
    public bool setA;

    public ITintable Image
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var (r, g, b, a) = Image.Color;
        Image.Color = new(setR ? Value : r, setG ? Value : g, setB ? Value : b, setA ? Value : a);
    }
}

public sealed class IntViewCameraDepth : IntView
{
    public Camera Camera
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Camera.Depth = Value;
}

public sealed class IntViewSpriteRendererSortingOrder : IntView
{
    public SpriteRenderer SpriteRenderer
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => SpriteRenderer.SortingOrder = Value;
}

public sealed class FloatViewMaterialProperty : FloatView
{
    public string floatPropertyName = "";

    public Renderer RendererComponent
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => RendererComponent.Block.SetFloat(floatPropertyName, Value);
}

public sealed class FloatViewParticleSystemSimulationSpeed : FloatView
{
    public ParticleEffect ParticleSystem
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => ParticleSystem.SimulationSpeed = Value;
}
