namespace DioramaEngine;

public enum AssetKind
{
    Text,
    Markup,
    Picture,
    Sound,
}

/// <summary>Makes assets of files, in two halves: the slow one for any thread, and the rest for the main thread.</summary>
sealed class AssetReader(SceneLibrary library)
{
    public static AssetKind KindOf(string file) =>
        Path.GetExtension(file).ToLowerInvariant() switch
        {
            ".xml" => AssetKind.Markup,
            ".png" or ".jpg" or ".webp" => AssetKind.Picture,
            ".wav" => AssetKind.Sound,
            _ => AssetKind.Text,
        };

    /// <param name="file">Its whole path; within a zip file, that file's path and the entry's.</param>
    /// <param name="bytes">Its content.</param>
    /// <param name="wanted">Decides where a file can be several things, such as a texture or a sprite.</param>
    /// <exception cref="InvalidDataException">It is damaged, or nothing of the wanted type.</exception>
    public Func<EngineObject> Prepare(string file, byte[] bytes, Type wanted)
    {
        var finish = Decode(file, bytes, wanted);
        return () =>
        {
            var asset = finish();
            if (!wanted.IsInstanceOfType(asset))
                throw new InvalidDataException($"It is no {wanted.Name}.");
            if (asset.Name == "")
                asset.Name = Path.GetFileNameWithoutExtension(file);
            return asset;
        };
    }

    Func<EngineObject?> Decode(string file, byte[] bytes, Type wanted)
    {
        switch (wanted == typeof(TextAsset) ? AssetKind.Text : KindOf(file))
        {
            case AssetKind.Markup:
                return ReadMarkup(file, new TextAsset(bytes).Text, wanted);
            case AssetKind.Picture:
                var bitmap = Bitmap.Decode(bytes);
                return () => wanted == typeof(Sprite) ? new Sprite(bitmap.ToTexture()) : bitmap.ToTexture();
            case AssetKind.Sound:
                var clip = SoundClip.Decode(bytes);
                return () => clip;
            default:
                return () => new TextAsset(bytes);
        }
    }

    Func<EngineObject?> ReadMarkup(string file, string xml, Type wanted)
    {
        var path = Path.GetRelativePath(library.Folder, file);
        if (
            SceneTables.Find(Markup.Parse(xml, path, new())?.Tag ?? "", typeof(DataAsset)) is [var type, ..]
            && wanted != typeof(Template)
        )
        {
            var recipe = library.ParseRecipe(xml, path, type);
            return () => (EngineObject?)SceneFile.Make(recipe);
        }

        // The library's own template is read once for all, and follows its file when that changes.
        var template = library.Has(path) ? library.Load(path) : library.Parse(xml, path);
        return () => template;
    }
}
