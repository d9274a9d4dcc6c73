namespace Wrenfield.Dunmarrow.Diorama;

public enum LogType
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

public delegate void LogDelegate(string message, string stackTrace, LogType logType);

/// <summary>Hands on what is written to the engine's log.</summary>
public interface ILogger
{
    /// <summary>Raised on the main thread.</summary>
    event LogDelegate LogEvent;
}

public sealed class Logger : ILogger, IDisposable
{
    readonly EngineHost host = EngineHost.Current;
    readonly Thread mainThread = Thread.CurrentThread;

    Logger() => host.Log.Written += Pass;

    public event LogDelegate LogEvent = delegate { };

    /// <summary>Returns a new logger each time.</summary>
    public static Logger Default => new();

    public void Dispose() => host.Log.Written -= Pass;

    // The engine raises its event on whatever thread has written.
    void Pass(LogEntry entry)
    {
        if (Thread.CurrentThread == mainThread)
            Raise(entry);
        else
            host.Post(() => Raise(entry));
    }

    void Raise(LogEntry entry) =>
        LogEvent(
            entry.Message,
            entry.Exception?.StackTrace ?? "",
            entry.Level switch
            {
                LogLevel.Info => LogType.Log,
                LogLevel.Warning => LogType.Warning,
                _ => entry.Exception is null ? LogType.Error : LogType.Exception,
            }
        );
}
