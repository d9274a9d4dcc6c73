namespace Wrenfield.Dunmarrow.Diorama;

// Most menus are frames: the views in their layout bind themselves, and the menu adds a few click handlers at most.

/// <summary>A menu that has nothing to fill in when it opens.</summary>
public abstract class EmptyMenu<TArgs> : UIMenu<TArgs>
{
    protected static IMenuService Menus => Singletons.MenuService;

    public override void Init(TArgs args) { }
}

/// <summary>A menu that shows its texts <c>Menu_&lt;Menu&gt;_Title</c> and <c>Menu_&lt;Menu&gt;_Text</c>.</summary>
public abstract class TitledMenu<TArgs> : EmptyMenu<TArgs>
{
    public StringViews TitleViews = new();
    public StringViews DescriptionViews = new();

    public override void Init(TArgs args) => (TitleViews.Value, DescriptionViews.Value) = (Kind.TitleKey, Kind.TextKey);
}

/// <summary>Stands in for a menu that has no class of its own.</summary>
public sealed class PlainMenu : UIMenu
{
    const string Parts = "Templates/Menu/Parts";

    protected override MenuKind Kind => field ??= MenuKind.Named(Name);

    /// <summary>
    /// Returns the layout for a menu without a file: its texts and a close button. The layout of a heads-up display
    /// leaves the world in reach.
    /// </summary>
    public static Template TemplateFor(MenuKind kind, MenuConfig config)
    {
        var root = (kind.Behaviour ?? typeof(PlainMenu)).FullName;
        var (title, text) = ($"title='{kind.TitleKey}'", $"text='{kind.TextKey}'");
        var (style, content) = config switch
        {
            HudMenu => ("style='hud'", $"file='{Parts}/PlainHud' {title}"),
            ScreenMenu => ($"style='screen' close='GoBack' {title}", $"file='{Parts}/PlainPage'"),
            _ => ("style='popup'", $"file='{Parts}/PlainPanel' {title}"),
        };
        return Template.Parse(
            $"<{root} name='{kind.Name}' {style}><Use {content} {text}/></{root}>",
            $"Menus/{kind.Name}"
        );
    }
}
