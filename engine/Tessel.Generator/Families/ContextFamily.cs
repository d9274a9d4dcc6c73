namespace Tessel.Generator;

/// <summary>The context class: its indices, the accessors of its unique components and its state hash.</summary>
static class ContextFamily
{
    public static Output? Write(ContextModel context)
    {
        if (context.IsImported)
            return null;

        var code = new CodeWriter(context.Usings.Append("System.Diagnostics.CodeAnalysis")).Namespace(
            context.Namespace
        );
        using (
            code.Open(
                $"public sealed partial class {context.Context} : IdContext<{context.Entity}, {context.EntityId}>"
            )
        )
        {
            WriteConstructor(code, context);
            foreach (var component in context.Components)
            {
                foreach (var index in component.Indices)
                    WriteLookups(code, context, component.Name, index);
                if (component.IsOwn)
                    WriteOwn(code, context, component);
                else if (component.IsPlaced)
                    WritePlaced(code, context, component);
            }
            WriteHash(code, context);
        }
        return code.Finish(context.Context);
    }

    static void WriteConstructor(CodeWriter code, ContextModel context)
    {
        var lookup = context.Lookup;
        var head = $"""
            public {context.Context}()
                : base({lookup}.TotalComponents, 1, new("{context.Name}", {lookup}.ComponentNames, {lookup}.ComponentTypes),
                    static _ => new UnsafeAERC(), static () => new {context.Entity}())
            """;
        using (code.Open(head))
        {
            foreach (var component in context.Components)
            {
                foreach (var index in component.Indices)
                    code.Write(
                        $"AddEntityIndex({Field(index)} = new(\"{index.Name}\", GetGroup({context.Matcher}.{component.Name}), "
                            + $"static e => e.{component.Name}.{index.Key.Name}!));"
                    );
            }
            code.Write("AddCustomIndices();");
        }
        code.Write("/// <summary>The place for indices that no marker can describe.</summary>");
        code.Write("partial void AddCustomIndices();");
    }

    static string Field(IndexModel index) => $"indexOf{index.Name}";

    static void WriteLookups(CodeWriter code, ContextModel context, string x, IndexModel index)
    {
        var (entity, field, type) = (context.Entity, Field(index), index.Key.Type.TrimEnd('?'));
        code.Write(
            index.Kind switch
            {
                IndexKind.Primary => $"""
                readonly PrimaryEntityIndex<{entity}, {type}> {field};
                public {entity} GetEntityWith{x}({type} key) => {field}.GetRequiredEntity(key);
                public {entity}? TryGetEntityWith{x}({type} key) => {field}.GetEntity(key);
                """,
                IndexKind.Multi => $"""
                readonly EntityIndex<{entity}, {type}> {field};
                public EntitySet<{entity}> GetEntitiesWith{x}({type} key) => {field}.GetEntities(key);
                """,
                _ => $"""
                readonly SortedEntityIndex<{entity}, {type}> {field};
                public IReadOnlyList<{entity}> GetEntitiesSortedBy{x}() => {field}.GetEntities();
                """,
            }
        );
    }

    static void WriteHolder(CodeWriter code, ContextModel context, ComponentModel component)
    {
        var (x, index) = (component.Name, component.Index);
        code.Write($"public {context.Entity}? {x}Entity => FindHolder({index});");
        if (!component.IsFlag)
            code.Write($"public {component.Class} {x} => GetHolder({index}).{x};");

        code.Write($"[MemberNotNullWhen(true, nameof({x}Entity))]");
        code.Write(
            component.IsFlag && component.IsOwn
                ? $"public bool {component.FlagName} {{ get => {x}Entity is not null; set => SetContextFlag({index}, value); }}"
                : $"public bool Has{x} => {x}Entity is not null;"
        );
    }

    static void WriteOwn(CodeWriter code, ContextModel context, ComponentModel component)
    {
        WriteHolder(code, context, component);
        if (component.IsFlag)
            return;

        var (x, index, parameters, values) = (
            component.Name,
            component.Index,
            component.Parameters,
            component.Arguments
        );
        code.Write(
            $$"""
            public {{context.Entity}} Set{{x}}({{parameters}}) { var entity = CreateHolder({{index}}); entity.Add{{x}}({{values}}); return entity; }
            public void Replace{{x}}({{parameters}}) => ({{x}}Entity ?? CreateEntity()).Replace{{x}}({{values}});
            public void Remove{{x}}() => GetHolder({{index}}).Destroy();
            """
        );
    }

    static void WritePlaced(CodeWriter code, ContextModel context, ComponentModel component)
    {
        WriteHolder(code, context, component);
        var (x, index, entity) = (component.Name, component.Index, context.Entity);
        var (parameters, values) = (component.Parameters, component.Arguments);
        var comma = component.IsFlag ? "" : ", ";
        code.Write(
            $$"""
            public void Set{{x}}({{entity}} entity{{comma}}{{parameters}}) { AcceptHolder({{index}}, entity); {{EntityFamily.Attach(
                component,
                "entity.",
                "Add"
            )}} }
            public {{entity}} Create{{x}}({{parameters}}) { var entity = CreateHolder({{index}}, "create"); Set{{x}}(entity{{comma}}{{values}}); return entity; }
            public void Replace{{x}}({{entity}} entity{{comma}}{{parameters}}) => Set{{x}}(HandOver({{index}}, entity){{comma}}{{values}});
            public {{entity}} CreateOrReplace{{x}}({{parameters}}) { var entity = {{x}}Entity ?? CreateEntity(); Replace{{x}}(entity{{comma}}{{values}}); return entity; }
            public void Unset{{x}}() => GetHolder({{index}}).RemoveComponent({{index}});
            public void TryUnset{{x}}() => {{x}}Entity?.RemoveComponent({{index}});
            public void Destroy{{x}}() => GetHolder({{index}}).Destroy();
            public void TryDestroy{{x}}() => {{x}}Entity?.Destroy();
            """
        );
    }

    static void WriteHash(CodeWriter code, ContextModel context)
    {
        using var method = code.Open(
            "public override void HashComponent(StateHasher hasher, int index, IComponent component)"
        );
        using var cases = code.Open("switch (index)");
        foreach (var component in context.Components)
        {
            var fields = component.Fields.Where(field => !field.Has("SkipHash"));
            var feed = string.Concat(fields.Select(field => $".Add((({component.Class})component).{field.Name})"));
            if (component.Has("SkipHash"))
                code.Write($"case {component.Index}: break;");
            else if (feed.Length > 0)
                code.Write($"case {component.Index}: hasher.Add(index){feed}; break;");
        }
        code.Write("default: hasher.Add(index); break;");
    }
}
