namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Moves a shown number to its latest value. Interface time runs on while the game is paused.
/// </summary>
struct Glide
{
    public const float UsualSeconds = 0.4f;

    double from;
    double to;
    float startedAt;

    // The frame of the first value. A view that has just been filled shows where things stand; only later changes are
    // worth watching.
    int? firstFrame;

    public double Shown { get; private set; }
    public readonly bool IsMoving => Shown != to;
    public readonly bool HasValue => firstFrame is not null;

    public void Aim(double target, bool isSeen, float riseDelay = 0)
    {
        firstFrame ??= Time.Frame;
        if (!isSeen || firstFrame == Time.Frame)
            Shown = to = target;
        else if (target != to)
            (from, to, startedAt) = (
                Shown,
                target,
                Time.UnscaledNow - Time.UnscaledDelta + (target > to ? riseDelay : 0)
            );
    }

    public void Advance(float seconds)
    {
        var share = Math.Max(0, Time.UnscaledNow - startedAt) / seconds;
        Shown = share < 1 ? double.Lerp(from, to, Ease.OutCubic.Apply(share)) : to;
    }

    /// <summary>Ends the movement, so that the next value is shown at once.</summary>
    public void Forget() => (Shown, firstFrame) = (to, null);
}

/// <summary>A number that counts to each new value.</summary>
public sealed class IntViewCounter : IntViewNumber
{
    public float seconds = Glide.UsualSeconds;

    /// <summary>The seconds by which a gain is counted later, when its flight has arrived.</summary>
    public float riseDelay;

    Glide glide;

    public override void Clear()
    {
        glide.Forget();
        base.Clear();
        glide.Forget();
    }

    public override int RawValue
    {
        get => base.RawValue;
        set
        {
            glide.Aim(ApplyModifications(value, modifications), IsActiveAndEnabled, riseDelay);
            base.RawValue = value;
        }
    }

    protected override void Show() => Write(glide.HasValue ? (int)Math.Round(glide.Shown) : Value);

    protected override void OnUpdate()
    {
        if (!glide.IsMoving)
            return;
        glide.Advance(seconds);
        Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        var wasCounting = glide.IsMoving;
        glide.Forget();
        if (wasCounting)
            Show();
    }
}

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

    protected override bool UpdateOnEqualValue => !glide.HasValue || updateOnEqualValue;

    public override void Clear()
    {
        glide.Forget();
        base.Clear();
        glide.Forget();
    }

    protected override void Show()
    {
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
