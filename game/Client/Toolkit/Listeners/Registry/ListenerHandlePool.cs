/*
 * Keeps emptied listener handles for reuse, all built on one provider. The constructor fills the
 * queue with expectedAmount handles, and the same number limits what Return keeps. TryGet makes a
 * new handle when the queue is empty, so callers need not check for null.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Always hands out a handle without listeners. Returning one removes all its listeners.</summary>
public interface IListenerHandlePool : IPool<IListenerHandle>;

public sealed class ListenerHandlePool : IListenerHandlePool
{
    readonly IListenerProvider listenerProvider;
    readonly Queue<IListenerHandle> ready;
    readonly int maxSize;

    public ListenerHandlePool(IListenerProvider listenerProvider, int expectedAmount)
    {
        this.listenerProvider = listenerProvider;
        maxSize = expectedAmount;
        ready = new(expectedAmount);
        Prepare(expectedAmount);
    }

    public bool IsDisposed { get; private set; }
    public bool IsEmpty => ready.Count == 0;
    public bool DontClearOnCleanup => false;

    public IListenerHandle TryGet() => ready.TryDequeue(out var handle) ? handle : new ListenerHandle(listenerProvider);

    public void Return(IListenerHandle instance)
    {
        // Clearing comes first, so the listeners leave their groups even when the queue is full
        // and the handle is dropped.
        instance.ClearListeners();
        // A handle that was returned twice must not go to two views.
        if (ready.Count < maxSize && !ready.Contains(instance))
            ready.Enqueue(instance);
    }

    public void Prepare(int count)
    {
        while (ready.Count < count)
            ready.Enqueue(new ListenerHandle(listenerProvider));
    }

    public void Clear() => ready.Clear();

    public void Dispose()
    {
        Clear();
        IsDisposed = true;
    }
}
