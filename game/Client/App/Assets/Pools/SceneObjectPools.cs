/*
 * Keeps instances of one template for reuse. The base class holds the template handle; its TryGet
 * checks that handle, lets the subclass pick an inactive instance in Take, and has Spawn place and
 * wake it. The stack pool keeps idle and handed-out instances apart and grows on demand, while the
 * ring keeps them together and reuses the oldest even if it is still in use.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The instances of one asset path. It keeps the template retained, and with it the bundle.</summary>
public abstract class SimpleSceneObjectPoolBase : IRetainableSceneObjectPool
{
    readonly Retainable<IObjectBundleHandle> template = new();
    /// <summary>
    /// Counts the users of the pool, apart from the hold on the template. The template pools unload
    /// a pool only when it is empty and this count is 0.
    /// </summary>
    readonly IARC arc;

    protected SimpleSceneObjectPoolBase(string id, Transform? parent, IObjectBundleHandle templateHandle, IARC arc)
    {
        ArgumentNullException.ThrowIfNull(templateHandle);
        ArgumentNullException.ThrowIfNull(templateHandle.Asset);
        (Id, PoolParent, this.arc) = (id, parent, arc);
        template.SetValue(templateHandle, this);
    }

    public string Id { get; }
    public Transform? PoolParent { get; }
    public IObjectBundleHandle? BundleHandle => template.Value;
    public bool DontClearOnCleanup { get; init; }
    /// <summary>
    /// True without a handle as well as with a disposed one. Mould.TryReturn then destroys an
    /// object that comes back instead of returning it here.
    /// </summary>
    public bool IsDisposed => BundleHandle is not { IsDisposed: false };
    public int RetainCount => arc.RetainCount;
    public abstract bool IsEmpty { get; }

    public SceneObject TryGet() => TryGet(default(Placement));

    public SceneObject TryGet(Placement placement)
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        return Take().Spawn(placement);
    }

    public abstract void Return(SceneObject instance);

    public abstract void ReturnAllActive();

    public abstract void Prepare(int count);

    public abstract void Clear();

    public bool Retain(object reference) => arc.Retain(reference);

    public bool Release(object reference) => arc.Release(reference);

    public bool ReleaseAny() => arc.ReleaseAny();

    public string CreateRetainString() => arc.CreateRetainString();

    public void Dispose()
    {
        template.UnsetValue(this);
        Clear();
    }

    /// <summary>Returns the next instance to hand out, still inactive.</summary>
    protected abstract Mould Take();

    protected Mould Make()
    {
        var mould = Mould.Make(
            BundleHandle?.GetAsset<Template>() ?? throw new PoolAssetNullException(),
            Id,
            PoolParent
        );
        // This link is how Mould.TryReturn finds the way back, whatever id the caller gives.
        mould.Pool = this;
        return mould;
    }

    protected bool IsAlive(Mould mould)
    {
        if (mould.IsDestroyed)
            Log.Error($"Instance from pool has already been destroyed or is null: {mould.Name} (template: {Id})");
        return !mould.IsDestroyed;
    }
}

public sealed class SimpleSceneObjectStackPool(
    string id,
    Transform? parent,
    IObjectBundleHandle templateHandle,
    IARC arc
) : SimpleSceneObjectPoolBase(id, parent, templateHandle, arc)
{
    readonly Stack<Mould> idle = [];
    readonly Dictionary<SceneObject, Mould> handedOut = [];

    public override bool IsEmpty => idle.Count == 0 && handedOut.Count == 0;

    /// <summary>Takes an instance back. A second return, or an instance of another pool, is ignored.</summary>
    public override void Return(SceneObject instance)
    {
        // The entry is removed before the check for destruction, so a destroyed instance is
        // forgotten as well.
        if (!handedOut.Remove(instance, out var mould) || instance.IsDestroyed)
            return;

        // Despawn comes before the push, so a callback that asks this pool for an object can't be
        // given the one that is just going back.
        mould.Despawn(PoolParent);
        idle.Push(mould);
    }

    public override void ReturnAllActive()
    {
        // Reverse copies the keys before the first pass, so Return can remove entries during the
        // loop.
        foreach (var instance in handedOut.Keys.Reverse())
        {
            if (instance.IsDestroyed)
                Log.Warning($"Instance in {Id} pool that is being returned is null.");
            Return(instance);
        }
    }

    public override void Prepare(int count)
    {
        // Only idle instances count: with 2 idle and 3 handed out, Prepare(4) makes 2 more.
        while (idle.Count < count)
            idle.Push(Make());
    }

    /// <summary>Destroys the idle instances. Those that are handed out stay.</summary>
    public override void Clear()
    {
        while (idle.TryPop(out var mould))
            EngineObject.Destroy(mould.SceneObject);
        foreach (var instance in handedOut.Keys.Where(instance => instance.IsDestroyed).ToList())
            handedOut.Remove(instance);
    }

    protected override Mould Take()
    {
        var mould = TakeIdle() ?? Make();
        // Recorded before Spawn wakes the object, so that one which gives itself back while
        // spawning is already known.
        handedOut[mould.SceneObject] = mould;
        return mould;
    }

    Mould? TakeIdle()
    {
        while (idle.TryPop(out var mould))
        {
            if (IsAlive(mould))
                return mould;
        }
        return null;
    }
}

/// <summary>A ring of instances, idle or not. The next one is always the one handed out longest ago.</summary>
public sealed class SimpleSceneObjectCircularPool(
    string id,
    Transform? parent,
    IObjectBundleHandle templateHandle,
    IARC arc
) : SimpleSceneObjectPoolBase(id, parent, templateHandle, arc)
{
    readonly Queue<Mould> ring = [];

    public override bool IsEmpty => ring.Count == 0;

    public override void Return(SceneObject instance)
    {
        // The ring still holds an instance that is in use, so a return only hides and resets it.
        // Its turn stays the same.
        if (!instance.IsDestroyed)
            instance.Get<Mould>()?.Despawn(PoolParent);
    }

    public override void ReturnAllActive()
    {
        // Works on a copy, because a despawn callback may take from this pool and so change the
        // queue, which would break the enumeration.
        foreach (var mould in ring.ToArray())
            Return(mould.SceneObject);
    }

    public override void Prepare(int count)
    {
        while (ring.Count < count)
            ring.Enqueue(Make());
    }

    /// <summary>Destroys all instances, also those that are handed out.</summary>
    public override void Clear()
    {
        while (ring.TryDequeue(out var mould))
            EngineObject.Destroy(mould.SceneObject);
    }

    protected override Mould Take()
    {
        Mould mould;
        do
        {
            // Reached when nothing was prepared or when the loop has dropped destroyed instances
            // until none was left. The error is logged, and one new instance keeps the request
            // going.
            if (IsEmpty)
            {
                Log.Exception(new CircularPoolEmptyException(Id));
                Prepare(1);
            }
            mould = ring.Dequeue();
        } while (!IsAlive(mould));

        // Goes to the back at once. After Prepare(3) the takes give A, B, C and then A again,
        // returned or not.
        ring.Enqueue(mould);
        // An instance still in use is despawned first, so its behaviours get OnDespawned before
        // the next OnSpawned.
        if (mould.SceneObject.ActiveSelf)
            mould.Despawn(PoolParent);
        return mould;
    }
}
