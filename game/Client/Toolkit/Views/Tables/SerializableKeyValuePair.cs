/*
 * Gives table rows a key and a value that can still be set after construction. The generic class
 * holds both; the sealed classes fix the key to a string and the value to one type, and add no
 * state. Constructors are not inherited, so each sealed class repeats both: one takes the pair,
 * the other starts from defaults that the setters replace.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public class SerializableKeyValuePair<TKey, TValue>(TKey key, TValue value) : ISerializableKeyValuePair<TKey, TValue>
{
    /// <summary>
    /// A key or value of a reference type is null after this, which the exclamation marks hide from
    /// the compiler, so both must be set before use.
    /// </summary>
    public SerializableKeyValuePair()
        : this(default!, default!) { }

    /// <summary>
    /// A row accepts any key and knows nothing of its neighbours, so duplicates can't be noticed
    /// here.
    /// </summary>
    public TKey Key { get; set; } = key;
    public TValue Value { get; set; } = value;
}

public sealed class AssetPathPair(string key, AssetPath value) : SerializableKeyValuePair<string, AssetPath>(key, value)
{
    public AssetPathPair()
        : this(default!, default!) { }
}

public sealed class ColorPair(string key, Color value) : SerializableKeyValuePair<string, Color>(key, value)
{
    public ColorPair()
        : this(default!, default!) { }
}

public sealed class FloatPair(string key, float value) : SerializableKeyValuePair<string, float>(key, value)
{
    public FloatPair()
        : this(default!, default!) { }
}

public sealed class IntPair(string key, int value) : SerializableKeyValuePair<string, int>(key, value)
{
    public IntPair()
        : this(default!, default!) { }
}

public sealed class RarityTypePair(string key, RarityType value)
    : SerializableKeyValuePair<string, RarityType>(key, value)
{
    public RarityTypePair()
        : this(default!, default!) { }
}

/// <summary>
/// Both halves are null after the parameterless constructor, unlike in BuildingViewConfigPair,
/// whose key starts as an empty string.
/// </summary>
public sealed class StringPair(string key, string value) : SerializableKeyValuePair<string, string>(key, value)
{
    public StringPair()
        : this(default!, default!) { }
}

public sealed class Vector2Pair(string key, Vector2 value) : SerializableKeyValuePair<string, Vector2>(key, value)
{
    public Vector2Pair()
        : this(default!, default!) { }
}

public sealed class Vector3Pair(string key, Vector3 value) : SerializableKeyValuePair<string, Vector3>(key, value)
{
    public Vector3Pair()
        : this(default!, default!) { }
}

public sealed class MaterialPair(string key, Material value) : SerializableKeyValuePair<string, Material>(key, value)
{
    public MaterialPair()
        : this(default!, default!) { }
}

/// <summary>
/// Keeps a reference to the config, so later changes to that object show through the row.
/// BuildingViewConfigPair and PromotionViewConfigPair copy the fields into themselves instead.
/// </summary>
public sealed class ImageViewConfigPair(string key, ImageViewConfig value)
    : SerializableKeyValuePair<string, ImageViewConfig>(key, value)
{
    public ImageViewConfigPair()
        : this(default!, default!) { }
}

public sealed class SpritePair(string key, Sprite value) : SerializableKeyValuePair<string, Sprite>(key, value)
{
    public SpritePair()
        : this(default!, default!) { }
}

public sealed class TexturePair(string key, Texture value) : SerializableKeyValuePair<string, Texture>(key, value)
{
    public TexturePair()
        : this(default!, default!) { }
}

/// <summary>
/// The value is a Template, from which instances are made, and not a SceneObject as the name
/// suggests.
/// </summary>
public sealed class SceneObjectPair(string key, Template value) : SerializableKeyValuePair<string, Template>(key, value)
{
    public SceneObjectPair()
        : this(default!, default!) { }
}

public sealed class Quill_FontAssetPair(string key, Font value) : SerializableKeyValuePair<string, Font>(key, value)
{
    public Quill_FontAssetPair()
        : this(default!, default!) { }
}
