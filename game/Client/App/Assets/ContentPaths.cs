namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Which file of the content folder an asset path stands for.</summary>
public static class ContentPaths
{
    const string Moulds = "Moulds/DunmarrowEngineMoulds/";

    static readonly (string Prefix, string Folder)[] folders =
    [
        (Moulds + "Moulds/UI/Asset_Bundles/", "Menus/"),
        ("MenuConfigs/MenuConfigDictionary", "Menus/MenuConfigs"),
        (Moulds + "PoolResources/", "Templates/"),
        (Moulds + "Moulds/", "Templates/"),
    ];

    /// <summary>
    /// Returns the file of an asset, from the content folder and without the ending. All views of one kind share a
    /// file.
    /// </summary>
    public static string FileOf(string assetPath)
    {
        if (ViewPath.TryParse(assetPath, out var view))
            return $"Templates/Views/{view.Kind}";

        var path = StringComparerX.PathKey(assetPath);
        foreach (var (prefix, folder) in folders)
        {
            if (path.StartsWith(prefix, StringComparison.OrdinalIgnoreCase))
                return string.Concat(folder, path[prefix.Length..]);
        }
        return path.ToString();
    }

    /// <summary>Returns the path for a message, together with its file if that is another.</summary>
    public static string Describe(string assetPath) =>
        FileOf(assetPath) is var file && StringComparerX.IgnoreCaseAssetsAndFileExtension.Equals(file, assetPath)
            ? assetPath
            : $"{assetPath} (content/{file}.xml)";
}
