namespace Wrenfield.Dunmarrow.Diorama;

public interface IBundleDownloadService
{
    /// <summary>Starts the job that opens a bundle from the device's cache, after downloading it if it isn't there.</summary>
    IDownloadProgressResult<IBundle> Download(
        string bundleName,
        ICrcErrorHandler crcErrorHandler,
        IBundle[] dependencies
    );
}

public sealed class DioramaWebRequestBundleDownloadService(
    IExecutor executor,
    IBundleConfigProvider bundleConfigProvider,
    ITimeProvider timeProvider
) : IBundleDownloadService
{
    public IDownloadProgressResult<IBundle> Download(
        string bundleName,
        ICrcErrorHandler crcErrorHandler,
        IBundle[] dependencies
    ) =>
        executor.Run(
            new DioramaWebRequestAssetBundleDownloadJob(
                bundleName,
                bundleConfigProvider,
                crcErrorHandler,
                dependencies,
                timeProvider
            )
        );
}
