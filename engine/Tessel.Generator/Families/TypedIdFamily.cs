/*
 * Writes a converter and the second half of the record struct for each own type marked TypedId. A
 * type qualifies if it has a single parameter called value of type int or string; others are
 * reported and get no code. The int and string versions offer the same members but differ in how
 * they treat an unset value.
 */
namespace Tessel.Generator;

/// <summary>Equality, order, text form and JSON converter of each <c>[TypedId]</c>.</summary>
static class TypedIdFamily
{
    public static Output? Write(Catalog catalog)
    {
        var code = new CodeWriter(["System.Text.Json.Serialization"]);
        foreach (var id in catalog.Own.Where(type => type.Has("TypedId")))
        {
            // A wrong count or name gives null, while a type such as long is kept here and fails
            // the test below. Either way the same report follows.
            var kind = id.Parameters.Count == 1 && id.Parameters[0].Name == "value" ? id.Parameters[0].Type : null;
            if (kind is "int" or "string")
                WriteId(code.Namespace(id.Namespace), id.Name, kind, id.Find("TypedId")!.Arguments[0]);
            else
                code.Report(
                    Rule.WrongField,
                    id,
                    $"The typed id {id.Name} must have one parameter: int value or string value."
                );
        }
        return code.Finish("TypedIds");
    }

    static void WriteId(CodeWriter code, string id, string kind, string prefix)
    {
        code.Write($"public sealed class {id}Converter : {(kind == "int" ? "Integer" : "Text")}IdConverter<{id}>;");
        // The attribute applies to the declaration that comes next, so nothing may be written
        // between this and the Open call.
        code.Write($"[JsonConverter(typeof({id}Converter))]");
        using var type = code.Open($"partial record struct {id} : ITypedId<{id}, {kind}>");
        code.Write($"public static {id} From({kind} value) => new(value);");
        // A default string id holds null while Empty holds "", so Equals and GetHashCode treat the
        // two alike. An int id needs no such care, as its default is 0. With the prefix P, the
        // value 7 prints as P7.
        code.Write(
            kind == "int"
                ? $$"""
                public static {{id}} Empty => default;
                public bool IsEmpty() => value == 0;
                public int CompareTo({{id}} other) => value.CompareTo(other.value);
                public override int GetHashCode() => value;
                public override string ToString() => FormattableString.Invariant($"{{prefix}}{value}");
                """
                : $"""
                public static {id} Empty => new("");
                public bool IsEmpty() => string.IsNullOrEmpty(value);
                public int CompareTo({id} other) => string.CompareOrdinal(value, other.value);
                public bool Equals({id} other) => (value ?? "") == (other.value ?? "");
                public override int GetHashCode() => (value ?? "").GetHashCode();
                public override string ToString() => "{prefix}" + value;
                """
        );
    }
}
