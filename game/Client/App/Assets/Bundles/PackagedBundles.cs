namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The bundles that ship with the program. If the content folder has "AssetBundles/manifest.dat", they are the files
/// beside it. Otherwise the folder serves as it is: the balance data are one bundle, the scene files another.
/// </summary>
public static class PackagedBundles
{
    public const string Content = "content";
    public const string BalanceValues = "balancevalues";

    const string BundleFolder = "AssetBundles";
    const string BalanceFolder = "balance";

    // The engine reads these folders by itself, so no bundle holds them.
    static readonly string[] engineFolders = [BundleFolder, BalanceFolder, "art", "fonts", "Texts", "scripts"];

    static string Root => EngineApplication.ContentFolder;

    public static BundleManifest ReadManifest() =>
        Path.Combine(Root, BundleFolder, "manifest.dat") is var file && File.Exists(file)
            ? BundleManifest.Parse(File.ReadAllText(file))
            : new([DescribeContent(), DescribeBalance()]);

    public static string PathOf(string bundleName)
    {
        var packed = Path.Combine(Root, BundleFolder, bundleName);
        return bundleName switch
        {
            _ when Path.Exists(packed) => packed,
            Content => Root,
            BalanceValues => Path.Combine(Root, BalanceFolder),
            _ => packed,
        };
    }

    static BundleInfo DescribeContent()
    {
        var files = new DirectoryInfo(Root)
            .EnumerateDirectories()
            .Where(folder => !engineFolders.Contains(folder.Name))
            .Append(new(Path.Combine(Root, "art", "grade")))
            .Where(folder => folder.Exists)
            .SelectMany(folder => folder.EnumerateFiles("*", SearchOption.AllDirectories))
            .ToList();
        var assets = files.Select(file =>
            StringComparerX.AssetsFolder + Path.GetRelativePath(Root, file.FullName).Replace('\\', '/')
        );
        return new(Content, "", "", 0, files.Sum(file => file.Length), ".", published: true, assets);
    }

    // Describes the bundle of the balance data. Its documents are read through the bundle's handle, so the manifest
    // need not list them.
    static BundleInfo DescribeBalance()
    {
        var hashFile = Path.Combine(Root, BalanceFolder, "hash.txt");
        return new(
            BalanceValues,
            "",
            File.Exists(hashFile) ? File.ReadAllText(hashFile).Trim() : "",
            0,
            0,
            BalanceFolder
        );
    }
}

public sealed class OfflineManifestLoadingJob : ExecutableProgressResult<BundleManifest>
{
    public override bool IsBlocking { get; set; } = true;

    protected override bool InternalExecute()
    {
        SetResult(PackagedBundles.ReadManifest());
        return true;
    }
}
