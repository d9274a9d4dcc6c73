/*
 * Builds TypeModel records from syntax alone, so types, bases and attribute arguments stay texts
 * as written and nothing is resolved. Read looks a tree up in Known and on a miss runs ReadTypes,
 * which has ReadType build one model per declaration from what the small readers below pick out. A
 * partial type therefore gives a model per part, and TypeModel.With can join them. TopLevelTypes
 * also serves Problem.Report, which finds a type's place again from its path and name.
 */
using System.Runtime.CompilerServices;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tessel.Generator;

/// <summary>Turns a file into the models of its top-level types.</summary>
static class SourceReader
{
    // The pipeline tells files apart by their position, so one new file would have it read all later ones again.
    static readonly ConditionalWeakTable<SyntaxTree, StrongBox<Items<TypeModel>>> Known = new();

    /// <summary>
    /// Trees are immutable, so a tree's models stay valid as long as it lives, and the weak key
    /// lets both go together. If cancellation throws inside the factory, nothing is stored and the
    /// next call reads afresh.
    /// </summary>
    public static Items<TypeModel> Read(SyntaxTree tree, CancellationToken cancellation) =>
        Known.GetValue(tree, _ => new(ReadTypes(tree.GetCompilationUnitRoot(cancellation), tree.FilePath))).Value;

    /// <summary>
    /// The predicate decides whose children are visited: type declarations are returned but not
    /// entered, so nested types stay out.
    /// </summary>
    public static IEnumerable<BaseTypeDeclarationSyntax> TopLevelTypes(SyntaxNode root) =>
        root.DescendantNodes(node => node is CompilationUnitSyntax or BaseNamespaceDeclarationSyntax)
            .OfType<BaseTypeDeclarationSyntax>();

    static Items<TypeModel> ReadTypes(CompilationUnitSyntax file, string path)
    {
        var usings = UsingsOf(file.Usings).ToItems();
        return TopLevelTypes(file)
            .Where(type => type is not InterfaceDeclarationSyntax && !type.Modifiers.Any(SyntaxKind.FileKeyword))
            .Select(type => ReadType(type, path, usings))
            .ToItems();
    }

    static TypeModel ReadType(BaseTypeDeclarationSyntax syntax, string path, Items<string> usings)
    {
        // Ancestors run from the inside out, so they are reversed: B.C inside namespace A gives
        // A.B.C. Without a namespace the join gives an empty text, which Names.Qualify expects.
        var spaces = syntax.Ancestors().OfType<BaseNamespaceDeclarationSyntax>().Reverse().ToList();
        var model = new TypeModel(
            string.Join(".", spaces.Select(space => space.Name.ToString())),
            syntax.Identifier.Text,
            KindOf(syntax),
            path,
            MarkersOf(syntax.AttributeLists)
        )
        {
            IsPublic = syntax.Modifiers.Any(SyntaxKind.PublicKeyword),
            Usings = usings.Concat(spaces.SelectMany(space => UsingsOf(space.Usings))).ToItems(),
        };
        // Enums stop here; their member lists stay default, which reads as empty.
        if (syntax is not TypeDeclarationSyntax type)
            return model;

        // The first public constructor in source order counts, and below it gives way to a primary
        // constructor's parameter list.
        var constructor = type.Members.OfType<ConstructorDeclarationSyntax>().FirstOrDefault(IsPublicInstance);
        model = model with
        {
            IsOpen =
                type.Modifiers.Any(SyntaxKind.AbstractKeyword)
                || type.Modifiers.Any(SyntaxKind.StaticKeyword)
                || type.Arity > 0,
            TypeParameters = type.TypeParameterList?.Parameters.Select(p => p.Identifier.Text).ToItems() ?? default,
            Base = type.BaseList?.Types.FirstOrDefault()?.Type.ToString(),
            Fields = FieldsOf(type).ToItems(),
            Properties = PropertiesOf(type).ToItems(),
            Parameters = ParametersOf(type.ParameterList ?? constructor?.ParameterList).ToItems(),
        };
        // IsFeature looks at Base, so it can be asked only after the step above has set it.
        return model.IsFeature ? model with { Made = MadeByConstructors(type).ToItems() } : model;
    }

    static DeclarationKind KindOf(BaseTypeDeclarationSyntax type) =>
        type.Kind() switch
        {
            SyntaxKind.EnumDeclaration => DeclarationKind.Enum,
            SyntaxKind.StructDeclaration or SyntaxKind.RecordStructDeclaration => DeclarationKind.Struct,
            _ => DeclarationKind.Class,
        };

    static IEnumerable<Member> FieldsOf(TypeDeclarationSyntax type)
    {
        // A nested type Mode in class Unit turns the field type List<Mode> into List<Unit.Mode>.
        // Names after a dot are left alone, so Other.Mode stays as it is.
        var nested = type.Members.OfType<BaseTypeDeclarationSyntax>().Select(inner => inner.Identifier.Text).ToList();
        foreach (var field in type.Members.OfType<FieldDeclarationSyntax>().Where(IsPublicInstance))
        {
            // A const is static without saying so, hence it passes IsPublicInstance and has to be
            // dropped here.
            if (field.Modifiers.Any(SyntaxKind.ConstKeyword) || field.Modifiers.Any(SyntaxKind.ReadOnlyKeyword))
                continue;

            // Generated code stands outside the type, where its nested types need their full names.
            var text = field.Declaration.Type.ToString();
            if (nested.Count > 0)
                text = Names.Substitute(text, name => nested.Contains(name) ? $"{type.Identifier.Text}.{name}" : name);
            // One declaration can hold several variables: public int x, y gives two members with
            // the same type and markers.
            foreach (var variable in field.Declaration.Variables)
                yield return new Member(text, variable.Identifier.Text, MarkersOf(field.AttributeLists));
        }
    }

    /// <summary>
    /// Positional parameters of a record become public properties without a declaration of their
    /// own, so they are added from its parameter list.
    /// </summary>
    static IEnumerable<Member> PropertiesOf(TypeDeclarationSyntax type) =>
        type
            .Members.OfType<PropertyDeclarationSyntax>()
            .Where(IsPublicInstance)
            .Select(property => new Member(property.Type.ToString(), property.Identifier.Text))
            .Concat(
                type is RecordDeclarationSyntax
                    ? ParametersOf(type.ParameterList).Select(p => new Member(p.Type, p.Name))
                    : []
            );

    static IEnumerable<Parameter> ParametersOf(ParameterListSyntax? list) =>
        list?.Parameters.Select(p => new Parameter($"{p.Type}", p.Identifier.Text, p.Default is not null)) ?? [];

    /// <summary>
    /// Constructors of every accessibility are searched at any depth, with their base(...)
    /// arguments. A primary constructor has no such node, so the arguments it hands to the base
    /// class are searched through the base list.
    /// </summary>
    static IEnumerable<string> MadeByConstructors(TypeDeclarationSyntax type) =>
        type
            .Members.OfType<ConstructorDeclarationSyntax>()
            .Concat<SyntaxNode>(type.BaseList?.Types.OfType<PrimaryConstructorBaseTypeSyntax>() ?? [])
            .SelectMany(constructor => constructor.DescendantNodes().OfType<ObjectCreationExpressionSyntax>())
            .Select(made => made.Type.ToString());

    /// <summary>
    /// Goes by written modifiers: a member without one is private in a class or struct and fails.
    /// </summary>
    static bool IsPublicInstance(MemberDeclarationSyntax member) =>
        member.Modifiers.Any(SyntaxKind.PublicKeyword) && !member.Modifiers.Any(SyntaxKind.StaticKeyword);

    /// <summary>
    /// A RawKind of 0 means that the keyword is absent. An alias is kept as a text such as A = B.C.
    /// </summary>
    static IEnumerable<string> UsingsOf(SyntaxList<UsingDirectiveSyntax> usings) =>
        usings
            .Where(line => line.GlobalKeyword.RawKind == 0 && line.StaticKeyword.RawKind == 0)
            .Select(line =>
                line.Alias is null ? $"{line.NamespaceOrType}" : $"{line.Alias.Name} = {line.NamespaceOrType}"
            );

    /// <summary>
    /// Demo.RangeAttribute(1, Max = 5) becomes the name Range with the arguments 1 and 5: the name
    /// of a named argument is lost, its place in the order is not.
    /// </summary>
    static Items<Marker> MarkersOf(SyntaxList<AttributeListSyntax> lists) =>
        lists
            .SelectMany(list => list.Attributes)
            .Select(attribute => new Marker(
                Names.WithoutSuffix(Names.LastPart(attribute.Name.ToString()), "Attribute"),
                attribute.ArgumentList?.Arguments.Select(argument => ValueOf(argument.Expression)).ToItems() ?? default
            ))
            .ToItems();

    /// <summary>
    /// Syntax can't tell nameof from another call, so a call with one argument counts as nameof:
    /// nameof(A.x) gives x. What fits no case, such as Side.Left, keeps its whole text.
    /// </summary>
    static string ValueOf(ExpressionSyntax argument) =>
        argument switch
        {
            LiteralExpressionSyntax literal => literal.Token.ValueText,
            TypeOfExpressionSyntax typeOf => typeOf.Type.ToString(),
            InvocationExpressionSyntax { ArgumentList.Arguments: { Count: 1 } named } => Names.LastPart($"{named[0]}"),
            _ => argument.ToString(),
        };
}
