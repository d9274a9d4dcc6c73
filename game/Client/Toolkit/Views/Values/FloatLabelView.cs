/*
 * Writes a float into a label in two ways. FloatViewNumber and FloatViewPanelLabel give a pattern
 * and a number format to LabelText.Write, the first with the label's own pattern and the second
 * with one from a field. The views of fixed length pick out single digits by division and
 * remainder instead.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public abstract class FloatLabelView : FloatView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

/// <inheritdoc cref="IntViewNumber"/>
public sealed class FloatViewNumber : FloatLabelView
{
    public string numberFormat = "#,0.#";

    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show() => LabelText.Write(Text, LabelText.PatternOf(Text, ref term), Value, numberFormat);
}

public class FloatViewPanelLabel : FloatLabelView
{
    public string labelFormat = "{0}%";
    public string floatFormat = "00";

    protected override void Show() => LabelText.Write(Text, labelFormat, Value, floatFormat);
}

public sealed class FloatViewText : FloatViewPanelLabel;

/// <summary>
/// Shows a number in a text that always has the same length: a place that isn't needed holds a space of no width.
/// </summary>
public abstract class FloatDigitsLabelView : FloatLabelView
{
    protected const char Hidden = '\u200B';

    protected static char LastDigit(int number) => (char)('0' + number % 10);

    /// <summary>
    /// Expects the number with its higher digits still in it, so that only zeros in front vanish:
    /// for 105 the tens place gets 10 and shows 0, for 5 it gets 0 and is hidden.
    /// </summary>
    protected static char LeadingDigit(int number) => number == 0 ? Hidden : LastDigit(number);
}

/// <summary>Shows seconds up to "99.9s". Digits are cut off, not rounded.</summary>
public sealed class FloatViewDecimalSecondsPanelLabel : FloatDigitsLabelView
{
    public bool appendS = true;

    protected override void Show()
    {
        // Negative times count as 0. 7.48 becomes 74 tenths, which gives a hidden place, then 7,
        // the separator and 4.
        var tenths = (int)(Math.Max(0, Value) * 10) % 1000;
        Text.SetText([
            LeadingDigit(tenths / 100),
            LastDigit(tenths / 10),
            Localization.Culture.NumberFormat.NumberDecimalSeparator[0],
            LastDigit(tenths),
            appendS ? 's' : Hidden,
        ]);
    }
}

public sealed class FloatViewToThreeDigitIntPanelLabel : FloatDigitsLabelView
{
    protected override void Show()
    {
        // 7.6 becomes 8 and stands behind two hidden places; the last digit is shown even for 0.
        var number = (int)MathF.Round(Math.Max(0, Value)) % 1000;
        Text.SetText([LeadingDigit(number / 100), LeadingDigit(number / 10), LastDigit(number)]);
    }
}
