/*
 * Every listener of every context goes into one dictionary, keyed by its list and its name, and
 * each marked feature then takes its families out of it. A feature first takes the names its
 * marker gives, in that order, and then whatever is left of its list. Taking a family removes it,
 * so it ends up in at most one feature, and an entry that outlasts the loop belongs to a list that
 * no feature claims. Mismatches are reported through the writer and do not stop the output.
 */
namespace Tessel.Generator;

/// <summary>Gives each <c>[ListenerOrder]</c> feature a constructor that adds the families of its list.</summary>
static class ListenerOrderFamily
{
    public static Output? Write(Catalog catalog)
    {
        var features = catalog.Own.Where(type => type.Has("ListenerOrder")).ToList();
        if (features.Count == 0)
            return null;

        var code = new CodeWriter(catalog.Contexts.Select(context => context.Namespace));
        // A key looks like ("kind Own", "Context.Component"). ToDictionary throws if two listeners
        // share both halves.
        var unlisted = catalog
            .Contexts.SelectMany(context =>
                ListenerModel.In(context).Select(listener => (Context: context, Listener: listener))
            )
            .ToDictionary(found => (List: ListOf(found.Context, found.Listener.Kind), Name: NameOf(found)));

        foreach (var feature in features)
        {
            // The first two entries choose the list and must yield the text that ListOf builds, a
            // kind followed by Own or Imported. The remaining entries name listeners as NameOf
            // spells them.
            var words = feature.Find("ListenerOrder")!.Lines.ToList();
            var list = $"{Names.LastPart(words[0])} {Names.LastPart(words[1])}";
            List<(ContextModel Context, ListenerModel Listener)> families = [];
            foreach (var name in words.Skip(2))
            {
                // Removing the entry as it is found makes a second mention of the same name fail
                // here, so one report covers both mistakes.
                if (unlisted.TryGetValue((list, name), out var family) && unlisted.Remove((list, name)))
                    families.Add(family);
                else
                    code.Report(
                        Rule.OrderMismatch,
                        feature,
                        $"{feature.Name} lists {name}, which has no such listener or is listed twice."
                    );
            }

            // Sorted by name, a listener keeps its place when its component moves to another file.
            foreach (
                var key in unlisted
                    .Keys.Where(key => key.List == list)
                    .OrderBy(key => key.Name, StringComparer.Ordinal)
                    .ToList()
            )
            {
                families.Add(unlisted[key]);
                unlisted.Remove(key);
            }
            WriteFeature(code.Namespace(feature.Namespace), feature.Name, families);
        }

        // No feature owns these entries, so the report is pinned to the first one, which exists
        // because of the early return above.
        foreach (var (list, name) in unlisted.Keys)
            code.Report(
                Rule.OrderMismatch,
                features[0],
                $"{name} has a listener, but no feature has the order {list}."
            );
        return code.Finish("ListenerOrder");
    }

    static string ListOf(ContextModel context, string kind) => $"{kind} {(context.IsImported ? "Imported" : "Own")}";

    static string NameOf((ContextModel Context, ListenerModel Listener) family) =>
        $"{family.Context.Name}.{family.Listener.Component.Name}";

    static void WriteFeature(
        CodeWriter code,
        string name,
        List<(ContextModel Context, ListenerModel Listener)> families
    )
    {
        // Several families can share a context, so Distinct leaves one constructor parameter for
        // each. Its camel-case name must match the argument written in the Add calls below.
        var contexts = families
            .Select(family => family.Context.Context)
            .Distinct()
            .Select(type => new Parameter(type, Names.Camel(type)));
        using var type = code.Open($"partial class {name}");
        using var constructor = code.Open(
            $"public {name}({code.Composable(name, [new("IListenerProvider", "listenerProvider"), .. contexts])})"
        );
        foreach (var (context, listener) in families)
            code.Write(
                $"Add(new global::{ListenerModel.NamespaceOf(context)}.{listener.Family}({Names.Camel(context.Context)}, listenerProvider));"
            );
    }
}
