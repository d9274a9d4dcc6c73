namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Shows the name of the thing with its template id; with <c>suffix=".description"</c>, its description.
/// </summary>
public sealed class TemplateIdViewText : TemplateIdView
{
    public string suffix = "";

    string? term;

    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override bool FollowsLanguage => true;

    protected override void Show() =>
        LabelText.Write(
            Text,
            LabelText.PatternOf(Text, ref term),
            Value.IsEmpty() ? "" : Localization.Translate(Value.value + suffix)
        );
}
