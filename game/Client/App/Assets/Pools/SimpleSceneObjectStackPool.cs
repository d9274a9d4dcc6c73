/*
 * Keeps idle instances on a stack and handed-out ones in a dictionary, and moves each between the
 * two in Take and Return. It makes a new instance whenever no living idle one is left, so a
 * request never takes an object that is in use.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
        if (!handedOut.Remove(instance, out var mould) || instance.IsDestroyed)
            return;

        // Despawn runs callbacks, and the instance is in neither collection meanwhile, so they
        // can't take it or return it twice.
        mould.Despawn(PoolParent);
        idle.Push(mould);
    }

    public override void ReturnAllActive()
    {
        foreach (var instance in handedOut.Keys.Reverse())
        {
            if (instance.IsDestroyed)
                Log.Warning($"Instance in {Id} pool that is being returned is null.");
            Return(instance);
        }
    }

    public override void Prepare(int count)
    {
        while (idle.Count < count)
            idle.Push(Make());
    }

    /// <summary>Destroys the idle instances. Those that are handed out stay.</summary>
    public override void Clear()
    {
        while (idle.TryPop(out var mould))
            EngineObject.DestroyNow(mould.SceneObject);
        // Instances destroyed while handed out would otherwise keep IsEmpty false, and the pool
        // could not be unloaded as empty. ToList ends the enumeration before entries are removed.
        foreach (var instance in handedOut.Keys.Where(instance => instance.IsDestroyed).ToList())
            handedOut.Remove(instance);
    }

    protected override Mould Take()
    {
        var mould = TakeIdle() ?? Make();
        handedOut[mould.SceneObject] = mould;
        return mould;
    }

    Mould? TakeIdle()
    {
        // Destroyed instances are dropped on the way, each with a logged error.
        while (idle.TryPop(out var mould))
        {
            if (IsAlive(mould))
                return mould;
        }
        return null;
    }
}
