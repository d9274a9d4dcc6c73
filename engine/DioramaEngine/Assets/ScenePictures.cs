namespace DioramaEngine;

/// <summary>Picture files that scenes name as whole textures. Each is read once and keeps its pixels.</summary>
sealed class ScenePictures
{
    readonly Dictionary<string, Texture> loaded = [];

    /// <summary>Null if the content folder has no such picture.</summary>
    public Texture? Find(string path)
    {
        if (EngineObject.Alive(loaded.GetValueOrDefault(path)) is { } known)
            return known;
        var file = Path.Combine(EngineApplication.ContentFolder, path);
        if (!SafeFile.StaysInside(path) || !File.Exists(file))
            return null;

        try
        {
            var texture = Bitmap.Decode(File.ReadAllBytes(file)).ToTexture(keepsPicture: true);
            texture.Name = Path.GetFileNameWithoutExtension(path);
            return loaded[path] = texture;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
