namespace Wrenfield.Dunmarrow.Diorama;

public static class PooledTemplates
{
    /// <summary>The path under which the pools hand out the template's instances, at once from now on.</summary>
    public static string PathOf(Template template)
    {
        var file = Path.ChangeExtension(template.Path, null);
        var path = template.IsInPlace ? $"{file}/{template.Name}-{template.Id}" : file;
        if (Singletons.SceneObjectPool is { } pools && !pools.HasTemplate(path))
            pools.AddTemplate(
                path,
                new FakeObjectBundleHandle(template),
                PoolingTypes.Default,
                dontClearOnCleanup: false
            );
        return path;
    }
}
