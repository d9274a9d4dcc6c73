namespace Balance.Tests;

/// <summary>The game's data, made once. Each test gets its own copy, because tests run side by side.</summary>
static class Shipped
{
    static readonly BalanceTree Made = GameContent.Make();

    public static BalanceTree Tree => Made.Copy();

    /// <summary>The tree with one document changed.</summary>
    public static BalanceTree With<T>(TemplateId id, Action<T> change)
        where T : IdData
    {
        var tree = Tree;
        var document = Json.DeserializeFast<T>(Json.SerializeFast(tree.Get<T>(id)));
        tree.Remove(id);
        tree.Add(id, document);
        change(document);
        return tree;
    }
}
