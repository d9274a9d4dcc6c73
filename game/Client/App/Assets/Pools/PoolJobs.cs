namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes and fills the pool of a template once that has loaded.</summary>
public sealed class PreparePoolInstanceJob : DependantRetainableProgressResult<IRetainableSceneObjectPool>
{
    readonly IAsyncResult<IObjectBundleHandle> loading;
    readonly IIdSceneObjectTemplatePool<string> pools;
    readonly string id;
    readonly PoolingTypes poolingType;
    readonly bool dontClearOnCleanup;
    int count;

    public PreparePoolInstanceJob(
        IAsyncResult<IObjectBundleHandle> loading,
        IIdSceneObjectTemplatePool<string> pools,
        string id,
        PoolingTypes poolingType,
        bool dontClearOnCleanup
    )
    {
        (this.loading, this.pools, this.id) = (loading, pools, id);
        (this.poolingType, this.dontClearOnCleanup) = (poolingType, dontClearOnCleanup);
        Init(loading);
    }

    // Once the pool is made, it holds the template itself.
    protected override bool RequiresInternalAsyncResult => false;

    public void UpdatePrepareCount(int atLeast) => count = Math.Max(count, atLeast);

    protected override bool ExecuteExternal()
    {
        if (WasDisposed)
        {
            SetCancelled();
            return true;
        }
        if (loading.Result is not { Asset: Template } handle)
            throw new PoolTemplateDoesNotExistException(id);

        if (!pools.HasTemplate(id))
            pools.AddTemplate(id, handle, poolingType, dontClearOnCleanup);
        pools.Prepare(id, count);
        SetResult(pools.Get(id));
        return true;
    }
}

/// <summary>Takes one instance from a pool that is still being prepared. Only the first users of a path need one.</summary>
public sealed class GetSceneObjectJob
    : DependantPooledProgressResult<SceneObject, IAsyncResult<IRetainableSceneObjectPool>>
{
    readonly Placement placement;

    public GetSceneObjectJob(IAsyncResult<IRetainableSceneObjectPool> preparation, Placement placement)
    {
        this.placement = placement;
        Init(preparation);
    }

    protected override bool Start(IAsyncResult<IRetainableSceneObjectPool> succeeded)
    {
        if (placement.Parent is { IsDestroyed: true })
            SetCancelled();
        else
            SetResult(succeeded.Result!.TryGet(placement));
        return true;
    }

    protected override bool ExecuteExternal() => true;

    // Keeps the outcome. This job is not reused, and the instant result of a later request keeps its outcome too.
    protected override void OnUnretain() { }
}

/// <summary>Waits for a result and gives its object back to its pool.</summary>
public sealed class ReturnItemToPoolJob : IExecutable
{
    readonly Retainable<IAsyncResult<SceneObject>> item = new();

    public int Priority { get; set; }
    public bool IsBlocking { get; set; } = true;

    public ReturnItemToPoolJob Init(IAsyncResult<SceneObject> result)
    {
        item.SetValue(result, this);
        return this;
    }

    public bool Execute()
    {
        if (item.Value is not { IsDone: true } done)
            return false;

        if (done.Result is { } instance && !Mould.TryReturn(instance))
            Log.Exception(new PoolTemplateDoesNotExistException(instance.Name));
        item.UnsetValue(this);
        SingletonsPoolHelper.ReturnGeneric(this);
        return true;
    }
}

/// <summary>Starts pooled jobs and gives scene objects back, also while the pools are not there.</summary>
public static class PoolRefactoringHelper
{
    /// <summary>Runs a job from the pool of its type. Null only while the application quits.</summary>
    public static TJob? TryRunJob<TJob, TArgs>(TArgs args)
        where TJob : class, IExecutable<TArgs>, new()
    {
        if (Singletons.GenericPools?.Get<TJob>().TryGet() is { } job)
        {
            job.Init(args);
            return Singletons.Executor.Run(job);
        }
        return EngineApplication.IsQuitting
            ? null
            : throw new InvalidOperationException("Failure creating the job while not shutting down.");
    }

    public static void Return(SceneObject? sceneObject)
    {
        if (sceneObject is null)
            return;
        if (Singletons.SceneObjectPool is { } pools && !EngineApplication.IsQuitting)
            pools.Return(sceneObject.Name, sceneObject);
        else
            EngineObject.Destroy(sceneObject);
    }

    /// <summary>
    /// Gives an object back to its pool. It is hidden at once, and moved in the executor's next step, when no parent is
    /// in mid-change.
    /// </summary>
    public static void Return(IAsyncResult<SceneObject> result)
    {
        EngineObject.Alive(result.Result)?.SetActive(false);
        if (EngineApplication.IsQuitting)
            (result as IDisposable)?.Dispose();
        else if (Singletons.SceneObjectPool is null)
            EngineObject.Destroy(result.Result);
        else
            Singletons.Executor.Execute(SingletonsPoolHelper.GetOrCreateGeneric<ReturnItemToPoolJob>().Init(result));
    }
}
