namespace Tessel.Generator;

/// <summary>For each component marked <c>View</c>, a listener with one fan-out for each of its values.</summary>
static class ComponentViewFamily
{
    static readonly Dictionary<string, string> FanOuts = new()
    {
        ["int"] = "IntViews",
        ["long"] = "LongViews",
        ["float"] = "FloatViews",
        ["bool"] = "BoolViews",
        ["string"] = "StringViews",
        ["TemplateId"] = "TemplateIdViews",
        ["Income"] = "IncomeViews",
        ["MetaEntityId"] = "MetaEntityIdViews",
    };

    /// <summary>Ids that are shown as the entity they stand for.</summary>
    static readonly string[] CommunityIds = ["ClanId", "PlayerId"];

    /// <summary>Ids that count as a record with the one field <c>value</c>, and its type.</summary>
    static readonly Dictionary<string, string> BareIds = new() { ["QuestId"] = "int", ["SystemOrPlayerId"] = "string" };

    public static Output? Write(Catalog catalog)
    {
        var contexts = catalog.Contexts.Where(context => context.Marked("View").Any()).ToList();
        if (!catalog.Project.HasListeners || contexts.Count == 0)
            return null;

        var code = new CodeWriter(contexts.SelectMany(context => context.Usings)).Namespace(catalog.Project.Namespace);
        foreach (var context in contexts)
        {
            foreach (var component in context.Marked("View"))
                WriteClass(code, catalog, context, component);
        }
        return code.Finish("ComponentViews");
    }

    static void WriteClass(CodeWriter code, Catalog catalog, ContextModel context, ComponentModel component)
    {
        var (x, name, marker) = (component.Name, $"{component.Name}ComponentViewClass", component.Find("View")!);
        var listener = $"{ListenerModel.NamespaceOf(context)}.{new ListenerModel(component, "State").Interface}";
        var depth = int.Parse(marker.Arguments[0], System.Globalization.CultureInfo.InvariantCulture);
        var notViewed = marker.Arguments.Skip(2).ToList();
        List<ShownValue> values = component.IsFlag
            ? [new($"Is{x}", "BoolViews", "Value = newValue")]
            :
            [
                .. component
                    .Fields.Where(field => !notViewed.Contains(field.Name))
                    .SelectMany(field => Flatten(catalog, field.Type, field.Capitalized, field.NewName, depth)),
            ];
        if (marker.Arguments[1] == "true")
            values.Add(new("Exists", "BoolViews", "Value = true"));

        var (baseClass, idParameter, id) = component.IsOwn
            ? ("UniqueComponentViewClass", "", "")
            : ("ComponentViewClass", $"{context.EntityId} entityId, ", "entityId, ");
        using (code.Open($"public sealed class {name} : {baseClass}<{context.EntityId}>, {listener}"))
        {
            foreach (var value in values)
                code.Write($"public {value.FanOut} {value.Name} {{ get; }} = new();");
            code.Write(
                $$"""
                public override void SetupListener({{idParameter}}IListenerHandle listener) { Clear(); listener.AddListener({{id}}typeof({{listener}}), this); }
                public override void ClearListener(IListenerHandle listener) => listener.TryRemoveListener(typeof({{listener}}));
                public override void Clear() { {{string.Concat(
                    values.Select(value => $"this.{value.Name}.Clear(); ")
                )}}}
                """
            );
            if (!component.IsFlag)
                code.Write($"public void {x}Removed() => Clear();");
            using (
                code.Open(
                    component.IsFlag
                        ? $"public void Is{x}Changed(bool newValue)"
                        : $"public void {x}Changed({component.Parameters})"
                )
            )
            {
                foreach (var value in values)
                    code.Write($"this.{value.Name}.{value.Showing};");
            }
        }
        WriteSceneMembers(code, name, values);
    }

    // The pipeline of the scene tables can't see what this one writes.
    static void WriteSceneMembers(CodeWriter code, string name, List<ShownValue> values) =>
        code.Write(
            $$"""
            sealed class {{name}}_SceneMembers : DioramaEngine.SceneMembers
            {
                protected override void Describe() { {{string.Concat(
                values.Select(value => $"Field(\"{Names.Camel(value.Name)}\", typeof({value.FanOut}), false); ")
            )}}}
                public override object? Get(object o, int i) => i switch { {{string.Concat(
                values.Select((value, i) => $"{i} => (({name})o).{value.Name}, ")
            )}}_ => null };
            }

            """
        );

    /// <summary>The values of a field, and those of the records in it down to that depth. Lists are left out.</summary>
    static IEnumerable<ShownValue> Flatten(Catalog catalog, string type, string name, string source, int depth)
    {
        var bare = Names.Bare(type);
        var declared = catalog.Find(type);
        var orEmpty = source.Contains("?.") ? $"{source} ?? default" : source;
        if (FanOuts.TryGetValue(bare, out var fanOut))
            return [new(name, fanOut, $"Value = {orEmpty}")];
        if (CommunityIds.Contains(bare))
            return [new(name, "MetaEntityIdViews", $"Show({orEmpty})")];
        if (declared?.Kind == DeclarationKind.Enum)
            return [new(name, "StringViews", $"Value = {source}.ToString()")];
        if (depth == 0 || declared is null || type.Contains("[") || type.Contains("<"))
            return [];
        if (BareIds.TryGetValue(bare, out var inner))
            return Flatten(catalog, inner, $"{name}Value", $"{source}.value", 0);

        var reach = declared.Kind == DeclarationKind.Class ? "?." : ".";
        return catalog
            .FieldsOf(declared)
            .SelectMany(field =>
                Flatten(catalog, field.Type, name + field.Capitalized, source + reach + field.Name, depth - 1)
            );
    }

    sealed record ShownValue(string Name, string FanOut, string Showing);
}
