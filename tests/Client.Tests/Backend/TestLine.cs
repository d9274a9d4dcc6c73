/*
 * Sits between the client and a local server as transport and HTTP adapter. Install opens the way:
 * it builds the settings, hands over a delegate that opens the server and makes the line the
 * client's transport. SendAsync then notes each remote call and answers it from a prepared reply,
 * a fault or the server. Tests steer it through the queues, the gate and the refused call, and can
 * dispose the server and start it again.
 */
using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Nakama;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

public enum Fault
{
    /// <summary>
    /// Must stay the first member: TryDequeue leaves the default value when no fault is queued, and
    /// that has to mean an undisturbed call.
    /// </summary>
    None,
    /// <summary>
    /// The server never sees this call, whereas with AnswerLost it has done the work and only the
    /// client doesn't learn of it.
    /// </summary>
    RequestLost,
    AnswerLost,
    Overloaded,
    AlreadyProcessed,
    SessionOver,
    Refused,
    Garbled,
    Packed,
    Maintenance,
}

/// <summary>The local adapters with a line in between that notes each remote call, and fails as it is told to.</summary>
sealed class TestLine(Func<GameServer.GameServer> open) : ITransport, IHttpAdapter, IDisposable
{
    LocalTransport? server = new(open, file: "");
    int held;

    public GameServer.GameServer? Server { get; private set; }

    /// <summary>Where the server finds the hash of its data, and its new players.</summary>
    public BalanceFolder Folder { get; set; } = new(ContentFolder.Balance);

    /// <summary>The faults that the next calls meet, one for each.</summary>
    public ConcurrentQueue<Fault> Faults { get; } = [];

    /// <summary>A call that is refused however often it comes.</summary>
    public string? RefusedCall { get; set; }

    /// <summary>Replies that the next calls get in place of the server's.</summary>
    public ConcurrentQueue<string> Replies { get; } = [];
    public ConcurrentQueue<JsonObject> Requests { get; } = [];
    public string LastReply { get; private set; } = "";

    /// <summary>Answers are held back until this task is done.</summary>
    public Task Gate { get; set; } = Task.CompletedTask;
    /// <summary>
    /// Every passed call raises the counter briefly, so it counts only while the gate is closed.
    /// </summary>
    public int Held => Gate.IsCompleted ? 0 : held;

    public Nakama.ILogger? Logger { get; set; }
    public TransientExceptionDelegate TransientExceptionDelegate => Adapter.TransientExceptionDelegate;

    public GameServer.GameServerWire Wire => server?.Wire ?? throw new HttpRequestException("Connection refused");
    /// <summary>
    /// Made anew on each use and asks for Wire only when needed, so calls after a restart reach the
    /// new server.
    /// </summary>
    LocalHttpAdapter Adapter => new(() => Wire);

    /// <summary>Lays a line between the client that is about to wake and the server in its data folder.</summary>
    public static TestLine Install(params IdentityKind[] providers)
    {
        var host = EngineHost.Current;
        var settings = new GameServerSettings
        {
            DataFile = Path.Combine(host.DataFolder, LocalTransport.FileName),
            Verifiers = providers.ToDictionary(kind => kind, IIdentityVerifier (_) => new TestIdentity()),
            Log = line => host.Log.Info($"[GameServer] {line}"),
        };
        var balance = new BalanceValuesProvider(new BalanceFolder(ContentFolder.Balance));
        // The delegate captures the variable before it is assigned, so the server may open only
        // after the constructor has returned. Folder is read at that moment, and a folder set
        // earlier takes effect.
        TestLine line = null!;
        line = new(() => line.Server = GameServer.GameServer.Open(settings, line.Folder, host.WallClock, balance));
        NakamaInstance.Instance.Transport = line;
        return line;
    }

    public IHttpAdapter CreateHttpAdapter() => this;

    /// <summary>
    /// Sockets go straight to the server, without being noted or meeting faults.
    /// </summary>
    public ISocketAdapter CreateSocketAdapter() => new LocalSocketAdapter(() => Wire);

    /// <summary>
    /// Meant to follow Dispose. Queued faults, replies and noted requests outlast the restart.
    /// </summary>
    public void StartServer() => server = new(open, file: "");

    /// <summary>
    /// The exchange makes a second call harmless, and from then on Wire refuses connections.
    /// </summary>
    public void Dispose() => Interlocked.Exchange(ref server, null)?.Dispose();

    public async Task<string> SendAsync(
        string method,
        Uri uri,
        IDictionary<string, string> headers,
        byte[] body,
        int timeoutSec = 3,
        CancellationToken? userCancelToken = null
    )
    {
        Task<string> Pass() => Adapter.SendAsync(method, uri, headers, body, timeoutSec, userCancelToken);
        static string Answer(string payload) => JsonSerializer.Serialize(new { payload });

        // Logins and other requests outside the remote calls pass unnoted and use up no fault.
        if (!uri.AbsolutePath.Contains("/rpc/", StringComparison.Ordinal))
            return await Pass();

        // The body is a JSON string that itself contains JSON, so it is decoded twice.
        var request = JsonNode.Parse(JsonSerializer.Deserialize<string>(Encoding.UTF8.GetString(body))!)!.AsObject();
        Requests.Enqueue(request);
        // A prepared reply returns at once: the server isn't asked, no fault is used up, and
        // neither LastReply nor the gate plays a part.
        if (Replies.TryDequeue(out var reply))
            return Answer(reply);

        Faults.TryDequeue(out var fault);
        // Overrides the fault just taken from the queue, which is used up all the same.
        if ((string?)request["eventKey"] == RefusedCall)
            fault = Fault.Refused;
        // Logs the session out first, so that the server itself turns the call away when it is
        // passed on.
        if (fault == Fault.SessionOver)
            await Wire.Answer(
                "POST",
                "/v2/session/logout",
                headers["Authorization"],
                JsonSerializer.Serialize(new { token = headers["Authorization"]["Bearer ".Length..] })
            );
        // The three thrown faults keep the call from the server and leave LastReply as it was.
        var answer = fault switch
        {
            Fault.RequestLost => throw new HttpRequestException("No route"),
            Fault.Overloaded => throw new ApiResponseException(503, "Busy", 14),
            Fault.Refused => throw new ApiResponseException(400, "No", 3),
            _ => await Pass(),
        };
        // Keeps what the server really said, even where the client gets something else below.
        LastReply = (string)JsonNode.Parse(answer)!["payload"]!;

        Interlocked.Increment(ref held);
        await Gate;
        Interlocked.Decrement(ref held);
        // The server has finished by now, so these faults alter only what the client hears.
        return fault switch
        {
            Fault.AnswerLost => throw new HttpRequestException("Connection reset"),
            Fault.Garbled => Answer("""{"requestId": 12abc}"""),
            Fault.AlreadyProcessed => Answer(
                $$$"""{"requestId": "{{{request["requestId"]}}}", "error": {"ALREADY_PROCESSED": ""}}"""
            ),
            Fault.Packed => Answer(Pack(LastReply)),
            Fault.Maintenance => Answer(
                $$$$"""{"requestId": "{{{{request["requestId"]}}}}", "error": {"ServerIsUnderMaintenanceError": {"active": true}}}"""
            ),
            _ => answer,
        };
    }

    static string Pack(string reply)
    {
        var (root, packed) = (JsonNode.Parse(reply)!, new MemoryStream());
        // The writer must be closed before ToArray, because the last compressed bytes are written
        // only then.
        using (var text = new StreamWriter(new GZipStream(packed, CompressionMode.Compress)))
            text.Write(root["scriptData"]!.ToJsonString());
        root["scriptData"] = new JsonObject
        {
            ["response-type"] = "base64-gzip",
            ["encodedContent"] = Convert.ToBase64String(packed.ToArray()),
        };
        return root.ToJsonString();
    }
}
