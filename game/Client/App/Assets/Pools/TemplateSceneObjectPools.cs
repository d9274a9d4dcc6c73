namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// One pool for each asset path. The whole path is the key, since many end alike ("Tower/1", "Cellar/1"); an id
/// without a folder finds the pool whose file has that name.
/// </summary>
public sealed class TemplateSceneObjectPools(Transform? poolItemParent, IFactory<IARC> arcFactory)
    : IIdSceneObjectTemplatePool<string>,
        IDisposable
{
    readonly Dictionary<string, IRetainableSceneObjectPool> pools = new(
        StringComparerX.IgnoreCaseAssetsAndFileExtension
    );

    public bool IsEmpty => pools.Count == 0;

    public bool HasTemplate(string id) => Find(id) is not null;

    public IRetainableSceneObjectPool Get(string id) => Find(id) ?? pools[id];

    public void AddTemplate(
        string id,
        IObjectBundleHandle templateHandle,
        PoolingTypes poolingType = PoolingTypes.Default,
        bool dontClearOnCleanup = false
    )
    {
        if (HasTemplate(id))
        {
            Log.Error($"A template already exists for key: {id}");
            return;
        }

        RemoveTemplate(id);
        pools[id] =
            poolingType == PoolingTypes.Circular
                ? new SimpleSceneObjectCircularPool(id, poolItemParent, templateHandle, arcFactory.Create())
                {
                    DontClearOnCleanup = dontClearOnCleanup,
                }
                : new SimpleSceneObjectStackPool(id, poolItemParent, templateHandle, arcFactory.Create())
                {
                    DontClearOnCleanup = dontClearOnCleanup,
                };
    }

    public void RemoveTemplate(string id)
    {
        if (pools.Remove(id, out var pool))
            pool.Dispose();
    }

    public void Prepare(string id, int count)
    {
        if (Find(id) is { } pool)
            pool.Prepare(count);
        else
            Log.Error(
                $"No game object pool was found for template: {id}.\nMake sure to call AddTemplate() before Prepare()."
            );
    }

    public SceneObject? TryGet(string id, Placement placement)
    {
        if (Find(id) is { } pool)
            return pool.TryGet(placement);

        Log.Error($"Could not find a pool for id: {id}");
        return null;
    }

    /// <summary>
    /// Gives an instance back to the pool that it knows itself. The id only serves the message if that pool is gone.
    /// </summary>
    public void Return(string id, SceneObject instance)
    {
        if (!Mould.TryReturn(instance))
            Log.Error($"No pool found for asset id: {id}");
    }

    public void ReturnAllActive()
    {
        foreach (var pool in LivePools())
            pool.ReturnAllActive();
    }

    public void Clear()
    {
        foreach (var pool in LivePools().Where(pool => !pool.DontClearOnCleanup))
            pool.Clear();
    }

    public void UnloadEmptyPools()
    {
        foreach (var pool in LivePools().Where(pool => pool is { IsEmpty: true, RetainCount: 0 }))
            pool.Dispose();
    }

    /// <summary>Destroys all instances, also those that are handed out.</summary>
    public void Dispose()
    {
        var last = LivePools();
        foreach (var pool in last)
        {
            // Many instances have gone with their scene. A pool forgets them when it is cleared.
            pool.Clear();
            pool.ReturnAllActive();
        }
        last.ForEach(pool => pool.Dispose());
        pools.Clear();
    }

    // The list is a copy, since an object that goes back may ask for another.
    List<IRetainableSceneObjectPool> LivePools() => [.. pools.Values.Where(pool => !pool.IsDisposed)];

    IRetainableSceneObjectPool? Find(string id) =>
        (pools.GetValueOrDefault(id) ?? (id.Contains('/') ? null : FindByName(id))) is { IsDisposed: false } pool
            ? pool
            : null;

    IRetainableSceneObjectPool? FindByName(string name) =>
        pools
            .FirstOrDefault(pool => StringComparerX.CompareFileNameWithoutExtensionAndCloneTag.Equals(pool.Key, name))
            .Value;
}
