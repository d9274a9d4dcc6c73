/*
 * Keeps the time, fade and loudness of one playing clip, and tells the sound device when to start,
 * adjust or stop it. SoundPlayer creates the voice and calls Update in its sound step, which moves
 * Position and the fade on, then either stops the voice or sends the device a new mix. Position is
 * counted here and never read back from the device. A stopped voice stays in the player's list
 * until the end of that step.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>One sound while it plays.</summary>
public sealed class Voice : IWaitable
{
    // In halves of the view: a sound is whole within the picture and gone well outside it.
    const float HeardFully = 1;
    const float HeardUpTo = 2.5f;
    const float PanAtEdge = 0.6f;

    readonly ISoundDevice device;
    readonly int number;
    bool isSounding;
    float fade = 1;
    float fadeRate;
    VoiceMix mix;

    internal Voice(ISoundDevice device, int number, SoundClip clip, SoundBus bus) =>
        (this.device, this.number, Clip, Bus) = (device, number, clip, bus);

    public SoundClip Clip { get; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loops { get; internal set; }
    public bool IsDone { get; private set; }

    /// <summary>The seconds of the clip that are played.</summary>
    public float Position { get; internal set; }

    internal SoundBus Bus { get; }
    internal SoundGroup? Group { get; set; }
    internal MusicChannel? Channel { get; set; }
    internal float Delay { get; set; }
    internal Vector3? Place { get; set; }
    internal Transform? Follows { get; set; }
    internal bool IsFadingOut => fadeRate < 0;

    public void Stop()
    {
        if (isSounding)
            device.Stop(number);
        (isSounding, IsDone) = (false, true);
    }

    public void FadeOut(float seconds)
    {
        // The rate is for a whole fade from 1 to 0, so a voice at 0.5 that fades over 2 seconds is
        // silent after 1.
        if (seconds > 0)
            fadeRate = -1 / seconds;
        else
            Stop();
    }

    /// <summary>From 1 within the picture down to 0 where nothing is heard any more.</summary>
    internal static float NearnessOf(Vector3 place, Camera? listener) =>
        listener is null
            ? 1
            : Math.Clamp((HeardUpTo - FromMiddle(place, listener).Length()) / (HeardUpTo - HeardFully), 0, 1);

    internal void FadeIn(float seconds) => (fade, fadeRate) = seconds > 0 ? (0, 1 / seconds) : (1, 0f);

    internal void Update(float seconds, AudioMixer mixer, Camera? listener, float loudness)
    {
        // The delay is counted down here, so a waiting voice must be updated too.
        if (IsDone || (Delay -= seconds) > FrameTime.Tolerance)
            return;

        // The update that starts the voice doesn't move it on, so the clip begins exactly at
        // Position.
        if (isSounding)
        {
            Position += seconds * Pitch;
            fade = Math.Clamp(fade + fadeRate * seconds, 0, 1);
        }
        // Wrapping comes before the end check, so only an empty clip ends a loop there.
        if (Loops && Clip.Length > 0)
            Position %= Clip.Length;

        // A shot outlives the body that it came from, but a loop would go on for ever.
        if (
            Position >= Clip.Length
            || (IsFadingOut && fade == 0)
            || (Loops && Follows?.SceneObject.ActiveInHierarchy == false)
        )
            Stop();
        else
            Send(Mix(mixer, listener, loudness));
    }

    static Vector2 FromMiddle(Vector3 place, Camera listener) => listener.ToViewport(place) * 2 - Vector2.One;

    VoiceMix Mix(AudioMixer mixer, Camera? listener, float loudness)
    {
        // Once the object is inactive or destroyed, the sound stays at its last place.
        if (Follows is { IsDestroyed: false, SceneObject.ActiveInHierarchy: true })
            Place = Follows.Position;

        var volume = loudness * Volume * fade * mixer.GainOf(Bus) * (Channel?.Gain ?? 1);
        if (Place is not { } place || listener is null)
            return new(volume, Pitch, 0);

        var nearness = NearnessOf(place, listener);
        // Squaring makes the falloff steeper: 1.75 from the middle gives a nearness of 0.5 and a
        // quarter of the volume.
        return new(volume * nearness * nearness, Pitch, Math.Clamp(FromMiddle(place, listener).X * PanAtEdge, -1, 1));
    }

    void Send(VoiceMix next)
    {
        if (!isSounding)
            device.Start(number, Clip, Loops, Position, next);
        else if (next != mix)
            device.Adjust(number, next);
        (isSounding, mix) = (true, next);
    }
}
