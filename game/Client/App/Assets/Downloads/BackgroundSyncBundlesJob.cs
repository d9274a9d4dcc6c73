/*
 * Picks bundles by strategy and requests them as low priority downloads as soon as the job is
 * constructed, not when it first runs. Each execution then polls the requests and sets the result
 * once BundlePreloader.HaveArrived accepts them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Downloads a strategy's bundles behind those that the player waits for. Its result is what the server says of each.
/// </summary>
public sealed class BackgroundSyncBundlesJob : ExecutableProgressResult<Dictionary<string, DownloadableConfig>>
{
    readonly Dictionary<string, DownloadableConfig> downloadables;
    readonly IAsyncResult[] requests;

    public BackgroundSyncBundlesJob(
        DownloadablesConfig downloadablesConfig,
        IBundleDownloader bundleDownloader,
        BundlePreloadingStrategy bundlePreloadingStrategy
    )
    {
        // The selection comes first because the requests are made from its keys. An unknown
        // strategy throws here, before anything is requested.
        downloadables = SelectBundlesToPreload(downloadablesConfig, bundlePreloadingStrategy);
        requests = [.. downloadables.Keys.Select(bundleDownloader.DownloadLowPriority)];
    }

    public override bool IsBlocking { get; set; } = true;

    /// <summary>
    /// Gives a new dictionary, so later additions to the config don't reach the job. TutorialOnly
    /// keeps just the manifest bundle, or nothing if the config doesn't offer it.
    /// </summary>
    public static Dictionary<string, DownloadableConfig> SelectBundlesToPreload(
        DownloadablesConfig downloadablesConfig,
        BundlePreloadingStrategy bundlePreloadingStrategy
    ) =>
        bundlePreloadingStrategy switch
        {
            BundlePreloadingStrategy.None => [],
            BundlePreloadingStrategy.TutorialOnly => new(
                downloadablesConfig.downloadables.Where(offer => offer.Key == BundlePreloader.ManifestBundle)
            ),
            BundlePreloadingStrategy.Everything => new(downloadablesConfig.downloadables),
            _ => throw new ArgumentOutOfRangeException(nameof(bundlePreloadingStrategy)),
        };

    protected override bool InternalExecute()
    {
        if (BundlePreloader.HaveArrived(requests))
            SetResult(downloadables);
        return IsDone;
    }
}
