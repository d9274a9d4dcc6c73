namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A table of paths whose look-ups start loading the asset. They give null while there is no loader.
/// </summary>
public class AnyObjectDictionary<T> : AssetPathDictionary
    where T : EngineObject
{
    public new IObjectProgressResult? GetObject(string id) => GetObjectForPath(base.GetObject(id));

    /// <summary>Starts loading the asset of a key. A missing key gives the loader's empty result.</summary>
    public bool TryGetObject(string id, out IObjectProgressResult? obj)
    {
        var isFound = base.TryGetObject(id, out var path);
        obj = GetObjectForPath(path);
        return isFound;
    }

    static IObjectProgressResult? GetObjectForPath(AssetPath path) =>
        Singletons.AssetLoaderService?.GetAssetAsync<T>(path.path);
}

public sealed class SpriteDictionary : AnyObjectDictionary<Sprite>;

public sealed class TextureDictionary : AnyObjectDictionary<Texture>;

public sealed class MouldDictionary : AnyObjectDictionary<Template>;

public sealed class QuillFontDictionary : AnyObjectDictionary<Font>;

public sealed class SpriteDictionaryDictionary : AnyObjectDictionary<SpriteDictionary>;

public sealed class IntDictionaryDictionary : AnyObjectDictionary<IntDictionary>;
