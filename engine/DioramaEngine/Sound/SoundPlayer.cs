namespace DioramaEngine;

/// <summary>A host's voices and music channels. Sound runs on unscaled time.</summary>
sealed class SoundPlayer : IDisposable
{
    readonly EngineHost host = EngineHost.Current;
    int lastNumber;
    double lastTime;

    public SoundPlayer()
    {
        lastTime = host.Time.UnscaledNow;
        host.Hook(FrameStep.Sound, Update);
    }

    public SoundBank Bank => host.Service<SoundBank>();
    public List<Voice> Voices { get; } = [];
    public List<MusicChannel> Channels { get; } = [];

    public Voice? Add(string clipName, SoundBus bus)
    {
        if (Bank.Clip(clipName) is not { } clip)
            return null;

        Voices.Add(new(host.Options.SoundDevice, ++lastNumber, clip, bus));
        return Voices[^1];
    }

    public Voice? Play(string groupName, float volume, float? pitch, float delay, string? variation)
    {
        if (!Bank.Groups.TryGetValue(groupName, out var group))
        {
            host.Log.Once(LogLevel.Warning, $"There is no sound '{groupName}'.");
            return null;
        }
        if (!MakeRoom(group) || Add(variation ?? PickVariation(group), group.Bus) is not { } voice)
            return null;

        (voice.Group, voice.Loops, voice.Volume, voice.Delay) = (group, group.Loops, volume * group.Volume, delay);
        voice.Pitch = pitch ?? 1 + new FloatRange(-group.PitchSpread, group.PitchSpread).Pick(EngineRandom.Shared);
        return voice;
    }

    public void Dispose()
    {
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

    // Makes room for one more sound of the group. The oldest shot gives way; a loop that runs keeps its place.
    bool MakeRoom(SoundGroup group)
    {
        Voice? oldest = null;
        var count = 0;
        foreach (var voice in Voices)
        {
            if (!ReferenceEquals(voice.Group, group) || voice.IsDone || voice.IsFadingOut)
                continue;
            oldest ??= voice;
            count++;
        }
        if (count >= group.Voices && !group.Loops)
            oldest?.Stop();
        return count < group.Voices || !group.Loops;
    }

    // The device doesn't wait through a long frame, so this takes the whole time and not the frame's capped share.
    void Update()
    {
        var seconds = (float)(host.Time.UnscaledNow - lastTime);
        lastTime = host.Time.UnscaledNow;
        foreach (var channel in Channels)
            channel.Update();

        var (mixer, listener) = (host.Service<AudioMixer>(), Camera.Main);
        foreach (var voice in Voices)
            voice.Update(seconds, mixer, listener);
        Voices.RemoveAll(static voice => voice.IsDone);
    }
}
