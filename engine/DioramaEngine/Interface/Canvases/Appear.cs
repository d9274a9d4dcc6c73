namespace DioramaEngine;

public enum AppearMotion
{
    None,
    Fade,

    /// <summary>Grows a little as it fades in, like a pop-up.</summary>
    Pop,

    /// <summary>Rises as it fades in, like a full-screen menu.</summary>
    Rise,
}

/// <summary>Brings its object into the picture each time it is enabled. Only the picture moves: controls work at once.</summary>
public sealed class Appear : InterfaceElement
{
    float enabledAt;

    public AppearMotion Motion { get; set; } = AppearMotion.Fade;
    public float Seconds { get; set; } = 0.22f;
    public float Delay { get; set; }

    internal override void Prepare(ref Painter painter)
    {
        var time = (Time.UnscaledNow - enabledAt - Delay) / Seconds;
        if (time >= 1 || Motion == AppearMotion.None)
            return;
        if (Motion == AppearMotion.Pop)
            painter.Move(float.Lerp(0.92f, 1, Ease.OutBack.Apply(time)));
        else if (Motion == AppearMotion.Rise)
            painter.Move(1, new(0, -24 * (1 - Ease.OutCubic.Apply(time))));
        painter.Alpha *= Ease.OutCubic.Apply(time);
    }

    protected override void OnEnable() => enabledAt = Time.UnscaledNow;
}
