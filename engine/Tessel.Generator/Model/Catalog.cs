/*
 * Merges the parts of own and imported types and answers questions about names, ancestry and
 * fields. The order in the constructor matters: the resolver receives this half-built catalog and
 * calls Lineage, FieldsOf and Project on it, so the types, the name lookup and the project must be
 * set before Contexts. Resolving also adds to Problems, so those entries are there once the
 * constructor ends.
 */
namespace Tessel.Generator;

/// <summary>All declarations that a project can see: its own, and those noted by the projects it refers to.</summary>
sealed class Catalog
{
    readonly ILookup<string, TypeModel> byName;

    public Catalog(IEnumerable<TypeModel> own, IEnumerable<TypeModel> imported)
    {
        Own = JoinParts(own);
        Imported = JoinParts(imported);
        byName = Own.Concat(Imported).ToLookup(type => type.Name);
        // A project that declares no context of its own gets an empty namespace.
        Project = new ProjectModel(
            Own.FirstOrDefault(type => type.Base == "ContextAttribute")?.Namespace ?? "",
            Own.Any(type => type.Has("ListenerOrder"))
        );
        Contexts =
        [
            .. ContextResolver.Resolve(this, Own, isImported: false),
            .. ContextResolver.Resolve(this, Imported, isImported: true),
        ];
    }

    public ProjectModel Project { get; }
    public IReadOnlyList<TypeModel> Own { get; }
    public IReadOnlyList<TypeModel> Imported { get; }
    public IReadOnlyList<ContextModel> Contexts { get; }
    public List<Problem> Problems { get; } = [];

    /// <summary>The type that a text such as <c>Costs</c> or <c>Reply&lt;Costs&gt;</c> names, as seen from a namespace.</summary>
    public TypeModel? Find(string type, string space = "")
    {
        // Type arguments and the nullable mark are dropped, so both Reply<Costs>? and Reply are
        // looked up as Reply.
        var name = type.Split('<')[0].TrimEnd('?');
        var named = byName[Names.LastPart(name)].Where(found => Names.Means(name, found));
        // A type in the asking namespace wins. Otherwise the first match is taken, and own types
        // come before imported ones in the lookup.
        return named.FirstOrDefault(found => found.Namespace == space) ?? named.FirstOrDefault();
    }

    /// <summary>The type and the declared types it derives from, the remotest first.</summary>
    public List<TypeModel> Lineage(TypeModel type)
    {
        List<TypeModel> lineage = [];
        // The Contains test ends the walk if declarations derive from each other in a circle,
        // which half-typed source can contain.
        for (var next = type; next is not null && !lineage.Contains(next); next = BaseOf(next))
            lineage.Insert(0, next);
        return lineage;
    }

    /// <summary>The public fields of a type, inherited ones first.</summary>
    public Items<Member> FieldsOf(TypeModel type)
    {
        var lineage = Lineage(type);
        // Each ancestor's fields are read through the Base text of the next type in the lineage,
        // because that text holds the type arguments. The last part is the type itself, whose
        // fields need no substitution.
        return lineage.Count == 1
            ? type.Fields
            : lineage
                .SelectMany((part, i) => i + 1 < lineage.Count ? Inherited(part, lineage[i + 1].Base!) : part.Fields)
                .ToItems();
    }

    TypeModel? BaseOf(TypeModel type) => type.Base is null or "IComponent" ? null : Find(type.Base, type.Namespace);

    static IEnumerable<Member> Inherited(TypeModel record, string reference)
    {
        if (record.TypeParameters.Count == 0)
            return record.Fields;

        var open = reference.IndexOf('<');
        // For two type parameters, Reply<Costs, int> gives "Costs" and " int", hence the Trim
        // below. The split stops at the number of parameters, so with one parameter Reply<Map<A,
        // B>> keeps Map<A, B> whole.
        var arguments = reference
            .Substring(open + 1, reference.Length - open - 2)
            .Split([','], record.TypeParameters.Count);
        var names = record.TypeParameters.ToList();
        return record.Fields.Select(field =>
            field with
            {
                Type = Names.Substitute(field.Type, name =>
                    names.IndexOf(name) is >= 0 and var i ? arguments[i].Trim() : name
                ),
            }
        );
    }

    /// <summary>
    /// The number of type parameters is part of the key, so Reply and Reply&lt;T&gt; stay separate
    /// types.
    /// </summary>
    static TypeModel[] JoinParts(IEnumerable<TypeModel> parts) =>
        [
            .. parts
                .GroupBy(part => (part.Namespace, part.Name, part.TypeParameters.Count))
                .Select(all => all.Aggregate((a, b) => a.With(b))),
        ];
}
