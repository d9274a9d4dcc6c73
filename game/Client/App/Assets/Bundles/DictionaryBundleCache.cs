/*
 * Keeps loading jobs by bundle name and hides the disposed ones from its readers. UnloadAll
 * unloads the bundles but leaves the entries, whereas Dispose disposes of the jobs and empties the
 * cache.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DictionaryBundleCache : IBundleCache
{
    readonly Dictionary<string, IBundleProgressResult> bundles = [];

    public IBundleProgressResult[] AllBundles => [.. bundles.Values.Where(job => !job.IsDisposed)];

    public IBundleProgressResult? Find(string name) =>
        bundles.GetValueOrDefault(name) is { IsDisposed: false } job ? job : null;

    public void CacheBundle(string name, IBundleProgressResult bundle)
    {
        // A replaced job can no longer be reached through Dispose, so it is disposed of now.
        bundles.GetValueOrDefault(name)?.Dispose();
        bundles[name] = bundle;
    }

    public void UnloadAll()
    {
        foreach (var job in bundles.Values.Where(job => job.IsLoaded))
            job.Result?.Bundle?.Unload();
    }

    public void Dispose()
    {
        foreach (var job in bundles.Values)
            job.Dispose();
        bundles.Clear();
    }
}
