namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One row of a table.</summary>
public interface ISerializableKeyValuePair<TKey, TValue>
{
    TKey Key { get; set; }
    TValue Value { get; set; }
}

/// <summary>
/// Copies the fields of a row that is its own value, so that a file can write them beside the key.
/// </summary>
static class InlinePair
{
    public static void Copy<T>(T from, T to)
        where T : class
    {
        foreach (var field in typeof(T).GetFields())
            field.SetValue(to, field.GetValue(from));
    }
}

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
        set => InlinePair.Copy(value, this);
    }
}
