namespace Wrenfield.Dunmarrow.Diorama;

public interface IPool : IDisposable
{
    bool IsDisposed { get; }
    bool IsEmpty { get; }

    /// <summary>The clean-up between day and night leaves this pool alone.</summary>
    bool DontClearOnCleanup { get; }
    void Clear();
}

public interface IPool<T> : IPool
{
    T TryGet();
    void Return(T instance);

    /// <summary>Makes instances until that many are ready.</summary>
    void Prepare(int count);
}
