namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads one asset once its bundle is there.</summary>
public sealed class AssetLoadingJob : DependantRetainableProgressResult<IObjectBundleHandle>, IObjectProgressResult
{
    readonly IBundleProgressResult bundleJob;
    readonly Type? type;
    Operation<EngineObject>? request;

    public AssetLoadingJob(string assetName, IBundleProgressResult bundleJob, Type? type)
    {
        (Name, this.bundleJob, this.type) = (assetName, bundleJob, type);
        Init(bundleJob);
    }

    public string Name { get; }
    public string BundleName => bundleJob.Name;
    public override float Progress => (bundleJob.Progress + (request?.Progress ?? 0)) / 2;

    /// <summary>
    /// Whether the asset has to be loaded anew. That is also so after a failure, so that the next request tries again.
    /// </summary>
    public bool IsDisposed => IsDone ? Result is not { IsDisposed: false } : WasDisposed;

    public override string ToString() => $"{Name} ({nameof(AssetLoadingJob)})";

    protected override bool ExecuteExternal()
    {
        request ??= (bundleJob.Result?.Bundle ?? throw Failure("Bundle Result is null.")).LoadAssetAsync(Name, type);
        if (!request.IsDone)
            return false;

        var asset = request.Result ?? throw Failure("Asset could not be loaded from bundle.");
        SetResult(new ObjectBundleHandle(bundleJob.Result, asset));
        return true;
    }

    AssetCanNotBeLoadedException Failure(string message) => new(Name, BundleName, type, message);
}

/// <summary>Stands for the load of an asset that was at hand.</summary>
public sealed class NoBundleAssetLoadingJob(string name, EngineObject asset)
    : InstantResult<IObjectBundleHandle>(new FakeObjectBundleHandle(asset)),
        IObjectProgressResult
{
    public string Name => name;
    public string BundleName => "";
    public bool IsDisposed => Result is not { IsDisposed: false };

    public void Dispose() { }
}
