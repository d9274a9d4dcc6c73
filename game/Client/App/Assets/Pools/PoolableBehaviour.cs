namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One that was added to a pooled object during its use doesn't go back into the pool with it.</summary>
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
