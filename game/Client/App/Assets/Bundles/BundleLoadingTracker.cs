namespace Wrenfield.Dunmarrow.Diorama;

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
