namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>The recipe of one sound file and the loudness it is brought to.</summary>
public sealed record Sound(string Name, float Lufs, Func<Dice, Wave> Play)
{
    public static IReadOnlyList<Sound> All { get; } =
    [.. Music.All(), .. Ambience.All(), .. InterfaceSounds.All(), .. VillageSounds.All(), .. BattleSounds.All()];

    public string File => $"sounds/{Name}.wav";

    public Wave Make() => Loudness.Master(Play(new(Name.Aggregate(0, (seed, letter) => seed * 31 + letter))), Lufs);

    /// <summary>Takes of a sound that is heard often. Each has dice of its own.</summary>
    internal static IEnumerable<Sound> Takes(string name, int count, float lufs, Func<Dice, Wave> play) =>
        Enumerable.Range(0, count).Select(take => new Sound($"{name}_{take}", lufs, play));
}
