using System.Numerics;

namespace DioramaEngine;

/// <summary>A host's voices and music channels. Sound runs on unscaled time.</summary>
sealed class SoundPlayer : IDisposable
{
    const float LoopFadeSeconds = 1;
    const float PauseFadeSeconds = 0.5f;

    readonly EngineHost host = EngineHost.Current;
    int lastNumber;
    double lastTime;
    float loudness = 1;

    public SoundPlayer()
    {
        lastTime = host.Time.UnscaledNow;
        host.Hook(FrameStep.Sound, Update);
    }

    public SoundBank Bank => host.Service<SoundBank>();
    public List<Voice> Voices { get; } = [];
    public List<MusicChannel> Channels { get; } = [];

    public Voice? Add(SoundClip? clip, SoundBus bus)
    {
        if (clip is null)
            return null;

        Voices.Add(new(host.Options.SoundDevice, ++lastNumber, clip, bus));
        return Voices[^1];
    }

    public Voice? Play(
        string groupName,
        float volume,
        float? pitch,
        float delay,
        string? variation,
        Vector3? place = null
    )
    {
        if (!Bank.Groups.TryGetValue(groupName, out var group))
        {
            host.Log.Once(LogLevel.Warning, $"There is no sound '{groupName}'.");
            return null;
        }
        // What happens far away must not take the place of what can be heard.
        if (!group.Loops && place is { } source && Voice.NearnessOf(source, Camera.Main) == 0)
            return null;
        if (!MakeRoom(group) || Add(Bank.Clip(variation ?? PickVariation(group)), group.Bus) is not { } voice)
            return null;

        (voice.Group, voice.Loops, voice.Volume, voice.Delay) = (group, group.Loops, volume * group.Volume, delay);
        voice.Place = place;
        voice.Pitch = pitch ?? 1 + new FloatRange(-group.PitchSpread, group.PitchSpread).Pick(EngineRandom.Shared);
        group.LastStart = host.Time.UnscaledNow;
        if (group.Loops)
        {
            // Two fires that are lit together must not crackle in step.
            voice.Position = voice.Clip.Length * EngineRandom.Shared.NextSingle();
            voice.FadeIn(LoopFadeSeconds);
        }
        return voice;
    }

    public void Dispose()
    {
        Channels.ForEach(static channel => channel.Stop());
        Channels.Clear();
        Voices.ForEach(static voice => voice.Stop());
    }

    // Picks a variation by chance, but never the same one twice in a row: the ear notices that at once.
    static string PickVariation(SoundGroup group)
    {
        var step = 1 + EngineRandom.Shared.Next(Math.Max(1, group.Clips.Length - 1));
        group.LastVariation = (group.LastVariation + step) % group.Clips.Length;
        return group.Clips[group.LastVariation];
    }

    // Makes room for one more sound of the group. The oldest shot gives way; a loop that runs keeps its place, and so does
    // the call of one in a crowd until half of it was heard.
    bool MakeRoom(SoundGroup group)
    {
        if (host.Time.UnscaledNow < group.LastStart + group.GapSeconds - FrameTime.Tolerance)
            return false;

        Voice? oldest = null;
        var count = 0;
        foreach (var voice in Voices)
        {
            if (!ReferenceEquals(voice.Group, group) || voice.IsDone || voice.IsFadingOut)
                continue;
            oldest ??= voice;
            count++;
        }
        if (count < group.Voices)
            return true;
        if (group.Loops || (group.GapSeconds > 0 && oldest?.Position < oldest?.Clip.Length / 2))
            return false;

        oldest?.Stop();
        return true;
    }

    // The device doesn't wait through a long frame, so this takes the whole time and not the frame's capped share.
    void Update()
    {
        var seconds = (float)(host.Time.UnscaledNow - lastTime);
        lastTime = host.Time.UnscaledNow;
        foreach (var channel in Channels)
            channel.Update();

        loudness = Math.Clamp(loudness + (EngineApplication.IsPaused ? -1 : 1) * seconds / PauseFadeSeconds, 0, 1);
        var (mixer, listener) = (host.Service<AudioMixer>(), Camera.Main);
        foreach (var voice in Voices)
            voice.Update(seconds, mixer, listener, loudness);
        Voices.RemoveAll(static voice => voice.IsDone);
    }
}
