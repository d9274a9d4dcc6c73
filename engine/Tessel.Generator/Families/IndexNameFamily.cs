namespace Tessel.Generator;

/// <summary>Gives a partial class that implements <c>IContexts</c> the names of its project's indices as constants.</summary>
static class IndexNameFamily
{
    public static Output? Write(Catalog catalog)
    {
        var code = new CodeWriter([]);
        foreach (var registry in catalog.Own.Where(type => type.Base == "IContexts"))
        {
            using var type = code.Namespace(registry.Namespace).Open($"partial class {registry.Name}");
            var indices = catalog
                .Contexts.Where(context => !context.IsImported)
                .SelectMany(context => context.Components)
                .SelectMany(component => component.Indices);
            foreach (var name in indices.Select(index => index.Name).Distinct())
                code.Write($"public const string {name} = \"{name}\";");
        }
        return code.Finish("IndexNames");
    }
}
