/*
 * Passes a template id on as a picture or as plain text, with Show in each sealed class writing
 * Value to its target.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(TemplateIdViewText))]
public abstract class TemplateIdView : ValueTypeView<TemplateId>
{
    public TemplateId Value => RawValue;
}

/// <summary>The picture of the atlas that is named after the last word of the id.</summary>
public sealed class TemplateIdViewPicture : TemplateIdView
{
    public string format = TextStyleFormats.Plain;

    public IShowsSprite Target
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        (Target as Image)?.NeedsSprite = true;
        // With the default format, "goods/Wood" becomes "Wood", and Find tries "wood" next. An
        // empty id skips the search and removes the picture.
        Target.Sprite = Value.IsEmpty()
            ? null
            : StringViewPicture.Find(format.Replace(TextStyleFormats.Plain, Path.GetFileName(Value.value)));
    }
}

public sealed class TemplateIdToStringView : TemplateIdView
{
    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// An id without a value is passed on as empty text, not as null.
    /// </summary>
    protected override void Show() => StringView.RawValue = Value.value ?? "";
}

public sealed class TemplateIdToStringViews : TemplateIdView
{
    public StringViews stringViews = new();

    protected override void Show() => stringViews.Value = Value.value ?? "";
}
