/*
 * Selects the types, fields, methods and parsers that scene files may use, working on symbols.
 * Read takes non-static types that carry the SceneData mark or inherit from one that does, and
 * sorts their members into a SceneClassModel; ReadParsers takes static classes, so no type yields
 * both. Unmarked members that don't fit are passed over, while a marked field or parser that
 * doesn't fit goes to Refuse, which reports an error at its declaration. Answers on scene classes
 * are kept in isSceneClass for the life of the reader.
 */
using Microsoft.CodeAnalysis;

namespace Tessel.Generator.Scenes;

/// <summary>
/// The order of both lists matters: CompanionWriter uses positions in them as case numbers.
/// </summary>
sealed record SceneClassModel(
    INamedTypeSymbol Type,
    string Name,
    List<SceneFieldModel> Fields,
    List<IMethodSymbol> Methods
);

/// <param name="CanSet">False for what is filled in place: a read-only list, record or event.</param>
sealed record SceneFieldModel(ISymbol Member, string Name, ITypeSymbol Type, bool CanSet);

/// <summary>Decides which classes scene files can name, and which of their members.</summary>
sealed class SceneClassReader(Compilation compilation, Action<Diagnostic> report)
{
    static readonly DiagnosticDescriptor Unusable = new(
        "SCENE001",
        "Scene files cannot use this member",
        "Scene files cannot use '{0}': {1}",
        "Scenes",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true
    );

    readonly INamedTypeSymbol? dataMark = Mark(compilation, "SceneData");
    readonly INamedTypeSymbol? fieldMark = Mark(compilation, "SceneField");
    readonly INamedTypeSymbol? ignoreMark = Mark(compilation, "SceneIgnore");
    readonly INamedTypeSymbol? nameMark = Mark(compilation, "SceneName");
    readonly INamedTypeSymbol? parserMark = Mark(compilation, "SceneParser");
    readonly Dictionary<INamedTypeSymbol, bool> isSceneClass = new(SymbolEqualityComparer.Default);

    public SceneClassModel? Read(INamedTypeSymbol type)
    {
        if (type.IsStatic || !IsSceneClass(type))
            return null;

        var model = new SceneClassModel(type, Argument(Find(type, nameMark)) ?? type.Name, [], []);
        foreach (var member in type.GetMembers())
        {
            // The storage of an auto-property is implicitly declared and drops out here; the
            // property itself stands for it.
            if (member.IsStatic || member.IsImplicitlyDeclared || Find(member, ignoreMark) is not null)
                continue;

            if (member is IMethodSymbol method && CanBeCalled(method))
                model.Methods.Add(method);
            else if (member is IFieldSymbol or IPropertySymbol)
                AddField(model.Fields, member);
        }
        return model;
    }

    /// <summary>
    /// Runs lazily, so errors are reported only as the caller goes through the result.
    /// </summary>
    public IEnumerable<IMethodSymbol> ReadParsers(INamedTypeSymbol type)
    {
        if (!type.IsStatic)
            yield break;

        foreach (var method in type.GetMembers().OfType<IMethodSymbol>())
        {
            if (Find(method, parserMark) is null)
                continue;

            var takesText = method.Parameters.Length == 1 && IsText(method.Parameters[0].Type);
            if (takesText && !method.ReturnsVoid && !method.IsGenericMethod && SymbolText.IsVisible(method))
                yield return method;
            else
                Refuse(method, "a parser is public or internal, takes one string and returns the value");
        }
    }

    bool IsSceneClass(INamedTypeSymbol? type)
    {
        // Ends the walk up the bases: object and ValueType are special types, and a missing base
        // is null.
        if (type is not { TypeKind: TypeKind.Class or TypeKind.Struct, SpecialType: SpecialType.None })
            return false;

        // Constructed forms of a generic type share one answer through their definition.
        type = type.OriginalDefinition;
        if (!isSceneClass.TryGetValue(type, out var answer))
        {
            // Code with a circle of bases doesn't compile, but generators run on it all the same.
            isSceneClass[type] = false;
            // The base is asked first, so a mark counts for derived classes too, and the answers
            // for the bases are stored on the way.
            isSceneClass[type] = answer = IsSceneClass(type.BaseType) || Find(type, dataMark) is not null;
        }
        return answer;
    }

    void AddField(List<SceneFieldModel> fields, ISymbol member)
    {
        var mark = Find(member, fieldMark);
        // A mark opens up non-public members and overrides; without it a field has to be public
        // and declared here first.
        if (mark is null && (member.DeclaredAccessibility != Accessibility.Public || member.IsOverride))
            return;

        // The mark also makes a read-only field or a hidden setter writable, since CompanionWriter
        // can reach them. isStored tells whether the getter gives a lasting object that can be
        // filled in place; for a property without a setter, a backing field or the mark vouches
        // for that. Indexers and properties without a getter end up with a null type.
        var (type, canSet, isStored) = member switch
        {
            IFieldSymbol field => (field.Type, !field.IsReadOnly || mark is not null, true),
            IPropertySymbol { IsIndexer: false, GetMethod: not null } property => (
                property.Type,
                property.SetMethod is { } set
                    && (set.DeclaredAccessibility == Accessibility.Public || mark is not null),
                property.SetMethod is null && (mark is not null || HasBackingField(property))
            ),
            _ => (null, false, false),
        };
        // A property List<int> Slots { get; } = [] can't be set but is kept, as its list can be
        // filled. An int or string with just a getter is dropped: there is nothing in it to fill.
        if (type is null || !CanBeNamed(type) || !(canSet || (isStored && type.IsReferenceType && !IsText(type))))
        {
            if (mark is not null)
                Refuse(member, "it cannot be written, or its type is a delegate or not visible in the assembly");
            return;
        }

        // A marked field and the public property in front of it share a name; the first of the list is used.
        var model = new SceneFieldModel(member, Argument(mark) ?? FieldName(member.Name), type, canSet);
        // Marked fields go after the marked ones already there and before the unmarked: with a
        // marked and b not, a marked c goes in at 1, giving a, c, b.
        fields.Insert(mark is null ? fields.Count : fields.Count(IsMarked), model);
    }

    bool IsMarked(SceneFieldModel field) => Find(field.Member, fieldMark) is not null;

    /// <summary>
    /// A call from a scene passes one value or none, so parameters after the first must be
    /// optional. The first can't be ref, out or in, because the companion passes a cast value.
    /// </summary>
    static bool CanBeCalled(IMethodSymbol method) =>
        method is { MethodKind: MethodKind.Ordinary, DeclaredAccessibility: Accessibility.Public }
        && method is { IsOverride: false, IsGenericMethod: false }
        && method.Parameters.Skip(1).All(parameter => parameter.IsOptional)
        && method.Parameters.Take(1).All(first => first.RefKind == RefKind.None && CanBeNamed(first.Type));

    /// <summary>
    /// The order of cases matters: delegates and error types are named types as well and must be
    /// caught before the general case. Element types and type arguments are checked in turn, so
    /// List&lt;Action&gt; fails because of Action.
    /// </summary>
    static bool CanBeNamed(ITypeSymbol type) =>
        type switch
        {
            { IsRefLikeType: true } or { TypeKind: TypeKind.Delegate or TypeKind.Dynamic } => false,
            IArrayTypeSymbol array => CanBeNamed(array.ElementType),
            // Types that another pipeline writes are unknown here, but the compiler will have them.
            IErrorTypeSymbol or ITypeParameterSymbol => true,
            INamedTypeSymbol named => SymbolText.IsVisible(named) && named.TypeArguments.All(CanBeNamed),
            _ => false,
        };

    /// <summary>
    /// The compiler gives an auto-property's storage this name. A computed property has none, and
    /// might return a new object on each read.
    /// </summary>
    static bool HasBackingField(IPropertySymbol property) =>
        !property.ContainingType.GetMembers($"<{property.Name}>k__BackingField").IsEmpty;

    static bool IsText(ITypeSymbol type) => type.SpecialType == SpecialType.System_String;

    /// <summary>
    /// _maxHp gives maxHp and Health gives health. A name of underscores alone is kept, as nothing
    /// would be left of it.
    /// </summary>
    static string FieldName(string member)
    {
        var name = member.TrimStart('_');
        return name.Length == 0 ? member : char.ToLowerInvariant(name[0]) + name.Substring(1);
    }

    static INamedTypeSymbol? Mark(Compilation compilation, string name) =>
        compilation.GetTypeByMetadataName($"DioramaEngine.{name}Attribute");

    /// <summary>
    /// Sees attributes on the symbol itself, not those of its bases; IsSceneClass walks the bases
    /// for that reason.
    /// </summary>
    static AttributeData? Find(ISymbol symbol, INamedTypeSymbol? mark)
    {
        foreach (var attribute in symbol.GetAttributes())
            if (SymbolEqualityComparer.Default.Equals(attribute.AttributeClass, mark))
                return attribute;
        return null;
    }

    /// <summary>
    /// Gives null for a missing attribute, one without arguments or a first argument that isn't
    /// text, so callers fall back on the member's own name.
    /// </summary>
    static string? Argument(AttributeData? attribute) =>
        attribute?.ConstructorArguments.FirstOrDefault().Value as string;

    void Refuse(ISymbol member, string reason) =>
        report(Diagnostic.Create(Unusable, member.Locations.FirstOrDefault(), member.Name, reason));
}
