/*
 * Hands out shared loading jobs by bundle name from two origins: the packaged bundles and, once
 * SetOnlineBundleHandling was called, the server's. Both load methods pick the origin through
 * OriginOf and look in its cache, but only the async one has the loader start a job. Loaders
 * receive this manager and call back into it for dependencies.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BundleManager(IBundleCache offlineBundleCache, IBundleLoader offlineBundleLoader) : IBundleManager
{
    readonly Origin offline = new(offlineBundleLoader, offlineBundleCache);
    Origin? online;
    bool isDisposed;

    public IBundleProgressResult[] AllBundles => [.. offline.Cache.AllBundles, .. online?.Cache.AllBundles ?? []];

    public IBundleBundleHandle? LoadBundle(string name) => OriginOf(name).Cache.Find(name)?.Result;

    public IBundleProgressResult LoadBundleAsync(string name)
    {
        var (loader, cache) = OriginOf(name);
        if (cache.Find(name) is { } known)
            return known;

        var job = loader.LoadAsync(name, this);
        // The job is cached only once LoadAsync has returned, so a bundle that depends on itself
        // misses the cache and reaches the loader's cycle check.
        cache.CacheBundle(name, job);
        return job;
    }

    public void UnloadUnusedBundles()
    {
        foreach (var job in AllBundles.Where(job => job is { IsLoaded: true, TotalRetainCount: 0 }))
            job.Result?.Bundle?.Unload();
    }

    public void UnloadOnlineAssetBundles()
    {
        online?.Cache.UnloadAll();
        online?.Loader.Dispose();
    }

    public void SetOnlineBundleHandling(IBundleLoader onlineBundleLoader, IBundleCache onlineBundleCache) =>
        online = new(onlineBundleLoader, onlineBundleCache);

    public void Dispose()
    {
        isDisposed = true;
        foreach (var cache in new[] { offline.Cache, online?.Cache })
        {
            cache?.UnloadAll();
            cache?.Dispose();
        }
    }

    /// <summary>
    /// The server's bundle is chosen only if the online loader knows it and the package lacks it or
    /// has another version.
    /// </summary>
    Origin OriginOf(string name)
    {
        if (isDisposed)
            throw new ObjectDisposedException($"{nameof(BundleManager)} has already been disposed.");

        return
            online?.Loader.GetBundleInfo(name) is { } offered
            && offline.Loader.GetBundleInfo(name)?.IsSameVersion(offered) != true
            ? online
            : offline;
    }

    sealed record Origin(IBundleLoader Loader, IBundleCache Cache);
}
