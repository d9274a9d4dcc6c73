namespace Tessel.Generator;

/// <summary>An attribute. Of a string, <c>typeof(X)</c> and <c>nameof(A.x)</c> only the bare value is kept.</summary>
sealed record Marker(string Name, Items<string> Arguments)
{
    /// <summary>The names of a list that is written one a line.</summary>
    public IEnumerable<string> Lines =>
        Arguments.SelectMany(text => text.Split([' ', '\t', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries));
}

abstract record Marked(Items<Marker> Markers)
{
    public bool Has(string marker) => Find(marker) is not null;

    public Marker? Find(string marker)
    {
        for (var i = 0; i < Markers.Count; i++)
        {
            if (Markers[i].Name == marker)
                return Markers[i];
        }
        return null;
    }
}

/// <summary>A public field or property. Its type is the text that was written.</summary>
sealed record Member(string Type, string Name, Items<Marker> Markers = default) : Marked(Markers)
{
    public string Capitalized => Names.Capitalize(Name.TrimStart('@'));

    /// <summary>What accessors and listeners call the value of this field.</summary>
    public string NewName => $"new{Capitalized}";
}

sealed record Parameter(string Type, string Name, bool IsOptional = false);

enum DeclarationKind
{
    Class,
    Struct,
    Enum,
}

/// <summary>What the generator knows of a top-level type. Method bodies and private state are no part of it.</summary>
sealed record TypeModel(string Namespace, string Name, DeclarationKind Kind, string Path, Items<Marker> Markers)
    : Marked(Markers)
{
    public bool IsPublic { get; init; }

    /// <summary>Abstract, static or generic: composition can't make one.</summary>
    public bool IsOpen { get; init; }
    public Items<string> TypeParameters { get; init; }
    public string? Base { get; init; }
    public Items<Member> Fields { get; init; }
    public Items<Member> Properties { get; init; }
    public Items<Parameter> Parameters { get; init; }

    /// <summary>Of a generated system, the name of the feature that runs its family.</summary>
    public string? Family { get; init; }

    /// <summary>Of a feature, the classes that its constructors make with <c>new</c>.</summary>
    public Items<string> Made { get; init; }

    /// <summary>What stands after <c>using</c> in the lines of its file.</summary>
    public Items<string> Usings { get; init; }

    public string FullName => Names.Qualify(Namespace, Name);

    /// <summary>Derives from a class that holds systems, as far as the name of that class tells.</summary>
    public bool IsFeature => BaseEndsWith("Feature") || BaseEndsWith("Systems");

    public bool IsSystem => BaseEndsWith("System") || IsFeature;

    /// <summary>Joins two parts of a partial type.</summary>
    public TypeModel With(TypeModel part) =>
        this with
        {
            Markers = Markers.Concat(part.Markers).ToItems(),
            IsPublic = IsPublic || part.IsPublic,
            IsOpen = IsOpen || part.IsOpen,
            Base = Base is null || Names.LooksLikeInterface(Base) ? part.Base ?? Base : Base,
            Fields = Fields.Concat(part.Fields).ToItems(),
            Properties = Properties.Concat(part.Properties).ToItems(),
            Parameters = Parameters.Count > 0 ? Parameters : part.Parameters,
            Made = Made.Concat(part.Made).ToItems(),
            Usings = Usings.Union(part.Usings).ToItems(),
        };

    bool BaseEndsWith(string word) => Base is not null && Base.Split('<')[0].EndsWith(word, StringComparison.Ordinal);
}
