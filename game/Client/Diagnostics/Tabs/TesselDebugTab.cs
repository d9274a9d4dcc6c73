/*
 * Draws a tree of contexts, entities, components and fields, read anew at each call of RenderPage.
 * Only what is unfolded is kept, in openContexts and unfolded. Reflection supplies the fields, so
 * new component types appear without changes here.
 */
using System.Reflection;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>All entities of a context, each with its components and their values, as they are now.</summary>
public sealed class TesselDebugTab : IDebugTab
{
    /// <summary>
    /// Unfolded entities by context name and creationIndex. The index is used because an entity's
    /// text can change with its components, which would fold it again.
    /// </summary>
    readonly Dictionary<string, HashSet<int>> unfolded = [];
    readonly HashSet<string> openContexts = [];
    readonly WordFilter filter = new();

    public string Name => "Tessel";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        filter.Draw();
        var client = DioramaContexts.SharedInstance;
        DrawContextData(client.Contexts.core);
        DrawContextData(client.Contexts.command);
        DrawContextData(client.Contexts.meta);
        DrawContextData(client.UI);
        DrawContextData(client.Tutorial);
        DrawContextData(client.Action);
        DrawContextData(client.Input);
        DrawContextData(client.IAP);
    }

    void DrawContextData<TEntity>(IContext<TEntity>? context)
        where TEntity : Entity, new()
    {
        if (context is null)
            return;

        var name = context.contextInfo.name;
        if (!Gui.Toggle(name, openContexts.Contains(name)))
        {
            // Closing a context keeps its unfolded entities, so they are open again when it is
            // reopened.
            openContexts.Remove(name);
            return;
        }
        openContexts.Add(name);
        if (!unfolded.TryGetValue(name, out var entities))
            unfolded[name] = entities = [];

        using var indent = Gui.Indent();
        foreach (var entity in context.GetEntities())
        {
            var text = entity.ToString()!;
            // A filtered entity is skipped before its toggle, so it stays unfolded for when it
            // matches again.
            if (!filter.Passes(text))
                continue;
            if (!Gui.Toggle(text, entities.Contains(entity.creationIndex)))
            {
                entities.Remove(entity.creationIndex);
                continue;
            }
            entities.Add(entity.creationIndex);
            using (Gui.Indent())
                DrawComponents(entity);
        }
    }

    static void DrawComponents(IEntity entity)
    {
        foreach (var component in entity.GetComponents())
        {
            Gui.Label(component.GetType().Name);
            using var indent = Gui.Indent();
            // Only public instance fields are listed; properties are not.
            foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
                Gui.Label($"{field.Name}: {TextOf(field.GetValue(component))}");
        }
    }

    static string TextOf(object? value)
    {
        // A value's own ToString may throw. Its message is then shown in place of the value, and
        // the rest of the page is still drawn.
        try
        {
            return value?.ToString() ?? "none";
        }
        catch (Exception exception)
        {
            return exception.Message;
        }
    }
}
