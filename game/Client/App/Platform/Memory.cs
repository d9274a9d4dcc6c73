namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the bundle of an instance loaded for as long as somebody holds the instance.</summary>
public interface IAssetARC
{
    void RequireObject(SceneObject key, IObjectBundleHandle bundleHandle, object reference);

    /// <summary>
    /// Drops one holder's hold on an instance, or anybody's if none is named. The instance ends with its last hold.
    /// </summary>
    void ReleaseObject(SceneObject key, object? reference = null);
}

/// <summary>
/// Gives memory back. Where there is enough of it, only instances that nobody holds go, since what is kept needn't be
/// loaded again. A developer's switches say what is cleared; they are read once.
/// </summary>
public sealed class Memory : IMemory, IAssetARC
{
    const int EnoughMegabytes = 1434;

    readonly IIdSceneObjectTemplatePool<string> sceneObjectPool;
    readonly IBuild build;
    readonly HashSet<SceneObject> unusedObjects = [];
    readonly bool dontClearMemory;
    readonly bool clearUnusedSceneObjectsInstantly;
    readonly bool clearUnusedSceneObjects;
    readonly bool clearUnusedPoolInstances;
    readonly bool clearUnusedPools;
    readonly bool clearUnusedBundles;
    readonly bool unloadUnusedResources;

    public Memory(
        IClientSettings clientSettings,
        IIdSceneObjectTemplatePool<string> sceneObjectPool,
        IDevice device,
        IBuild build
    )
    {
        (this.sceneObjectPool, this.build) = (sceneObjectPool, build);
        dontClearMemory = device.MemorySize >= EnoughMegabytes && build.InstallMode != InstallMode.Editor;
        clearUnusedSceneObjectsInstantly = IsOn("CLEAR_UNUSED_GAME_OBJECTS_INSTANTLY");
        clearUnusedSceneObjects = IsOn("CLEAR_UNUSED_GAME_OBJECTS");
        clearUnusedPoolInstances = IsOn("CLEAR_UNUSED_POOL_INSTANCES");
        clearUnusedPools = IsOn("CLEAR_UNUSED_POOLS");
        clearUnusedBundles = IsOn("CLEAR_UNUSED_BUNDLES");
        unloadUnusedResources = IsOn("UNLOAD_UNUSED_RESOURCES", isUsual: false);

        bool IsOn(string name, bool isUsual = true) => clientSettings.GetBoolValue($"DN_MEMORY_{name}", isUsual);
    }

    public void RequireObject(SceneObject key, IObjectBundleHandle bundleHandle, object reference)
    {
        key.GetOrAdd<BundleHold>().Add(bundleHandle, reference);
        unusedObjects.Remove(key);
    }

    public void ReleaseObject(SceneObject key, object? reference = null)
    {
        if (key.Get<BundleHold>() is not { IsHeld: true } hold)
            throw new KeyNotFoundException($"Key for sceneObject {key.Name} does not exist.");

        hold.Remove(reference);
        if (hold.IsHeld)
            return;
        key.SetActive(false);
        if (clearUnusedSceneObjectsInstantly)
            EngineObject.Destroy(key);
        else
            unusedObjects.Add(key);
    }

    public void ClearUnusedMemory()
    {
        if (clearUnusedSceneObjects)
        {
            // An instance may have gone with its scene meanwhile.
            foreach (var unused in unusedObjects.Where(unused => !unused.IsDestroyed))
                EngineObject.Destroy(unused);
            unusedObjects.Clear();
        }
        if (dontClearMemory || Singletons.ECS.Contexts.core.IsCombat)
            return;

        if (clearUnusedPoolInstances)
            sceneObjectPool.Clear();
        if (clearUnusedPools)
            sceneObjectPool.UnloadEmptyPools();
        if (clearUnusedBundles)
            Singletons.BundleManager?.UnloadUnusedBundles();
        if (unloadUnusedResources)
            PackagedAssets.UnloadUnused();
    }

    public void ClearUnusedAssets()
    {
        if (build.CleanUnusedAssets)
            PackagedAssets.UnloadUnused();
    }
}
