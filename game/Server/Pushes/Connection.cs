namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A record that the server sends unasked.</summary>
/// <param name="Type">The name of the record's class.</param>
/// <param name="Content">The record as JSON.</param>
public sealed record Push(string Id, string Type, string Content, long UtcSeconds);

/// <summary>A client's open line. It lasts as long as its session, however often the tokens are renewed.</summary>
public sealed class Connection : IDisposable
{
    readonly TaskCompletionSource closed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly GameServer server;

    internal Connection(GameServer server, Session session, Action<Push> send) =>
        (this.server, Session, Send) = (server, session, send);

    /// <summary>Completes when either side has closed it.</summary>
    public Task Closed => closed.Task;

    internal Session Session { get; }

    internal Action<Push> Send { get; }

    public Task<string> Call(string id, string payload) => server.Call(this, id, payload);

    public void Dispose() => closed.TrySetResult();
}
