namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Tells of the moments in the program's life, such as a pause or its end. Handlers run in the order in which they were
/// added.
/// </summary>
public interface IEngine
{
    string Version { get; }

    /// <summary>Whether the program has begun to end. Work for the next frame can be skipped then.</summary>
    bool Quitting { get; }

    /// <summary>The handler gets true on pause and false on resume.</summary>
    void AddOnGamePause(Action<bool> handler);
    void RemoveOnGamePause(Action<bool> handler);
    void SetOnLowMemory(Action handler);
    void UnsetOnLowMemory(Action handler);
    void AddOnApplicationQuitting(Action handler);
    void RemoveOnApplicationQuitting(Action handler);

    /// <inheritdoc cref="IBuild.PrintSummary"/>
    void PrintSummary(string format);
    void Quit();
}

public sealed class DioramaBuildEngine : IEngine, IDisposable
{
    public DioramaBuildEngine(Action<bool>? onApplicationPause = null)
    {
        OnApplicationPause = onApplicationPause;
        EngineApplication.Paused += RaisePause;
        EngineApplication.LowMemory += RaiseLowMemory;
        EngineApplication.Quitting += RaiseQuitting;
    }

    event Action<bool>? OnApplicationPause;
    event Action? OnLowMemory;
    event Action? OnApplicationQuitting;

    public string Version => typeof(EngineHost).Assembly.GetName().Version!.ToString(3);
    public bool Quitting { get; private set; }

    public void AddOnGamePause(Action<bool> handler) => OnApplicationPause += handler;

    public void RemoveOnGamePause(Action<bool> handler) => OnApplicationPause -= handler;

    public void SetOnLowMemory(Action handler) => OnLowMemory += handler;

    public void UnsetOnLowMemory(Action handler) => OnLowMemory -= handler;

    public void AddOnApplicationQuitting(Action handler) => OnApplicationQuitting += handler;

    public void RemoveOnApplicationQuitting(Action handler) => OnApplicationQuitting -= handler;

    public void PrintSummary(string format) => Summary.Print(format, ("Version", Version));

    public void Quit() => EngineApplication.Quit();

    public void Dispose()
    {
        EngineApplication.Paused -= RaisePause;
        EngineApplication.LowMemory -= RaiseLowMemory;
        EngineApplication.Quitting -= RaiseQuitting;
    }

    void RaisePause(bool paused) => OnApplicationPause?.Invoke(paused);

    void RaiseLowMemory() => OnLowMemory?.Invoke();

    void RaiseQuitting()
    {
        Quitting = true;
        OnApplicationQuitting?.Invoke();
    }
}
