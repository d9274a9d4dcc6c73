using Quaternion = System.Numerics.Quaternion;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public enum PoolingTypes
{
    None,

    /// <summary>The pool grows on demand.</summary>
    Default,

    /// <summary>
    /// The pool has a fixed number of instances. When all are in use, the oldest is taken from its user.
    /// </summary>
    Circular,
}

/// <summary>Where a pooled object appears: under a parent, or at a place in the world. What is left out is as in its file.</summary>
public readonly record struct Placement(Transform? Parent, Vector3? Position = null, Quaternion? Rotation = null);

public interface ISceneObjectPool
{
    SceneObject TryGet(Placement placement);
    void ReturnAllActive();
}

/// <summary>The instances of one template. While it is retained, the clean-up does not unload it.</summary>
public interface IRetainableSceneObjectPool : ISceneObjectPool, IPool<SceneObject>, IARC;

/// <summary>A pool for each template, found by its id.</summary>
public interface IIdPool<in TId, T>
    where T : class
{
    bool IsEmpty { get; }

    T? TryGet(TId id, Placement placement);
    void Return(TId id, T instance);
    void ReturnAllActive();
    void Clear();
}

public interface IIdSceneObjectPool<in TId> : IIdPool<TId, SceneObject>;

public interface IIdSceneObjectTemplatePool<in TId> : IIdSceneObjectPool<TId>
{
    bool HasTemplate(TId id);
    void AddTemplate(TId id, IObjectBundleHandle templateHandle, PoolingTypes poolingType, bool dontClearOnCleanup);
    void RemoveTemplate(TId id);
    void Prepare(TId id, int count);
    IRetainableSceneObjectPool Get(TId id);
    void UnloadEmptyPools();
}

/// <summary>Loads a template when it is first asked for. Retain what it answers until you have returned it.</summary>
public interface IAsyncIdSceneObjectPool<in TId> : IDisposable
{
    /// <summary>Asks for an instance. The result is done at once if the template is there already.</summary>
    IProgressResult<SceneObject> TryGetAsync(TId id, Placement placement, PoolingTypes poolingType);

    IProgressResult Prepare(
        TId id,
        int count,
        PoolingTypes poolingType = PoolingTypes.Default,
        bool dontClearOnCleanup = false
    );

    /// <summary>Gives an object back. One that is still on its way goes back when it arrives.</summary>
    void Return(TId id, IAsyncResult<SceneObject> result);
    void ReturnAllActive();
}

/// <summary>Short forms of the calls to pools, for the usual ways of saying where an object goes.</summary>
public static class SceneObjectPoolExtensions
{
    extension(ISceneObjectPool pool)
    {
        public SceneObject TryGet(Transform? parent) => pool.TryGet(new Placement(parent));

        public SceneObject TryGet(Vector3 position, Quaternion? rotation = null) =>
            pool.TryGet(new Placement(null, position, rotation));
    }

    extension<TId>(IIdSceneObjectPool<TId> pool)
    {
        public SceneObject? TryGet(TId id, Transform? parent = null) => pool.TryGet(id, new Placement(parent));

        public SceneObject? TryGet(TId id, Vector3 position, Quaternion? rotation = null) =>
            pool.TryGet(id, new Placement(null, position, rotation));
    }

    extension<TId>(IAsyncIdSceneObjectPool<TId> pool)
    {
        public IProgressResult<SceneObject> TryGetAsync(TId id, PoolingTypes poolingType = PoolingTypes.Default) =>
            pool.TryGetAsync(id, Vector3.Zero, poolingType);

        public IProgressResult<SceneObject> TryGetAsync(
            TId id,
            Transform? parent,
            PoolingTypes poolingType = PoolingTypes.Default
        ) => pool.TryGetAsync(id, new Placement(parent), poolingType);

        public IProgressResult<SceneObject> TryGetAsync(
            TId id,
            Vector3 position,
            PoolingTypes poolingType = PoolingTypes.Default
        ) => pool.TryGetAsync(id, position, Quaternion.Identity, poolingType);

        public IProgressResult<SceneObject> TryGetAsync(
            TId id,
            Vector3 position,
            Quaternion rotation,
            PoolingTypes poolingType = PoolingTypes.Default
        ) => pool.TryGetAsync(id, new Placement(null, position, rotation), poolingType);
    }
}
