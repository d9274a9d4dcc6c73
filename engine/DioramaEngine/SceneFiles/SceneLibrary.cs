using System.Collections.Concurrent;

namespace DioramaEngine;

/// <summary>
/// The scene files of one content folder, each read once. What it holds belongs to no host, so all hosts on that folder
/// share it and any thread may ask it.
/// </summary>
public sealed class SceneLibrary
{
    static readonly ConcurrentDictionary<string, SceneLibrary> byFolder = new();

    // Whoever asks for a file that another thread is reading waits for it.
    readonly ConcurrentDictionary<string, Lazy<Template>> templates = new();
    readonly ConcurrentDictionary<(string Path, Type Type), AssetRecipe> recipes = new();
    Lazy<Theme> theme;

    SceneLibrary(string folder)
    {
        Folder = folder;
        theme = new(ReadTheme);
    }

    public static SceneLibrary Current => Of(EngineHost.Current.Options.ContentFolder);

    public string Folder { get; }
    public Theme Theme => theme.Value;

    public static SceneLibrary Of(string contentFolder) =>
        byFolder.GetOrAdd(contentFolder, static folder => new(folder));

    /// <summary>Paths start at the content folder; ".xml" may be left out.</summary>
    public bool Has(string path) => Resolve(Normalize(path)) is { } file && File.Exists(file);

    /// <summary>The template of that file. What is wrong with it, or that it is missing, stands in its errors.</summary>
    public Template Load(string path) =>
        templates.GetOrAdd(Normalize(path), file => new(() => new(file, Compile(file)))).Value;

    /// <summary>For a file that lies elsewhere, such as in a bundle. The result is not kept.</summary>
    public Template Parse(string xml, string path) => new(Normalize(path), Compile(xml, Normalize(path)));

    /// <summary>Reads all menus and templates, for whoever will need them later.</summary>
    public void ReadAhead()
    {
        foreach (var file in Files())
        {
            if (file.StartsWith("Menus/", StringComparison.Ordinal) || IsUsedAlone(file))
                Load(file);
        }

        static bool IsUsedAlone(string file) =>
            file.StartsWith("Templates/", StringComparison.Ordinal)
            && !file.Contains("/Parts/", StringComparison.Ordinal)
            && !file.Contains("/Samples/", StringComparison.Ordinal);
    }

    /// <summary>The paths of all XML files.</summary>
    public IEnumerable<string> Files() =>
        Directory.Exists(Folder)
            ? Directory
                .EnumerateFiles(Folder, "*.xml", SearchOption.AllDirectories)
                .Select(file => Normalize(Path.GetRelativePath(Folder, file)))
                .Order(StringComparer.Ordinal)
            : [];

    internal static string Normalize(string path) =>
        path.Replace('\\', '/') + (path.EndsWith(".xml", StringComparison.OrdinalIgnoreCase) ? "" : ".xml");

    internal string? ReadText(string path) => Has(path) ? File.ReadAllText(Resolve(Normalize(path))!) : null;

    internal AssetRecipe LoadRecipe(string path, Type type) =>
        recipes.GetOrAdd((Normalize(path), type), key =>
            ReadText(key.Path) is { } xml ? ParseRecipe(xml, key.Path, type) : new(null, [Missing(key.Path)], [])
        );

    internal AssetRecipe ParseRecipe(string xml, string path, Type type)
    {
        var (mistakes, assets) = (new Mistakes(), new List<AssetUse>());
        var root = Markup.Parse(xml, path, mistakes);
        if (root?.Tag is not null && root["name"] is null && SceneTables.Find(root.Tag, typeof(DataAsset)).Count > 0)
            root.Attributes.Add(new("name", Path.GetFileNameWithoutExtension(path), root.Place));
        var make = root is null ? null : new Compiler(Theme, mistakes, assets).CompileAsset(root, type);
        return new(make, mistakes.Lines, assets);
    }

    /// <summary>Reads anew all templates that hold the file, and gives those without errors their new content.</summary>
    internal List<Template> Reload(string path, List<string> errors)
    {
        recipes.Clear();
        if (path == Theme.File)
        {
            var changed = ReadTheme();
            errors.AddRange(changed.Errors);
            if (changed.Errors.Count > 0)
                return [];
            theme = new(changed);
        }

        List<Template> renewed = [];
        foreach (var template in templates.Values.Select(entry => entry.Value))
        {
            if (path != Theme.File && path != template.Path && !template.Content.UsedFiles.Contains(path))
                continue;
            var content = Compile(template.Path);
            errors.AddRange(content.Errors);
            if (content.Errors.Count > 0)
                continue;
            template.Content = content;
            renewed.Add(template);
        }
        return renewed;
    }

    Theme ReadTheme() => new(ReadText(Theme.File));

    string Missing(string path) => $"content/{path}: no such file.{Mistakes.Suggest(path, Files())}";

    TemplateContent Compile(string path) =>
        ReadText(path) is { } xml ? Compile(xml, path) : new(null, [Missing(path)], [], []);

    TemplateContent Compile(string xml, string path)
    {
        var (mistakes, assets) = (new Mistakes(), new List<AssetUse>());
        var expander = new Expander(this, Theme, mistakes);
        var plan =
            Markup.Parse(xml, path, mistakes) is { } parsed && expander.ExpandFile(parsed) is { } root
                ? new Compiler(Theme, mistakes, assets).CompileTree(root, Path.GetFileNameWithoutExtension(path))
                : null;
        return new(plan, mistakes.Lines, assets, expander.UsedFiles);
    }

    // Null for a path that leads out of the folder.
    string? Resolve(string path) =>
        Path.IsPathRooted(path) || path.Split('/').Contains("..") ? null : Path.Combine(Folder, path);
}
