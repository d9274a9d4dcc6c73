/*
 * Hands out pools by element type, making each on the first request and keeping it until disposal.
 * The factory passed in decides whether those pools check what is returned to them or just stack
 * it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One pool for each type, made when it is first asked for.</summary>
public interface IGenericPools
{
    IPool<T> Get<T>()
        where T : notnull, new();
}

public interface IGenericPoolFactory : IFactory
{
    IPool<T> Create<T>()
        where T : notnull, new();
}

public sealed class SafeGenericPoolFactory : IGenericPoolFactory
{
    public IPool<T> Create<T>()
        where T : notnull, new() => new SafeGenericPool<T>();
}

public sealed class UnsafeGenericPoolFactory : IGenericPoolFactory
{
    public IPool<T> Create<T>()
        where T : notnull, new() => new UnsafeGenericPool<T>();
}

public sealed class GenericPools(IGenericPoolFactory genericPoolFactory) : IGenericPools, IDisposable
{
    readonly Dictionary<Type, IPool> pools = [];

    public IPool<T> Get<T>()
        where T : notnull, new()
    {
        if (!pools.TryGetValue(typeof(T), out var pool))
            pools[typeof(T)] = pool = genericPoolFactory.Create<T>();
        // The cast holds because the entry under typeof(T) is only ever written with the answer of
        // Create<T>.
        return (IPool<T>)pool;
    }

    /// <summary>
    /// Disposing a pool disposes its idle instances; one still in use is disposed when it is
    /// returned to that same pool.
    /// </summary>
    public void Dispose()
    {
        foreach (var pool in pools.Values)
            pool.Dispose();
        pools.Clear();
    }
}
