namespace DioramaEngine;

/// <summary>Reads every XML file of the content folder and says what is wrong, without making any of it.</summary>
public static class ContentCheck
{
    // Files in this folder bind to whatever uses them, so they are checked together with that.
    const string PartsFolder = "/Parts/";

    public static List<string> Run(EngineHost host)
    {
        host.MakeCurrent();
        var library = SceneLibrary.Current;
        List<string> errors = [.. library.Theme.Errors, .. Localization.CheckFiles()];
        foreach (var path in library.Files())
        {
            if (
                path is not (Theme.File or "Styles/Sounds.xml")
                && !path.Contains(PartsFolder, StringComparison.Ordinal)
                && !Localization.Folders.Any(texts => path.StartsWith($"{texts}/", StringComparison.Ordinal))
            )
                errors.AddRange(CheckFile(library, path));
        }
        return [.. errors.Distinct()];
    }

    /// <summary>The template's errors, and the assets and English texts that it names in vain.</summary>
    public static IEnumerable<string> Check(Template template) =>
        template.Errors.Concat(Check(template.Content.Assets));

    static IEnumerable<string> CheckFile(SceneLibrary library, string path)
    {
        var tag = Markup.Parse(library.ReadText(path)!, path, new())?.Tag ?? "";
        if (
            SceneTables.Find(tag, typeof(object)) is not [var type, ..]
            || type.IsAssignableTo(typeof(DioramaBehaviour))
        )
            return Check(library.Load(path));

        var recipe = library.LoadRecipe(path, type);
        return recipe.Errors.Concat(Check(recipe.Assets));
    }

    static IEnumerable<string> Check(IEnumerable<AssetUse> uses) =>
        uses.Select(use => use.Type == typeof(Localization) ? CheckKey(use) : SceneAssets.Check(use)).OfType<string>();

    static string? CheckKey(AssetUse use) =>
        Localization.KeyForm.IsMatch(use.Name) && !Localization.Has(use.Name)
            ? $"{use.Place}: no English text '{use.Name}'.{Mistakes.Suggest(use.Name, Localization.Terms)}"
            : null;
}
