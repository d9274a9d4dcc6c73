/*
 * Defines the exceptions for assets, bundles and pools. The base class builds the final text, and
 * the derived classes supply the sentence and the values in it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Says what went wrong with an asset, and after " Message: " what the thrower has to add.</summary>
public abstract class AssetException(string text, string? message = null, Exception? innerException = null)
    : Exception(message is null ? text : $"{text} Message: {message}", innerException);

public sealed class AssetDoesNotExistException(string assetPath) : AssetException($"Asset does not exist: {assetPath}");

public sealed class BundleDoesNotExistException(string bundleName)
    : AssetException($"Bundle does not exist: {bundleName}");

public sealed class UnloadedBundleAccessException(string bundleName)
    : AssetException($"Asset '{bundleName}' was already unloaded but is still being accessed.");

/// <summary>
/// The message is passed as the main text, with null for the addition, so it appears without the "
/// Message: " label while the inner exception is kept.
/// </summary>
public sealed class BundleLoadingException(string message, Exception? innerException = null)
    : AssetException(message, null, innerException);

/// <summary>
/// For asset "a", bundle "b", no type and message "m" the text reads: Asset a of Type null could
/// not be loaded from Bundle b. Message: m
/// </summary>
public sealed class AssetCanNotBeLoadedException(string assetName, string bundleName, Type? type, string message)
    : AssetException(
        $"Asset {assetName} of Type {type?.Name ?? "null"} could not be loaded from Bundle {bundleName}.",
        message
    );

public sealed class CanNotLoadResourceException(string message) : AssetException(message);

public sealed class PoolAssetNullException() : AssetException("Pool Asset is null.");

public sealed class CircularPoolEmptyException(string assetName)
    : AssetException($"CircularPool is empty: {assetName}");

public sealed class PoolTemplateDoesNotExistException(string id)
    : AssetException($"Pool Template does not exist: {id}");
