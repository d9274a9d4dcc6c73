using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A table by key, as a file of its own or in place:
/// <c>&lt;ColorDictionary&gt;&lt;pairs&gt;&lt;item key="Wood" value="wood"/&gt;&lt;/pairs&gt;&lt;/ColorDictionary&gt;</c>.
/// </summary>
public abstract class AnyTypeDictionary<T> : DataAsset
{
    public bool useFallbackObject;
    public T fallbackObject = default!;
    public DictionaryConstrainValidator constrainer = new();

    protected abstract IEnumerable<ISerializableKeyValuePair<string, T>> Rows { get; }

    Dictionary<string, T> ByKey => field ??= Index();

    /// <exception cref="KeyNotFoundException">There is no such key and no fallback.</exception>
    public T GetObject(string id) =>
        TryGetObject(id, out var found)
            ? found
            : throw new KeyNotFoundException($"The given key '{id}' was not present in the dictionary '{Name}'");

    public bool TryGetObject(string id, out T obj)
    {
        if (ByKey.TryGetValue(id, out obj!))
            return true;
        if (useFallbackObject)
            obj = fallbackObject;
        return useFallbackObject;
    }

    /// <summary>Returns the object for a key, or null. The fallback is never returned.</summary>
    public T? GetObjectOrNull(string id) => ByKey.GetValueOrDefault(id);

    public bool HasKey(string id) => ByKey.ContainsKey(id);

    /// <summary>Adds an object for look-ups only: it is not listed among the keys.</summary>
    public void Add(string id, T obj) => ByKey[id] = obj;

    public IEnumerable<string> GetKeys() => [.. Rows.Select(row => row.Key)];

    protected override void OnLoaded()
    {
        constrainer.OnValidate([.. GetKeys().OfType<string>()], Name);

        // Building the index now reports faulty keys together with the file, not at the first look-up.
        _ = ByKey;
    }

    Dictionary<string, T> Index()
    {
        Dictionary<string, T> index = [];
        foreach (var row in Rows)
        {
            if (row.Key is null)
                Log.Error($"Dictionary: {Name}, has an item without a key");
            else if (!index.TryAdd(row.Key, row.Value))
                Log.Error($"Dictionary: {Name}, has duplicateKeys: {row.Key}");
        }
        return index;
    }
}

public class AnyTypeDictionary<T, TPair> : AnyTypeDictionary<T>
    where TPair : class, ISerializableKeyValuePair<string, T>, new()
{
    [SceneField]
    List<TPair> Pairs { get; set; } = [];

    protected override IEnumerable<ISerializableKeyValuePair<string, T>> Rows => Pairs;

    /// <summary>Sorts the rows for listing them. Look-ups stay as they are.</summary>
    public void SortByKey() => Pairs = [.. Pairs.OrderBy(pair => pair.Key)];
}

public class AssetPathDictionary : AnyTypeDictionary<AssetPath, AssetPathPair>;

public class AnyTypeList<T> : DataAsset
{
    public List<T> objects = [];
}

public sealed class MaterialList : AnyTypeList<Material>;

public sealed class ColorDictionary : AnyTypeDictionary<Color, ColorPair>;

public sealed class FloatDictionary : AnyTypeDictionary<float, FloatPair>;

public sealed class IntDictionary : AnyTypeDictionary<int, IntPair>;

public sealed class RarityDictionary : AnyTypeDictionary<RarityType, RarityTypePair>;

public sealed class StringDictionary : AnyTypeDictionary<string, StringPair>;

public sealed class Vector2Dictionary : AnyTypeDictionary<Vector2, Vector2Pair>;

public sealed class Vector3Dictionary : AnyTypeDictionary<Vector3, Vector3Pair>;

/// <summary>A material is a few words in a scene file, so there is nothing to load.</summary>
public sealed class MaterialDictionary : AnyTypeDictionary<Material, MaterialPair>;

public sealed class BuildingViewConfigDictionary : AnyTypeDictionary<BuildingViewConfig, BuildingViewConfigPair>;

public sealed class ImageViewConfigDictionary : AnyTypeDictionary<ImageViewConfig, ImageViewConfigPair>;

public sealed class PromotionViewConfigDictionary : AnyTypeDictionary<PromotionViewConfig, PromotionViewConfigPair>;

static class AssetPathParser
{
    [SceneParser]
    public static AssetPath Parse(string text) => AssetPath.FromPath(text);
}
