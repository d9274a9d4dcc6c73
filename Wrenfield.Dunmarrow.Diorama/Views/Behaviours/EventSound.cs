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

    /// <summary>The sound follows the object.</summary>
    public bool WillAttach;
    public PlayType playType;
    public float Volume = 1;

    /// <summary>For a fade, how long that takes.</summary>
    public float Delay;

    public VariationType VariationType;

    /// <summary>For a specific variation; without one, any of the group.</summary>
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
        if (occasion != Trigger)
            return;

        var variation = VariationType == VariationType.Specific && VariationName != "" ? VariationName : null;
        if (playType == PlayType.StopSoundGroupOfTransform)
            Audio.Stop(SoundGroup, Transform);
        else if (playType == PlayType.FadeOutSoundGroupOfTransform)
            Audio.FadeOut(SoundGroup, Delay, Transform);
        else if (WillAttach)
            Audio.Follow(SoundGroup, Transform, Volume, null, Delay, variation);
        else if (Is3DSound)
            Audio.PlayAt(SoundGroup, Transform.Position, Volume, null, Delay, variation);
        else
            Audio.Play(SoundGroup, Volume, null, Delay, variation);
    }
}
