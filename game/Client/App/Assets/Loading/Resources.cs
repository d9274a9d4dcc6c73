/*
 * Answers asset and scene requests by path, from a cache or through one of two loaders. LoaderOf
 * picks the loader for a path; assets come from the cache, then the atlas, then that loader. A
 * scene job moves from scenes to unloadedScenes when it is unloaded, and loading the path anew
 * clears the latter entry. SetPrimaryResourceLoader changes the choice for later calls but leaves
 * cached jobs in place, except the EmptyResult ones.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asset jobs are cached without being retained, so their bundles can go; a scene is held until it is unloaded.</summary>
public sealed class Resources(IResourceLoader packagedLoader) : IResources
{
    static readonly StringComparer paths = StringComparerX.IgnoreCaseAssetsAndFileExtension;

    readonly Dictionary<string, IObjectProgressResult> assets = new(paths);
    readonly Dictionary<string, IProgressResult<ISceneBundleHandle>> scenes = new(paths);
    /// <summary>
    /// Keeps the loading result beside its unloading job, so that a repeated unload, by path or by
    /// result, gets the same job back.
    /// </summary>
    readonly Dictionary<string, (IAsyncResult Loading, IProgressResult Unloading)> unloadedScenes = new(paths);
    IResourceLoader? primaryLoader;

    public bool HasValidPrimaryResourceLoader => primaryLoader is not null;
    public IObjectProgressResult[] AllObjects => [.. assets.Values.Where(job => !job.IsDisposed)];

    /// <summary>
    /// Does not wait: a cached job gives the Result it has at this moment. What TryLoad returns is
    /// not put into the cache.
    /// </summary>
    public IObjectBundleHandle? GetObjectOrNull(string? assetPath) =>
        string.IsNullOrEmpty(assetPath) ? null
        : (Cached(assetPath) ?? FromAtlas(assetPath)) is { } job ? job.Result
        : LoaderOf(assetPath).TryLoad(assetPath);

    public IObjectProgressResult GetAssetAsync(string? assetPath, Type? type = null) =>
        string.IsNullOrEmpty(assetPath)
            ? EmptyResult.Instance
            : Cached(assetPath)
                ?? FromAtlas(assetPath)
                ?? (assets[assetPath] = LoaderOf(assetPath).LoadAsync(assetPath, type));

    public IProgressResult<ISceneBundleHandle> LoadSceneAsync(string assetPath, bool activate = true)
    {
        if (scenes.TryGetValue(assetPath, out var known) && known is { Exception: null, IsCancelled: false })
            return known;

        var job = LoaderOf(assetPath).LoadSceneAsync(assetPath, activate);
        job.Retain(this);
        known?.Release(this);
        // Otherwise the next UnloadSceneAsync would return the job of the earlier unload and leave
        // this scene in place.
        unloadedScenes.Remove(assetPath);
        return scenes[assetPath] = job;
    }

    public IProgressResult UnloadSceneAsync(string assetPath)
    {
        if (unloadedScenes.TryGetValue(assetPath, out var known))
            return known.Unloading;
        if (!scenes.Remove(assetPath, out var loading))
            return EmptyResult.Instance;

        // The unloading job is made before our release. A SceneUnloadingJob retains the loading
        // result in its constructor, so with one the result is held without a gap.
        var job = LoaderOf(assetPath).UnloadSceneAsync(loading);
        loading.Release(this);
        unloadedScenes[assetPath] = (loading, job);
        return job;
    }

    public IProgressResult UnloadSceneAsync(IAsyncResult<ISceneBundleHandle> sceneLoadingResult)
    {
        // A missing entry gives a default pair, whose Key is null. A result whose path was loaded
        // again since is in neither table, so it can not unload the newer scene.
        var path = scenes.FirstOrDefault(scene => scene.Value == sceneLoadingResult).Key
            ?? unloadedScenes.FirstOrDefault(scene => scene.Value.Loading == sceneLoadingResult).Key;
        return path is null ? EmptyResult.Instance : UnloadSceneAsync(path);
    }

    public void SetPrimaryResourceLoader(IResourceLoader resourceLoader)
    {
        primaryLoader = resourceLoader;
        // A path that no loader knew so far may be in the new manifest.
        foreach (var (path, _) in assets.Where(asset => asset.Value is EmptyResult).ToList())
            assets.Remove(path);
    }

    public void Dispose()
    {
        foreach (var job in assets.Values)
            job.Dispose();
        assets.Clear();
    }

    IObjectProgressResult? Cached(string path) =>
        assets.GetValueOrDefault(path) is { IsDisposed: false } job ? job : null;

    // Finds a picture of the atlas. The engine keeps the atlas by itself, so its pictures are in no bundle.
    IObjectProgressResult? FromAtlas(string name) =>
        ContentPaths.FileOf(name) == name
        && !LoaderOf(name).PathInfoParser.HasBundleInfo(name)
        && Sprites.Find(name) is { } sprite
            ? assets[name] = new NoBundleAssetLoadingJob(name, sprite)
            : null;

    IResourceLoader LoaderOf(string path)
    {
        if (primaryLoader?.PathInfoParser is not { } online || !online.HasBundleInfo(path))
            return packagedLoader;

        var offline = packagedLoader.PathInfoParser;
        if (!offline.HasBundleInfo(path))
            return primaryLoader;

        var (was, now) = (offline.GetAssetBundleInfo(path).bundleName, online.GetAssetBundleInfo(path).bundleName);
        if (was != now)
            throw new BundleLoadingException(
                $"Asset: {path} was in offlineBundle: {was} and is now located in online bundle: {now}. "
                    + "We don't support that an asset gets moved in the online bundles"
            );
        // A path in both manifests comes from the package as long as its bundle has the same
        // version there, and from the primary loader once the versions differ.
        return offline.GetBundleInfo(was)!.IsSameVersion(online.GetBundleInfo(now)!) ? packagedLoader : primaryLoader;
    }
}
