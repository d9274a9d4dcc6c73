/*
 * Loads one bundle in steps, where InternalExecute returns false as long as there is more to wait
 * for. It waits for the dependencies, opens the source with their bundles, and wraps the outcome
 * in a BundleHandle that depends on their handles. While the job is retained, it retains its
 * dependencies in turn.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads a bundle after those it needs. Its owners, and its handle's, decide when it may be unloaded.</summary>
public sealed class AssetBundleLoadingJob(string name, IBundleProgressResult[] dependencies, IBundleSource source)
    : RetainableProgressResult<IBundleBundleHandle>,
        IBundleProgressResult
{
    readonly Retainable<IAsyncResult<IBundle>> download = new();
    /// <summary>
    /// True while this job counts among the owners of its dependencies.
    /// </summary>
    bool holdsDependencies;

    public string Name => name;
    public int DependencyCount => dependencies.Length;
    public bool IsLoaded => Result?.Bundle is { IsUnloaded: false };
    /// <summary>
    /// Two owners of the job and three of its handle make 5; before there is a result, the handle's
    /// part is 0.
    /// </summary>
    public int TotalRetainCount => RetainCount + (Result?.RetainCount ?? 0);

    /// <summary>Whether the bundle is gone. The next request for its name then starts anew.</summary>
    public bool IsDisposed =>
        WasDisposed
        || (IsDone && Result is not { IsDisposed: false })
        || (RetainCount == 0 && Array.Exists(dependencies, dependency => dependency.IsDisposed));

    public override string ToString() => $"{Name} ({nameof(AssetBundleLoadingJob)})";

    protected override bool InternalExecute()
    {
        if (WasDisposed)
        {
            SetCancelled();
            return true;
        }
        // Done doesn't mean successful: a dependency that ended without a bundle makes BundleOf
        // throw below.
        if (!Array.TrueForAll(dependencies, dependency => dependency.IsDone))
            return false;

        // The download is kept between calls, so the source is opened once per attempt.
        if (download.Value is null)
            download.SetValue(source.Open(name, [.. dependencies.Select(BundleOf)]), this);
        if (download.Value is not { IsDone: true } done)
            return false;

        if (done.Result is { } bundle)
        {
            SetResult(new BundleHandle(bundle, [.. dependencies.Select(dependency => dependency.Result!)]));
            return true;
        }
        if (done.IsCancelled || !source.IsWorthRetrying)
            return AdoptFailure(done);

        Log.Warning(
            $"Bundle {name} needs to be reloaded. Reason: {done.Exception?.Message ?? "Non persistent bundle."}"
        );
        // Clearing the value makes the next call open the source again. Returning false keeps the
        // job unfinished until then.
        download.UnsetValue(this);
        return false;
    }

    protected override void OnFinished() => download.UnsetValue(this);

    protected override void OnRetain()
    {
        base.OnRetain();
        // A job that was disposed must not take hold of its dependencies again, so it passes false
        // here.
        HoldDependencies(!WasDisposed);
    }

    protected override void OnUnretain()
    {
        base.OnUnretain();
        HoldDependencies(false);
    }

    static IBundle BundleOf(IBundleProgressResult dependency) =>
        dependency.Result?.Bundle
        ?? throw new BundleLoadingException($"Dependency {dependency} does not contain a bundle!");

    void HoldDependencies(bool hold)
    {
        // The flag keeps retains and releases paired: a second call with the same value changes
        // nothing, and each dependency sees this job as owner once.
        if (holdsDependencies == hold)
            return;

        holdsDependencies = hold;
        foreach (var dependency in dependencies)
            _ = hold ? dependency.Retain(this) : dependency.Release(this);
    }
}
