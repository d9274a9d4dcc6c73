/*
 * Picks an entry from an optional table by the view's text and hands it to a target view. Show
 * passes Value to SetObject, which may also be called directly with a key; it does the lookup and
 * calls ApplyObject with the outcome. Subclasses differ in what a miss does: the text output is
 * left alone, the material and most configurations are overwritten, and the promotion
 * configuration is cleared.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Like <see cref="StringToValueView{T}"/>, but a missing key or table is an answer too.</summary>
public abstract class StringViewAnyTypeSelector<TDictionary, T> : StringView
    where TDictionary : AnyTypeDictionary<T>
{
    public TDictionary? Dictionary { get; set; }

    protected override bool ShowsPreset => true;

    public bool HasObject(string key) => Dictionary?.TryGetObject(key, out _) == true;

    public void SetObject(string? key)
    {
        T? value = default;
        // The dictionary may be null and the key too; both count as not found, with value left at
        // its default. The call is made even then, so found is what tells a miss from a stored
        // entry.
        ApplyObject(key is not null && Dictionary?.TryGetObject(key, out value) == true, value);
    }

    protected abstract void ApplyObject(bool found, T? value);

    protected override void Show() => SetObject(Value);
}

public sealed class StringViewDictionaryToStringView : StringViewAnyTypeSelector<StringDictionary, string>
{
    public StringView OutputView
    {
        get => field = Found(field);
        set;
    }

    protected override void ApplyObject(bool found, string? value)
    {
        // Only a hit is written, so the output goes on showing the text of the last key that was
        // found.
        if (found)
            OutputView.RawValue = value;
    }
}

public sealed class StringViewMaterialDictionarySelector : StringViewAnyTypeSelector<MaterialDictionary, Material>
{
    public SetMaterialView MaterialView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Applied on a miss too, so the material of an earlier key doesn't linger.
    /// </summary>
    protected override void ApplyObject(bool found, Material? value) => MaterialView.RawValue = value;
}

public abstract class StringViewConfigSelector<TDictionary, TConfig> : StringViewAnyTypeSelector<TDictionary, TConfig>
    where TDictionary : AnyTypeDictionary<TConfig>
    where TConfig : class
{
    [SceneField]
    ReferenceTypeView<TConfig>? configView;

    /// <summary>
    /// The view that gets the configuration. A new one gets the present configuration at once.
    /// </summary>
    public ReferenceTypeView<TConfig> ConfigView
    {
        get => configView = Found(configView);
        set
        {
            configView = value;
            // Runs the update after the new view is stored, since ApplyObject writes to whatever
            // ConfigView returns.
            UpdateValue();
        }
    }

    protected override void ApplyObject(bool found, TConfig? value) => ConfigView.RawValue = value;
}

public sealed class StringViewBuildingViewConfigSelector
    : StringViewConfigSelector<BuildingViewConfigDictionary, BuildingViewConfig>;

public sealed class StringViewImageViewConfigSelector
    : StringViewConfigSelector<ImageViewConfigDictionary, ImageViewConfig>;

public sealed class StringViewToPromotionViewConfigSelector
    : StringViewConfigSelector<PromotionViewConfigDictionary, PromotionViewConfig>
{
    protected override void ApplyObject(bool found, PromotionViewConfig? value)
    {
        if (found)
            ConfigView.RawValue = value;
        else
            ConfigView.Clear();
    }
}
