using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>One socket: calls come in as frames, answers and pushes go out.</summary>
public sealed class WireSocket : IDisposable
{
    const int MaxCidBytes = 64;

    readonly GameServerWire wire;
    readonly Connection connection;
    readonly Action<string> send;

    internal WireSocket(GameServerWire wire, Connection connection, Action<string> send) =>
        (this.wire, this.connection, this.send) = (wire, connection, send);

    /// <summary>Completes when either side has closed it. The server does when the session ends, or when it stops.</summary>
    public Task Closed => connection.Closed;

    /// <summary>Answers with exactly one frame, and never before it has returned.</summary>
    public Task Receive(string frame) => Task.Run(async () => send(await Answer(frame).ConfigureAwait(false)));

    public void Dispose() => connection.Dispose();

    internal static string FrameOf(Push push)
    {
        var content = new JsonObject
        {
            ["@class"] = ".ScriptMessage",
            ["extCode"] = push.Type,
            ["messageId"] = push.Id,
            ["data"] = new JsonObject { ["requestId"] = "", ["content"] = JsonNode.Parse(push.Content) },
        };
        var notification = new
        {
            id = push.Id,
            subject = push.Type,
            content = content.ToJsonString(JsonForms.Records),
            code = 1,
            create_time = DateTimeOffset
                .FromUnixTimeSeconds(push.UtcSeconds)
                .ToString("s", CultureInfo.InvariantCulture) + "Z",
            persistent = false,
        };
        return Json.SerializeCompact(new { notifications = new { notifications = new[] { notification } } });
    }

    async Task<string> Answer(string text)
    {
        string? cid = null;
        try
        {
            if (text.Length > GameServerWire.MaxLength)
                throw CallError.TooLarge();
            var frame = GameServerWire.Read(text, Frame.Of) ?? throw CallError.Invalid("The frame is no JSON object.");
            cid = frame.Cid;
            if (frame.IsPing)
                return Json.SerializeCompact(new { cid, pong = new { } });
            var id = frame.CallId ?? throw CallError.Invalid("The frame is no call.");
            var payload = await connection.Call(id, frame.Payload ?? "").ConfigureAwait(false);
            return Json.SerializeCompact(new { cid, rpc = new { id, payload } });
        }
        catch (Exception failure)
        {
            var error = wire.ErrorOf(failure);
            return Json.SerializeCompact(new { cid, error = new { code = error.GrpcCode, message = error.Message } });
        }
    }

    /// <param name="Cid">The client's number for the frame. The answer repeats it.</param>
    sealed record Frame(string? Cid, bool IsPing, string? CallId, string? Payload)
    {
        public static Frame Of(JsonElement root)
        {
            // It is measured as it came: what is too long isn't worth a copy.
            if (root.TryGetProperty("cid", out var cid) && JsonMarshal.GetRawUtf8Value(cid).Length > MaxCidBytes)
                throw CallError.Invalid($"A cid has at most {MaxCidBytes} bytes.");
            return new(
                GameServerWire.TextIn(root, "cid"),
                root.TryGetProperty("ping", out _),
                GameServerWire.TextIn(root, "rpc", "id"),
                GameServerWire.TextIn(root, "rpc", "payload")
            );
        }
    }
}
