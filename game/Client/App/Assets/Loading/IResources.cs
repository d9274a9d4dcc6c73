namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Assets and scenes by their path. Each path is loaded once; retain the result for as long as you use it.</summary>
public interface IResources : IDisposable
{
    bool HasValidPrimaryResourceLoader { get; }
    IObjectProgressResult[] AllObjects { get; }

    /// <summary>Returns an asset at once; null while it is on its way, or if its bundle isn't loaded.</summary>
    IObjectBundleHandle? GetObjectOrNull(string? assetPath);

    /// <summary>Loads an asset. An unknown path is logged and gives a result without a handle.</summary>
    IObjectProgressResult GetAssetAsync(string? assetPath, Type? type = null);

    /// <summary>Loads a scene beside those that are there.</summary>
    IProgressResult<ISceneBundleHandle> LoadSceneAsync(string assetPath, bool activate = true);
    IProgressResult UnloadSceneAsync(string assetPath);
    IProgressResult UnloadSceneAsync(IAsyncResult<ISceneBundleHandle> sceneLoadingResult);

    /// <summary>
    /// Sets the loader of the server's bundles, which wins where they differ from the packaged ones.
    /// </summary>
    void SetPrimaryResourceLoader(IResourceLoader resourceLoader);
}

public static class ResourcesExtensions
{
    public static IObjectProgressResult GetAssetAsync<T>(this IResources resources, string? assetPath)
        where T : EngineObject => resources.GetAssetAsync(assetPath, typeof(T));
}

/// <summary>Loads from the bundles of one manifest.</summary>
public interface IResourceLoader
{
    IPathInfoParser PathInfoParser { get; }

    IObjectProgressResult LoadAsync(string assetPath, Type? type = null);

    /// <summary>Returns an asset at once; null unless its bundle is loaded.</summary>
    IObjectBundleHandle? TryLoad(string assetPath);
    IProgressResult<ISceneBundleHandle> LoadSceneAsync(string scenePath, bool activate);
    IProgressResult UnloadSceneAsync(IAsyncResult<ISceneBundleHandle> sceneLoadingResult);
}
