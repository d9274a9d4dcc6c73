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

public sealed record BundleLoadingTime(float secondsSinceStartup, string bundleName);

/// <summary>Which bundles a run needed first. A build can ship such a file to have those downloaded first.</summary>
public sealed record BundleLoadingTimeFile(string title, List<BundleLoadingTime> orderedLoadedBundles)
{
    public const string FileName = "bundle-loading-times.txt";

    public static BundleLoadingTimeFile Parse(string json) => BundleJson.Read<BundleLoadingTimeFile>(json);
}

/// <summary>Notes when each bundle is first asked for, and writes the list when it is disposed.</summary>
public sealed class BundleLoadingTracker(IBundleLoader bundleLoader, ITimeProvider timeProvider) : IBundleLoader
{
    readonly List<BundleLoadingTime> loaded = [];

    public BundleInfo? GetBundleInfo(string bundleName) => bundleLoader.GetBundleInfo(bundleName);

    public IBundleProgressResult LoadAsync(string name, IBundleManager bundleManager)
    {
        if (!loaded.Exists(time => time.bundleName == name))
            loaded.Add(new(timeProvider.SecondsSinceStartup, name));
        return bundleLoader.LoadAsync(name, bundleManager);
    }

    public void Dispose()
    {
        bundleLoader.Dispose();
        File.WriteAllText(
            Path.Combine(EngineApplication.DataFolder, BundleLoadingTimeFile.FileName),
            BundleJson.Write(new BundleLoadingTimeFile("loaded bundles by time", loaded))
        );
        loaded.Clear();
    }
}
