namespace Tessel.Generator;

/// <summary>For each map of a reply's community data the system that keeps one entity per key up to date.</summary>
static class CommunityDataFamily
{
    public static Output? Write(Catalog catalog)
    {
        // The components are the simulation's, but replies arrive in the project that has the event messages.
        if (!catalog.Contexts.Any(context => context is { Name: "EventMessage", IsImported: false }))
            return null;

        var code = new CodeWriter(catalog.Contexts.Select(context => context.Namespace));
        code.Namespace($"{catalog.Project.Namespace}.Messages");
        foreach (var context in catalog.Contexts)
        {
            foreach (var component in context.Marked("GenerateCommunityData"))
                WriteHandler(code, context, component);
        }
        return code.Finish("CommunityData");
    }

    static void WriteHandler(CodeWriter code, ContextModel context, ComponentModel component)
    {
        var (x, key) = (component.Name, component.Find("GenerateCommunityData")!.Arguments[0]);
        var name = $"Register{x}DataHandlerInitializeSystem";
        var parameters = code.FamilyMember(
            "RegisterCommunityDataHandlerFeature",
            name,
            new(context.Context, "context"),
            new("ICommunityDataHandlerService", "handlers")
        );
        code.Write(
            $$"""
            public sealed class {{name}}({{parameters}}) : CommunityDataSystem<{{key}}, {{x}}>(context, handlers)
            {
                protected override Dictionary<{{key}}, {{x}}>? MapOf(CommunityData data) => data.{{Names.Camel(x)}}s;
                protected override {{context.Entity}}? Find({{key}} id) => Meta.TryGetEntityWith{{key}}(id);
                protected override void AddKey({{context.Entity}} entity, {{key}} id) => entity.Add{{key}}(id);
                protected override void Replace({{context.Entity}} entity, {{x}} info) => entity.Replace{{x}}({{component.ValuesOf(
                "info"
            )}});
            }

            """
        );
    }
}
