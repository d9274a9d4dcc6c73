using System.Text.RegularExpressions;

namespace Tessel.Generator;

static class Names
{
    static readonly Regex Qualifier = new(@"global::|\w+\.|[\s?]");
    static readonly Regex Identifier = new(@"(?<![\w.])\w+");

    public static string Capitalize(string name) => char.ToUpperInvariant(name[0]) + name.Substring(1);

    public static string Camel(string name) => char.ToLowerInvariant(name[0]) + name.Substring(1);

    public static string WithoutSuffix(string name, string suffix) =>
        name.EndsWith(suffix, StringComparison.Ordinal) ? name.Substring(0, name.Length - suffix.Length) : name;

    public static string Qualify(string space, string name) => space.Length == 0 ? name : $"{space}.{name}";

    public static string LastPart(string name) => name.Substring(name.LastIndexOf('.') + 1);

    /// <summary>Whether a name, qualified or not, can stand for a type that shares its last part.</summary>
    public static bool Means(string name, TypeModel type) =>
        name.IndexOf('.') < 0 || $".{type.FullName}".EndsWith($".{name}", StringComparison.Ordinal);

    public static bool LooksLikeInterface(string name) =>
        name.Length > 2 && name[0] == 'I' && char.IsUpper(name[1]) && char.IsLower(name[2]);

    /// <summary>A type's text without namespaces, blanks and question marks, for comparing.</summary>
    public static string Bare(string type) => Qualifier.Replace(type, "");

    /// <summary>Rewrites each unqualified name in a type's text.</summary>
    public static string Substitute(string type, Func<string, string> replacement) =>
        Identifier.Replace(type, match => replacement(match.Value));
}
