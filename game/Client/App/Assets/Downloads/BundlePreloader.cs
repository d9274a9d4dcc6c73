/*
 * Works out which of the server's bundles this device lacks, requests them as the strategy says,
 * and yields the parser of the server's manifest. Preload chooses and queues at once, then hands
 * the requests that must be waited for to a job. That job checks them each time it is executed,
 * and once they have all ended well it opens the manifest from the cache, parses it and unloads
 * its bundle.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IBundlePreloader
{
    /// <summary>Brings the device's cache up to date, and ends with the parser of the server's manifest.</summary>
    IProgressResult<IPathInfoParser> Preload();
}

public sealed class BundlePreloader(
    IBundleConfigProvider configProvider,
    IBundleOfflineCache offlineCache,
    IBundleDownloader downloader,
    IExecutor executor,
    BundlePreloadingStrategy strategy,
    IReadOnlyList<string>? priorityBundles
) : IBundlePreloader
{
    internal const string ManifestBundle = "manifest";

    public IProgressResult<IPathInfoParser> Preload()
    {
        var names = configProvider.GetAllBundleNames().ToList();
        // A server that offers nothing leaves the game with what it was shipped with.
        if (!names.Contains(ManifestBundle))
            return new InstantResult<IPathInfoParser>(new AutoMappingPathInfoParser(new()));

        var missing = names.FindAll(name => !offlineCache.IsBundleCached(name));
        // Background and None wait for the manifest at most. With a and manifest missing they wait
        // for manifest alone; with only a missing, for nothing.
        var awaited = strategy switch
        {
            BundlePreloadingStrategy.TutorialOnly or BundlePreloadingStrategy.Everything => missing,
            BundlePreloadingStrategy.None or BundlePreloadingStrategy.Background => missing.Intersect([ManifestBundle]),
            _ => throw new InvalidOperationException($"The bundle preloading strategy {strategy} is unknown."),
        };
        IAsyncResult[] requests = [.. awaited.Select(downloader.Download)];
        if (strategy == BundlePreloadingStrategy.Background)
        {
            // Intersect keeps the order of the priority list and drops what is already here, and
            // Union appends the rest without repeats: priorities c, a, x with a, b, c missing give
            // c, a, b.
            foreach (var name in (priorityBundles ?? []).Intersect(missing).Union(missing))
                downloader.DownloadLowPriority(name);
        }
        return executor.Run(new SyncBundlesAndLoadManifestJob(requests, offlineCache));
    }

    /// <summary>Whether all downloads have ended. Throws if some of them ended badly.</summary>
    internal static bool HaveArrived(IAsyncResult[] requests)
    {
        // Failures are counted only after the last request has ended, so the message gives the
        // full number. An empty array passes straight through.
        if (!Array.TrueForAll(requests, request => request.IsDone))
            return false;
        if (requests.Count(request => request.Exception is not null || request.IsCancelled) is > 0 and var failed)
            throw new BundleLoadingException($"SyncBundlesJob failed: {failed} bundles could not be downloaded.");
        return true;
    }

    sealed class SyncBundlesAndLoadManifestJob(IAsyncResult[] requests, IBundleOfflineCache offlineCache)
        : ExecutableProgressResult<IPathInfoParser>
    {
        IAsyncResult<IBundle>? manifestJob;

        public override bool IsBlocking { get; set; } = true;

        protected override bool InternalExecute()
        {
            if (!HaveArrived(requests))
                return false;

            // Kept in a field because this method runs again until the load is done; a local would
            // start a new load each time.
            manifestJob ??= offlineCache.LoadBundleFromCache(ManifestBundle);
            if (!manifestJob.IsDone)
                return false;

            if (!AdoptFailure(manifestJob))
                SetResult(new AutoMappingPathInfoParser(ReadManifest(manifestJob.Result!)));
            return true;
        }

        static BundleManifest ReadManifest(IBundle bundle)
        {
            try
            {
                return BundleManifest.Parse(
                    ((TextAsset)bundle.LoadAsset("Assets/manifest.txt", typeof(TextAsset))).Text
                );
            }
            finally
            {
                // The bundle was loaded past the bundle manager, so it has to be unloaded here,
                // even if parsing throws.
                bundle.Unload();
            }
        }
    }
}
