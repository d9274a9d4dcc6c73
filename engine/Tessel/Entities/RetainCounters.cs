namespace Tessel;

/// <summary>Counts who keeps an entity. A destroyed entity's object is reused only when nobody does.</summary>
public interface IAERC
{
    int retainCount { get; }
    void Retain(object owner);
    void Release(object owner);
}

/// <summary>Counts the owners without remembering them. Generated contexts use this one.</summary>
public sealed class UnsafeAERC : IAERC
{
    public int retainCount { get; private set; }

    public void Retain(object owner) => retainCount++;

    public void Release(object owner) => retainCount--;
}

/// <summary>Remembers the owners, to find the one that forgets to release.</summary>
public sealed class SafeAERC(IEntity entity) : IAERC
{
    public HashSet<object> owners { get; } = [];
    public int retainCount => owners.Count;

    public void Retain(object owner)
    {
        if (!owners.Add(owner))
            throw new EntityIsAlreadyRetainedByOwnerException(entity, owner);
    }

    public void Release(object owner)
    {
        if (!owners.Remove(owner))
            throw new EntityIsNotRetainedByOwnerException(entity, owner);
    }
}
