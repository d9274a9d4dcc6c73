namespace Wrenfield.Dunmarrow.Diorama;

public readonly record struct DownloadProgress(float progress, ulong downloadedBytes);

public interface IDownloadProgressResult<T> : IProgressResult<T, DownloadProgress>, IExecutable;

public interface IDownloadProgressResult : IHasProgress<DownloadProgress>;

/// <summary>The shared answer when there is nothing to download.</summary>
public sealed class EmptyDownloadResult : EmptyResult<EmptyDownloadResult, object>, IDownloadProgressResult
{
    public new DownloadProgress Progress => new(1, 0);
}

/// <summary>Brings one bundle into memory. Whoever takes the result unloads it.</summary>
public abstract class BundleJob : ExecutableProgressResult<IBundle, DownloadProgress>, IDownloadProgressResult<IBundle>
{
    public override bool IsBlocking { get; set; } = true;
    public override DownloadProgress Progress => new(IsDone ? 1 : 0, 0);
}

/// <summary>Where the bundles of one manifest come from.</summary>
public interface IBundleSource
{
    /// <summary>
    /// Whether another try is worth it. Failed downloads may succeed later, but a packaged file that can't be opened
    /// stays so.
    /// </summary>
    bool IsWorthRetrying { get; }

    /// <summary>
    /// Opens a bundle. A result without one means that the file only went into the cache, and must be asked for again.
    /// </summary>
    IAsyncResult<IBundle> Open(string bundleName, IBundle[] dependencies);
}

public sealed class PackagedBundleSource(IExecutor executor) : IBundleSource
{
    public bool IsWorthRetrying => false;

    public IAsyncResult<IBundle> Open(string bundleName, IBundle[] dependencies) =>
        executor.Run(new OfflineAssetBundleLoadingJob(bundleName, dependencies));
}

/// <summary>Joins a download that is under way, opens what the device has, and queues the rest.</summary>
public sealed class OnlineBundleSource(IBundleOfflineCache offlineCache, IBundleDownloader downloader) : IBundleSource
{
    public bool IsWorthRetrying => true;

    public IAsyncResult<IBundle> Open(string bundleName, IBundle[] dependencies) =>
        downloader.GetDownloadIfExists(bundleName) is null && offlineCache.IsBundleCached(bundleName)
            ? offlineCache.LoadBundleFromCache(bundleName, dependencies)
            : downloader.DownloadPersistent(bundleName, dependencies);
}
