/*
 * Turns numbers into text for a StringView, which does the showing. The two abstract bases find
 * that view, and the classes derived from them set its RawValue to the text, its Format to a
 * pattern chosen by sign, or both.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A whole number that becomes the text of another view.</summary>
public abstract class IntToTextView : IntView
{
    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

/// <inheritdoc cref="IntToTextView"/>
public abstract class FloatToTextView : FloatView
{
    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

public sealed class IntToStringView : IntToTextView
{
    public string labelFormat = "0";

    /// <summary>
    /// The invariant culture keeps signs and separators the same in each language.
    /// </summary>
    protected override void Show() => StringView.RawValue = Value.ToString(labelFormat, CultureInfo.InvariantCulture);
}

public sealed class FloatToStringView : FloatToTextView
{
    /// <summary>
    /// A format of "0" rounds to a whole number, so 2.7 becomes "3"; "0.0" would keep one decimal.
    /// </summary>
    public string labelFormat = "0";

    protected override void Show() => StringView.RawValue = Value.ToString(labelFormat, CultureInfo.InvariantCulture);
}

/// <summary>
/// Rich text patterns by sign, with {0} as the place of the number.
/// </summary>
static class TextStyleFormats
{
    public const string Plain = "{0}";
    public const string Positive = "<style=\"Positive\">{0}</style>";
    public const string Negative = "<style=\"Negative\">{0}</style>";
}

public sealed class IntSignToStringView : IntToTextView
{
    public string Positive = TextStyleFormats.Positive;
    public string Zero = TextStyleFormats.Plain;
    public string Negative = TextStyleFormats.Negative;

    protected override void Show()
    {
        // The format is set before the text, so that a new number isn't combined with the pattern
        // for the sign of the last one.
        StringView.Format =
            Value > 0 ? Positive
            : Value < 0 ? Negative
            : Zero;
        StringView.RawValue = Value.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>
/// Chooses the format by the sign of its number. Another view gives the number that is shown.
/// </summary>
public sealed class FloatSignToStringViewFormat : FloatToTextView
{
    public string Positive = TextStyleFormats.Positive;
    public string Zero = TextStyleFormats.Plain;
    public string Negative = TextStyleFormats.Negative;

    /// <summary>
    /// The exact sign counts, so -0.4 is negative even where the shown number is rounded to 0.
    /// Math.Sign throws for NaN.
    /// </summary>
    protected override void Show() =>
        StringView.Format = Math.Sign(Value) switch
        {
            > 0 => Positive,
            < 0 => Negative,
            _ => Zero,
        };
}

public sealed class IntViewEnumString : IntToTextView
{
    public string enumTypeName = "";

    protected override void Show()
    {
        // An unknown type name leaves the text as it was. A number without a member gives null:
        // with CostType, 100 gives "CurrencyGold" and 7 gives null.
        if (WrenfieldEnumType.Find(enumTypeName) is { } type)
            StringView.RawValue = Enum.GetName(type, Value);
    }
}
