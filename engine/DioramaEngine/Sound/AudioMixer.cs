namespace DioramaEngine;

/// <summary>Levels in decibels by name; each bus listens to one. A level that was never set is 0, and −80 is silence.</summary>
public sealed class AudioMixer
{
    public const float Silence = -80;

    readonly Dictionary<string, float> levels = [];

    // The levels of the snapshot. They are kept apart from the others, so that a snapshot can't bring back music that
    // the player has switched off.
    readonly Dictionary<string, float> snapshotLevels = [];

    public static AudioMixer Current => EngineHost.Current.Service<AudioMixer>();

    static SoundBank Bank => EngineHost.Current.Service<SoundBank>();

    public void SetFloat(string parameter, float decibels) => levels[parameter] = decibels;

    public float GetFloat(string parameter) => levels.GetValueOrDefault(parameter);

    /// <summary>Glides to the levels of a snapshot, which count on top of those that were set. False if there is none.</summary>
    public bool TransitionTo(string snapshot, float seconds)
    {
        if (!Bank.Snapshots.TryGetValue(snapshot, out var targets))
            return false;

        Tween.KillAll(this);
        foreach (var name in targets.Keys.Union(snapshotLevels.Keys).ToList())
            Tween
                .Value(
                    () => snapshotLevels.GetValueOrDefault(name),
                    level => snapshotLevels[name] = level,
                    targets.GetValueOrDefault(name),
                    seconds
                )
                .SetEase(Ease.Linear)
                .SetUnscaled()
                .SetTarget(this);
        return true;
    }

    internal float GainOf(SoundBus bus)
    {
        var decibels = GetFloat(bus.Parameter) + snapshotLevels.GetValueOrDefault(bus.Parameter);
        var outer = bus.Outer is null ? 1 : GainOf(bus.Outer);
        return bus.IsMuted || decibels <= Silence ? 0 : outer * MathF.Pow(10, decibels / 20);
    }
}
