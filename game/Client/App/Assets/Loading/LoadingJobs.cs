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

/// <summary>Loads a scene beside the others once its bundle is there.</summary>
public sealed class SceneLoadingJob : DependantRetainableProgressResult<ISceneBundleHandle>
{
    readonly string scenePath;
    readonly IBundleProgressResult bundleJob;
    Operation<EngineObject>? reading;
    SceneLoad? loading;

    public SceneLoadingJob(string scenePath, IBundleProgressResult bundleJob, bool activate)
    {
        (this.scenePath, this.bundleJob, Activate) = (scenePath, bundleJob, activate);
        Init(bundleJob);
    }

    /// <summary>Whether the scene may start. Until then it is held back, and the job is not done.</summary>
    public bool Activate
    {
        get;
        set
        {
            field = value;
            loading?.AllowsActivation = value;
        }
    }

    public override float Progress => (bundleJob.Progress + (loading?.Progress ?? 0)) / 2;

    public override string ToString() => $"{GetType().FullName} Scene: {scenePath} IsDone: {IsDone}";

    protected override bool ExecuteExternal()
    {
        var handle = bundleJob.Result!;
        reading ??= handle.Bundle!.LoadAssetAsync(scenePath, typeof(Template));
        if (!reading.IsDone)
            return false;

        loading ??= Scenes.LoadAsync(reading.Result as Template ?? throw Failure(reading), Activate);
        if (!loading.IsDone)
            return false;

        SetResult(new SceneBundleHandle(handle, loading.Result ?? throw Failure(loading)));
        return true;
    }

    AssetCanNotBeLoadedException Failure(Operation failed) =>
        new(scenePath, bundleJob.Name, typeof(Scene), failed.Error ?? "");
}

/// <summary>Unloads a scene, after waiting for it if it is still on its way.</summary>
public sealed class SceneUnloadingJob : ExecutableProgressResult
{
    readonly IAsyncResult<ISceneBundleHandle> loadingJob;
    Operation? unloading;

    public SceneUnloadingJob(IAsyncResult<ISceneBundleHandle> loadingJob)
    {
        this.loadingJob = loadingJob;
        loadingJob.Retain(this);
    }

    public override bool IsBlocking { get; set; } = true;

    public override string ToString() =>
        $"{GetType().FullName} unloading: {unloading?.IsDone.ToString() ?? "null"} loadedScene: {loadingJob}";

    protected override bool InternalExecute()
    {
        if (!loadingJob.IsDone)
            return false;

        if (loadingJob.Result is { Asset: { } scene } handle)
        {
            unloading ??= Scenes.UnloadAsync(scene);
            if (!unloading.IsDone)
                return false;
            handle.Dispose();
        }
        SetDone();
        return true;
    }

    protected override void OnFinished() => loadingJob.Release(this);
}
