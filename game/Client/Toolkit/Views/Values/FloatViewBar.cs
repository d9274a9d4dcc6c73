/*
 * Fills an image by a share that moves to each new value. Show aims the glide, OnUpdate advances
 * it while it moves, and OnDisable forgets it so that the next value appears at once.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A share from 0 to 1 that glides. On a bar or a counter it fills the part "Fill".</summary>
public sealed class FloatViewBar : FloatView
{
    public float seconds = Glide.UsualSeconds;

    Glide glide;

    public Image Fill
    {
        get => field = Found(Alive(field) ?? Transform.Find("Fill")?.Get<Image>());
        set;
    }

    /// <summary>
    /// After the glide was forgotten, even an equal value has to reach Show, which aims it again.
    /// </summary>
    protected override bool UpdateOnEqualValue => !glide.HasValue || updateOnEqualValue;

    public override void Clear()
    {
        glide.Forget();
        base.Clear();
        glide.Forget();
    }

    protected override void Show()
    {
        // NaN is caught first because Clamp would let it through.
        glide.Aim(float.IsNaN(Value) ? 0 : Math.Clamp(Value, 0, 1), IsActiveAndEnabled);
        Fill.FillAmount = (float)glide.Shown;
    }

    protected override void OnEnable() => Fill.FillAmount = glide.HasValue ? (float)glide.Shown : Value;

    protected override void OnUpdate()
    {
        if (!glide.IsMoving)
            return;
        glide.Advance(seconds);
        Fill.FillAmount = (float)glide.Shown;
    }

    protected override void OnDisable() => glide.Forget();
}
