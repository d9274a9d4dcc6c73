/*
 * Looks up a view's text in a table and applies the value found. The generic base does the lookup
 * in Show; subclasses supply the Table and, in Apply, pass the value to a color, int or vector
 * view or turn it into a transform's scale.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands on a table's value. A key that the table lacks is a fault, but a cleared view is none.</summary>
public abstract class StringToValueView<T> : StringView
{
    protected abstract AnyTypeDictionary<T> Table { get; }

    protected abstract void Apply(T value);

    protected override void Show()
    {
        var key = Value;
        // The extra lookup is only for the empty key: without an entry for it, Apply is not called
        // and the target stays unchanged. Other keys reach GetObject directly.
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
    /// The number becomes the scale on all three axes, whatever the target had before.
    /// </summary>
    protected override void Apply(float value) => Target.LocalScale = new(value);
}

public sealed class StringToMultiplyScaleView : StringToSetScaleView
{
    Vector3 ownScale;

    protected override void Apply(float value)
    {
        // Zero marks the own scale as not yet read. It is taken before the first write, since
        // afterwards the target holds a product.
        if (ownScale == Vector3.Zero)
            ownScale = Target.LocalScale;
        // Each factor applies to the own scale: from 4, a factor of 0.5 gives 2, and a later 2
        // gives 8, not 4.
        Target.LocalScale = ownScale * value;
    }
}
