namespace DioramaEngine;

/// <summary>The baked pictures and their clips, by the names of the atlas.</summary>
public static class Sprites
{
    static Atlas Atlas => EngineHost.Current.Service<Atlas>();

    public static IReadOnlyCollection<string> Names => Atlas.Index.Sprites.Keys;
    public static IReadOnlyCollection<string> ClipNames => Atlas.Index.Clips.Keys;

    /// <summary>A missing picture is a pink square, and its name is logged once.</summary>
    public static Sprite Get(string name) => Atlas.Find(name) ?? Atlas.Missing("picture", name);

    /// <summary>No picture that was asked for is still on its way.</summary>
    public static bool AreLoaded => Atlas.IsLoaded;

    public static Sprite? Find(string name) => Atlas.Find(name);

    public static bool Has(string name) => Atlas.Index.Sprites.ContainsKey(name);

    /// <summary>A missing clip shows a pink square, and its name is logged once.</summary>
    public static AnimationClip GetClip(string name) =>
        Atlas.FindClip(name) ?? new() { Name = name, Frames = { Atlas.Missing("clip", name) } };

    public static AnimationClip? FindClip(string name) => Atlas.FindClip(name);

    /// <summary>For the program's start: the first sprite of a host on that folder finds the list of pictures read.</summary>
    public static void ReadIndexAhead(string contentFolder) => AtlasIndex.Read(Atlas.IndexFileIn(contentFolder));

    /// <summary>Gets the pages of all pictures whose names begin so ready, so that none is late on the screen.</summary>
    public static IWaitable Preload(string prefix = "") => Atlas.Preload(prefix);
}
