/*
 * Carries the Nakama client's HTTP requests and socket frames to a game server in the same
 * process, as text. Both adapters ask the wire function anew for each request or connection, on a
 * pool thread, since the first use may open the server's file. Replies and pushed frames therefore
 * arrive off the caller's thread.
 */
using System.Net;
using System.Text;
using Nakama;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LocalHttpAdapter(Func<GameServerWire> wire) : IHttpAdapter
{
    public Nakama.ILogger? Logger { get; set; }

    /// <summary>
    /// A 503 counts as transient and may be retried; a 404 is a final refusal.
    /// </summary>
    public TransientExceptionDelegate TransientExceptionDelegate =>
        exception => exception is ApiResponseException { StatusCode: >= 500 };

    public async Task<string> SendAsync(
        string method,
        Uri uri,
        IDictionary<string, string> headers,
        byte[]? body,
        int timeoutSec = 3,
        CancellationToken? userCancelToken = null
    )
    {
        headers.TryGetValue("Authorization", out var authorization);
        var text = body is null ? null : Encoding.UTF8.GetString(body);
        // Cancelling ends only the wait: the server still finishes the request, so its effects may
        // stand.
        var answer = await Task.Run(() => wire().Answer(method, uri.PathAndQuery, authorization, text))
            .WaitAsync(userCancelToken ?? default);
        return answer.Status == (int)HttpStatusCode.OK
            ? answer.Body
            : throw new ApiResponseException(answer.Status, answer.Message, answer.GrpcCode);
    }
}

public sealed class LocalSocketAdapter(Func<GameServerWire> wire) : ISocketAdapter
{
    /// <summary>
    /// Volatile, because the pool thread that finishes connecting may differ from those that send
    /// or close.
    /// </summary>
    volatile WireSocket? socket;

    public event Action? Connected;
    public event Action<string>? Closed;
    public event Action<Exception>? ReceivedError
    {
        add { }
        remove { }
    }
    public event Action<ArraySegment<byte>>? Received;

    public bool IsConnected => socket is { Closed.IsCompleted: false };
    public bool IsConnecting { get; private set; }

    public async Task ConnectAsync(Uri uri, int timeout)
    {
        IsConnecting = true;
        try
        {
            socket = await Task.Run(() =>
                wire().Connect(uri.PathAndQuery, frame => Received?.Invoke(Encoding.UTF8.GetBytes(frame)))
            );
        }
        finally
        {
            IsConnecting = false;
        }
        Connected?.Invoke();
        // Attached after Connected is raised, so Closed can't overtake it, even if the socket has
        // already ended.
        _ = socket.Closed.ContinueWith(_ => Closed?.Invoke(""), TaskScheduler.Default);
    }

    public Task SendAsync(ArraySegment<byte> buffer, bool reliable = true, CancellationToken canceller = default) =>
        IsConnected
            ? socket!.Receive(Encoding.UTF8.GetString(buffer))
            : Task.FromException(new IOException("The socket is closed."));

    public Task CloseAsync()
    {
        socket?.Dispose();
        return Task.CompletedTask;
    }
}
