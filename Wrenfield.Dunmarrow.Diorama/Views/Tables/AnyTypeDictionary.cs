using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A table by key, as a file of its own or in place:
/// <c>&lt;ColorDictionary&gt;&lt;pairs&gt;&lt;item key="Wood" value="wood"/&gt;&lt;/pairs&gt;&lt;/ColorDictionary&gt;</c>.
/// </summary>
public class AnyTypeDictionary<T> : DataAsset
{
    public bool useFallbackObject;
    public T fallbackObject = default!;
    public DictionaryConstrainValidator? constrainer;

    public OrderedDictionary<string, T> Pairs { get; } = [];

    /// <exception cref="KeyNotFoundException">There is no such key and no fallback.</exception>
    public T GetObject(string id) =>
        TryGetObject(id, out var found)
            ? found
            : throw new KeyNotFoundException($"The given key '{id}' was not present in the dictionary '{Name}'");

    public bool TryGetObject(string id, out T obj)
    {
        if (Pairs.TryGetValue(id, out obj!))
            return true;
        if (useFallbackObject)
            obj = fallbackObject;
        return useFallbackObject;
    }

    /// <summary>Never the fallback.</summary>
    public T? GetObjectOrNull(string id) => Pairs.GetValueOrDefault(id);

    public bool HasKey(string id) => Pairs.ContainsKey(id);

    public void Add(string id, T obj) => Pairs[id] = obj;

    public IEnumerable<string> GetKeys() => [.. Pairs.Keys];

    protected override void OnLoaded() => constrainer?.OnValidate([.. Pairs.Keys], Name);
}

public class AssetPathDictionary : AnyTypeDictionary<AssetPath>;

/// <summary>Its values are paths, and its look-ups start loading them. They give null while there is no loader.</summary>
public class AnyObjectDictionary<T> : AssetPathDictionary
    where T : EngineObject
{
    public new IObjectProgressResult? GetObject(string id) => GetObjectForPath(base.GetObject(id));

    /// <summary>For a missing key it gives the loader's empty result.</summary>
    public bool TryGetObject(string id, out IObjectProgressResult? obj)
    {
        var isFound = base.TryGetObject(id, out var path);
        obj = GetObjectForPath(path);
        return isFound;
    }

    static IObjectProgressResult? GetObjectForPath(AssetPath path) =>
        Singletons.AssetLoaderService?.GetAssetAsync<T>(path.path);
}

public class AnyTypeList<T> : DataAsset
{
    public List<T> objects = [];
}

public sealed class MaterialList : AnyTypeList<Material>;

public sealed class ColorDictionary : AnyTypeDictionary<Color>;

public sealed class FloatDictionary : AnyTypeDictionary<float>;

public sealed class IntDictionary : AnyTypeDictionary<int>;

public sealed class RarityDictionary : AnyTypeDictionary<RarityType>;

public sealed class StringDictionary : AnyTypeDictionary<string>;

public sealed class Vector2Dictionary : AnyTypeDictionary<Vector2>;

public sealed class Vector3Dictionary : AnyTypeDictionary<Vector3>;

/// <summary>A material is a few words in a scene file, so there is nothing to load.</summary>
public sealed class MaterialDictionary : AnyTypeDictionary<Material>;

public sealed class BuildingViewConfigDictionary : AnyTypeDictionary<BuildingViewConfig>;

public sealed class ImageViewConfigDictionary : AnyTypeDictionary<ImageViewConfig>;

public sealed class PromotionViewConfigDictionary : AnyTypeDictionary<PromotionViewConfig>;

public sealed class SpriteDictionary : AnyObjectDictionary<Sprite>;

public sealed class TextureDictionary : AnyObjectDictionary<Texture>;

public sealed class MouldDictionary : AnyObjectDictionary<Template>;

public sealed class QuillFontDictionary : AnyObjectDictionary<Font>;

public sealed class SpriteDictionaryDictionary : AnyObjectDictionary<SpriteDictionary>;

public sealed class IntDictionaryDictionary : AnyObjectDictionary<IntDictionary>;

static class AssetPathParser
{
    [SceneParser]
    public static AssetPath Parse(string text) => AssetPath.FromPath(text);
}
