/*
 * Hands out scene objects by asset path and leaves the instances themselves to a template pool
 * keyed by the path string. The synchronous class loads a missing template on the spot and throws
 * if that fails. The asynchronous class answers at once when the template is there; otherwise it
 * starts or joins the preparation job of that path, and the request for an instance waits on that
 * job.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads a template at once when it is first asked for; its bundle must be loaded.</summary>
public sealed class SceneObjectByPathPool(
    IResources resources,
    IIdSceneObjectTemplatePool<string> pools,
    PoolingTypes poolingTypes
) : IIdSceneObjectPool<AssetPath>
{
    public bool IsEmpty => pools.IsEmpty;

    public SceneObject? TryGet(AssetPath id, Placement placement)
    {
        if (!pools.HasTemplate(id.path))
        {
            // A handle without an asset counts as a failed load too, so AddTemplate only gets a
            // handle that has one.
            if (resources.GetObjectOrNull(id.path) is not { Asset: not null } handle)
                throw new CanNotLoadResourceException($"Can't load Resource with id: {id.path} at path: {id.path}");
            pools.AddTemplate(id.path, handle, poolingTypes, dontClearOnCleanup: false);
        }
        return pools.TryGet(id.path, placement);
    }

    public void Return(AssetPath id, SceneObject instance) => pools.Return(id.path, instance);

    public void ReturnAllActive() => pools.ReturnAllActive();

    public void Clear() => pools.Clear();
}

public sealed class AsyncSceneObjectByPathPool(IResources resources, IIdSceneObjectTemplatePool<string> pools)
    : IAsyncIdSceneObjectPool<AssetPath>
{
    /// <summary>
    /// Finished jobs stay here until PreparationOf replaces them on the next request for a path
    /// without a pool, or until Dispose.
    /// </summary>
    readonly Dictionary<string, PreparePoolInstanceJob> preparations = new(
        StringComparerX.IgnoreCaseAssetsAndFileExtension
    );

    public IProgressResult Prepare(
        AssetPath id,
        int count,
        PoolingTypes poolingType = PoolingTypes.Default,
        bool dontClearOnCleanup = false
    )
    {
        if (id.IsEmpty)
            return EmptySceneObjectResult.Instance;
        if (pools.HasTemplate(id.path))
        {
            pools.Prepare(id.path, count);
            return EmptyResult.Instance;
        }

        var preparation = PreparationOf(id.path, poolingType, dontClearOnCleanup);
        // The job keeps the highest count, not the sum: requests for 3 and then 2 prepare 3
        // instances.
        preparation.UpdatePrepareCount(count);
        return preparation;
    }

    public IProgressResult<SceneObject> TryGetAsync(AssetPath id, Placement placement, PoolingTypes poolingType)
    {
        if (id.IsEmpty)
            return EmptySceneObjectResult.Instance;
        if (pools.HasTemplate(id.path))
            return new InstantResult<SceneObject>(pools.TryGet(id.path, placement));

        var preparation = PreparationOf(id.path, poolingType, dontClearOnCleanup: false);
        // Each request gets a job of its own, since placements differ, while the preparation
        // behind them is shared.
        return Singletons.Executor.Run(new GetSceneObjectJob(preparation, placement));
    }

    public void Return(AssetPath id, IAsyncResult<SceneObject> result) => PoolRefactoringHelper.Return(result);

    public void ReturnAllActive() => pools.ReturnAllActive();

    public void Dispose()
    {
        // Only the jobs end here. The pools came in through the constructor and are left as they
        // are.
        foreach (var preparation in preparations.Values)
            preparation.Dispose();
        preparations.Clear();
    }

    // Returns the job that makes the pool for a path. One that is done has failed, or its pool was unloaded since;
    // either way it is worth another try.
    PreparePoolInstanceJob PreparationOf(string path, PoolingTypes poolingType, bool dontClearOnCleanup) =>
        preparations.GetValueOrDefault(path) is { IsDone: false } running
            ? running
            : preparations[path] = Singletons.Executor.Run(
                new PreparePoolInstanceJob(resources.GetAssetAsync(path), pools, path, poolingType, dontClearOnCleanup)
            );
}
