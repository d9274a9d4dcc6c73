namespace Tessel.Generator;

/// <summary>All classes that a <c>[Children]</c> list can name, declared or generated.</summary>
sealed class SystemCatalog(Catalog catalog, IEnumerable<TypeModel> generated)
{
    // Where the generator completes a declared class, its part has the constructor.
    readonly ILookup<string, TypeModel> classes = generated
        .Concat(catalog.Own.Where(type => type is { Kind: DeclarationKind.Class, IsOpen: false }))
        .GroupBy(type => type.FullName, (_, parts) => parts.First())
        .ToLookup(type => Names.LastPart(type.Name));

    public Catalog Declarations => catalog;
    public IEnumerable<TypeModel> All => classes.SelectMany(sameName => sameName);

    /// <summary>The class that a name means in the list of a parent; null if there is none, or if several fit.</summary>
    public TypeModel? FindChild(TypeModel parent, string name, out List<TypeModel> fitting)
    {
        fitting = classes[Names.LastPart(name)].Where(type => Names.Means(name, type)).ToList();
        return fitting.Count == 1 ? fitting[0] : fitting.Find(type => type.Namespace == parent.Namespace);
    }
}
