/*
 * Writes what a context's SimpleMenu components need, or nothing if the context is imported or has
 * none. The first half extends partial types: the service interface, its implementation, the
 * configuration dictionary and the list of menu kinds. The second half moves the writer to the
 * Interface namespace and adds the system classes of each menu. The interface and the service take
 * their signatures from the same two helpers, so a change to OpenHead or ChildHead reaches both.
 * The generated text names uiContext, UIContext and UIMatcher outright, so it fits a context
 * called UI.
 */
namespace Tessel.Generator;

/// <summary>For each menu its five operations of the menu service, its systems, and its line in the list of all menus.</summary>
static class MenuFamily
{
    public static Output? Write(ContextModel context)
    {
        var menus = context.Marked("SimpleMenu").ToList();
        if (context.IsImported || menus.Count == 0)
            return null;

        var code = CodeWriter.For(context);
        using (code.Open("partial interface IMenuService"))
            menus.ForEach(menu => WriteOperations(code, menu));
        using (code.Open("partial class MenuService"))
            menus.ForEach(menu => WriteService(code, menu));
        using (code.Open("partial class MenuConfigDictionary"))
            menus.ForEach(menu => code.Write($"""public MenuConfigAsset {menu.Name} => this["{menu.Name}"];"""));
        using (code.Open("partial class MenuKind"))
        {
            // Each entry can open its menu without knowing its fields: a menu with two fields is
            // opened with default!, default!, and a flag menu with no arguments. The optional
            // asGlobalPopup stays true.
            code.Write("public static IReadOnlyList<MenuKind> All { get; } =\n[");
            foreach (var menu in menus)
                code.Write(
                    $"""    new("{menu.Name}", typeof({menu.Base}), UIMatcher.{menu.Name}, {menu.Index}, static menus => menus.Open{menu.Name}({menu.Fields.Commas(_ => "default!")})),"""
                );
            code.Write("];");
        }

        // This call changes the writer itself, so it has to follow the partial types above, which
        // belong to the context's own namespace.
        code.Namespace($"{context.Namespace}.Interface");
        menus.ForEach(menu => WriteSystems(code, menu));
        return code.Finish($"{context.Name}Menus");
    }

    static string OpenHead(ComponentModel menu) =>
        $"IProgressResult Open{menu.Name}({Leading(menu)}bool asGlobalPopup = true)";

    static string ChildHead(ComponentModel menu) =>
        $"IProgressResult Open{menu.Name}AsChildOf(MenuConfig parent, {Leading(menu)}OpenMenuWithChildFlags flags = OpenMenuWithChildFlags.None)";

    /// <summary>
    /// The comma belongs to the fields: one float field gives "float newValue, " and a flag gives
    /// nothing, so the parameter that follows fits in both cases.
    /// </summary>
    static string Leading(ComponentModel menu) => menu.IsFlag ? "" : $"{menu.Parameters}, ";

    static void WriteOperations(CodeWriter code, ComponentModel menu) =>
        code.Write(
            $$"""
            {{OpenHead(menu)}};
            {{ChildHead(menu)}};
            void Close{{menu.Name}}(bool force = true);
            bool Is{{menu.Name}}Open { get; }
            MenuConfig {{menu.Name}} { get; }

            """
        );

    static void WriteService(CodeWriter code, ComponentModel menu)
    {
        var x = menu.Name;
        // A flag has no values, so the lambda sets its property and can be static. Otherwise it
        // captures the parameters of the method around it, whose names come from the same NewName
        // as Arguments.
        var give = menu.IsFlag
            ? $"static entity => entity.{menu.FlagName} = true"
            : $"entity => entity.Replace{x}({menu.Arguments})";
        // A menu counts as open while the UI context has an entity with its component, so Open and
        // OpenAsChild are handed that entity even when it is null.
        code.Write(
            $"""
            public {OpenHead(menu)} => Open(uiContext.{x}Entity, "{x}", {give}, asGlobalPopup);
            public {ChildHead(menu)} => OpenAsChild(uiContext.{x}Entity, "{x}", {give}, parent, flags);
            public void Close{x}(bool force = true) => Close(uiContext.{x}Entity, force);
            public bool Is{x}Open => uiContext.{x}Entity is not null;
            public MenuConfig {x} => Configs.{x}.MenuConfig;

            """
        );
    }

    static void WriteSystems(CodeWriter code, ComponentModel menu)
    {
        var x = menu.Name;
        // The names ui and menus given here are used again in the base constructor call below, so
        // they must change together.
        var parameters = code.FamilyMember(
            "SimpleMenuFeature",
            $"{x}Systems",
            new("UIContext", "ui"),
            new("IMenuService", "menus")
        );
        code.Write(
            $"""
            public sealed class {x}Systems({parameters})
                : MenuSystems(new Notify{x}OnInfoChangeSystem(ui), new Notify{x}OnAddedSystem(ui), new Load{x}System(ui, menus));
            public sealed class Notify{x}OnInfoChangeSystem(UIContext ui) : NotifyMenuOnInfoChangeSystem<{menu.Base}>(ui);
            public sealed class Notify{x}OnAddedSystem(UIContext ui) : NotifyMenuOnAddedSystem<{menu.Base}>(ui);
            public sealed class Load{x}System(UIContext ui, IMenuService menus) : LoadMenuSystem<{menu.Base}>(ui, menus);

            """
        );
    }
}
