namespace DioramaEngine;

/// <summary>The baked pictures and their clips, by the names of the atlas.</summary>
public static class Sprites
{
    static Atlas Atlas => EngineHost.Current.Service<Atlas>();

    public static IReadOnlyCollection<string> Names => Atlas.Index.Sprites.Keys;
    public static IReadOnlyCollection<string> ClipNames => Atlas.Index.Clips.Keys;

    /// <summary>A missing picture is a pink square, and its name is logged once.</summary>
    public static Sprite Get(string name) => Atlas.Find(name) ?? Atlas.Missing("picture", name);

    public static Sprite? Find(string name) => Atlas.Find(name);

    public static bool Has(string name) => Atlas.Index.Sprites.ContainsKey(name);

    /// <summary>A missing clip shows a pink square, and its name is logged once.</summary>
    public static AnimationClip GetClip(string name) =>
        Atlas.FindClip(name) ?? new() { Name = name, Frames = { Atlas.Missing("clip", name) } };

    public static AnimationClip? FindClip(string name) => Atlas.FindClip(name);

    /// <summary>Gets the pages of all pictures whose names begin so ready, so that none is late on the screen.</summary>
    public static IWaitable Preload(string prefix = "") => Atlas.Preload(prefix);
}
