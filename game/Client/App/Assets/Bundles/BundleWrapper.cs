namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An engine bundle under the name that the manifest gives it.</summary>
public sealed class BundleWrapper(string name, AssetBundle assetBundle, IBundle[] dependencies) : IBundle
{
    public string Name => name;
    public bool IsUnloaded => assetBundle.IsDestroyed;
    public long Size => IsUnloaded ? 0 : assetBundle.Size;
    public int DependencyCount => IsUnloaded ? 0 : dependencies.Length;
    public string[] Dependencies => IsUnloaded ? [] : [.. dependencies.Select(bundle => bundle.Name)];

    public string[] GetAllAssetPaths() => [.. assetBundle.AssetNames];

    public EngineObject LoadAsset(string name, Type? type = null) =>
        IsUnloaded
            ? throw new UnloadedBundleAccessException(Name)
            : assetBundle.Load(PathOf(name), type) ?? throw new AssetDoesNotExistException(name);

    public Operation<EngineObject> LoadAssetAsync(string name, Type? type = null) =>
        assetBundle.LoadAsync(PathOf(name), type);

    public void Unload() => assetBundle.Unload(all: true);

    public override string ToString() => $"{Name} ({nameof(BundleWrapper)})";

    // Returns the path by which the bundle knows an asset. Manifests put every path under "Assets/"; the content folder
    // has no such level.
    string PathOf(string asset) =>
        !assetBundle.Contains(asset) && asset.StartsWith(StringComparerX.AssetsFolder, StringComparison.Ordinal)
            ? asset[StringComparerX.AssetsFolder.Length..]
            : asset;
}
