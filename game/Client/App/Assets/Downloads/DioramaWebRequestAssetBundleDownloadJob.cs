/*
 * Turns a bundle name into an opened bundle by polling: each execution takes one step and returns
 * false until there is a result. First TryGetConfig settles the address and hash, asking the
 * server if need be, then a BundleCache request runs until it yields a bundle, fails or stalls.
 * Starting over drops the request, so the next execution begins again with the config.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Opens one bundle from the cache, or downloads it. It starts over after the first file that was stored but is broken or
/// didn't arrive, and after every stall; any other error fails it.
/// </summary>
public sealed class DioramaWebRequestAssetBundleDownloadJob(
    string bundleName,
    IBundleConfigProvider configProvider,
    ICrcErrorHandler crcErrorHandler,
    IBundle[] dependencies,
    ITimeProvider timeProvider
) : BundleJob
{
    const float LongestStallSeconds = 10;

    readonly Retainable<IAsyncResult<BundleConfig>> freshConfig = new();
    BundleConfig config;
    BundleDownload? request;
    bool hasStartedOver;
    long bytesSeen;
    float stalledSeconds;

    public override DownloadProgress Progress => new(request?.Progress ?? 0, (ulong)(request?.DownloadedBytes ?? 0));

    protected override bool InternalExecute()
    {
        if (request is null)
        {
            if (TryGetConfig())
                request = BundleCache.Get(config.url, config.shortCode, config.hash, config.crc);
            return false;
        }
        if (request.Result is { } bundle)
        {
            crcErrorHandler.HandleCrcErrorFix(bundleName);
            SetResult(new BundleWrapper(bundleName, bundle, dependencies));
            return true;
        }
        if (!request.IsDone && !HasStalled(request))
            return false;

        // The stored file has to go before a new attempt, which would otherwise find the same
        // broken one. A failed clearing is only logged.
        if (!BundleCache.Clear(config.shortCode))
            Log.Exception(new CacheClearingException(config.shortCode));
        // A stalled request isn't done and so skips this check. A first network error starts over;
        // a second one, or one after a stall, throws because hasStartedOver is set.
        if (request.IsDone && (hasStartedOver || !(request.IsNetworkError || request.IsFromCache)))
            throw new BundleCouldNotBeLoadedException(config, $"Error: {request.Error}");

        request.Abort();
        (request, hasStartedOver, bytesSeen, stalledSeconds) = (null, true, 0, 0);
        crcErrorHandler.HandleCrcError(bundleName);
        return false;
    }

    protected override void OnFinished() => freshConfig.UnsetValue(this);

    bool TryGetConfig()
    {
        if (freshConfig.Value is null)
        {
            // A stored bundle needs no address, so the server is asked only if both are lacking.
            config = configProvider.TryGetSync(bundleName);
            if (config.url is not null || config.IsStored)
                return true;
            freshConfig.SetValue(configProvider.GetAsync(bundleName), this);
        }
        if (freshConfig.Value is not { IsDone: true } answer)
            return false;
        if (answer.Exception is { } failure)
            throw new BundleCouldNotBeLoadedException(config, "Exception while loading bundle config: ", failure);

        config = answer.Result;
        freshConfig.UnsetValue(this);
        return true;
    }

    bool HasStalled(BundleDownload running)
    {
        // A changed byte count sets the time back to 0. Since bytesSeen starts at 0, a request
        // that has received nothing counts from its first check.
        stalledSeconds = running.DownloadedBytes == bytesSeen ? stalledSeconds + timeProvider.DeltaTime : 0;
        bytesSeen = running.DownloadedBytes;
        return stalledSeconds > LongestStallSeconds;
    }
}
