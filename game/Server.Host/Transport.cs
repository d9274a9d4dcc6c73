using System.Buffers;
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

    public async Task Serve(HttpContext context)
    {
        var (request, path) = (context.Request, context.Request.GetEncodedPathAndQuery());
        if (context.WebSockets.IsWebSocketRequest)
        {
            await ServeSocket(context, path);
            return;
        }

        using var reader = new StreamReader(request.Body);
        await Write(
            context,
            await wire.Answer(request.Method, path, request.Headers.Authorization, () =>
                reader.ReadToEndAsync(context.RequestAborted)
            )
        );
    }

    static Task Write(HttpContext context, WireAnswer answer)
    {
        (context.Response.StatusCode, context.Response.ContentType) = (answer.Status, "application/json");
        return context.Response.WriteAsync(answer.Body);
    }

    async Task ServeSocket(HttpContext context, string path)
    {
        var (outgoing, waitingBytes) = (Channel.CreateUnbounded<byte[]>(), 0);
        try
        {
            using var line = await wire.Connect(path, Enqueue);
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            var sending = Send(socket, outgoing.Reader, sent => Interlocked.Add(ref waitingBytes, -sent));
            await Task.WhenAny(Receive(socket, line), sending, line.Closed.WaitAsync(stopping));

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

    static async Task Receive(WebSocket socket, WireSocket line)
    {
        var frame = new ArrayBufferWriter<byte>();
        while (frame.WrittenCount <= GameServerWire.MaxLength)
        {
            var piece = await socket.ReceiveAsync(frame.GetMemory(4096), default);
            if (piece.MessageType == WebSocketMessageType.Close)
                return;
            frame.Advance(piece.Count);
            if (!piece.EndOfMessage)
                continue;
            await line.Receive(Encoding.UTF8.GetString(frame.WrittenSpan));
            frame.ResetWrittenCount();
        }
    }
}
