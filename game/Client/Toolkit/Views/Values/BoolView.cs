/*
 * The bases for views of a flag, and the views that turn a flag into some other value. A flag
 * arrives as RawValue, Value applies the inversion, and Show passes the result on. The converters
 * choose between a True and a False value and push it into further views, so views can be chained.
 * The two argument views instead feed one side each of a shared BoolCombinedViews.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(BoolViewSceneObjectActive))]
public abstract class BoolView : ValueTypeView<bool>
{
    public bool invert;

    /// <summary>
    /// Inverts only when invert is set: raw true with invert gives false, raw false with invert
    /// gives true. Subclasses should read this, as RawValue ignores invert.
    /// </summary>
    public bool Value => RawValue != invert;

    protected override bool ShowsPreset => true;
}

/// <summary>A flag view that makes something happen. So it does nothing before its flag changes.</summary>
public abstract class BoolEventView : BoolView
{
    protected override bool ShowsPreset => false;
}

/// <summary>
/// Holds the combiner. A first and a second argument view must reach the same one for their flags
/// to meet.
/// </summary>
public abstract class BoolArgumentView : BoolView
{
    public BoolCombinedViews BoolCombinedViews
    {
        get => field = Found(field);
        set;
    }
}

public sealed class BoolFirstArgumentView : BoolArgumentView
{
    protected override void Show() => BoolCombinedViews.FirstArgumentChanged(Value);
}

public sealed class BoolSecondArgumentView : BoolArgumentView
{
    protected override void Show() => BoolCombinedViews.SecondArgumentChanged(Value);
}

public abstract class BoolToValueBaseView<T> : BoolView
    where T : struct, IEquatable<T>
{
    public ValueTypeViews<ValueTypeView<T>, T> resultViews = new();
    public T True;
    public T False;

    protected override void Show() => resultViews.Value = Value ? True : False;
}

public abstract class BoolToReferenceBaseView<T> : BoolView
    where T : class
{
    /// <summary>
    /// True and False may be null here, and a null is passed on to the result views like any other
    /// value.
    /// </summary>
    public ReferenceTypeViews<ReferenceTypeView<T>, T> resultViews = new();
    public T? True;
    public T? False;

    protected override void Show() => resultViews.Value = Value ? True : False;
}

public sealed class BoolToFloatView : BoolToValueBaseView<float>;

public sealed class BoolToVector3View : BoolToValueBaseView<Vector3>;

public sealed class BoolToStringView : BoolView
{
    public StringViews stringViews = new();
    public string True = "";
    public string False = "";

    protected override void Show() => stringViews.Value = Value ? True : False;
}

public sealed class BoolToStringViewFormat : BoolView
{
    public string True = TextStyleFormats.Plain;
    public string False = TextStyleFormats.Negative;

    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Changes only how the text view formats, and leaves its text to whoever sets that.
    /// </summary>
    protected override void Show() => StringView.Format = Value ? True : False;
}
