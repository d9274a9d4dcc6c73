/*
 * Reuses a fixed round of instances of one template: Take moves the front of the queue to the back
 * and despawns it if it is still active, while Return only hides an instance and leaves its place
 * in the queue.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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
        if (!instance.IsDestroyed)
            instance.Get<Mould>()?.Despawn(PoolParent);
    }

    public override void ReturnAllActive()
    {
        foreach (var mould in ring.ToArray())
            Return(mould.SceneObject);
    }

    public override void Prepare(int count)
    {
        // Counts the instances in use too: with 3 in the ring, Prepare(4) makes 1, even if all 3
        // are handed out.
        while (ring.Count < count)
            ring.Enqueue(Make());
    }

    /// <summary>Destroys all instances, also those that are handed out.</summary>
    public override void Clear()
    {
        while (ring.TryDequeue(out var mould))
            EngineObject.DestroyNow(mould.SceneObject);
    }

    protected override Mould Take()
    {
        Mould mould;
        do
        {
            if (IsEmpty)
            {
                Log.Exception(new CircularPoolEmptyException(Id));
                Prepare(1);
            }
            // A destroyed instance is not queued again, so the ring shrinks by one for each that
            // the loop passes over.
            mould = ring.Dequeue();
        } while (!IsAlive(mould));

        ring.Enqueue(mould);
        if (mould.SceneObject.ActiveSelf)
            mould.Despawn(PoolParent);
        return mould;
    }
}
