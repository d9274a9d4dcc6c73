namespace Wrenfield.Dunmarrow.Diorama;

/// <param name="bundleName">The bundle that holds the asset.</param>
/// <param name="assetPath">Its path as the manifest spells it.</param>
public readonly record struct AssetBundleInfo(string bundleName, string assetPath);

/// <summary>Knows which bundle holds an asset.</summary>
public interface IPathInfoParser
{
    bool HasBundleInfo(string path);
    AssetBundleInfo GetAssetBundleInfo(string assetPath);
    BundleInfo? GetBundleInfo(string bundleName);
    string GetBundleName(string bundleName);
}

/// <summary>
/// Takes its knowledge from a manifest. A path that the manifest doesn't list as it is stands for its file, by <see
/// cref="ContentPaths"/>.
/// </summary>
public sealed class AutoMappingPathInfoParser : IPathInfoParser
{
    readonly BundleManifest manifest;
    readonly Dictionary<string, AssetBundleInfo> assets = new(StringComparerX.IgnoreCaseAssetsAndFileExtension);

    public AutoMappingPathInfoParser(BundleManifest manifest)
    {
        this.manifest = manifest;
        foreach (var bundle in manifest.GetAll().Where(bundle => bundle.published))
        {
            foreach (var asset in bundle.assets)
                assets[asset] = new(bundle.name, asset);
        }
    }

    public bool HasBundleInfo(string path) => Find(path) is not null;

    public AssetBundleInfo GetAssetBundleInfo(string assetPath) =>
        Find(assetPath) ?? throw new AssetDoesNotExistException(ContentPaths.Describe(assetPath));

    public BundleInfo? GetBundleInfo(string bundleName) => manifest.GetBundleInfo(bundleName);

    public string GetBundleName(string bundleName) =>
        GetBundleInfo(bundleName)?.name ?? throw new BundleDoesNotExistException(bundleName);

    AssetBundleInfo? Find(string path) =>
        assets.TryGetValue(path, out var info) || assets.TryGetValue(ContentPaths.FileOf(path), out info) ? info : null;
}
