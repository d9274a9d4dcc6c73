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

/// <summary>Shows the plain number, or the label's own text with the number in place of {0}.</summary>
public class IntViewNumber : IntLabelView
{
    public string numberFormat = "N0";

    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show() => Write(Value);

    protected void Write(int number) =>
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), number, numberFormat);
}

public class IntViewPanelLabel : IntLabelView
{
    public string labelFormat = "{0}%";
    public string floatFormat = "00";

    protected override void Show() => LabelText.Write(Text, labelFormat, Value, floatFormat);
}

public sealed class IntViewText : IntViewPanelLabel;
