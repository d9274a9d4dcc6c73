namespace Wrenfield.Dunmarrow.Diorama;

public enum VariationType
{
    Random,
    Specific,
}

/// <summary>Plays, fades or stops a group of sounds when it is enabled, disabled or triggered.</summary>
public sealed class EventSound : DioramaBehaviour
{
    public SoundTrigger Trigger;
    public string SoundGroup = "";
    public bool Is3DSound;

    /// <summary>Whether the sound follows the object.</summary>
    public bool WillAttach;
    public PlayType playType;
    public float Volume = 1;

    /// <summary>The seconds before the sound starts; for a fade, how long that takes.</summary>
    public float Delay;

    /// <summary>
    /// A note for the designer, which the game ignores: the sound is played at its group's pitch.
    /// </summary>
    public float? Pitch;

    public VariationType VariationType;

    /// <summary>
    /// The variation to play, if a specific one is asked for; without a name, any of the group.
    /// </summary>
    public string? VariationName;

    public enum SoundTrigger
    {
        OnEnable,
        OnDisable,
        OnTrigger,
    }

    public enum PlayType
    {
        PlaySound,
        FadeOutSoundGroupOfTransform,
        StopSoundGroupOfTransform,
    }

    public void OnTriggerEventSound() => ActOn(SoundTrigger.OnTrigger);

    protected override void OnEnable() => ActOn(SoundTrigger.OnEnable);

    protected override void OnDisable() => ActOn(SoundTrigger.OnDisable);

    void ActOn(SoundTrigger occasion)
    {
        if (occasion != Trigger || Singletons.AudioService is not { } audio)
            return;

        var variation = VariationType == VariationType.Specific && VariationName != "" ? VariationName : null;
        if (playType == PlayType.StopSoundGroupOfTransform)
            audio.StopSoundGroupOfTransform(Transform, SoundGroup);
        else if (playType == PlayType.FadeOutSoundGroupOfTransform)
            audio.FadeOutSoundGroupOfTransform(Transform, SoundGroup, Delay);
        else if (WillAttach)
            audio.PlaySound3DFollowTransform(SoundGroup, Transform, Volume, null, Delay, variation);
        else if (Is3DSound)
            audio.PlaySound3DAtVector3AndForget(SoundGroup, Transform.Position, Volume, null, Delay, variation);
        else
            audio.PlaySoundAndForget(SoundGroup, Volume, null, Delay, variation);
    }
}
