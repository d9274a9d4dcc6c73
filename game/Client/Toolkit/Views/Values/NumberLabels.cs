namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Writes a value into a pattern such as "Night {0}", and that into a label, without garbage.</summary>
static class LabelText
{
    const string Placeholder = "{0}";

    public static void Write<T>(Label label, string pattern, T number, string numberFormat)
        where T : ISpanFormattable
    {
        Span<char> digits = stackalloc char[64];
        number.TryFormat(digits, out var length, numberFormat, Localization.Culture);
        Write(label, pattern, digits[..length]);
    }

    public static void Write(Label label, string pattern, ReadOnlySpan<char> value)
    {
        var at = pattern.IndexOf(Placeholder, StringComparison.Ordinal);
        if (at < 0)
        {
            label.SetText(pattern);
            return;
        }

        var length = pattern.Length - Placeholder.Length + value.Length;
        var text = length <= 256 ? stackalloc char[length] : new char[length];
        pattern.AsSpan(0, at).CopyTo(text);
        value.CopyTo(text[at..]);
        pattern.AsSpan(at + Placeholder.Length).CopyTo(text[(at + value.Length)..]);
        label.SetText(text);
    }

    /// <summary>Returns the label's own text, translated, if that has a place for the value.</summary>
    /// <param name="label">It forgets its text key with the first value.</param>
    /// <param name="term">Keeps the key for the values after that.</param>
    public static string PatternOf(Label label, ref string? term)
    {
        var pattern = Localization.Translate(term ??= label.Term ?? "");
        return pattern.Contains(Placeholder, StringComparison.Ordinal) ? pattern : Placeholder;
    }
}

public abstract class IntLabelView : IntView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

public abstract class FloatLabelView : FloatView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

/// <summary>Shows the plain number, or the label's own text with the number in place of {0}.</summary>
public class IntViewNumber : IntLabelView
{
    public string numberFormat = "0";

    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show() => Write(Value);

    protected void Write(int number) =>
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), number, numberFormat);
}

/// <inheritdoc cref="IntViewNumber"/>
public sealed class FloatViewNumber : FloatLabelView
{
    public string numberFormat = "0.#";

    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show() => LabelText.Write(Text, LabelText.PatternOf(Text, ref term), Value, numberFormat);
}

public class IntViewPanelLabel : IntLabelView
{
    public string labelFormat = "{0}%";
    public string floatFormat = "00";

    protected override void Show() => LabelText.Write(Text, labelFormat, Value, floatFormat);
}

public sealed class IntViewText : IntViewPanelLabel;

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

    protected static char LeadingDigit(int number) => number == 0 ? Hidden : LastDigit(number);
}

/// <summary>Shows seconds up to "99.9s". Digits are cut off, not rounded.</summary>
public sealed class FloatViewDecimalSecondsPanelLabel : FloatDigitsLabelView
{
    public bool appendS = true;

    protected override void Show()
    {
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
        var number = (int)MathF.Round(Math.Max(0, Value)) % 1000;
        Text.SetText([LeadingDigit(number / 100), LeadingDigit(number / 10), LastDigit(number)]);
    }
}
