using System.Numerics;

namespace DioramaEngine;

/// <summary>Plays the groups and playlists of <c>Styles/Sounds.xml</c>. What is missing is silent and logged once.</summary>
public static class Audio
{
    const string DefaultChannel = "Music";

    static SoundPlayer Player => EngineHost.Current.Service<SoundPlayer>();

    /// <summary>The channel that is meant when none is named.</summary>
    public static MusicChannel Music => Channel(DefaultChannel);
    public static IReadOnlyList<MusicChannel> Channels => Player.Channels;

    /// <summary>All that sounds or is about to.</summary>
    public static IReadOnlyList<Voice> Voices => Player.Voices;
    public static IReadOnlyDictionary<string, SoundBus> Buses => Player.Bank.Buses;

    public static bool Has(string group) => Player.Bank.Groups.ContainsKey(group);

    /// <summary>The channel of that name, made on first use.</summary>
    public static MusicChannel Channel(string name)
    {
        if (Player.Channels.Find(channel => channel.Name == name) is not { } found)
            Player.Channels.Add(found = new(Player, name));
        return found;
    }

    /// <summary>Plays a variation of the group, the named one or one by chance. Null if nothing plays.</summary>
    public static Voice? Play(
        string group,
        float volume = 1,
        float? pitch = null,
        float delay = 0,
        string? variation = null
    ) => Player.Play(group, volume, pitch, delay, string.IsNullOrEmpty(variation) ? null : variation);

    /// <summary>Plays a sound at that place, as heard from the main camera.</summary>
    public static Voice? PlayAt(
        string group,
        Vector3 position,
        float volume = 1,
        float? pitch = null,
        float delay = 0,
        string? variation = null
    ) => Player.Play(group, volume, pitch, delay, string.IsNullOrEmpty(variation) ? null : variation, position);

    /// <summary>Plays a sound that moves with the object. A loop ends when the object is deactivated.</summary>
    public static Voice? Follow(
        string group,
        Transform source,
        float volume = 1,
        float? pitch = null,
        float delay = 0,
        string? variation = null
    )
    {
        var voice = PlayAt(group, source.Position, volume, pitch, delay, variation);
        voice?.Follows = source;
        return voice;
    }

    /// <summary>Fades out the group's sounds: all of them, or those that follow that object.</summary>
    public static void FadeOut(string group, float seconds, Transform? source = null)
    {
        foreach (var voice in Player.Voices)
        {
            if (voice.Group?.Name == group && (source is null || voice.Follows == source))
                voice.FadeOut(seconds);
        }
    }

    public static void Stop(string group, Transform? source = null) => FadeOut(group, 0, source);

    /// <summary>Ends all sounds and forgets the channels.</summary>
    public static void StopAll() => Player.Dispose();

    /// <summary>Has workers read every clip, so that no frame stops for a sound that is heard for the first time.</summary>
    public static void Preload() => Player.Bank.Preload();

    /// <summary>Reads every clip that a group or playlist names; what is wrong goes to the log.</summary>
    public static void LoadAll()
    {
        foreach (var name in Player.Bank.ClipNames)
            Player.Bank.Clip(name);
    }
}
