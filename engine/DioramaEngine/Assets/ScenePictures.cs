namespace DioramaEngine;

/// <summary>
/// Picture files that scenes name as whole textures. Each is read once and keeps its pixels. One with words on it can have
/// a file for each language beside it: "poster.png" and "poster.de.png".
/// </summary>
sealed class ScenePictures
{
    readonly Dictionary<string, Texture> loaded = [];

    /// <summary>Null if the content folder has no such picture.</summary>
    public Texture? Find(string path)
    {
        if (!SafeFile.StaysInside(path))
            return null;
        var file = Path.Combine(EngineApplication.ContentFolder, path);
        var translated = Path.ChangeExtension(file, Localization.Current + Path.GetExtension(file));
        if (File.Exists(translated))
            file = translated;
        if (EngineObject.Alive(loaded.GetValueOrDefault(file)) is { } known)
            return known;
        if (!File.Exists(file))
            return null;

        try
        {
            var texture = Bitmap.Decode(File.ReadAllBytes(file)).ToTexture(keepsPicture: true);
            (texture.Name, texture.File) = (Path.GetFileNameWithoutExtension(path), path);
            return loaded[file] = texture;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
