namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The light of one phase of the day.</summary>
[SceneData]
public sealed class SkyLight
{
    public Color ambient = Color.White;
    public float darkness;
    public float moon;

    /// <summary>The seconds in which this light takes the place of the last one.</summary>
    public float seconds = 2;
}

/// <summary>Colours the main camera's light by the time of day and by the <see cref="SkyTint"/>s below its object.</summary>
public sealed class Daylight : DioramaBehaviour
{
    const float FollowRate = 2.5f;

    public SkyLight day = new();
    public SkyLight evening = new();
    public SkyLight night = new();

    /// <summary>The colour of the light from the morning at 0 to the evening at 1.</summary>
    public Gradient? overTheDay;

    /// <summary>The share of the day after which its light goes over into the evening's.</summary>
    public float duskBegins = 0.6f;
    public LightPool moon = null!;

    /// <summary>
    /// The colours of the village. They go over from those of the day to those of the night as it gets dark.
    /// </summary>
    public WeatherViewSettingsUI? grading;

    DayPhase? phase;
    (Color Ambient, float Darkness, float Moon) from;
    float share;
    float dusk;
    Color tint = Color.White;

    internal List<SkyTint> Tints { get; } = [];

    Lighting? Lighting => field = Alive(field) ?? Camera.Main?.Get<Lighting>();

    /// <summary>
    /// How much of the day has passed, by the time that is shown. While the time bar is held, that is the dragged time.
    /// </summary>
    static float DayShare
    {
        get
        {
            if (ViewContexts.Core is not { HasGameTime: true, HasMaxGameTime: true } core)
                return 0;

            var start = core.HasGameTimeOffset ? core.GameTimeOffset.Value : 0;
            return (float)(core.GameTime.Value.seconds - start) / Math.Max(1, core.MaxGameTime.Value.seconds - start);
        }
    }

    protected override void OnUpdate()
    {
        if (DayPhases.Now is not { } now || Lighting is not { } lighting)
            return;

        var isFirst = phase is null;
        if (now != phase)
            (from, share, phase) = ((lighting.Ambient, lighting.Darkness, moon.Brightness), isFirst ? 1 : 0, now);

        var light = now switch
        {
            DayPhase.Day => day,
            DayPhase.Evening => evening,
            _ => night,
        };
        share = Math.Min(1, share + Time.UnscaledDelta / light.seconds);
        var follow = isFirst ? 1 : 1 - MathF.Exp(-FollowRate * Time.UnscaledDelta);
        tint = Color.Lerp(tint, WantedTint(now), follow);
        dusk =
            now == DayPhase.Day
                ? float.Lerp(dusk, Math.Clamp((DayShare - duskBegins) / (1 - duskBegins), 0, 1), follow)
                : 0;

        var eased = Ease.InOutSine.Apply(share);
        lighting.Ambient = Color.Lerp(from.Ambient, Color.Lerp(light.ambient, evening.ambient, dusk) * tint, eased);
        lighting.Darkness = float.Lerp(from.Darkness, float.Lerp(light.darkness, evening.darkness, dusk), eased);
        moon.Brightness = float.Lerp(from.Moon, light.moon, eased);
        grading?.SetLUTLerpAmount(lighting.Darkness);
    }

    protected override void OnDisable()
    {
        if (Lighting is { } lighting)
            (lighting.Ambient, lighting.Darkness, phase) = (Color.White, 0, null);
    }

    Color WantedTint(DayPhase now)
    {
        var wanted = now == DayPhase.Day && overTheDay is not null ? overTheDay.Evaluate(DayShare) : Color.White;
        foreach (var other in Tints)
            wanted *= other.color;
        return wanted;
    }
}

/// <summary>What a weather or a season does to the light.</summary>
public sealed class SkyTint : DioramaBehaviour
{
    public Color color = Color.White;

    Daylight? daylight;

    protected override void OnEnable() => (daylight = GetInParents<Daylight>())?.Tints.Add(this);

    protected override void OnDisable() => daylight?.Tints.Remove(this);
}
