namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Opens a bundle that ships with the program.</summary>
public sealed class OfflineAssetBundleLoadingJob(string bundleName, IBundle[] dependencies) : BundleJob
{
    readonly string path = PackagedBundles.PathOf(bundleName);
    Operation<AssetBundle>? request;

    protected override bool InternalExecute()
    {
        request ??= AssetBundle.OpenAsync(path);
        if (!request.IsDone)
            return false;

        var bundle = request.Result ?? throw new BundleLoadingException($"Bundle at path: {path}");
        // The packaged version is the one in use, so versions of the bundle that were downloaded only take room.
        BundleCache.Clear(DownloadableConfig.GetShortCodeFromName(bundleName, EngineApplication.Platform.ToString()));
        SetResult(new BundleWrapper(bundleName, bundle, dependencies));
        return true;
    }
}
