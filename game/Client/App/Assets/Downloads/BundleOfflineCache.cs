namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The server's bundles as far as they are on this device.</summary>
public interface IBundleOfflineCache
{
    /// <summary>
    /// Whether the bundle is on this device. One that is packaged in the same version counts too.
    /// </summary>
    bool IsBundleCached(string name);

    /// <summary>
    /// Loads a bundle past the downloader's queue and the bundle manager, so the caller has to unload it.
    /// </summary>
    IDownloadProgressResult<IBundle> LoadBundleFromCache(string name, params IBundle[] dependencies);
}

public sealed class BundleOfflineCache(
    IBundleConfigProvider bundleConfigProvider,
    ICrcErrorHandler crcErrorHandler,
    IBundleDownloadService bundleDownloadService,
    BundleManifest offlineBundleManifest
) : IBundleOfflineCache
{
    public bool IsBundleCached(string name)
    {
        var config = bundleConfigProvider.GetWithoutUrlSync(name);
        return config.IsStored
            || offlineBundleManifest.GetBundleInfo(name)?.IsSameVersion(config.crc, config.hash) == true;
    }

    public IDownloadProgressResult<IBundle> LoadBundleFromCache(string name, params IBundle[] dependencies) =>
        bundleDownloadService.Download(name, crcErrorHandler, dependencies);
}
