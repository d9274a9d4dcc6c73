/*
 * Turns a bundle name into a running AssetBundleLoadingJob. The loader asks the bundle manager for
 * each dependency first, and the manager may call LoadAsync here again for it, so one call can
 * nest through a whole dependency tree. The names of the calls still open are kept to detect a
 * cycle.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Starts the jobs for the bundles of one manifest.</summary>
public sealed class BundleLoader(IExecutor executor, IPathInfoParser pathInfoParser, IBundleSource source)
    : IBundleLoader
{
    readonly List<string> pendingBundleLoads = [];

    public BundleInfo? GetBundleInfo(string bundleName) => pathInfoParser.GetBundleInfo(bundleName);

    public IBundleProgressResult LoadAsync(string name, IBundleManager bundleManager)
    {
        var info = GetBundleInfo(name) ?? throw new BundleDoesNotExistException(name);
        if (pendingBundleLoads.Contains(info.name))
            throw new BundleLoadingException(
                $"There is a circular bundle dependency on bundle '{name}' involving these bundles: "
                    + $"{string.Join(", ", pendingBundleLoads)}. Please check the dependencies on these bundles."
            );

        pendingBundleLoads.Add(info.name);
        try
        {
            // ToArray makes the nested loads run here, while this name is still listed as pending.
            var dependencies = info.dependencies.Select(bundleManager.LoadBundleAsync).Distinct().ToArray();
            return executor.Run(new AssetBundleLoadingJob(info.name, dependencies, source));
        }
        finally
        {
            pendingBundleLoads.Remove(info.name);
        }
    }

    public void Dispose() { }
}
