namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The client's pools in one call. It also works before they are made and after they are gone.</summary>
public static class SingletonsPoolHelper
{
    public static T GetOrCreateGeneric<T>()
        where T : notnull, new() => Singletons.GenericPools is { } pools ? pools.Get<T>().TryGet() : new();

    public static void ReturnGeneric<T>(T item)
        where T : notnull, new()
    {
        if (Singletons.GenericPools is { } pools)
            pools.Get<T>().Return(item);
        else
            (item as IDisposable)?.Dispose();
    }

    public static void ReturnOrDisposeListenerHandle(IListenerHandle listenerHandle)
    {
        if (Singletons.ListenerHandlePool is { } pool)
            pool.Return(listenerHandle);
        else
            listenerHandle.Dispose();
    }
}
