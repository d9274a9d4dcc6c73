namespace Tessel.Generator;

/// <summary>All classes that a <c>[Children]</c> list can name, declared or generated, and who runs them.</summary>
sealed class SystemCatalog
{
    readonly ILookup<string, TypeModel> classes;

    /// <summary>The class that runs each system, by the full name of the latter.</summary>
    readonly Dictionary<string, TypeModel> parents = [];
    readonly ILookup<string, TypeModel> unlistedMembers;

    public SystemCatalog(Catalog catalog, IEnumerable<TypeModel> generated)
    {
        Declarations = catalog;
        // Where the generator completes a declared class, its part has the constructor.
        classes = generated
            .Concat(catalog.Own.Where(type => type is { Kind: DeclarationKind.Class, IsOpen: false }))
            .GroupBy(type => type.FullName, (_, parts) => parts.First())
            .ToLookup(type => Names.LastPart(type.Name));

        foreach (var parent in catalog.Own)
        {
            var listed = parent.Find("Children")?.Arguments ?? parent.Find("Compose")?.Arguments.Take(1) ?? [];
            foreach (var name in listed.Concat(parent.Made))
            {
                if (FindChild(parent, name, out _) is { } child)
                    parents[child.FullName] = parent;
            }
        }

        // Sorted by name, a system keeps its place when its declaration moves to another file.
        unlistedMembers = All.Where(system => system.Family is not null && ParentOf(system) is null)
            .OrderBy(system => system.Name, StringComparer.Ordinal)
            .ToLookup(system => system.Family!);
        foreach (var feature in catalog.Own.Where(type => type.Has("Children")))
        {
            foreach (var system in unlistedMembers[feature.Name])
                parents[system.FullName] = feature;
        }
    }

    public Catalog Declarations { get; }
    public IEnumerable<TypeModel> All => classes.SelectMany(sameName => sameName);

    /// <summary>The class that runs a system; null if nobody does.</summary>
    public TypeModel? ParentOf(TypeModel system) =>
        parents.TryGetValue(system.FullName, out var parent) ? parent : null;

    /// <summary>The generated systems that a feature runs behind those of its list.</summary>
    public IEnumerable<TypeModel> UnlistedMembersOf(TypeModel feature) => unlistedMembers[feature.Name];

    /// <summary>The class that a name means in the list of a parent; null if there is none, or if several fit.</summary>
    public TypeModel? FindChild(TypeModel parent, string name, out List<TypeModel> fitting)
    {
        fitting = classes[Names.LastPart(name)].Where(type => Names.Means(name, type)).ToList();
        return fitting.Count == 1 ? fitting[0] : fitting.Find(type => type.Namespace == parent.Namespace);
    }
}
