namespace DioramaEngine;

/// <summary>Plays one playlist at a time, and fades from one to the next.</summary>
public sealed class MusicChannel
{
    readonly SoundPlayer player;
    Playlist? playlist;
    Voice? voice;
    int track;

    // While the track is being read, the last one goes on.
    bool isReading;

    internal MusicChannel(SoundPlayer player, string name) => (this.player, Name) = (player, name);

    public string Name { get; }
    public float Volume { get; private set; } = 1;
    public bool IsMuted { get; set; }

    /// <summary>The name of the clip that plays, if any.</summary>
    public string? Playing => voice is { IsDone: false } ? voice.Clip.Name : null;

    internal float Gain => IsMuted ? 0 : Volume;

    /// <summary>Starts the playlist of that name. One that plays already just goes on.</summary>
    public void Start(string playlistName)
    {
        if (!player.Bank.Playlists.TryGetValue(playlistName, out var next))
        {
            Log.Once(LogLevel.Warning, $"There is no playlist '{playlistName}'.");
        }
        else if (next != playlist)
        {
            playlist = next;
            Play(next, 0);
        }
    }

    public void Stop()
    {
        voice?.Stop();
        (playlist, voice) = (null, null);
    }

    /// <summary>Goes to that clip of the current playlist.</summary>
    public void Clip(string clipName)
    {
        if (playlist is not null && Array.IndexOf(playlist.Clips, clipName) is >= 0 and var index)
            Play(playlist, index);
        else
            Log.Once(LogLevel.Warning, $"The playlist of channel '{Name}' has no clip '{clipName}'.");
    }

    public void FadeTo(float volume, float seconds)
    {
        Tween.KillAll(this);
        Tween
            .Value(() => Volume, value => Volume = value, volume, seconds)
            .SetEase(Ease.Linear)
            .SetUnscaled()
            .SetTarget(this);
    }

    internal void Update()
    {
        if (playlist is not null && !isReading && voice is { IsDone: true })
            Play(playlist, (track + 1) % playlist.Clips.Length);
    }

    void Play(Playlist list, int index)
    {
        (track, isReading) = (index, true);
        player.Bank.ReadTune(list.Clips[index], clip =>
        {
            // Another track may have been asked for meanwhile, or silence.
            if (isReading && (list, index) == (playlist, track))
                Begin(list, clip);
        });
    }

    void Begin(Playlist list, SoundClip? clip)
    {
        isReading = false;
        var previous = voice is { IsDone: false } ? voice : null;
        previous?.FadeOut(list.FadeSeconds);
        voice = player.Add(clip, list.Bus);
        if (voice is null)
            return;

        (voice.Channel, voice.Volume, voice.Loops) = (this, list.Volume, list.Clips.Length == 1);
        if (previous is null)
            return;
        voice.FadeIn(list.FadeSeconds);
        if (list.KeepsTime)
            voice.Position = (previous.Position + Time.UnscaledDelta) % voice.Clip.Length;
    }
}
