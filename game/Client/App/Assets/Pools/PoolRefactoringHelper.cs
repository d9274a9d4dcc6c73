namespace Wrenfield.Dunmarrow.Diorama;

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
