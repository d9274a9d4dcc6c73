/*
 * Serves scene objects by asset path from a template pool, and adds the template itself on the
 * first request for a path.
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
            // A null handle and a handle with a null asset both end in the exception, so a path
            // without a usable template never gets a pool.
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
