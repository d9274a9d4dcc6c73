using System.Collections.Concurrent;

namespace DioramaEngine;

/// <summary>The places in a frame where a service can do its work, in the order they come.</summary>
public enum FrameStep
{
    PointerEvents,
    Update,
    Routines,
    Tweens,
    StateGraphs,
    Animation,
    LateUpdate,
    Removal,
    Layout,
    Sound,
    Drawing,
    EndOfFrame,
}

/// <summary>
/// All state of one run. <see cref="Time"/>, <see cref="Screen"/> and the other static fronts speak for the host that
/// was last made or stepped on their thread, so any number of hosts can live in one process.
/// </summary>
public sealed partial class EngineHost : IDisposable
{
    [ThreadStatic]
    static EngineHost? current;
    static int serviceSlots;

    readonly List<Action>[] hooks = [.. Enum.GetValues<FrameStep>().Select(_ => new List<Action>())];
    readonly ConcurrentQueue<Action> posted = new();
    readonly SemaphoreSlim workFinished = new(0);
    readonly List<IDisposable> disposableServices = [];
    object?[] services = new object?[32];
    int pending;
    string? dataFolder;

    public EngineHost(HostOptions options)
    {
        Options = options;
        context = new(this);
        Screen = new ScreenState(options.Width, options.Height);
        current = this;
        Objects = new ObjectRegistry(this);
        Routines = new RoutineRunner(this);
    }

    public static EngineHost Current =>
        current ?? throw new InvalidOperationException("No engine host runs on this thread.");

    public static EngineHost? CurrentOrNull => current;

    public HostOptions Options { get; }
    public HostLog Log { get; } = new();
    public InputQueue Input { get; } = new();
    public bool IsDisposed { get; private set; }

    /// <summary>
    /// The folder for saved data: the one of the options, or a new one that is deleted with the host. It always exists.
    /// </summary>
    public string DataFolder =>
        dataFolder ??= (
            Options.DataFolder is { } given
                ? Directory.CreateDirectory(given)
                : Directory.CreateTempSubdirectory("diorama-")
        ).FullName;

    /// <summary>How many loads and requests are under way on worker threads.</summary>
    public int Pending => Volatile.Read(ref pending);

    /// <summary>The number of the latest frame, for any thread.</summary>
    public int Frame => Time.Frame;

    /// <summary>
    /// Whether frames are being measured. Pictures are then sent a part in each frame, as for a player, even if the
    /// clock is manual.
    /// </summary>
    internal bool IsMeasured { get; set; }

    /// <summary>What sending pixels has cost the measured frames. Software GL also clears and copies them in that time.</summary>
    internal TimeSpan SendingTime { get; set; }

    internal FrameTime Time { get; } = new();
    internal ScreenState Screen { get; }
    internal ObjectRegistry Objects { get; private set; }
    internal RoutineRunner Routines { get; private set; }

    /// <summary>Points the static fronts of this thread at this host.</summary>
    public void MakeCurrent() => current = this;

    /// <summary>
    /// The host's one <typeparamref name="T"/>, made on first use. Its constructor may call <see cref="Hook"/>; if it
    /// is disposable, it ends with the host.
    /// </summary>
    public T Service<T>()
        where T : class, new()
    {
        var slot = ServiceSlot<T>.Index;
        return slot < services.Length && services[slot] is T service ? service : AddService<T>(slot);
    }

    /// <summary>Runs <paramref name="work"/> at that step of every frame, after what was hooked there before.</summary>
    public void Hook(FrameStep step, Action work) => hooks[(int)step].Add(work);

    /// <summary>From any thread: runs <paramref name="action"/> on the main thread early in the next frame.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>Counts as <see cref="Pending"/> until it is disposed. Post the result first, then dispose.</summary>
    public IDisposable BeginPending()
    {
        Interlocked.Increment(ref pending);
        return new PendingWork(this);
    }

    /// <summary>Does <paramref name="work"/> on a worker thread and hands its outcome to the main thread.</summary>
    public void RunOnWorker<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null) =>
        RunOnWorker(() => Task.FromResult(work()), done, failed);

    /// <inheritdoc cref="RunOnWorker{T}(Func{T}, Action{T}, Action{Exception})"/>
    public void RunOnWorker<T>(Func<Task<T>> work, Action<T> done, Action<Exception>? failed = null)
    {
        var ticket = BeginPending();
        Task.Run(async () =>
        {
            using (ticket)
            {
                try
                {
                    var result = await work();
                    Post(() => done(result));
                }
                catch (Exception exception)
                {
                    Post(() => (failed ?? (e => Log.Exception(e)))(exception));
                }
            }
        });
    }

    /// <summary>
    /// Waits for loads and requests, so that a slow machine plays the same game as a fast one. Work that outlasts the
    /// limit is an error.
    /// </summary>
    public void WaitForPending()
    {
        if (Options.PendingLimit == TimeSpan.Zero)
            return;

        var deadline = Environment.TickCount64 + (long)Options.PendingLimit.TotalMilliseconds;
        while (Pending > 0)
        {
            if (!workFinished.Wait((int)Math.Max(0, deadline - Environment.TickCount64)))
            {
                Log.Once(LogLevel.Error, $"A load or a request took longer than {Options.PendingLimit}.");
                return;
            }
        }
    }

    public void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Step();
    }

    /// <summary>Steps until <paramref name="condition"/> holds; throws if it doesn't within that much game time.</summary>
    public void RunUntil(Func<bool> condition, float withinSeconds = 30)
    {
        MakeCurrent();
        var deadline = Time.UnscaledNow + withinSeconds;
        while (!condition())
        {
            if (Time.UnscaledNow >= deadline)
                throw new TimeoutException($"The condition did not come true within {withinSeconds} s of game time.");
            Step();
        }
    }

    /// <summary>Runs one frame.</summary>
    public void Step()
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        MakeCurrent();
        using var scope = context.Enter();
        if (!Options.Clock.IsRealTime)
            WaitForPending();

        Time.Advance(Options.Clock.NextFrame());
        Options.Input?.Read(Input);
        Input.BeginFrame();
        RunPosted();
        for (var step = FrameStep.PointerEvents; step <= FrameStep.EndOfFrame; step++)
        {
            RunOwnWork(step);
            var work = hooks[(int)step];
            for (var i = 0; i < work.Count; i++)
                Guard(work[i]);
        }
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;

        MakeCurrent();
        EngineApplication.Quit();
        Objects.DestroyAll();
        for (var i = disposableServices.Count - 1; i >= 0; i--)
            Guard(disposableServices[i].Dispose);
        if (Options.DataFolder is null && dataFolder is not null)
            Guard(() => Directory.Delete(dataFolder, recursive: true));
        IsDisposed = true;
        current = null;
        CutTies();
    }

    // A timer or a request that outlives the run still holds the host, and shall not hold the whole game with it.
    void CutTies()
    {
        Array.Clear(services);
        disposableServices.Clear();
        posted.Clear();
        foreach (var work in hooks)
            work.Clear();
        (Objects, Routines) = (new(this), new(this));
    }

    /// <summary>Runs somebody else's code; what it throws is logged, and the frame goes on.</summary>
    internal void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    void RunOwnWork(FrameStep step)
    {
        switch (step)
        {
            case FrameStep.Update:
                Objects.Update();
                break;
            case FrameStep.Routines:
                Routines.Update();
                break;
            case FrameStep.LateUpdate:
                Objects.LateUpdate();
                break;
            case FrameStep.Removal:
                Objects.RemoveDestroyed();
                break;
            case FrameStep.EndOfFrame:
                Routines.EndFrame();
                break;
        }
    }

    // What these actions post in turn waits for the next frame, or a chain of them could hold this one for ever.
    void RunPosted()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var action); left--)
            Guard(action);
    }

    T AddService<T>(int slot)
        where T : class, new()
    {
        var previous = current;
        current = this;
        var service = new T();
        current = previous;

        if (slot >= services.Length)
            Array.Resize(ref services, slot * 2);
        services[slot] = service;
        if (service is IDisposable disposable)
            disposableServices.Add(disposable);
        return service;
    }

    static class ServiceSlot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref serviceSlots) - 1;
    }

    sealed class PendingWork(EngineHost host) : IDisposable
    {
        int finished;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref finished, 1) == 0 && Interlocked.Decrement(ref host.pending) == 0)
                host.workFinished.Release();
        }
    }
}
