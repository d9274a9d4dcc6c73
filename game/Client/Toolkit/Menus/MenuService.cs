namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What becomes of a menu when a child is opened on it. It always becomes inactive.</summary>
[Flags]
public enum OpenMenuWithChildFlags
{
    None = 0,
    CloseParentWhenParentActive = 1,
    UnloadParentUntilParentActive = 2,
    CloseParentMenu = CloseParentWhenParentActive | UnloadParentUntilParentActive,
}

/// <summary>
/// Opens and closes menus. Each menu has <c>OpenX</c>, <c>OpenXAsChildOf</c>, <c>CloseX</c>, <c>IsXOpen</c> and its
/// settings <c>X</c>, all generated. A menu is open as soon as its entity exists; its object follows some frames later.
/// Opening an open menu only replaces its arguments.
/// </summary>
public partial interface IMenuService
{
    /// <summary>Whether menus can be opened. The settings of all must have been loaded before that.</summary>
    bool IsReady { get; }

    MenuConfig ConfigOf(string menu);
    bool DoesCurrentActiveMenuHasSurvivorBorderDragEnabled();
}

public sealed partial class MenuService : IMenuService, IDisposable
{
    readonly UIContext uiContext;
    readonly IAsyncResult<MenuConfigDictionary> dictionary;
    readonly IGroup<UIEntity> active;
    readonly IGroup<UIEntity> shown;

    // If the dictionary fails to load, that is reported elsewhere, and these usual settings keep the game playable.
    readonly MenuConfigDictionary fallback = new();

    public MenuService(UIContext uiContext, IAsyncResult<MenuConfigDictionary> dictionary)
    {
        (this.uiContext, this.dictionary) = (uiContext, dictionary);
        dictionary.Retain(this);
        active = uiContext.GetGroup(UIMatcher.UIMenuActive);
        shown = uiContext.GetGroup(
            UIMatcher
                .AllOf(UIMatcher.UIMenuActive, UIMatcher.UIMenuConfig, UIMatcher.UIMenuReference)
                .NoneOf(UIMatcher.Destroy)
        );
    }

    public bool IsReady => dictionary.IsDone;

    MenuConfigDictionary Configs =>
        IsReady
            ? dictionary.Result ?? fallback
            : throw new UIException(
                "Dictionary has not finished loading, yet. You are not allowed to open menus, yet."
            );

    public MenuConfig ConfigOf(string menu) => Configs[menu].MenuConfig;

    public bool DoesCurrentActiveMenuHasSurvivorBorderDragEnabled() =>
        First(shown)?.UIMenuConfig.MenuConfig.survivorBorderDragEnabled == true;

    public void Dispose() => dictionary.Release(this);

    EmptyResult Open(UIEntity? open, string name, Action<UIEntity> giveArguments, bool asGlobalPopup)
    {
        if (open is not null)
            giveArguments(open);
        else if (Create(name, giveArguments) is var menu && !asGlobalPopup && First(active) is { } lower)
            menu.AddUIMenuStackDependency(lower.id);
        return EmptyResult.Instance;
    }

    EmptyResult OpenAsChild(
        UIEntity? open,
        string name,
        Action<UIEntity> giveArguments,
        MenuConfig parent,
        OpenMenuWithChildFlags flags
    )
    {
        if (open is not null)
        {
            giveArguments(open);
            return EmptyResult.Instance;
        }

        var lower = uiContext.TryGetEntityWithUIMenuConfig(parent)
            ?? throw new UIException($"Menu parent {parent} does not exist.");
        if (!lower.IsUIMenuActive)
            throw new UIException($"Menu parent {lower} is not active.");

        lower.IsUIMenuActive = false;
        lower.IsUIMenuDestroyWhenActive |= flags.HasFlag(OpenMenuWithChildFlags.CloseParentWhenParentActive);
        lower.IsUIMenuHideUntilActive |= flags.HasFlag(OpenMenuWithChildFlags.UnloadParentUntilParentActive);

        var child = Create(name, giveArguments);
        child.AddUIMenuStackDependency(lower.id);
        child.IsUIMenuActive = true;
        return EmptyResult.Instance;
    }

    void Close(UIEntity? menu, bool force)
    {
        if (menu is null)
            return;
        if (!force && uiContext.GetEntitiesWithUIMenuStackDependency(menu.id).Count > 0)
            menu.IsUIMenuDestroyWhenActive = true;
        else
            menu.IsDestroy = true;
    }

    UIEntity Create(string name, Action<UIEntity> giveArguments)
    {
        var config = ConfigOf(name);

        // A menu keeps its settings until the end of the frame in which it closes, and only one may have them. The new
        // one would be refused.
        if (uiContext.TryGetEntityWithUIMenuConfig(config) is { IsDestroy: true } closing)
            closing.RemoveUIMenuConfig();

        var menu = uiContext.CreateEntity();
        giveArguments(menu);
        menu.AddUIMenuConfig(config);
        return menu;
    }

    static UIEntity? First(IGroup<UIEntity> group)
    {
        foreach (var menu in group)
            return menu;
        return null;
    }
}

public sealed partial class ClientServices
{
    /// <summary>Without an executor, as in a test of systems alone, every menu has the usual settings.</summary>
    public IMenuService MenuService
    {
        get =>
            field ??= new MenuService(
                UIContext,
                Executor is { } executor
                    ? executor.Run(new LoadMenuConfigDictionaryJob())
                    : new InstantResult<MenuConfigDictionary>(new())
            );
        init;
    }
}

public sealed partial class Singletons
{
    public static IMenuService MenuService => Client?.MenuService!;
}
