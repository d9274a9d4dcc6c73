namespace DioramaEngine;

/// <summary>The baked pictures and their clips, by the names of the atlas.</summary>
public static class Sprites
{
    static Atlas Atlas => EngineHost.Current.Service<Atlas>();

    public static IReadOnlyCollection<string> Names => Atlas.Index.Sprites.Keys;
    public static IReadOnlyCollection<string> ClipNames => Atlas.Index.Clips.Keys;

    /// <summary>A missing picture is a pink square, and its name is logged once.</summary>
    public static Sprite Get(string name) => Atlas.Find(name) ?? Atlas.Missing("picture", name);

    /// <summary>Whether every picture that was asked for has arrived.</summary>
    public static bool AreLoaded => Atlas.IsLoaded;

    public static Sprite? Find(string name) => Atlas.Find(name);

    public static bool Has(string name) => Atlas.Index.Sprites.ContainsKey(name);

    /// <summary>A missing clip shows a pink square, and its name is logged once.</summary>
    public static AnimationClip GetClip(string name) =>
        Atlas.FindClip(name) ?? new() { Name = name, Frames = { Atlas.Missing("clip", name) } };

    public static AnimationClip? FindClip(string name) => Atlas.FindClip(name);

    /// <summary>
    /// Reads the list of pictures while the program starts, so that the first sprite needn't wait for it.
    /// </summary>
    public static void ReadIndexAhead(string contentFolder) => AtlasIndex.Read(Atlas.IndexFileIn(contentFolder));

    /// <summary>
    /// Loads all pictures whose names begin with the prefix, so that none appears late on the screen.
    /// </summary>
    public static IWaitable Preload(string prefix = "") => Atlas.Preload(prefix);

    /// <summary>
    /// Loads the same, one page after the other, once the game can be seen and has nothing else to load.
    /// </summary>
    public static void PreloadInBackground(string prefix) => Atlas.PreloadInBackground(prefix);

    /// <summary>
    /// Gives back the memory of those pictures that nothing shows now. They are loaded again when they are needed.
    /// </summary>
    public static void Release(string prefix) => Atlas.Release(prefix);

    /// <summary>Loads what the first picture of the last start has shown.</summary>
    public static void PreloadFirstPages() => Atlas.PreloadFirstPages();
}
