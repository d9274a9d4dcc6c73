/*
 * Writes the stat code of a context that is not imported. Each GenerateStat component gets a
 * service, which ties a stat entity to its target by storing the target's id, and a system, which
 * follows that id back and writes the computed value into the target's component. Each
 * StatModifierEffect component gets a service that creates the entities holding a modifier. The
 * services go into the context's namespace and the systems into its Stat namespace, so the systems
 * are written last.
 */
namespace Tessel.Generator;

/// <summary>For each kind of stat its service and write-back system; for each holder of a modifier its service.</summary>
static class StatFamily
{
    public static Output? Write(ContextModel context)
    {
        if (context.IsImported)
            return null;

        var code = CodeWriter.For(context);
        foreach (var stat in context.Marked("GenerateStat"))
            WriteService(code, context, stat);
        foreach (var holder in context.Marked("StatModifierEffect"))
            WriteEffectService(code, holder);

        code.Namespace($"{context.Namespace}.Stat");
        foreach (var stat in context.Marked("GenerateStat"))
            WriteChangedSystem(code, context, stat.Name);
        return code.Finish($"{context.Name}Stats");
    }

    static void WriteService(CodeWriter code, ContextModel context, ComponentModel stat)
    {
        var (x, entity) = (stat.Name, context.Entity);
        // The starting value is read from the component's first field, so a GenerateStat component
        // can't be a flag: Fields[0] would fail here. AddKind and AddDependency both store the
        // same target id, one in the component that FindStat searches by, the other as a
        // dependency on the context's entity.
        code.Write(
            $$"""
            public interface I{{x}}StatService : IStatService<{{entity}}>;

            public sealed class {{x}}StatService : StatService<{{entity}}>, I{{x}}StatService
            {
                protected override float ValueOf({{entity}} target) => target.{{x}}.{{stat.Fields[0].Name}};
                protected override StatEntity? FindStat(StatContext stats, {{entity}} target) => stats.TryGetEntityWith{{x}}Stat(target.id);
                protected override void AddKind(StatEntity stat, {{entity}} target) => stat.Add{{x}}Stat(target.id);
                protected override void AddDependency(StatEntity stat, {{entity}} target) => stat.Add{{context.Name}}Dependency(target.id);
            }

            """
        );
    }

    /// <summary>
    /// The target may be gone by the time its stat changes; the null-conditional call then skips
    /// the write. Replace gets a single value, so the component must have exactly one field.
    /// </summary>
    static void WriteChangedSystem(CodeWriter code, ContextModel context, string x) =>
        code.Write(
            $$"""
            public sealed class {{x}}StatChangedSystem({{code.FamilyMember(
                "StatFeatures",
                $"{x}StatChangedSystem",
                new("StatContext", "stats"),
                new(context.Context, "targets")
            )}})
                : StatChangedSystem(stats, StatMatcher.{{x}}Stat)
            {
                protected override void ExecuteOnEach(StatEntity entity) =>
                    targets.TryGetEntityWithId(entity.{{x}}Stat.target)?.Replace{{x}}(entity.Stat.value);
            }

            """
        );

    static void WriteEffectService(CodeWriter code, ComponentModel holder)
    {
        // Modifier passes on parameters that Common declares, and the fallback call in
        // ReplaceModifier spells them out once more. A renamed parameter must change in all three
        // places.
        const string Common =
            "IStatService<CoreEntity> statService, CoreContext coreContext, StatContext statContext, CoreEntity statTarget, "
            + "StatModifierType modifierType, float modifierValue";
        const string Modifier = "statService, statContext, statTarget, modifierType, modifierValue";

        var x = holder.Name;
        var service = $"{x}StatModifierEffectService";
        // The holder's fields follow the common parameters after a comma, so a holder needs at
        // least one field for the list to be valid C#.
        var parameters = $"{Common}, {holder.Fields.Commas(field => $"{field.Type} {Names.Camel(field.Name)}")}";
        var ids = holder.Fields.Commas(field => Names.Camel(field.Name));
        // Without a primary index there is no way to find an existing holder, so key is null and
        // both the interface and the class go without ReplaceModifier.
        var key = holder.Indices.FirstOrDefault(index => index.Kind == IndexKind.Primary)?.Key;

        // This needs a block, because the interface must be closed before the class is opened.
        using (code.Open($"public interface I{service}"))
        {
            code.Write($"CoreEntity CreateModifier({parameters});");
            if (key is not null)
                code.Write($"CoreEntity ReplaceModifier({parameters});");
        }

        using var type = code.Open(
            $"public sealed class {service}(ILog log) : StatModifierEffectService(log), I{service}"
        );
        code.Write(
            $$"""
            public CoreEntity CreateModifier({{parameters}})
            {
                EnsureStat(statService, statContext, statTarget);
                var holder = coreContext.CreateEntity();
                holder.Add{{x}}({{ids}});
                return AddModifier(holder, {{Modifier}});
            }
            """
        );
        // Only the key decides whether a holder exists. If one is found, its modifier is changed
        // and the other field values passed in are not used; otherwise all of them go to
        // CreateModifier.
        if (key is not null)
            code.Write(
                $"""
                public CoreEntity ReplaceModifier({parameters}) =>
                    coreContext.TryGetEntityWith{x}({Names.Camel(key.Name)}) is CoreEntity holder
                        ? ChangeModifier(holder, {Modifier})
                        : CreateModifier(statService, coreContext, statContext, statTarget, modifierType, modifierValue, {ids});
                """
            );
    }
}
