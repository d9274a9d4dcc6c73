using System.Numerics;
using Wrenfield.Dunmarrow.ArtBaker.Sounds;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>Mixes what a game plays as a sound card would hear it, and notes when each sound came and went.</summary>
sealed class SoundRecorder : ISoundDevice
{
    const int SamplesInFrame = Wave.Rate / 30;

    readonly MixingSoundDevice everything = new(Wave.Rate);
    readonly Dictionary<int, PlayedSound> sounding = [];

    /// <summary>One for each stretch of time that was given a name of its own.</summary>
    public List<Recording> Recordings { get; } = [];

    public void Start(int voice, SoundClip clip, bool loops, float fromSeconds, VoiceMix mix)
    {
        everything.Start(voice, clip, loops, fromSeconds, mix);
        var sound = sounding[voice] = new(clip, loops, startSample: Recordings[^1].Samples.Count) { Pitch = mix.Pitch };
        sound.Alone?.Start(voice, clip, loops, fromSeconds, mix);
        Recordings[^1].Sounds.Add(sound);
    }

    public void Adjust(int voice, VoiceMix mix)
    {
        everything.Adjust(voice, mix);
        sounding[voice].Alone?.Adjust(voice, mix);
    }

    public void Stop(int voice)
    {
        everything.Stop(voice);
        if (sounding.Remove(voice, out var sound))
            sound.IsOver = true;
    }

    /// <summary>Begins another recording, unless the present one has that name.</summary>
    public void Begin(string name)
    {
        if (Recordings.LastOrDefault()?.Name != name)
            Recordings.Add(new(name));
    }

    /// <summary>Takes down the sound of one frame.</summary>
    public void Record()
    {
        Span<Vector2> frame = stackalloc Vector2[SamplesInFrame];
        foreach (var sound in sounding.Values)
        {
            sound.HeardSeconds += sound.Pitch * SamplesInFrame / Wave.Rate;
            if (sound.Alone is not { } alone)
                continue;

            alone.Mix(frame);
            sound.AloneSamples.AddRange(frame);
        }
        everything.Mix(frame);
        Recordings[^1].Samples.AddRange(frame);
    }
}

/// <summary>One start of a sound, and what became of it.</summary>
sealed class PlayedSound(SoundClip clip, bool loops, int startSample)
{
    /// <summary>What the player must hear through any fight.</summary>
    static readonly string[] warnings = ["sfx_wave", "sfx_skill_ready", "sfx_survivor_down", "sfx_home_alarm"];

    /// <summary>The clip's name without the number of its take.</summary>
    public string Name { get; } = clip.Name.TrimEnd([.. "_0123456789"]);
    public int StartSample => startSample;
    public float Pitch { get; init; }
    public float HeardSeconds { get; set; }
    public bool IsOver { get; set; }

    /// <summary>Plays a warning by itself, so that it can be compared with the rest.</summary>
    public MixingSoundDevice? Alone => field ??= warnings.Contains(Name) ? new(Wave.Rate) : null;
    public List<Vector2> AloneSamples { get; } = [];

    public float HeardShare => HeardSeconds / clip.Length;
    public bool WasCutOff => IsOver && !loops && HeardShare < 0.98f;
}
