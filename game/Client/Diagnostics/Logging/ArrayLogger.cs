using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps all lines of this run in memory, for the log page of the debug window.</summary>
public sealed class ArrayLogger : IDisposable
{
    /// <summary>The logger that was started last.</summary>
    public static ArrayLogger? Instance => EngineHost.Current.Service<Slot>().Logger;

    public List<Log> Logs { get; private set; } = [];

    public void Init(ILogger logger)
    {
        EngineHost.Current.Service<Slot>().Logger = this;
        Logs = [];
        logger.LogEvent += Logger_LogEvent;
    }

    public void Dispose() => Logs.Clear();

    void Logger_LogEvent(string message, string stackTrace, LogType logType) =>
        Logs.Add(new(logType, $"[{logType}][{DateTime.UtcNow.ToString(CultureInfo.CurrentCulture)}]: {message}"));

    public readonly record struct Log(LogType logType, string logContent);

    sealed class Slot
    {
        public ArrayLogger? Logger { get; set; }
    }
}
