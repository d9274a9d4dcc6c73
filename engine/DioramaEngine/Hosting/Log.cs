namespace DioramaEngine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

public sealed record LogEntry(LogLevel Level, string Message, Exception? Exception = null)
{
    public override string ToString() => Exception is null ? $"{Level}: {Message}" : $"{Level}: {Message}\n{Exception}";
}

/// <summary>The log of one host. Any thread may write to it.</summary>
public sealed class HostLog
{
    const int KeptEntries = 1000;

    readonly Lock gate = new();
    readonly Queue<LogEntry> entries = new();
    readonly List<LogEntry> errors = [];
    readonly List<LogEntry> warnings = [];
    readonly HashSet<string> saidOnce = [];

    /// <summary>Raised on the thread that wrote the entry.</summary>
    public event Action<LogEntry>? Written;

    /// <summary>The latest entries, oldest first.</summary>
    public IReadOnlyList<LogEntry> Entries
    {
        get
        {
            lock (gate)
                return [.. entries];
        }
    }

    /// <summary>The first errors of the run. Tests and scripts want none.</summary>
    public IReadOnlyList<LogEntry> Errors
    {
        get
        {
            lock (gate)
                return [.. errors];
        }
    }

    /// <summary>The first warnings of the run. Missing pictures, sounds and texts are among them.</summary>
    public IReadOnlyList<LogEntry> Warnings
    {
        get
        {
            lock (gate)
                return [.. warnings];
        }
    }

    public void Info(string message) => Write(new(LogLevel.Info, message));

    public void Warning(string message) => Write(new(LogLevel.Warning, message));

    public void Error(string message) => Write(new(LogLevel.Error, message));

    public void Exception(Exception exception, string? where = null) =>
        Write(new(LogLevel.Error, where is null ? exception.Message : $"{where}: {exception.Message}", exception));

    /// <summary>Writes the entry the first time only, for what would otherwise be said in every frame.</summary>
    public void Once(LogLevel level, string message, Exception? exception = null)
    {
        lock (gate)
        {
            if (!saidOnce.Add(message))
                return;
        }
        Write(new(level, message, exception));
    }

    public void Write(LogEntry entry)
    {
        lock (gate)
        {
            if (entries.Count == KeptEntries)
                entries.Dequeue();
            entries.Enqueue(entry);
            var kept = entry.Level == LogLevel.Error ? errors : warnings;
            if (entry.Level != LogLevel.Info && kept.Count < KeptEntries)
                kept.Add(entry);
        }
        Written?.Invoke(entry);
    }
}

/// <summary>Writes to the current host's log; on a thread without a host, to the error stream.</summary>
public static class Log
{
    static readonly HostLog withoutHost = new();

    static Log() => withoutHost.Written += entry => Console.Error.WriteLine(entry);

    static HostLog Target => EngineHost.CurrentOrNull?.Log ?? withoutHost;

    public static void Info(string message) => Target.Info(message);

    public static void Warning(string message) => Target.Warning(message);

    public static void Error(string message) => Target.Error(message);

    public static void Exception(Exception exception, string? where = null) => Target.Exception(exception, where);

    /// <inheritdoc cref="HostLog.Once"/>
    public static void Once(LogLevel level, string message, Exception? exception = null) =>
        Target.Once(level, message, exception);
}
