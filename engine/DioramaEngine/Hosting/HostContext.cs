namespace DioramaEngine;

public sealed partial class EngineHost
{
    readonly HostContext context;

    /// <summary>
    /// Starts work that awaits. It begins at once, and goes on on the main thread after each wait; an awaited
    /// <see cref="Task.Yield"/> goes on in the next frame. What it throws is logged.
    /// </summary>
    public void RunAsync(Func<Task> work)
    {
        using var scope = context.Enter();
        _ = Follow();

        async Task Follow()
        {
            try
            {
                await work();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    /// <summary>Does <paramref name="work"/> on a worker thread. The task ends on the main thread.</summary>
    public Task<T> RunOnWorker<T>(Func<Task<T>> work)
    {
        var result = new TaskCompletionSource<T>();
        RunOnWorker(work, result.SetResult, result.SetException);
        return result.Task;
    }

    /// <summary>Brings what follows an await in a frame back to the main thread, where the static fronts work.</summary>
    sealed class HostContext(EngineHost host) : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => host.Post(() => callback(state));

        public override void Send(SendOrPostCallback callback, object? state) =>
            throw new NotSupportedException("The main thread can't be waited for. Post to it.");

        public override SynchronizationContext CreateCopy() => this;

        public Scope Enter()
        {
            var outside = Current;
            SetSynchronizationContext(this);
            return new(outside);
        }

        public readonly struct Scope(SynchronizationContext? outside) : IDisposable
        {
            public void Dispose() => SetSynchronizationContext(outside);
        }
    }
}
