namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The folder that the Balance project writes.</summary>
/// <param name="path">The folder.</param>
/// <param name="preparedFolder">If an account was prepared there, new players begin with that one.</param>
public sealed class BalanceFolder(string path, string? preparedFolder = null) : IGenericBalanceValuesProvider
{
    /// <summary>Holds the account of a player who begins with the scripted first night.</summary>
    public const string FirstNight = "firstNight";

    const string AssetsFolder = "Assets/";
    const string Extension = ".json";

    /// <summary>The same data, for players who begin with the scripted first night.</summary>
    public BalanceFolder BeforeFirstNight => new(path, Path.Combine(path, FirstNight));

    public static string AssetPathOf(TemplateId templateId) => AssetsFolder + templateId.value + Extension;

    public static TemplateId TemplateIdOf(string assetPath) => new(assetPath[AssetsFolder.Length..^Extension.Length]);

    public T? Get<T>(TemplateId templateId)
        where T : IdData
    {
        // Ids also arrive in requests. Only the listed files are ever opened, whatever the file system makes of
        // "..", or of upper and lower case.
        var assetPath = AssetPathOf(templateId);
        return AssetPaths.Contains(assetPath) ? Json.DeserializeFast<T>(Read(assetPath)) : null;
    }

    public string[] GetAllIds() => [.. AssetPaths.Order(StringComparer.Ordinal)];

    public PlayerConfig ReadNewPlayer() => ReadAccount<PlayerConfig>("account/offlinePlayer.json");

    public VillageConfig ReadNewVillage() => ReadAccount<VillageConfig>("account/offlineVillage.json");

    /// <summary>Changes whenever any of the data do.</summary>
    public string ReadHash() => Read("hash.txt").Trim();

    /// <summary>
    /// The same in short, by which a game sees whether its server plays with other data. 0 where there are none.
    /// </summary>
    public int ReadBundleHash() =>
        File.Exists(Path.Combine(path, "hash.txt")) ? Convert.ToInt32(ReadHash()[..8], 16) & int.MaxValue : 0;

    HashSet<string> AssetPaths =>
        field ??= [
            .. Directory
                .EnumerateFiles(Path.Combine(path, AssetsFolder), "*" + Extension, SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(path, file).Replace('\\', '/')),
        ];

    T ReadAccount<T>(string file)
    {
        var prepared = Path.Combine(preparedFolder ?? path, file);
        return Json.Deserialize<T>(File.Exists(prepared) ? File.ReadAllText(prepared) : Read(file));
    }

    string Read(string file) => File.ReadAllText(Path.Combine(path, file));
}
