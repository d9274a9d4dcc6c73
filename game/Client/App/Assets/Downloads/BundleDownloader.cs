/*
 * Queues and runs downloads of the server's bundles, with at most one unfinished request per name.
 * A new request joins the background queue, and Promote moves it to the foreground queue when it
 * becomes urgent. Update, hooked to the app's update event, counts what has finished and starts
 * waiting requests as slots come free, foreground first. The display is told the sizes of
 * foreground requests, and once it reports that loading was too slow, the missing bundles are all
 * promoted. Dispose unhooks Update and cancels what is unfinished.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public sealed class BundleDownloaderConfig
{
    /// <summary>How many downloads run at once while the player waits for any.</summary>
    public int maxParallelChecks = 10;
    public int recommendedBytesPerSecond = 307200;

    /// <summary>After that many slow waits within five minutes, everything is downloaded in one go.</summary>
    public int forceInstantDownloadOnTimesOfLowDownloadSpeed = 5;
}

/// <summary>Brings the server's bundles into the device's cache. A name has one request at a time.</summary>
public interface IBundleDownloader
{
    int ActiveDownloads { get; }
    int QueuedDownloads { get; }
    int QueuedBackgroundDownloads { get; }
    bool HasForcedInstantDownload { get; }

    IDownloadProgressResult<IBundle>? GetDownloadIfExists(string bundleName);
    IDownloadProgressResult<IBundle> Download(string bundleName);
    IDownloadProgressResult<IBundle> DownloadLowPriority(string bundleName);

    /// <summary>
    /// Downloads a bundle and keeps it loaded. If a download that doesn't keep it has started already, the result has
    /// no bundle.
    /// </summary>
    IDownloadProgressResult<IBundle> DownloadPersistent(string bundleName, IBundle[] dependencies);
    void EnsureHighPriority(string bundleName);

    /// <summary>Has a waiting request keep its bundle loaded. False if there is none, or it has started already.</summary>
    bool EnsurePersistent(string bundleName, IBundle[] dependencies);

    /// <summary>Moves all missing bundles to the foreground.</summary>
    void ForceInstantDownload();
}

public sealed class BundleDownloader : IBundleDownloader, IDisposable
{
    const int ParallelInBackground = 3;

    readonly BundleDownloaderConfig config;
    readonly IBundleDownloadService downloadService;
    readonly IBundleConfigProvider configProvider;
    readonly IBundleOfflineCache offlineCache;
    readonly MainAppHealthContext app;
    readonly DownloadDisplay display;
    /// <summary>
    /// Finished requests stay here until their name is requested again, so lookups go through Find,
    /// which passes them over.
    /// </summary>
    readonly Dictionary<string, DownloadableRequest> all = [];
    /// <summary>
    /// A waiting request is in this list or in pending, and leaves it when it is started or
    /// skipped.
    /// </summary>
    readonly List<DownloadableRequest> lowPriorityPending = [];
    readonly List<DownloadableRequest> pending = [];
    readonly List<DownloadableRequest> active = [];

    public BundleDownloader(
        BundleDownloaderConfig config,
        IBundleDownloadService downloadService,
        IBundleConfigProvider configProvider,
        IBundleOfflineCache offlineCache,
        MainAppHealthContext app
    )
    {
        (this.config, this.downloadService, this.configProvider) = (config, downloadService, configProvider);
        (this.offlineCache, this.app) = (offlineCache, app);
        display = new(DioramaContexts.SharedInstance.UI, app.timeManager, config);
        app.onUpdate.OnUpdate += Update;
    }

    public int ActiveDownloads => active.Count;
    public int QueuedDownloads => pending.Count;
    public int QueuedBackgroundDownloads => lowPriorityPending.Count;
    public bool HasForcedInstantDownload { get; private set; }

    /// <summary>
    /// Foreground requests may fill maxParallelChecks slots, while background ones start only when
    /// fewer than three downloads of either kind are active. With the default of 10 and five
    /// active, a pending request starts but a background one waits.
    /// </summary>
    bool MayStartAnother =>
        (pending.Count > 0 && active.Count < config.maxParallelChecks)
        || (pending.Count + lowPriorityPending.Count > 0 && active.Count < ParallelInBackground);

    public IDownloadProgressResult<IBundle>? GetDownloadIfExists(string bundleName) => Find(bundleName);

    public IDownloadProgressResult<IBundle> DownloadLowPriority(string bundleName) => Request(bundleName);

    public IDownloadProgressResult<IBundle> Download(string bundleName) => Promote(Request(bundleName));

    public IDownloadProgressResult<IBundle> DownloadPersistent(string bundleName, IBundle[] dependencies)
    {
        var request = Request(bundleName);
        EnsurePersistent(bundleName, dependencies);
        return request;
    }

    public bool EnsurePersistent(string bundleName, IBundle[] dependencies)
    {
        if (Find(bundleName) is not { HasStarted: false } request)
            return false;

        // Dependencies are set once, so a second caller leaves those of the first in place.
        if (!Promote(request).KeepLoadedAfterDownload)
            request.KeepLoaded(dependencies);
        return true;
    }

    public void EnsureHighPriority(string bundleName)
    {
        if (Find(bundleName) is { } request)
            Promote(request);
    }

    public void ForceInstantDownload()
    {
        HasForcedInstantDownload = true;
        // This also requests missing bundles that nobody had asked for. The next loop promotes
        // whatever is still in the background queue, and works on a copy because Promote removes
        // from that list.
        foreach (var name in configProvider.GetAllBundleNames().Where(name => !offlineCache.IsBundleCached(name)))
            Download(name);
        foreach (var request in lowPriorityPending.ToList())
            Promote(request);
        display.MarkForced();
    }

    public void Dispose()
    {
        // Unhooked first, so that no update starts queued requests during the teardown.
        app.onUpdate.OnUpdate -= Update;
        foreach (var request in all.Values.Where(request => !request.IsDone).ToList())
            request.Cancel();
        all.Clear();
        lowPriorityPending.Clear();
        pending.Clear();
        active.Clear();
    }

    DownloadableRequest? Find(string name) => all.GetValueOrDefault(name) is { IsDone: false } request ? request : null;

    DownloadableRequest Request(string name)
    {
        if (Find(name) is { } known)
            return known;

        // This call fails for a bundle that the server has not named, before anything is queued.
        configProvider.GetWithoutUrlSync(name);
        var request = all[name] = app.executor.Run(new DownloadableRequest(name, downloadService));
        lowPriorityPending.Add(request);
        return request;
    }

    /// <summary>
    /// Only a request still waiting in the background is moved, so its size is added to the display
    /// once. One that has already started in the background is returned unchanged and keeps its low
    /// priority.
    /// </summary>
    DownloadableRequest Promote(DownloadableRequest request)
    {
        if (lowPriorityPending.Remove(request))
        {
            request.IsLowPriority = false;
            pending.Add(request);
            display.Add(SizeOf(request));
        }
        return request;
    }

    int SizeOf(DownloadableRequest request) => configProvider.GetWithoutUrlSync(request.BundleName).size;

    void Update()
    {
        if (display.HasBeenTooSlow && !HasForcedInstantDownload)
            ForceInstantDownload();

        // Finished downloads are cleared before new ones start, so their slots are refilled in the
        // same update. The loop runs backwards because RemoveAt shifts the later entries.
        for (var i = active.Count - 1; i >= 0; i--)
        {
            if (!active[i].IsDone)
                continue;
            Count(active[i]);
            active.RemoveAt(i);
        }
        // Without a network nothing is taken from the queues, and the requests wait there for a
        // later update.
        while (MayStartAnother && EngineApplication.Reachability != NetworkReachability.NotReachable)
            StartNext(pending.Count > 0 ? pending : lowPriorityPending);

        // Background downloads may still be waiting or running when this is true.
        var isComplete = pending.Count == 0 && active.TrueForAll(request => request.IsLowPriority);
        display.Update(active, isComplete, measuresSpeed: !HasForcedInstantDownload);
    }

    void StartNext(List<DownloadableRequest> queue)
    {
        var request = queue[0];
        queue.RemoveAt(0);
        // A bundle may have reached the cache while its request waited. Skipping takes no slot, so
        // the loop in Update goes on to the next request. Requests that keep their bundle loaded
        // are started even if the file is cached.
        if (!request.KeepLoadedAfterDownload && offlineCache.IsBundleCached(request.BundleName))
        {
            request.Skip();
            Count(request);
            return;
        }
        request.StartDownload();
        active.Add(request);
    }

    void Count(DownloadableRequest finished)
    {
        // Only promoted requests were added to the display, so only they are finished there. A
        // failed one is finished with zero bytes.
        if (!finished.IsLowPriority)
            display.Finish(finished.Exception is null ? SizeOf(finished) : 0);
    }
}
