namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A stack of idle objects. It checks nothing: what is returned twice is handed out twice.</summary>
public abstract class AbstractPool<T> : IPool<T>
{
    protected Stack<T> Idle { get; } = [];

    public bool IsDisposed { get; private set; }
    public bool DontClearOnCleanup => false;
    public virtual bool IsEmpty => Idle.Count == 0;

    public virtual T TryGet() => Idle.TryPop(out var instance) ? instance : Create();

    public virtual void Return(T instance)
    {
        if (IsDisposed)
            (instance as IDisposable)?.Dispose();
        else
            Idle.Push(instance);
    }

    public void Prepare(int count)
    {
        while (Idle.Count < count)
            Idle.Push(Create());
    }

    public void Clear()
    {
        while (Idle.TryPop(out var instance))
            (instance as IDisposable)?.Dispose();
    }

    public void Dispose()
    {
        IsDisposed = true;
        Clear();
    }

    protected abstract T Create();
}

public sealed class UnsafeGenericPool<T> : AbstractPool<T>
    where T : new()
{
    protected override T Create() => new();
}

/// <summary>
/// A pool for debug builds. It refuses to take an instance twice, or one that is still retained.
/// </summary>
public sealed class SafeGenericPool<T> : AbstractPool<T>
    where T : notnull, new()
{
    readonly HashSet<T> activeInstances = [];

    // A stack trace is turned into text only for the message, since that is its slow half.
    readonly Dictionary<T, System.Diagnostics.StackTrace> returnedFrom = [];

    public override bool IsEmpty => base.IsEmpty && activeInstances.Count == 0;

    public override T TryGet()
    {
        var instance = base.TryGet();
        returnedFrom.Remove(instance);
        return activeInstances.Add(instance)
            ? instance
            : throw new InvalidOperationException($"Returning already active instance {Describe(instance)}");
    }

    public override void Return(T instance)
    {
        if (instance is IARC { RetainCount: > 0 })
            throw new InvalidOperationException($"Trying to return item that is still retained: {Describe(instance)}");

        activeInstances.Remove(instance);
        if (Idle.Contains(instance))
        {
            var trace = returnedFrom.GetValueOrDefault(instance)?.ToString() ?? "None";
            throw new InvalidOperationException(
                $"Pool already contains element {Describe(instance)} - StackTrace: {trace}"
            );
        }
        if (!IsDisposed)
            returnedFrom[instance] = new();
        base.Return(instance);
    }

    protected override T Create() => new();

    static string Describe(T instance) =>
        instance is IARC counted ? $"{instance} with ARC: {counted.CreateRetainString()}" : $"{instance} without ARC";
}
