namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads each bundle once, from the package or from the server's manifest, and shares it.</summary>
public interface IBundleManager : IDisposable
{
    IBundleProgressResult[] AllBundles { get; }

    /// <summary>Returns a bundle that has been loaded, or else null. It never starts a load.</summary>
    IBundleBundleHandle? LoadBundle(string name);
    IBundleProgressResult LoadBundleAsync(string name);

    /// <summary>Unloads the bundles that nobody retains.</summary>
    void UnloadUnusedBundles();
    void UnloadOnlineAssetBundles();
    void SetOnlineBundleHandling(IBundleLoader onlineBundleLoader, IBundleCache onlineBundleCache);
}

public interface IBundleLoader : IDisposable
{
    BundleInfo? GetBundleInfo(string bundleName);

    /// <summary>Loads a bundle. Those that it needs are asked of the manager first.</summary>
    IBundleProgressResult LoadAsync(string name, IBundleManager bundleManager);
}

/// <summary>The loading jobs of bundles by name. Those that are disposed don't count.</summary>
public interface IBundleCache : IDisposable
{
    IBundleProgressResult[] AllBundles { get; }

    IBundleProgressResult? Find(string name);
    void CacheBundle(string name, IBundleProgressResult bundle);
    void UnloadAll();
}
