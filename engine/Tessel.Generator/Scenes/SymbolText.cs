/*
 * Spells compiler symbols as text and tests whether they can be used. Of gives a type as C#
 * source, fully qualified, and Constraints builds on it; MetadataName gives the reflection
 * spelling, with + before a nested type, so the two can't be swapped. IsVisible and IsUnknown
 * recurse, one outwards through containing types, the other inwards through elements and type
 * arguments.
 */
using Microsoft.CodeAnalysis;

namespace Tessel.Generator.Scenes;

/// <summary>How symbols are spelled in the scene table.</summary>
static class SymbolText
{
    public static string Of(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    /// <summary>The name that <c>Assembly.GetType</c> takes.</summary>
    public static string MetadataName(INamedTypeSymbol type) =>
        type.ContainingType is { } outer ? $"{MetadataName(outer)}+{type.MetadataName}"
        : type.ContainingNamespace.IsGlobalNamespace ? type.MetadataName
        : $"{type.ContainingNamespace.ToDisplayString()}.{type.MetadataName}";

    /// <summary>Whether generated code in the symbol's assembly may name it.</summary>
    public static bool IsVisible(ISymbol symbol) =>
        symbol is not INamedTypeSymbol { IsFileLocal: true }
        && symbol.DeclaredAccessibility
            is Accessibility.Public
                or Accessibility.Internal
                or Accessibility.ProtectedOrInternal
        && (symbol.ContainingType is null || IsVisible(symbol.ContainingType));

    /// <summary>
    /// List&lt;Missing[]&gt; is unknown: the list leads to its argument, the array to its element,
    /// and that is an error type. IErrorTypeSymbol must come first, because it is an
    /// INamedTypeSymbol too.
    /// </summary>
    public static bool IsUnknown(ITypeSymbol type) =>
        type switch
        {
            IErrorTypeSymbol => true,
            IArrayTypeSymbol array => IsUnknown(array.ElementType),
            INamedTypeSymbol named => named.TypeArguments.Any(IsUnknown),
            _ => false,
        };

    public static string Constraints(ITypeParameterSymbol parameter)
    {
        var parts = new List<string>();
        // Comes before the struct test, because an unmanaged parameter also reports a value type
        // constraint.
        if (parameter.HasUnmanagedTypeConstraint)
            parts.Add("unmanaged");
        else if (parameter.HasValueTypeConstraint)
            parts.Add("struct");
        else if (parameter.HasReferenceTypeConstraint)
            parts.Add("class");
        parts.AddRange(parameter.ConstraintTypes.Select(Of));
        // C# accepts new() only after the other constraints.
        if (parameter.HasConstructorConstraint)
            parts.Add("new()");
        return parts.Count == 0 ? "" : $" where {parameter.Name} : {string.Join(", ", parts)}";
    }
}
