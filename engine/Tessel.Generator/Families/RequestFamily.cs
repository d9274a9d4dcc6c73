/*
 * Turns each own record marked SimpleMessage into a message class, all in one output. The record's
 * fields, inherited ones included, become constructor parameters, settable properties and entries
 * of the request. The marker's options decide which behaviour overrides are written.
 */
namespace Tessel.Generator;

/// <summary>For each record of request parameters the message that sends them, under the names of its fields.</summary>
static class RequestFamily
{
    public static Output? Write(Catalog catalog)
    {
        var records = catalog.Own.Where(type => type.Has("SimpleMessage")).ToList();
        var code = new CodeWriter(
            records.SelectMany(record => record.Usings).Concat(catalog.Contexts.Select(context => context.Namespace))
        );
        foreach (var record in records)
            WriteMessage(code.Namespace(record.Namespace), record, catalog.FieldsOf(record));
        return code.Finish("Requests");
    }

    static void WriteMessage(CodeWriter code, TypeModel record, Items<Member> fields)
    {
        var parameters = fields.Select(field => $"{field.Type} {field.Name}").Prepend("IClient client");
        // A record called SellArgs gives the message class Sell, in the record's namespace.
        using var type = code.Open(
            $"public sealed partial class {Names.WithoutSuffix(record.Name, "Args")}({string.Join(", ", parameters)})"
                + " : NakamaTypeNamedLogEventMessage(client)"
        );
        // The parameter only sets the starting value. The request reads the property, so a value
        // assigned later is the one that is sent.
        foreach (var field in fields)
            code.Write($"public {field.Type} {field.Capitalized} {{ get; set; }} = {field.Name};");

        var options = record.Find("SimpleMessage")!.Arguments[0].Split('|').Select(text => Names.LastPart(text.Trim()));
        // All stands for CanFail, IsDurable and RequireResponse. The two reload options are looked
        // up with Contains instead, so they must be written out.
        bool Has(string option) => options.Any(given => given == option || given == "All");
        if (Has("CanFail"))
        {
            const string restart = "MessageResponseErrorBehaviour.RestartApp";
            // ReloadsOnFailure wins if both are given. ReloadsOnFailedRush needs a field whose
            // name starts with isRush, since First throws without one; the restart then depends on
            // that field's value.
            var reload =
                options.Contains("ReloadsOnFailure") ? $" | {restart}"
                : options.Contains("ReloadsOnFailedRush")
                    ? $" | ({fields.First(field => field.Name.StartsWith("isRush")).Capitalized} ? {restart} : 0)"
                : "";
            code.Write(
                "public override MessageResponseErrorBehaviour ResponseErrorBehaviour =>"
                    + $" MessageResponseErrorBehaviour.HandleError{reload};"
            );
        }
        // An option that is given leaves the inherited member alone; one that is missing is
        // overridden with false.
        foreach (var option in new[] { "IsDurable", "RequireResponse" }.Where(option => !Has(option)))
            code.Write($"public override bool {option} => false;");

        if (fields.Count > 0)
            code.Write($"protected override RequestParameters Parameters => [{fields.Commas(Entry)}];");
    }

    static string Entry(Member field) =>
        $"(\"{field.Name}\", {(field.Type == "bool" ? $"Flag({field.Capitalized})" : field.Capitalized)})";
}
