using System.Xml;
using System.Xml.Linq;

namespace DioramaEngine;

/// <summary>Sounds that are turned up and down together.</summary>
/// <param name="Name">What groups and playlists call it.</param>
/// <param name="Parameter">The value of the mixer that sets its level.</param>
/// <param name="Outer">The bus that it is a part of, if any. What turns that down or off counts for both.</param>
public sealed record SoundBus(string Name, string Parameter, SoundBus? Outer = null)
{
    public bool IsMuted { get; set; }
}

/// <summary>
/// What the game plays by name: one of several variations, with no more than so many sounding at once. A group with a
/// gap belongs to a crowd, in which not each single one is heard.
/// </summary>
sealed record SoundGroup(
    string Name,
    SoundBus Bus,
    string[] Clips,
    float Volume,
    float PitchSpread,
    int Voices,
    float GapSeconds,
    bool Loops
)
{
    public int LastVariation { get; set; } = -1;
    public double LastStart { get; set; } = double.NegativeInfinity;
}

/// <summary>Clips that follow one another for ever. One that keeps time starts where the one before it is.</summary>
sealed record Playlist(SoundBus Bus, string[] Clips, float Volume, float FadeSeconds, bool KeepsTime);

/// <summary>What <c>Styles/Sounds.xml</c> says, and the clips it names.</summary>
sealed class SoundBank
{
    public const string FileName = "Styles/Sounds.xml";

    readonly EngineHost host = EngineHost.Current;
    readonly Dictionary<string, SoundClip?> clips = [];

    public SoundBank()
    {
        var file = Path.Combine(host.Options.ContentFolder, FileName);
        try
        {
            foreach (var element in File.Exists(file) ? XElement.Load(file, LoadOptions.SetLineInfo).Elements() : [])
                TryRead(element);
        }
        catch (XmlException exception)
        {
            host.Log.Error($"content/{FileName}: {exception.Message}");
        }
    }

    public Dictionary<string, SoundBus> Buses { get; } = [];
    public Dictionary<string, SoundGroup> Groups { get; } = [];
    public Dictionary<string, Playlist> Playlists { get; } = [];

    /// <summary>The values of the mixer's parameters in each snapshot.</summary>
    public Dictionary<string, Dictionary<string, float>> Snapshots { get; } = [];

    public IEnumerable<string> ClipNames =>
        Groups.Values.SelectMany(group => group.Clips).Concat(Playlists.Values.SelectMany(list => list.Clips));

    public SoundClip? Clip(string name)
    {
        if (clips.TryGetValue(name, out var clip))
            return clip;

        try
        {
            clip = ReadClip(name);
        }
        catch (Exception exception) when (exception is InvalidDataException || SafeFile.IsFileError(exception))
        {
            Report(name, exception);
        }
        return clips[name] = clip;
    }

    // A clip that can't be read is reported when it is played.
    public void Preload()
    {
        foreach (var name in Groups.Values.SelectMany(group => group.Clips).Distinct())
            host.RunOnWorker(() => ReadClip(name), clip => clips.TryAdd(name, clip), failed: static _ => { });
    }

    /// <summary>
    /// Has a worker read a tune. It takes as much memory as all other sounds together, so the bank doesn't keep it: it
    /// goes with the last voice that plays it.
    /// </summary>
    /// <param name="name">The clip's.</param>
    /// <param name="done">Gets null if it can't be read, which is logged.</param>
    public void ReadTune(string name, Action<SoundClip?> done) =>
        host.RunOnWorker(
            () => ReadClip(name),
            done,
            exception =>
            {
                Report(name, exception);
                done(null);
            }
        );

    void Report(string name, Exception exception) =>
        host.Log.Once(LogLevel.Warning, $"The sound '{name}' can't be played: {exception.Message}");

    SoundClip ReadClip(string name)
    {
        var clip = SoundClip.Decode(
            File.ReadAllBytes(Path.Combine(host.Options.ContentFolder, "art", "sounds", $"{name}.wav"))
        );
        clip.Name = name;
        return clip;
    }

    static string Text(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw new FormatException($"{element.Name} needs a {attribute}.");

    static float Number(XElement element, string attribute, float otherwise) =>
        (float?)element.Attribute(attribute) ?? otherwise;

    static bool Flag(XElement element, string attribute) => (bool?)element.Attribute(attribute) ?? false;

    static string[] ClipsOf(XElement element) =>
        [.. element.Elements("Clip").DefaultIfEmpty(element).Select(clip => Text(clip, "name"))];

    void TryRead(XElement element)
    {
        try
        {
            Read(element, Text(element, "name"));
        }
        catch (FormatException exception)
        {
            IXmlLineInfo place = element;
            host.Log.Error($"content/{FileName}({place.LineNumber},{place.LinePosition}): {exception.Message}");
        }
    }

    void Read(XElement element, string name)
    {
        var volume = Number(element, "volume", 1);
        switch (element.Name.LocalName)
        {
            case "Bus":
                Buses[name] = new(
                    name,
                    Text(element, "parameter"),
                    element.Attribute("bus") is null ? null : BusOf(element)
                );
                break;
            case "Group":
                Groups[name] = new(
                    name,
                    BusOf(element),
                    ClipsOf(element),
                    volume,
                    Number(element, "pitch", 0),
                    (int)Number(element, "voices", 4),
                    Number(element, "gap", 0),
                    Flag(element, "loop")
                );
                break;
            case "Playlist":
                Playlists[name] = new(
                    BusOf(element),
                    ClipsOf(element),
                    volume,
                    Number(element, "fade", 1),
                    Flag(element, "keepTime")
                );
                break;
            case "Snapshot":
                Snapshots[name] = element
                    .Elements("Set")
                    .ToDictionary(set => Text(set, "parameter"), set => Number(set, "decibels", 0));
                break;
            default:
                throw new FormatException($"'{element.Name}' is none of Bus, Group, Playlist, Snapshot.");
        }
    }

    SoundBus BusOf(XElement element) =>
        ((string?)element.Attribute("bus") is { } name ? Buses.GetValueOrDefault(name) : Buses.Values.FirstOrDefault())
        ?? throw new FormatException($"The bus of '{Text(element, "name")}' must be declared before it.");
}
