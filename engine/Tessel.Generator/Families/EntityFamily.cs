namespace Tessel.Generator;

/// <summary>The entity class with the accessors of every component, and the entity id.</summary>
static class EntityFamily
{
    public static Output? Write(ContextModel context)
    {
        if (context.IsImported)
            return null;

        var code = CodeWriter.For(context);
        var (entity, id) = (context.Entity, context.EntityId);
        code.Write(
            $$"""
            public readonly record struct {{id}}(int value) : IEntityId<{{id}}>
            {
                public static {{id}} Empty => default;
                public static {{id}} From(int value) => new(value);
                public bool IsEmpty() => value == 0;
                public int CompareTo({{id}} other) => value.CompareTo(other.value);
                public override int GetHashCode() => value;
                public override string ToString() => FormattableString.Invariant($"{{entity}} #{value}");
            }

            public sealed class {{id}}GroupWrapper(IGroup<{{entity}}> group, IIdContext<{{entity}}, {{id}}> context)
                : EntityIdGroupWrapper<{{entity}}, {{id}}>(group, context)
            {
                protected override {{id}}WrappingEnumerator Wrap(Enumerator ids) => new(ids);
            }

            public sealed class {{id}}WrappingEnumerator({{id}}GroupWrapper.Enumerator ids)
                : EntityIdWrappingEnumerator<{{entity}}, {{id}}>(ids);

            """
        );
        using (code.Open($"public sealed partial class {entity} : IdEntity<{id}>"))
        {
            foreach (var component in context.Components)
                WriteAccessors(code, component);
        }
        return code.Finish(entity);
    }

    /// <summary>Statements that fill a pooled component from the parameters and attach it.</summary>
    public static string Attach(ComponentModel component, string entity, string verb) =>
        $"var component = {entity}CreateComponent<{component.Class}>({component.Index}); "
        + string.Concat(component.Fields.Select(field => $"component.{field.Name} = {field.NewName}; "))
        + $"{entity}{verb}Component({component.Index}, component);";

    static void WriteAccessors(CodeWriter code, ComponentModel component)
    {
        var (x, index) = (component.Name, component.Index);
        if (component.IsFlag)
        {
            var setter = component.IsPlaced ? "" : $"set => SetFlag({index}, value); ";
            code.Write($"public bool {component.FlagName} {{ get => HasComponent({index}); {setter}}}");
            return;
        }

        code.Write($"public {component.Class} {x} => ({component.Class})GetComponent({index});");
        code.Write($"public bool Has{x} => HasComponent({index});");
        code.Write($"public void Remove{x}() => RemoveComponent({index});");
        if (component.IsPlaced)
        {
            code.Write($"public void TryRemove{x}() {{ if (Has{x}) Remove{x}(); }}");
            return;
        }

        code.Write($"public void Add{x}({component.Parameters}) {{ {Attach(component, "", "Add")} }}");
        code.Write($"public void Replace{x}({component.Parameters}) {{ {Attach(component, "", "Replace")} }}");
    }
}
