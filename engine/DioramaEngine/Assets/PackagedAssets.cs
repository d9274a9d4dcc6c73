namespace DioramaEngine;

/// <summary>What ships with the program, by its path in the content folder; the ending may be left out.</summary>
public static class PackagedAssets
{
    static readonly string[] endings = ["", ".xml", ".json", ".txt", ".png", ".wav"];

    /// <summary>Gives back the memory of pictures that nothing shows now. They are read again when they are needed.</summary>
    public static void UnloadUnused() => EngineHost.Current.Service<Atlas>().ReleaseUnused();

    /// <summary>Null if there is none, or if it can't be read, which is logged. The atlas's sprites and clips count too.</summary>
    public static T? Load<T>(string name)
        where T : EngineObject
    {
        if (
            (
                typeof(T) == typeof(Sprite) ? Sprites.Find(name)
                : typeof(T) == typeof(AnimationClip) ? Sprites.FindClip(name)
                : default(EngineObject)
            )
            is T baked
        )
            return baked;
        if (
            !SafeFile.StaysInside(name)
            || endings
                .Select(ending => Path.Combine(EngineApplication.ContentFolder, name + ending))
                .FirstOrDefault(File.Exists)
                is not { } file
        )
            return null;

        try
        {
            return (T)new AssetReader(SceneLibrary.Current).Prepare(file, File.ReadAllBytes(file), typeof(T))();
        }
        catch (Exception exception) when (exception is InvalidDataException || SafeFile.IsFileError(exception))
        {
            Log.Error($"{file} can't be loaded: {exception.Message}");
            return null;
        }
    }
}
