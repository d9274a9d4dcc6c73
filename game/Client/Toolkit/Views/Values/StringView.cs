using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Its value is the raw text cut by the modifications, put into the format, and then translated.</summary>
[BindsThrough(typeof(StringViewText))]
[BindsThrough(typeof(StringViewText), typeof(Panel))]
[BindsThrough(typeof(StringViewPicture), typeof(Image))]
[BindsThrough(typeof(StringViewPicture), typeof(SpriteRenderer))]
public abstract class StringView : ReferenceTypeView<string>
{
    public bool localized;
    public bool doNotModifyEmptyString = true;
    public List<StringModification> modifications = [];

    [SceneField]
    string format = TextStyleFormats.Plain;

    public string Format
    {
        get => format;
        set
        {
            format = value;
            UpdateValue();
        }
    }

    public int Length => Value.Length;

    public string Value
    {
        get
        {
            var text = RawValue ?? "";
            if (doNotModifyEmptyString && text == "")
                return "";

            foreach (var modification in modifications)
            {
                text = modification.Apply(text);
                if (modification.IsFinal)
                    return text;
            }
            text = FormatString(text);
            return IsLocalized && text != "" ? Translate(text) : text;
        }
    }

    protected virtual bool IsLocalized => localized;
    protected override bool FollowsLanguage => IsLocalized;

    public override void Clear() => RawValue = "";

    public string FormatString(string value) =>
        format == TextStyleFormats.Plain ? value : string.Format(CultureInfo.InvariantCulture, format, value);

    /// <summary>
    /// Translates a text. Outside of the running game there is no service for that, and then no text.
    /// </summary>
    protected virtual string Translate(string term) =>
        Singletons.LocalizationService is { } service ? service.GetTranslation(term)
        : Singletons.Engine is not { Quitting: false } ? ""
        : throw new InvalidOperationException(
            $"No Localization Service available for translating term {term} on object {this}"
        );

    /// <summary>
    /// One step of cutting a text. Scene files write them as <c>modifications="RemoveStart 5, TemplateIdItem"</c>.
    /// </summary>
    /// <param name="type">What it cuts.</param>
    /// <param name="value">A number of characters, or the code of one.</param>
    public readonly record struct StringModification(StringModification.Type type, int value = 0)
    {
        public enum Type
        {
            RemoveStart,
            RemoveEnd,
            RemoveEndAfterChar,
            TemplateIdGroup,
            TemplateIdItem,
            TemplateIdItemWithoutLevel,
            FromEnd,
        }

        /// <summary>
        /// Whether nothing follows this modification, not even the format. That is so for a part of a template id,
        /// which is shown as it is.
        /// </summary>
        public bool IsFinal => type is Type.TemplateIdGroup or Type.TemplateIdItem or Type.TemplateIdItemWithoutLevel;

        public static StringModification Parse(string text)
        {
            var (type, value) = ModificationText.Split<Type>(text);
            return new(
                type,
                value is [var sign] && !char.IsDigit(sign) ? sign : int.Parse(value, CultureInfo.InvariantCulture)
            );
        }

        public string Apply(string text) =>
            type switch
            {
                Type.RemoveStart => text.Length < value ? "" : text[value..],
                Type.RemoveEnd => text.Length < value ? "" : text[..^value],
                Type.FromEnd => text.Length < value ? "" : text[^value..],
                Type.RemoveEndAfterChar => text.LastIndexOf((char)value) is > 0 and var at ? text[..at] : text,
                _ when !IsFinal => throw ModificationText.Unknown(type),
                _ => text.Split('/', 3) is [_, var group, var item] ? PartOfId(group, item) : "",
            };

        string PartOfId(string group, string item) =>
            type switch
            {
                Type.TemplateIdGroup => group,
                Type.TemplateIdItemWithoutLevel when item.LastIndexOf('_') is >= 0 and var at => item[..at],
                _ => item,
            };
    }
}

/// <summary>A text view that feeds another one.</summary>
public abstract class StringToTextView : StringView
{
    public StringView StringView
    {
        get => field = Found(field);
        set;
    }
}

public sealed class StringSetFormatView : StringView
{
    public string key = TextStyleFormats.Plain;

    public StringFormatView StringFormatView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => StringFormatView.SetString(key, Value);
}

public sealed class StringViewStringViewFormat : StringToTextView
{
    protected override void Show() => StringView.Format = Value;
}

public sealed class StringViewPlayerDisplayName : StringToTextView
{
    protected override bool FollowsLanguage => true;

    protected override void Show()
    {
        // The view also shows its value when it is enabled. A player isn't unknown while his name is still to come.
        if (RawValue is not null)
            StringView.RawValue = Value is "" or "<VIP></VIP>" ? Localization.Translate("text_name_unknown") : Value;
    }
}

public sealed class ReplaceStringView : StringView
{
    public StringViews _stringView = new();
    public bool isReplaceStringLocalized;
    public string oldString = "";
    public string newString = "";

    protected override bool UpdateOnEqualValue => true;

    public string GetNewString() => isReplaceStringLocalized ? Localization.Translate(newString) : newString;

    protected override void Show() => _stringView.Value = Value == oldString ? GetNewString() : Value;
}

public sealed class StringLengthView : ReferenceTypeView<StringView>
{
    public IntView StringLength
    {
        get => field = Found(field);
        set;
    }

    public override void Clear()
    {
        base.Clear();
        StringLength.Clear();
    }

    protected override void Show() => StringLength.RawValue = RawValue?.Length ?? 0;
}
