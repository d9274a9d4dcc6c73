using System.Text;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands each entry of the log to the device's own.</summary>
public class IOSLogManager : IDisposable
{
    readonly HostLog log = EngineHost.Current.Log;
    readonly StringBuilder message = new();

    public void Init() => log.Written += OnWritten;

    public void Log(string condition, string stackTrace, LogLevel type)
    {
        // Any thread may write to the log, and all share this buffer.
        lock (message)
            Print(message.Clear().Append($"\n{type}\t{condition}\n{stackTrace}").ToString());
    }

    /// <summary>Writes into the device's log. A desktop has none.</summary>
    public virtual void Print(string message) { }

    public void Dispose()
    {
        log.Written -= OnWritten;
        GC.SuppressFinalize(this);
    }

    void OnWritten(LogEntry entry) => Log(entry.Message, entry.Exception?.StackTrace ?? "", entry.Level);
}
