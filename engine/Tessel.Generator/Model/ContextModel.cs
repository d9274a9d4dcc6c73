namespace Tessel.Generator;

enum IndexKind
{
    Multi,
    Primary,
    Sorted,
}

sealed record IndexModel(string Name, IndexKind Kind, Member Key);

/// <summary>A component in one context. Its fields include those of the record it derives from.</summary>
sealed record ComponentModel(string Name, string Class, Items<Member> Fields, Items<Marker> Markers) : Marked(Markers)
{
    public int Index { get; init; }
    public string? Base { get; init; }
    public Items<IndexModel> Indices { get; init; }

    public bool IsFlag => Fields.Count == 0;

    /// <summary>Unique, on an entity of its own.</summary>
    public bool IsOwn => Has("ContextComponent");

    /// <summary>Unique, on an entity that the caller names.</summary>
    public bool IsPlaced => Has("Unique");

    public string FlagName => $"{Find("FlagPrefix")?.Arguments[0] ?? "Is"}{Name}";

    /// <summary><c>float newValue, int newCount</c></summary>
    public string Parameters => Fields.Commas(member => $"{member.Type} {member.NewName}");

    /// <summary><c>newValue, newCount</c></summary>
    public string Arguments => Fields.Commas(member => member.NewName);

    /// <summary><c>source.Value, source.Count</c></summary>
    public string ValuesOf(string source) => Fields.Commas(member => $"{source}.{member.Name}");
}

/// <summary>The project that is being compiled. Its namespace is that of its own contexts.</summary>
sealed record ProjectModel(string Namespace, bool HasListeners);

/// <summary>A context with its components in index order.</summary>
sealed record ContextModel(ProjectModel Project, string Name, string Namespace, Items<ComponentModel> Components)
{
    /// <summary>Declared in a project that this one refers to, and generated there.</summary>
    public bool IsImported { get; init; }

    /// <summary>The contexts whose entities this one's can depend on, itself first.</summary>
    public Items<string> Parents { get; init; }

    /// <summary>What the types of the components and their fields need.</summary>
    public Items<string> Usings { get; init; }

    public string Context => $"{Name}Context";
    public string Entity => $"{Name}Entity";
    public string EntityId => $"{Name}EntityId";
    public string Matcher => $"{Name}Matcher";
    public string Lookup => $"{Name}ComponentsLookup";

    public IEnumerable<ComponentModel> Marked(string marker) => Components.Where(component => component.Has(marker));

    /// <summary><c>Dependency</c> for the context itself, else <c>CoreDependency</c> and so on.</summary>
    public string DependencyOn(string parent) => parent == Name ? "Dependency" : $"{parent}Dependency";
}
