/*
 * Plays the backend for tests over real sockets. The constructor starts listening, Serve accepts
 * callers until Dispose stops the listener, and Answer reads one request per connection, records
 * it and writes what the test's function returns. A request is recorded before it is answered, so
 * a test that has its response can look the request up.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Parley.Tests;

sealed record ReceivedRequest(string Method, string Path, string Headers, string Body);

/// <summary>A server on this machine. It answers each request with the whole text that the test gives, headers included.</summary>
sealed class LoopbackServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Func<ReceivedRequest, byte[]?> answer;
    /// <summary>
    /// Connections that get no answer stay open in here until Dispose closes them, so the caller
    /// sees silence and not a broken connection.
    /// </summary>
    readonly List<TcpClient> waiting = [];

    /// <param name="answer">Null keeps the caller waiting.</param>
    public LoopbackServer(Func<ReceivedRequest, byte[]?> answer)
    {
        this.answer = answer;
        listener.Start();
        _ = Serve();
    }

    /// <summary>
    /// Port 0 lets the system pick a free port, which is known only once the constructor has
    /// started the listener.
    /// </summary>
    public string Address => $"http://{listener.LocalEndpoint}";
    public List<ReceivedRequest> Requests { get; } = [];

    /// <summary>
    /// The length counts UTF-8 bytes, not characters: "é" is one character but two bytes. Extra
    /// headers must bring their own line end, because Content-Length follows them directly.
    /// </summary>
    public static byte[] Json(string body, string status = "200 OK", string headers = "") =>
        Encoding.UTF8.GetBytes(
            $"HTTP/1.1 {status}\r\nConnection: close\r\n{headers}Content-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}"
        );

    public static byte[] Png(Bitmap picture)
    {
        var png = picture.ToPng();
        return [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {png.Length}\r\n\r\n"), .. png];
    }

    public void Dispose()
    {
        listener.Stop();
        foreach (var caller in waiting)
            caller.Dispose();
    }

    async Task Serve()
    {
        try
        {
            // Stopping the listener makes the pending accept throw, which is how this loop ends.
            while (true)
            {
                var caller = await listener.AcceptTcpClientAsync();
                _ = Task.Run(() => Answer(caller));
            }
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException) { }
    }

    void Answer(TcpClient caller)
    {
        // Latin-1 turns each byte into one character, so the Content-Length, given in bytes, is
        // also the number of characters to read.
        var reader = new StreamReader(caller.GetStream(), Encoding.Latin1);
        var first = reader.ReadLine()!.Split(' ');
        var headers = new StringBuilder();
        var length = 0;
        while (reader.ReadLine() is { Length: > 0 } line)
        {
            headers.AppendLine(line);
            if (line.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase))
                length = int.Parse(line["Content-Length:".Length..]);
        }
        var body = new char[length];
        reader.ReadBlock(body);
        var request = new ReceivedRequest(first[0], first[1], headers.ToString(), new(body));
        lock (Requests)
            Requests.Add(request);
        if (answer(request) is not { } bytes)
        {
            waiting.Add(caller);
            return;
        }
        caller.GetStream().Write(bytes);
        caller.Dispose();
    }
}
