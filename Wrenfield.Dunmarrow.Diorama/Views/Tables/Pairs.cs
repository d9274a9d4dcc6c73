/*
 * Defines the rows of tables, each a key with a value. Most rows only fix the value type of
 * SerializableKeyValuePair and so give it a name without type parameters. The two view config rows
 * instead inherit from their value type: Value returns the row itself, and assigning it copies
 * fields through InlinePair.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One row of a table.</summary>
public interface ISerializableKeyValuePair<TKey, TValue>
{
    TKey Key { get; set; }
    TValue Value { get; set; }
}

[SceneData]
public class SerializableKeyValuePair<TKey, TValue>(TKey key, TValue value) : ISerializableKeyValuePair<TKey, TValue>
{
    /// <summary>
    /// The rows below declare no constructor, so theirs call this one. A string key is null until
    /// it is set.
    /// </summary>
    public SerializableKeyValuePair()
        : this(default!, default!) { }

    public TKey Key { get; set; } = key;
    public TValue Value { get; set; } = value;
}

/// <summary>For a row that is its own value, so that a file writes the value's fields beside the key.</summary>
static class InlinePair
{
    /// <summary>
    /// Copies public fields, inherited ones included, but no properties and no private fields. The
    /// copy is shallow, so both objects then share whatever a reference field points to.
    /// </summary>
    public static void Copy<T>(T from, T to)
        where T : class
    {
        foreach (var field in typeof(T).GetFields())
            field.SetValue(to, field.GetValue(from));
    }
}

public sealed class AssetPathPair : SerializableKeyValuePair<string, AssetPath>;

public sealed class ColorPair : SerializableKeyValuePair<string, Color>;

public sealed class FloatPair : SerializableKeyValuePair<string, float>;

public sealed class IntPair : SerializableKeyValuePair<string, int>;

public sealed class RarityTypePair : SerializableKeyValuePair<string, RarityType>;

public sealed class StringPair : SerializableKeyValuePair<string, string>;

public sealed class Vector2Pair : SerializableKeyValuePair<string, Vector2>;

public sealed class Vector3Pair : SerializableKeyValuePair<string, Vector3>;

public sealed class MaterialPair : SerializableKeyValuePair<string, Material>;

public sealed class ImageViewConfigPair : SerializableKeyValuePair<string, ImageViewConfig>;

public sealed class SpritePair : SerializableKeyValuePair<string, Sprite>;

public sealed class TexturePair : SerializableKeyValuePair<string, Texture>;

public sealed class SceneObjectPair : SerializableKeyValuePair<string, Template>;

public sealed class Quill_FontAssetPair : SerializableKeyValuePair<string, Font>;

/// <summary>
/// Reading Value gives this row, so a change to the result changes the row. After an assignment it
/// is still this row and not the assigned object.
/// </summary>
public sealed class BuildingViewConfigPair : BuildingViewConfig, ISerializableKeyValuePair<string, BuildingViewConfig>
{
    public string Key { get; set; } = "";

    [SceneIgnore]
    public BuildingViewConfig Value
    {
        get => this;
        set => InlinePair.Copy(value, this);
    }
}

public sealed class PromotionViewConfigPair
    : PromotionViewConfig,
        ISerializableKeyValuePair<string, PromotionViewConfig>
{
    public string Key { get; set; } = "";

    [SceneIgnore]
    public PromotionViewConfig Value
    {
        get => this;
        // T is the config type here, so only its fields are copied and the row keeps its Key.
        set => InlinePair.Copy(value, this);
    }
}
