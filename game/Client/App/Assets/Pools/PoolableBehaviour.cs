namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A behaviour that belongs to a pooled object. One that was added during the object's use doesn't go back into the
/// pool with it.
/// </summary>
public class PoolableBehaviour : DioramaBehaviour, ISpawned, IDespawned
{
    public bool DidExistOnSpawn { get; private set; }

    void ISpawned.OnSpawned() => DidExistOnSpawn = true;

    void IDespawned.OnDespawned()
    {
        if (!DidExistOnSpawn)
            Destroy(this);
    }
}
