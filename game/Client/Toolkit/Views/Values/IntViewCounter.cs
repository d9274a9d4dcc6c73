namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A number that counts to each new value.</summary>
public sealed class IntViewCounter : IntViewNumber
{
    public float seconds = Glide.UsualSeconds;

    /// <summary>The seconds by which a gain is counted later, when its flight has arrived.</summary>
    public float riseDelay;

    /// <summary>The sound of a loss, such as a price that is paid.</summary>
    public string fallSound = "";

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
            var isLoss = value < base.RawValue;
            glide.Aim(ApplyModifications(value, modifications), IsActiveAndEnabled, riseDelay);
            base.RawValue = value;
            if (isLoss && glide.IsMoving && fallSound != "")
                Audio.Play(fallSound);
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
