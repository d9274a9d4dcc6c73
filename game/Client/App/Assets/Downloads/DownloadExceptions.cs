namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NoValidDownloadableExistsForBundleException(string bundleName)
    : AssetException($"No valid downloadable exists for bundle with name: {bundleName}");

public sealed class DownloadableTimedOutForBundleException(string bundleName)
    : AssetException($"Downloadable URL is not valid anymore for bundle: {bundleName}");

public sealed class CacheClearingException(string shortCode)
    : AssetException($"Cache could not be cleared for bundle: {shortCode}");

/// <summary>
/// A bundle could not be loaded. The message gives its address without the query, which holds the signature that lets
/// anybody use it.
/// </summary>
public sealed class BundleCouldNotBeLoadedException(
    BundleConfig config,
    string message,
    Exception? innerException = null
)
    : AssetException(
        $"Bundle could not be loaded: {config.shortCode} with hash: {config.hash} and crc: {config.crc}, "
            + $"and url: {config.url?.Split('?')[0]}",
        message,
        innerException
    );
