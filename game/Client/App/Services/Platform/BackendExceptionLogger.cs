namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hears of each exception in the log, early in the next frame and on the main thread.</summary>
public abstract class ExceptionLogger : IDisposable
{
    readonly EngineHost host = EngineHost.Current;

    protected ExceptionLogger() => host.Log.Written += OnWritten;

    public void Dispose() => host.Log.Written -= OnWritten;

    protected abstract void Report(ExceptionInfo info);

    void OnWritten(LogEntry entry)
    {
        if (entry.Exception is { } exception)
            host.Post(() => Report(ExceptionInfo.From(exception)));
    }
}

/// <summary>Sends the first exception of a run to the server.</summary>
public sealed class BackendExceptionLogger(Action<ExceptionInfo> send) : ExceptionLogger
{
    readonly Budget budget = EngineHost.Current.Service<Budget>();

    protected override void Report(ExceptionInfo info)
    {
        if (budget.IsSpent)
            return;

        budget.IsSpent = true;
        send(info);
    }

    sealed class Budget
    {
        public bool IsSpent { get; set; }
    }
}
