/*
 * Turns a template id into translated text, an atlas picture, plain text for other views or a
 * binding to the player's survivor. The base class supplies Value, and Show in each sealed class
 * writes the result to its target. Only the survivor view also listens for events, between
 * OnEnable and OnDisable.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(TemplateIdViewText))]
public abstract class TemplateIdView : ValueTypeView<TemplateId>
{
    public TemplateId Value => RawValue;
}

/// <summary>
/// Shows the name of the thing with its template id; with <c>suffix=".description"</c>, its description.
/// </summary>
public sealed class TemplateIdViewText : TemplateIdView
{
    public string suffix = "";

    /// <summary>
    /// Passed by reference to PatternOf, so what is stored here lasts from one Show to the next.
    /// </summary>
    string? term;

    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    /// <summary>
    /// The translation depends on the language as well as on the id.
    /// </summary>
    protected override bool FollowsLanguage => true;

    /// <summary>
    /// The suffix is part of the translation key: "goods/wood" with ".description" looks up
    /// "goods/wood.description". An empty id writes empty text without a lookup.
    /// </summary>
    protected override void Show() =>
        LabelText.Write(
            Text,
            LabelText.PatternOf(Text, ref term),
            Value.IsEmpty() ? "" : Localization.Translate(Value.value + suffix)
        );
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
        // Only the part after the last slash goes into the format, so "goods/Wood" gives "Wood"
        // where the format has its placeholder.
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

    protected override void Show() => StringView.RawValue = Value.value ?? "";
}

public sealed class TemplateIdToStringViews : TemplateIdView
{
    public StringViews stringViews = new();

    protected override void Show() => stringViews.Value = Value.value ?? "";
}

/// <summary>Binds a view to the player's survivor of that template, also if the survivor only joins later.</summary>
public sealed class TemplateIdToPlayerSurvivorView : TemplateIdView, ISurvivorTemplateAnyStateListener
{
    IListenerHandle? listener;

    public MetaEntityStateView PlayerSurvivorView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Binds a survivor that gets this template after Show found none; changes to other templates
    /// are ignored.
    /// </summary>
    public void SurvivorTemplateChanged(MetaEntityId entityId, TemplateId newTemplateId)
    {
        if (newTemplateId == Value)
            PlayerSurvivorView.RawValue = entityId;
    }

    /// <summary>
    /// Clears only if the removed entity is the bound one, as the event doesn't name its template.
    /// </summary>
    public void SurvivorTemplateRemoved(MetaEntityId entityId)
    {
        if (entityId == PlayerSurvivorView.RawValue)
            PlayerSurvivorView.Clear();
    }

    /// <summary>
    /// Writes the default id when nothing matches, which drops the survivor of the previous
    /// template.
    /// </summary>
    protected override void Show() =>
        PlayerSurvivorView.RawValue = DioramaContexts
            .SharedInstance.Contexts.meta.TryGetEntityWithSurvivorTemplate(Value)
            ?.id
            ?? default;

    protected override void OnEnable() => ListenerHandles.Take(ref listener).AddSurvivorTemplateAnyStateListener(this);

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
