namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Plays the music and the air of the phase of the day, and a signal when one begins.</summary>
public sealed class Soundscape : DioramaBehaviour
{
    const float AirFadeSeconds = 2;

    DayPhase? phase;
    Voice? air;

    // The drums of the night wait for the first wave, and end with the last one.
    static bool IsFightOn =>
        ViewContexts.Core is { HasWin: false, HasDefeat: false } core
        && (
            core.NightEntity is { HasTotalWavesSpawned: true }
            || core.RaidEntity is { HasRaidStarted: true, HasRaidEnd: false }
        );

    protected override void OnUpdate()
    {
        if (DayPhases.Now is not { } now)
            return;

        var (playlist, signal) = now switch
        {
            DayPhase.Day => ("day", "sfx_dawn"),
            DayPhase.Evening => ("evening", "sfx_evening"),
            _ => (IsFightOn ? "night" : "evening", "sfx_night_start"),
        };
        Audio.Music.Start(playlist);
        if (now == phase)
            return;

        if (phase is not null)
            Audio.Play(signal);
        if (phase is null || now == DayPhase.Day || phase == DayPhase.Day)
        {
            air?.FadeOut(AirFadeSeconds);
            air = Audio.Play(now == DayPhase.Day ? "amb_day" : "amb_night");
        }
        phase = now;
    }

    protected override void OnDisable()
    {
        air?.Stop();
        (air, phase) = (null, null);
    }
}

/// <summary>A loop that is heard everywhere for as long as its object is active.</summary>
public sealed class Ambience : DioramaBehaviour
{
    public string group = "";

    Voice? voice;

    protected override void OnEnable() => voice = Audio.Play(group);

    protected override void OnDisable() => voice?.FadeOut(seconds: 1);
}
