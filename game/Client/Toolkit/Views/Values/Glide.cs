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
