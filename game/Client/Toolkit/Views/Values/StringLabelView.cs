namespace Wrenfield.Dunmarrow.Diorama;

public abstract class StringLabelView : StringView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }
}

/// <summary>
/// Shows the text of a key, in place of {0} if the label's own text has one. A label without tags, as for what players
/// have written, shows it untranslated.
/// </summary>
public sealed class StringViewText : StringLabelView
{
    string? term;

    protected override bool IsLocalized => localized || Text.RichText;
    protected override bool FollowsLanguage => true;

    // The loading screen shows texts before there are services, so the engine translates them here.
    protected override string Translate(string term) => Localization.Translate(term);

    protected override void Show()
    {
        // Until the first value comes, the label keeps the text from its scene file, unless that is a pattern.
        var pattern = LabelText.PatternOf(Text, ref term);
        if (RawValue is not null || pattern != TextStyleFormats.Plain)
            LabelText.Write(Text, pattern, Value);
    }
}

/// <summary>
/// Writes its text into a label. An empty value leaves the label as it is, unless told otherwise.
/// </summary>
public sealed class StringViewPanelLabel : StringLabelView
{
    public bool DontIgnoreNullOrEmptyValue;

    protected override void Show()
    {
        if (Value is var text && (DontIgnoreNullOrEmptyValue || text != ""))
            Text.Text = text;
    }
}

/// <summary>Writes its text into a label in the world. An empty value leaves the label as it is.</summary>
public sealed class StringViewWorldLabel : StringLabelView
{
    protected override void Show()
    {
        if (Value is not "" and var text)
            Text.Text = text;
    }
}

public sealed class StringViewPanelLabelLocalizedPlaceholder : StringLabelView
{
    public string localizationTerm = "";
    public string placeholder = TextStyleFormats.Plain;

    protected override bool FollowsLanguage => true;

    protected override void Show() =>
        Text.Text = Singletons.LocalizationService?.GetTranslation(localizationTerm).Replace(placeholder, Value) ?? "";
}
