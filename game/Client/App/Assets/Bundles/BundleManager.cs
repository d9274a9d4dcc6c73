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

public sealed class DictionaryBundleCache : IBundleCache
{
    readonly Dictionary<string, IBundleProgressResult> bundles = [];

    public IBundleProgressResult[] AllBundles => [.. bundles.Values.Where(job => !job.IsDisposed)];

    public IBundleProgressResult? Find(string name) =>
        bundles.GetValueOrDefault(name) is { IsDisposed: false } job ? job : null;

    public void CacheBundle(string name, IBundleProgressResult bundle)
    {
        bundles.GetValueOrDefault(name)?.Dispose();
        bundles[name] = bundle;
    }

    public void UnloadAll()
    {
        foreach (var job in bundles.Values.Where(job => job.IsLoaded))
            job.Result?.Bundle?.Unload();
    }

    public void Dispose()
    {
        foreach (var job in bundles.Values)
            job.Dispose();
        bundles.Clear();
    }
}
