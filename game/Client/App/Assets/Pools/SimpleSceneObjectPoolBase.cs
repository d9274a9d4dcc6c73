/*
 * Holds what the pools of one template share: the retained template handle, the count of users and
 * the making of instances. TryGet refuses once the handle is gone, then takes an inactive instance
 * from the subclass and spawns it at the placement. Subclasses decide which instance comes next
 * and what a return does.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The instances of one asset path. It keeps the template retained, and with it the bundle.</summary>
public abstract class SimpleSceneObjectPoolBase : IRetainableSceneObjectPool
{
    readonly Retainable<IObjectBundleHandle> template = new();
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
    /// Follows the handle, so the pool also counts as disposed when the bundle handle was disposed
    /// elsewhere.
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
        // The template goes first, and Clear then destroys what the subclass still holds for
        // reuse.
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
        // Set while the instance is still asleep, so its behaviours can already be returned
        // through the Mould when they wake.
        mould.Pool = this;
        return mould;
    }

    /// <summary>
    /// Logs a destroyed instance and returns false, which tells the subclass to drop it and try the
    /// next one.
    /// </summary>
    protected bool IsAlive(Mould mould)
    {
        if (mould.IsDestroyed)
            Log.Error($"Instance from pool has already been destroyed or is null: {mould.Name} (template: {Id})");
        return !mould.IsDestroyed;
    }
}
