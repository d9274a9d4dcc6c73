/*
 * Turns the text of a view into a bool, a template id or an entry of a lookup table, and passes
 * the result to another view or a transform. For the tables, Show looks up the modified, formatted
 * and translated Value, and a subclass decides in Apply or ApplyObject where the result goes. The
 * StringToValueView family applies nothing for an empty key that its table lacks. The
 * StringViewAnyTypeSelector family reports each lookup, hit or miss, and leaves the reaction to a
 * miss to the subclass.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

// The text of each of these views is a key, and they hand on what it stands for.

public sealed class StringToBoolView : StringView
{
    public StringToBoolCheckType stringToBoolCheckType;
    /// <summary>
    /// Compared exactly, including case. Null matches only a raw text that is null, not an empty
    /// one.
    /// </summary>
    public string? equalCheckString;

    public enum StringToBoolCheckType
    {
        None,
        StringEqualsCheck,
    }

    public BoolView BoolView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        // The check uses RawValue, so modifications, format and translation have no say in it.
        // With None the target view keeps what it has.
        if (stringToBoolCheckType == StringToBoolCheckType.StringEqualsCheck)
            BoolView.RawValue = RawValue == equalCheckString;
        else if (stringToBoolCheckType != StringToBoolCheckType.None)
            throw new ArgumentOutOfRangeException(null, stringToBoolCheckType, "There is no such check.");
    }
}

public sealed class StringToTemplateIdView : StringView
{
    public TemplateIdView TemplateIdView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// The id is built from the finished Value, so a modification can cut the text down to the id
    /// first. An empty text is passed on as well.
    /// </summary>
    protected override void Show() => TemplateIdView.RawValue = new(Value);
}

/// <summary>Hands on a table's value. A key that the table lacks is a fault, but a cleared view is none.</summary>
public abstract class StringToValueView<T> : StringView
{
    protected abstract AnyTypeDictionary<T> Table { get; }

    protected abstract void Apply(T value);

    protected override void Show()
    {
        // Value is computed anew on each read, so it is read once and the same key serves both the
        // test and the lookup.
        var key = Value;
        // An empty key counts only if the table has an entry for it; otherwise nothing is applied
        // and the target keeps its last value. Any other key goes straight to GetObject.
        if (key != "" || Table.TryGetObject(key, out _))
            Apply(Table.GetObject(key));
    }
}

public sealed class StringToColorView : StringToValueView<Color>
{
    public ColorDictionary colorDictionary = new();

    public ColorView ColorView
    {
        get => field = Found(field);
        set;
    }

    protected override AnyTypeDictionary<Color> Table => colorDictionary;

    protected override void Apply(Color value) => ColorView.RawValue = value;
}

public sealed class StringToIntView : StringToValueView<int>
{
    public IntDictionary intDictionary = new();

    public IntView IntView
    {
        get => field = Found(field);
        set;
    }

    protected override AnyTypeDictionary<int> Table => intDictionary;

    protected override void Apply(int value) => IntView.RawValue = value;
}

public sealed class StringToVector2View : StringToValueView<Vector2>
{
    public Vector2Views vector2Views = new();
    public Vector2Dictionary vector2Dictionary = new();

    protected override AnyTypeDictionary<Vector2> Table => vector2Dictionary;

    protected override void Apply(Vector2 value) => vector2Views.Value = value;
}

public sealed class StringViewDictionaryToVector3View : StringToValueView<Vector3>
{
    public Vector3Views outputViews = new();
    public Vector3Dictionary vector3Dictionary = new();

    protected override AnyTypeDictionary<Vector3> Table => vector3Dictionary;

    protected override void Apply(Vector3 value) => outputViews.Value = value;
}

public class StringToSetScaleView : StringToValueView<float>
{
    public FloatDictionary floatDictionary = new();

    public Transform Target
    {
        get => field = Found(field);
        set;
    }

    protected override AnyTypeDictionary<float> Table => floatDictionary;

    /// <summary>
    /// One number sets all three axes and replaces the scale that the target had.
    /// </summary>
    protected override void Apply(float value) => Target.LocalScale = new(value);
}

public sealed class StringToMultiplyScaleView : StringToSetScaleView
{
    /// <summary>
    /// The target's scale from before the first multiplication. Zero means that it has not been
    /// read yet.
    /// </summary>
    Vector3 ownScale;

    protected override void Apply(float value)
    {
        if (ownScale == Vector3.Zero)
            ownScale = Target.LocalScale;
        // Multiplying the remembered scale, not the current one, keeps factors from piling up:
        // with an own scale of 2, the factor 1.5 gives 3, and a following 0.5 gives 1 rather than
        // 1.5.
        Target.LocalScale = ownScale * value;
    }
}

/// <summary>Like <see cref="StringToValueView{T}"/>, but a missing key or table is an answer too.</summary>
public abstract class StringViewAnyTypeSelector<TDictionary, T> : StringView
    where TDictionary : AnyTypeDictionary<T>
{
    public TDictionary? Dictionary { get; set; }

    protected override bool ShowsPreset => true;

    /// <summary>
    /// Without a dictionary the lookup yields null, which the comparison with true turns into
    /// false.
    /// </summary>
    public bool HasObject(string key) => Dictionary?.TryGetObject(key, out _) == true;

    public void SetObject(string? key)
    {
        T? value = default;
        // A null key or a missing dictionary skips the lookup, so value stays at its default and
        // found is false. ApplyObject is called in either case, which lets subclasses clear their
        // target on a miss.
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
        // On a miss the output keeps its previous text.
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
    /// The found flag is not looked at, so a miss replaces the material too, with null if there is
    /// no dictionary.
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
            // The field must be set first, because the update is meant to reach the new view.
            UpdateValue();
        }
    }

    /// <summary>
    /// A miss overwrites the configuration as well, so a view doesn't keep the one of an earlier
    /// key.
    /// </summary>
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
