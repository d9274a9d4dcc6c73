/*
 * Builds a ContextModel for each type that derives from ContextAttribute, one resolver instance to
 * a marker. Built-in components and those of the marked classes are gathered in a dictionary by
 * name, which is then emptied in two passes: first in the order the marker lists, then by ordinal
 * name. The position in that sequence becomes the component's index, on which the generated tables
 * rely. Mistakes are added to the catalog's problems and resolving goes on, so one run can report
 * several.
 */
namespace Tessel.Generator;

/// <summary>Puts a context together from its marker, its order list and the classes that carry the marker.</summary>
sealed class ContextResolver(Catalog catalog, TypeModel marker)
{
    /// <summary>
    /// CoreAttribute gives Core, which is both the context's name and the marker name by which its
    /// classes are found.
    /// </summary>
    readonly string name = Names.WithoutSuffix(marker.Name, "Attribute");

    public static IEnumerable<ContextModel> Resolve(Catalog catalog, IReadOnlyList<TypeModel> types, bool isImported)
    {
        // A class is listed under each of its markers, so one that carries two context markers
        // becomes a component in both contexts. A context without classes gets an empty sequence.
        var marked = types
            .SelectMany(type => type.Markers.Select(mark => (mark.Name, Type: type)))
            .ToLookup(m => m.Name, m => m.Type);
        foreach (var marker in types.Where(type => type.Base == "ContextAttribute"))
        {
            var resolver = new ContextResolver(catalog, marker);
            yield return resolver.Resolve([.. marked[resolver.name]]) with
            {
                IsImported = isImported,
            };
        }
    }

    ContextModel Resolve(TypeModel[] classes)
    {
        // The context is made without components at first, because Lifecycle needs its names and
        // parents. The components are filled in at the end.
        var context = new ContextModel(catalog.Project, name, marker.Namespace, default)
        {
            Parents = new Items<string>([name, .. marker.Find("DependsOn")?.Arguments ?? default]),
            Usings = classes
                .SelectMany(catalog.Lineage)
                .Prepend(marker)
                .SelectMany(type => type.Usings.Append(type.Namespace))
                .Distinct()
                .ToItems(),
        };

        // Built-in components enter first and are tied to the marker, as no class declares them. A
        // class called DestroyComponent therefore meets an existing Destroy below, is reported and
        // is left out.
        var declared = Lifecycle(context).ToDictionary(component => component.Name, component => (component, marker));
        foreach (var type in classes)
        {
            var component = Component(type);
            if (declared.ContainsKey(component.Name))
                Report(Rule.SameAccessor, type, $"Context {name} has two components called {component.Name}.");
            else
                declared.Add(component.Name, (component, type));
        }

        List<ComponentModel> ordered = [];
        Dictionary<string, string> accessors = [];
        foreach (var listed in marker.Find("ComponentOrder")?.Lines ?? [])
        {
            // A listed name is removed once used, so a repeated one is as unknown as a misspelt
            // one. Skipping it uses up no index.
            if (!declared.TryGetValue(listed, out var found))
            {
                Report(
                    Rule.OrderMismatch,
                    marker,
                    $"The order of context {name} lists {listed}, which is not declared or stands there twice."
                );
                continue;
            }

            declared.Remove(listed);
            Append(found);
        }

        // Sorted by name, a component keeps its index when its declaration moves to another file.
        foreach (var unlisted in declared.Values.OrderBy(found => found.component.Name, StringComparer.Ordinal))
            Append(unlisted);
        return context with { Components = ordered.ToItems() };

        void Append((ComponentModel component, TypeModel type) found)
        {
            // The index is the count before the addition, so the first component gets 0 and the
            // numbers have no gaps.
            ordered.Add(found.component with { Index = ordered.Count });
            ClaimAccessors(accessors, found.component, found.type);
        }
    }

    /// <summary>
    /// For a context UI that depends on Core this yields Destroy, then Dependency with the key
    /// UIEntityId, then CoreDependency with the key CoreEntityId and the index UICoreDependency.
    /// The indices are Multi, since many entities can depend on the same one.
    /// </summary>
    static IEnumerable<ComponentModel> Lifecycle(ContextModel context)
    {
        yield return new ComponentModel("Destroy", $"{context.Context}.DestroyComponent", default, default);
        foreach (var parent in context.Parents)
        {
            var dependency = context.DependencyOn(parent);
            var key = new Member($"{parent}EntityId", "ParentEntityId");
            yield return new ComponentModel(dependency, $"{context.Context}.{dependency}Component", new([key]), default)
            {
                Indices = new([new IndexModel(context.Name + dependency, IndexKind.Multi, key)]),
            };
        }
    }

    ComponentModel Component(TypeModel type)
    {
        // A ComponentName marker overrides the name taken from the class.
        var component = type.Find("ComponentName")?.Arguments[0] ?? Names.WithoutSuffix(type.Name, "Component");
        var fields = catalog.FieldsOf(type);
        List<(Member Key, IndexKind Kind)> keys = [];
        foreach (var field in fields)
        {
            if (field.Has("GenerateTargetListener") && !field.Type.EndsWith("EntityId", StringComparison.Ordinal))
                Report(
                    Rule.WrongField,
                    type,
                    $"{component}.{field.Name} can't name a listener's target: it is no entity id."
                );
            // Fields without an index marker are passed over; for the rest the pattern also
            // unwraps the nullable kind.
            if (IndexOn(field, type) is not { } kind)
                continue;

            // A field that can't be a key loses its index but stays a field of the component.
            if (CanBeKey(field.Type))
                keys.Add((field, kind));
            else
                Report(
                    Rule.WrongField,
                    type,
                    $"{component}.{field.Name} can't be the key of an index: it is a {field.Type}."
                );
        }

        // With one key, component Item in context Core has the index CoreItem. With the keys id
        // and owner the names become CoreItemId and CoreItemOwner, so adding a second key also
        // renames the first index.
        return new ComponentModel(component, type.Name, fields, type.Markers)
        {
            Base = type.Base,
            Indices = keys.Select(index => new IndexModel(
                    name + component + (keys.Count > 1 ? index.Key.Capitalized : ""),
                    index.Kind,
                    index.Key
                ))
                .ToItems(),
        };
    }

    /// <summary>
    /// If a field has several index markers, Primary comes before Sorted and Sorted before Multi. A
    /// CustomEntityIndex marker on the class has the same effect as EntityIndex on the field it
    /// names.
    /// </summary>
    static IndexKind? IndexOn(Member field, TypeModel type) =>
        field.Has("PrimaryEntityIndex") ? IndexKind.Primary
        : field.Has("SortedEntityIndex") ? IndexKind.Sorted
        : field.Has("EntityIndex")
        || type.Markers.Any(m => m.Name == "CustomEntityIndex" && m.Arguments[0] == field.Name)
            ? IndexKind.Multi
        : null;

    // Fractions are rarely equal, and collections compare by identity.
    static bool CanBeKey(string type) => type is not ("float" or "double") && type.IndexOfAny(['[', '<']) < 0;

    /// <summary>
    /// Different component names can still lead to the same member: Item with fields claims
    /// HasItem, and so does a component with fields that is itself called HasItem. A flag claims
    /// just its one property.
    /// </summary>
    void ClaimAccessors(Dictionary<string, string> taken, ComponentModel component, TypeModel type)
    {
        var x = component.Name;
        string[] wanted = component.IsFlag
            ? [component.FlagName]
            : [x, $"Has{x}", $"Add{x}", $"Replace{x}", $"Remove{x}"];
        foreach (var accessor in wanted)
        {
            if (taken.TryGetValue(accessor, out var other))
                Report(Rule.SameAccessor, type, $"{x} and {other} both give {name}Entity a member called {accessor}.");
            // Assigning through the indexer lets a clash pass without an exception, and a third
            // claimant is then reported against the second.
            taken[accessor] = x;
        }
    }

    void Report(Rule rule, TypeModel where, string message) => catalog.Problems.Add(new Problem(rule, where, message));
}
