/*
 * Finds the bundle of an asset or scene path in one manifest and loads from it through the bundle
 * manager. Assets go through Locate, which prefers an existing variant; scenes are looked up under
 * the path as given. The asynchronous loads become jobs on the executor, while TryLoad answers at
 * once.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Names a variant of some assets: their paths are first tried with the variant's text in place of the base's.
/// </summary>
[SceneData]
public sealed class VariantMouldTarget
{
    public string BaseMouldString = "";
    public string VariantMouldString = "";
}

public sealed class BundleAssetLoader(
    IExecutor executor,
    IBundleManager bundleManager,
    IPathInfoParser pathInfoParser,
    VariantMouldTarget? variantMouldTarget = null
) : IResourceLoader
{
    public IPathInfoParser PathInfoParser => pathInfoParser;

    public IObjectProgressResult LoadAsync(string assetPath, Type? type = null)
    {
        // Turns whatever throws before the job is returned, such as a failed lookup, into a logged
        // error and an empty result. TryLoad has no such catch.
        try
        {
            var (bundleName, path) = Locate(assetPath);
            return executor.Run(new AssetLoadingJob(path, bundleManager.LoadBundleAsync(bundleName), type));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return EmptyResult.Instance;
        }
    }

    public IObjectBundleHandle? TryLoad(string assetPath)
    {
        var (bundleName, path) = Locate(assetPath);
        return bundleManager.LoadBundle(bundleName)?.LoadAsset(path);
    }

    public IProgressResult<ISceneBundleHandle> LoadSceneAsync(string scenePath, bool activate)
    {
        var (bundleName, path) = pathInfoParser.GetAssetBundleInfo(scenePath);
        return executor.Run(new SceneLoadingJob(path, bundleManager.LoadBundleAsync(bundleName), activate));
    }

    public IProgressResult UnloadSceneAsync(IAsyncResult<ISceneBundleHandle> sceneLoadingResult) =>
        executor.Run(new SceneUnloadingJob(sceneLoadingResult));

    AssetBundleInfo Locate(string assetPath)
    {
        // An empty base switches variants off, as Replace would throw on it. With base Oak and
        // variant Pine, Assets/Oak/Oak.txt becomes Assets/Pine/Pine.txt, which is used only if the
        // manifest knows it.
        var variant = variantMouldTarget is { BaseMouldString.Length: > 0 } target
            ? assetPath.Replace(target.BaseMouldString, target.VariantMouldString, StringComparison.Ordinal)
            : null;
        return pathInfoParser.GetAssetBundleInfo(
            variant is not null && pathInfoParser.HasBundleInfo(variant) ? variant : assetPath
        );
    }
}
