/*
 * Turns a view's text into a bool or a template id and hands it to another view on each Show. The
 * bool comes from comparing the raw text, the id from the processed Value.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The text of each of these views is a key, and they hand on what it stands for.

public sealed class StringToBoolView : StringView
{
    public StringToBoolCheckType stringToBoolCheckType;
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
        // Null equals null here but not an empty text, so an unset view gives true only if
        // equalCheckString is null too.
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

    protected override void Show() => TemplateIdView.RawValue = new(Value);
}
