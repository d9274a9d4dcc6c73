/*
 * Hands out pooled objects by asset path and loads the template when it is missing. With a
 * template at hand, calls go straight to pools and are answered at once; otherwise PreparationOf
 * gives the path's running PreparePoolInstanceJob or starts one, and callers share it. The pooling
 * type and dontClearOnCleanup of the call that started the job hold for those who join it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AsyncSceneObjectByPathPool(IResources resources, IIdSceneObjectTemplatePool<string> pools)
    : IAsyncIdSceneObjectPool<AssetPath>
{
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
        // Must come before PreparationOf, which replaces a job that is done: without this check, a
        // call after a finished preparation would start another one.
        if (pools.HasTemplate(id.path))
        {
            pools.Prepare(id.path, count);
            return EmptyResult.Instance;
        }

        var preparation = PreparationOf(id.path, poolingType, dontClearOnCleanup);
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
        // The instance is taken only when the preparation succeeds; if the placement's parent has
        // been destroyed by then, the job is cancelled instead.
        return Singletons.Executor.Run(new GetSceneObjectJob(preparation, placement));
    }

    public void Return(AssetPath id, IAsyncResult<SceneObject> result) => PoolRefactoringHelper.Return(result);

    public void ReturnAllActive() => pools.ReturnAllActive();

    public void Dispose()
    {
        // Disposes the jobs only; pools is left as it is.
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
