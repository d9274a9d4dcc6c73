namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One of the menus, for code that treats them all alike. The generator writes the list <c>All</c>.</summary>
public sealed partial class MenuKind(
    string name,
    Type arguments,
    IMatcher<UIEntity> matcher,
    int componentIndex,
    Action<IMenuService> open
)
{
    public string Name => name;
    public Type Arguments => arguments;
    public IMatcher<UIEntity> Matcher => matcher;
    public int ComponentIndex => componentIndex;

    public string TitleKey => $"Menu_{name}_Title";

    /// <summary>
    /// The key of the menu's text. A menu without a text of its own says that there is nothing in it yet.
    /// </summary>
    public string TextKey => Localization.Has($"Menu_{name}_Text") ? $"Menu_{name}_Text" : "Menu_Plain_Text";

    /// <summary>The class of the menu's behaviour; null while nobody has written one.</summary>
    public Type? Behaviour =>
        Array.Find(typeof(MenuKind).Assembly.GetTypes(), type =>
            !type.IsAbstract
            && type.IsSubclassOf(typeof(UIMenu))
            && type.IsAssignableTo(typeof(UIMenu<>).MakeGenericType(arguments))
        );

    public static MenuKind? Find(string? name) => All.FirstOrDefault(kind => kind.Name == name);

    public static MenuKind Named(string name) =>
        Find(name) ?? throw new ArgumentException($"There is no menu '{name}'.");

    public static MenuKind Of<TArgs>() => Cache<TArgs>.Kind;

    /// <summary>Opens the menu with empty arguments.</summary>
    public void Open(IMenuService menus) => open(menus);

    public UIEntity? EntityIn(UIContext ui) => ui.GetGroup(matcher).GetSingleEntity();

    public override string ToString() => name;

    static class Cache<TArgs>
    {
        public static readonly MenuKind Kind = All.First(kind => kind.Arguments == typeof(TArgs));
    }
}
