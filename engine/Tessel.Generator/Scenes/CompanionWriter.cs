/*
 * Writes a class derived from SceneMembers that describes the fields and methods of one scene
 * class and reaches them by number. A member's position in the model's lists is its case number,
 * so the description and the switches must go through the same lists in the same order. Write runs
 * the steps in turn: while the switch bodies are built, Accessor collects declarations for members
 * that plain code can't reach, and these are written last.
 */
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Tessel.Generator.Scenes;

/// <summary>Writes the <c>SceneMembers</c> of one class. Switches, not lambdas: they compile far faster.</summary>
sealed class CompanionWriter(SceneClassModel model, StringBuilder text)
{
    const string Services = "global::System.Runtime.CompilerServices";

    readonly string owner = SymbolText.Of(model.Type);
    readonly List<string> accessors = [];

    /// <summary>
    /// A cast would unbox a struct into a copy and lose what is written to it. Unsafe.Unbox gives a
    /// reference into the box itself.
    /// </summary>
    string Instance => model.Type.IsValueType ? $"{Services}.Unsafe.Unbox<{owner}>(o)" : $"(({owner})o)";
    /// <summary>
    /// An unsafe accessor takes a struct by reference, so the argument here and the parameter below
    /// must both carry ref.
    /// </summary>
    string Receiver => model.Type.IsValueType ? $"ref {Instance}" : Instance;
    string ReceiverParameter => model.Type.IsValueType ? $"ref {owner} o" : $"{owner} o";

    public void Write()
    {
        var nesting = Nesting(model.Type).ToList();
        // The companion stands outside the nesting types and must declare their type parameters
        // itself: Outer<T>.Inner<U> gives Outer_Inner_SceneMembers<T, U>.
        var parameters = nesting.SelectMany(type => type.TypeParameters).ToList();
        var space = model.Type.ContainingNamespace;
        if (!space.IsGlobalNamespace)
            Line($"\nnamespace {space.ToDisplayString()} {{");
        // Using directives may open a namespace block but can't follow other declarations, so they
        // are written just after the brace and not for the global namespace.
        if (!space.IsGlobalNamespace && NamedTypes(parameters).Any(SymbolText.IsUnknown))
            foreach (var directive in Usings())
                Line(directive);

        var name = string.Join("_", nesting.Select(type => type.Name)) + "_SceneMembers";
        if (parameters.Count > 0)
            name += $"<{string.Join(", ", parameters.Select(parameter => parameter.Name))}>";
        var constraints = string.Concat(parameters.Select(SymbolText.Constraints));
        Line($"sealed class {name} : global::DioramaEngine.SceneMembers{constraints}\n{{");
        WriteDescription();
        WriteSwitch("void Set(object o, int i, object v)", model.Fields.Select(Setter), "");
        WriteSwitch("object Get(object o, int i)", model.Fields.Select(Getter), " return null;");
        WriteSwitch("void Call(object o, int i, object v)", model.Methods.Select(Call), "");
        // Has to follow the switches, which fill the list. A hidden field that is both set and
        // read adds the same declaration twice, and a second copy wouldn't compile.
        foreach (var accessor in accessors.Distinct())
            Line(accessor);
        Line(space.IsGlobalNamespace ? "}" : "}}");
    }

    void WriteDescription()
    {
        Line("    protected override void Describe() {");
        foreach (var field in model.Fields)
            Line($"        Field(\"{field.Name}\", typeof({SymbolText.Of(field.Type)}), {Flag(field.CanSet)});");
        foreach (var method in model.Methods)
        {
            var parameter = Parameter(method) is { } type ? $"typeof({SymbolText.Of(type)})" : "null";
            Line($"        Method(\"{method.Name}\", {parameter});");
        }
        Line("    }");
    }

    /// <summary>
    /// Numbers are given before null bodies drop out, so a member without a body still uses up its
    /// number: bodies for the first and third field give cases 0 and 2. With no bodies at all, no
    /// override is written. The tail returns a value for numbers without a case.
    /// </summary>
    void WriteSwitch(string signature, IEnumerable<string?> bodies, string tail)
    {
        var cases = bodies.Select((body, i) => body is null ? null : $"        case {i}: {body}\n");
        if (string.Concat(cases) is { Length: > 0 } all)
            Line($"    public override {signature} {{ switch (i) {{\n{all}    }}{tail} }}");
    }

    string? Setter(SceneFieldModel field)
    {
        // Null leaves the field without a case but keeps the numbers of those after it.
        if (!field.CanSet)
            return null;

        var type = SymbolText.Of(field.Type);
        // Outside an initializer, code can't assign an init-only property, nor one whose setter is
        // hidden, so the set method is called through an accessor.
        if (field.Member is IPropertySymbol { SetMethod: { } set } && (set.IsInitOnly || !SymbolText.IsVisible(set)))
            return $"{Accessor("Method", set.Name, "void", $", {type} v")}({Receiver}, ({type})v); break;";
        return $"{Place(field, writing: true)} = ({type})v; break;";
    }

    // Only what has parts of its own is ever read: records, lists and events.
    string? Getter(SceneFieldModel field) =>
        field.Type is { SpecialType: SpecialType.None, TypeKind: not TypeKind.Enum }
            ? $"return {Place(field, writing: false)};"
            : null;

    /// <summary>
    /// The field accessor returns a ref, so the same text can be read or assigned, even for a
    /// read-only field. A hidden getter matters just for reading. The @ lets a member be named like
    /// a keyword.
    /// </summary>
    string Place(SceneFieldModel field, bool writing) =>
        field.Member switch
        {
            IFieldSymbol plain when plain.IsReadOnly || !SymbolText.IsVisible(plain) =>
                $"{Accessor("Field", plain.Name, $"ref {SymbolText.Of(field.Type)}", "")}({Receiver})",
            IPropertySymbol { GetMethod: { } get } when !writing && !SymbolText.IsVisible(get) =>
                $"{Accessor("Method", get.Name, SymbolText.Of(field.Type), "")}({Receiver})",
            _ => $"{Instance}.@{field.Member.Name}",
        };

    /// <summary>
    /// Passes at most one argument; SceneClassReader.CanBeCalled admits a method only if its
    /// further parameters are optional.
    /// </summary>
    string Call(IMethodSymbol method) =>
        $"{Instance}.@{method.Name}({(Parameter(method) is { } type ? $"({SymbolText.Of(type)})v" : "")}); break;";

    /// <summary>
    /// Has two results: it records the declaration for Write and returns the name to call. A hidden
    /// field hp gives Reach_hp, a hidden setter of Hp gives Reach_set_Hp.
    /// </summary>
    string Accessor(string kind, string member, string result, string more)
    {
        accessors.Add(
            $"    [{Services}.UnsafeAccessor({Services}.UnsafeAccessorKind.{kind}, Name = \"{member}\")]\n"
                + $"    static extern {result} Reach_{member}({ReceiverParameter}{more});"
        );
        return $"Reach_{member}";
    }

    /// <summary>
    /// Covers the types that the companion spells out, constraints included, so that one unknown
    /// name among them brings in the usings.
    /// </summary>
    IEnumerable<ITypeSymbol> NamedTypes(List<ITypeParameterSymbol> parameters) =>
        model
            .Fields.Select(field => field.Type)
            .Concat(model.Methods.Select(Parameter).OfType<ITypeSymbol>())
            .Concat(parameters.SelectMany(parameter => parameter.ConstraintTypes));

    /// <summary>A type that another pipeline writes is spelled as in the source, so it needs the source's usings.</summary>
    IEnumerable<string> Usings() =>
        model
            .Type.DeclaringSyntaxReferences.SelectMany(reference => reference.GetSyntax().Ancestors())
            .SelectMany(node => node.ChildNodes().OfType<UsingDirectiveSyntax>())
            .Where(directive => directive.GlobalKeyword.RawKind == 0)
            .Select(directive => directive.ToString())
            .Distinct();

    static ITypeSymbol? Parameter(IMethodSymbol method) => method.Parameters.FirstOrDefault()?.Type;

    /// <summary>
    /// Lists the outermost type first, the order in which names and type parameters are joined.
    /// </summary>
    static IEnumerable<INamedTypeSymbol> Nesting(INamedTypeSymbol type) =>
        type.ContainingType is { } outer ? Nesting(outer).Append(type) : [type];

    /// <summary>
    /// bool.ToString would give True, which is no C# keyword.
    /// </summary>
    static string Flag(bool value) => value ? "true" : "false";

    void Line(string line) => text.Append(line).Append('\n');
}
