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
        var unlisted = catalog
            .Contexts.SelectMany(context =>
                ListenerModel.In(context).Select(listener => (Context: context, Listener: listener))
            )
            .ToDictionary(found =>
                (found.Listener.Kind, Name: $"{found.Context.Name}.{found.Listener.Component.Name}")
            );

        foreach (var feature in features)
        {
            var list = feature.Find("ListenerOrder")!.Lines.ToList();
            var kind = Names.LastPart(list[0]);
            List<(ContextModel Context, ListenerModel Listener)> families = [];
            foreach (var name in list.Skip(1))
            {
                if (unlisted.TryGetValue((kind, name), out var family) && unlisted.Remove((kind, name)))
                    families.Add(family);
                else
                    code.Report(
                        Rule.OrderMismatch,
                        feature,
                        $"{feature.Name} lists {name}, which has no {kind} listener or is listed twice."
                    );
            }
            WriteFeature(code.Namespace(feature.Namespace), feature.Name, families);
        }

        foreach (var (kind, name) in unlisted.Keys)
            code.Report(
                Rule.OrderMismatch,
                features[0],
                $"The {kind} listener of {name} is in no listener order. Add it at the end of one."
            );
        return code.Finish("ListenerOrder");
    }

    static void WriteFeature(
        CodeWriter code,
        string name,
        List<(ContextModel Context, ListenerModel Listener)> families
    )
    {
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
