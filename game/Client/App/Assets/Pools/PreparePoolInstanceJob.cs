/*
 * Turns a template that is still loading into a filled pool. The constructor ties the job to the
 * load, callers may raise the wanted count until it is done, and ExecuteExternal then adds the
 * template, prepares the instances and gives the pool as its result.
 */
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

    // This job need not keep the template, because the pool that it makes does.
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

        // The path may have got its pool in another way while this load ran. That pool is then
        // kept and only filled up, since adding a second template for one id is an error.
        if (!pools.HasTemplate(id))
            pools.AddTemplate(id, handle, poolingType, dontClearOnCleanup);
        pools.Prepare(id, count);
        SetResult(pools.Get(id));
        return true;
    }
}
