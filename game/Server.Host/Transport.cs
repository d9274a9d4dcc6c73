using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;

namespace Wrenfield.Dunmarrow.GameServer.Host;

/// <summary>Carries requests and frames to the wire and back.</summary>
sealed class Transport(GameServerWire wire, CancellationToken stopping)
{
    /// <summary>A client for whom more than this waits, since it doesn't read, is cut off.</summary>
    const int MaxWaitingBytes = 16 << 20;

    static readonly TimeSpan TimeToRead = TimeSpan.FromMilliseconds(500);

    readonly Intake intake = new();

    public async Task Serve(HttpContext context)
    {
        var (request, path) = (context.Request, context.Request.GetEncodedPathAndQuery());
        if (context.WebSockets.IsWebSocketRequest)
        {
            await ServeSocket(context, path);
            return;
        }

        await Write(
            context,
            await wire.Answer(
                request.Method,
                path,
                request.Headers.Authorization,
                maxBytes => ReadBody(context, maxBytes),
                context.Connection.RemoteIpAddress is { } address ? NetworkOf(address) : null
            )
        );
    }

    /// <summary>
    /// Returns the part of an address that stands for one household: all of an IPv4 address, but only the first half of
    /// an IPv6 address.
    /// </summary>
    static string NetworkOf(IPAddress address) =>
        address.IsIPv4MappedToIPv6 ? $"{address.MapToIPv4()}"
        : address.AddressFamily == AddressFamily.InterNetworkV6 ? Convert.ToHexString(address.GetAddressBytes()[..8])
        : $"{address}";

    /// <summary>Returns null as soon as the body turns out to be too long.</summary>
    async Task<string?> ReadBody(HttpContext context, int maxBytes)
    {
        if (context.Request.ContentLength > maxBytes)
            return null;

        using var body = intake.Begin(context.Abort);
        while (body.Length <= maxBytes)
        {
            var count = await context.Request.Body.ReadAsync(body.GetMemory(), context.RequestAborted);
            if (count == 0)
                return Encoding.UTF8.GetString(body.Bytes);
            body.Advance(count);
        }
        return null;
    }

    static async Task Write(HttpContext context, WireAnswer answer)
    {
        (context.Response.StatusCode, context.Response.ContentType) = (answer.Status, "application/json");
        if (answer.Status != StatusCodes.Status413PayloadTooLarge)
        {
            await context.Response.WriteAsync(answer.Body);
            return;
        }

        // The connection is closed, or the server would go on receiving a body that it has refused. Before that, the
        // client has a moment to read the answer.
        context.Response.Headers.Connection = "close";
        await context.Response.WriteAsync(answer.Body);
        await context.Response.CompleteAsync();
        await Task.Delay(TimeToRead, context.RequestAborted).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        context.Abort();
    }

    async Task ServeSocket(HttpContext context, string path)
    {
        var (outgoing, waitingBytes) = (Channel.CreateUnbounded<byte[]>(), 0);
        try
        {
            using var line = await wire.Connect(path, Enqueue);
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            var sending = Send(socket, outgoing.Reader, sent => Interlocked.Add(ref waitingBytes, -sent));
            await Task.WhenAny(Receive(context, socket, line), sending, line.Closed.WaitAsync(stopping));

            // The last frames still leave: one may say why the line closes.
            outgoing.Writer.TryComplete();
            await sending.WaitAsync(TimeSpan.FromSeconds(2));
        }
        catch (CallError error)
        {
            await Write(context, WireAnswer.Of(error));
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException or TimeoutException)
        {
            context.Abort();
        }

        void Enqueue(string text)
        {
            var frame = Encoding.UTF8.GetBytes(text);
            if (Interlocked.Add(ref waitingBytes, frame.Length) <= MaxWaitingBytes)
                outgoing.Writer.TryWrite(frame);
            else
                context.Abort();
        }
    }

    static async Task Send(WebSocket socket, ChannelReader<byte[]> frames, Action<int> sent)
    {
        await foreach (var frame in frames.ReadAllAsync())
        {
            await socket.SendAsync(frame, WebSocketMessageType.Text, true, default);
            sent(frame.Length);
        }
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
    }

    async Task Receive(HttpContext context, WebSocket socket, WireSocket line)
    {
        using var frame = intake.Begin(context.Abort);
        while (frame.Length <= GameServerWire.MaxLength)
        {
            var piece = await socket.ReceiveAsync(frame.GetMemory(), default);
            if (piece.MessageType == WebSocketMessageType.Close)
                return;
            frame.Advance(piece.Count);
            if (!piece.EndOfMessage)
                continue;
            var text = Encoding.UTF8.GetString(frame.Bytes);
            frame.Clear();
            await line.Receive(text);
        }
    }
}
