/*
 * Writes two static classes for a context: a lookup with index constants and tables of names and
 * types, and a matcher class with one property for each component. Both rest on one rule, that a
 * component's Index equals its position in context.Components, which the resolver ensures by
 * numbering components as it appends them. If the two differed, the constants would point at the
 * wrong entries of the tables.
 */
namespace Tessel.Generator;

/// <summary>A context's table of component indices, and its matchers.</summary>
static class LookupFamily
{
    public static Output? Write(ContextModel context)
    {
        if (context.IsImported)
            return null;

        // The generated tables call Index, ToDictionary and Select, so System.Linq is added to
        // what the component types need.
        var code = new CodeWriter(context.Usings.Append("System.Linq")).Namespace(context.Namespace);
        WriteLookup(code, context);
        WriteMatchers(code, context);
        return code.Finish(context.Lookup);
    }

    static void WriteLookup(CodeWriter code, ContextModel context)
    {
        using var type = code.Open($"public static partial class {context.Lookup}");
        foreach (var component in context.Components)
            code.Write($"public const int {component.Name} = {component.Index};");
        // The arrays follow the order of Components, so the third component has the constant 2 and
        // its name is ComponentNames[2]. The dictionary is derived from ComponentTypes when the
        // generated class initialises, and needs each type to occur once.
        code.Write(
            $"""

            public const int TotalComponents = {context.Components.Count};
            public static readonly string[] ComponentNames = [{context.Components.Commas(c => $"\"{c.Name}\"")}];
            public static readonly Type[] ComponentTypes = [{context.Components.Commas(c => $"typeof({c.Class})")}];
            public static readonly IReadOnlyDictionary<Type, int> ComponentTypeIndices =
                ComponentTypes.Index().ToDictionary(entry => entry.Item, entry => entry.Index);
            """
        );

        // The key is the type a menu derives from, not the menu's own class. Without menus the
        // text is empty and the field is left out.
        var menus = context.Marked("SimpleMenu").Commas(menu => $"[typeof({menu.Base})] = {menu.Index}");
        if (menus.Length > 0)
            code.Write(
                $"public static readonly IReadOnlyDictionary<Type, int> MenuIndices = new Dictionary<Type, int> {{ {menus} }};"
            );
    }

    static void WriteMatchers(CodeWriter code, ContextModel context)
    {
        var entity = context.Entity;
        using var type = code.Open($"public static partial class {context.Matcher}");
        // The matchers are built once into an array, and the properties written below read it by
        // index, so repeated reads return the same instance.
        code.Write(
            $"""
            static readonly IMatcher<{entity}>[] byIndex =
                [.. {context.Lookup}.ComponentNames.Select((_, index) => Matcher<{entity}>.Of(index, {context.Lookup}.ComponentNames))];

            public static IAllOfMatcher<{entity}> AllOf(params int[] indices) => Matcher<{entity}>.AllOf(indices);
            public static IAllOfMatcher<{entity}> AllOf(params IMatcher<{entity}>[] matchers) => Matcher<{entity}>.AllOf(matchers);
            public static IAnyOfMatcher<{entity}> AnyOf(params int[] indices) => Matcher<{entity}>.AnyOf(indices);
            public static IAnyOfMatcher<{entity}> AnyOf(params IMatcher<{entity}>[] matchers) => Matcher<{entity}>.AnyOf(matchers);

            """
        );
        foreach (var component in context.Components)
            code.Write($"public static IMatcher<{entity}> {component.Name} => byIndex[{component.Index}];");
    }
}
