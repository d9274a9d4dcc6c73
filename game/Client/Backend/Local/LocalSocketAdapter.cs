/*
 * Connects the Nakama socket to a game server in the same process, passing frames as text one way
 * and UTF-8 bytes the other.
 */
using System.Text;
using Nakama;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LocalSocketAdapter(Func<GameServerWire> wire) : ISocketAdapter
{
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
            // Frames can reach Received before Connected is raised, as the callback is live from
            // the moment of connecting.
            socket = await Task.Run(() =>
                wire().Connect(uri.PathAndQuery, frame => Received?.Invoke(Encoding.UTF8.GetBytes(frame)))
            );
        }
        finally
        {
            // Also cleared when connecting throws; the exception then reaches the caller and
            // Connected isn't raised.
            IsConnecting = false;
        }
        Connected?.Invoke();
        _ = socket.Closed.ContinueWith(_ => Closed?.Invoke(""), TaskScheduler.Default);
    }

    /// <summary>
    /// Before connecting or after the socket has ended, the caller gets a failed task, not a direct
    /// throw.
    /// </summary>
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
