/*
 * Runs the server as a separate process and checks over HTTP, HTTPS and web sockets that it
 * answers like the in-process one, keeps its data when killed and obeys its command line options.
 * Most tests first start a TestServer to write a data file and get tokens, then dispose of its
 * server and start a HostProcess on the same file. The tokens remain good in the new process, so a
 * restored session can go on at once. Replies from two servers are compared only after ids and
 * dates are taken out, because those differ from server to server.
 */
using System.Diagnostics;
using System.Net;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Nakama;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>The server in a process of its own, asked by the backend's client package.</summary>
public sealed partial class HostTests(ITestOutputHelper output)
{
    const string Key = GameServerSettings.DefaultServerKey;

    // The package's own ten seconds can pass on a busy machine before a new server has compiled its first answer.
    const int PatienceSeconds = 120;

    /// <summary>
    /// One millisecond of delay and no retries. A request that fails must show its failure at once,
    /// above all in the kill test, where a silent second try would hide the cut.
    /// </summary>
    static readonly RetryConfiguration NoRetries = new(1, 0);

    // Times that the server accepts from the first moment on, so that no reply depends on the machine's speed.
    static readonly Call[] Script =
    [
        new("RequestAccount"),
        new("RequestServerTime"),
        SaveSetting("größe \"1\"", 2),
        Build("Plant_00"),
        Finish(FirstNew),
        Finish(FirstNew, rush: true),
        Rotate(Tower),
        new("CreatePeace"),
        Skip(Evening),
        StartNight(),
        FinishNight(new() { won = false }),
        new("RetryNight"),
        new("RequestAccount"),
    ];

    /// <summary>
    /// Sends the same script down two roads: straight into GameServerWire in this process, and
    /// through the client package to a host. Afterwards it checks the push to a session that is
    /// replaced, and the status codes of refused requests.
    /// </summary>
    [Fact]
    public async Task BothRoadsGiveTheSameReplies()
    {
        // The host goes by the date of today, which decides what runs for some days only.
        await using var local = await TestServer.Start(clock: new(DateTimeOffset.UtcNow));
        await using var remote = await TestServer.Start();
        // The data file stays behind for the host, which should be the one server working on it.
        await remote.Server.DisposeAsync();
        using var host = await HostProcess.Start(remote.File, "--prepared", ContentFolder.Balance);
        var (wire, client) = (new GameServerWire(local.Server), ClientOf(host));

        // The server key is the user name and the password is empty, hence the colon at the end.
        var basic = $"Basic {Base64(Key + ":")}";
        var login = await wire.Answer(
            "POST",
            "/v2/account/authenticate/device?create=true&",
            basic,
            """{"id":"the-traveller"}"""
        );
        var bearer = $"Bearer {JsonNode.Parse(login.Body)!["token"]}";
        // Refreshing right after the login takes the refresh route into the test too. The calls
        // below use the refreshed session.
        var session = await client.SessionRefreshAsync(await client.AuthenticateDeviceAsync("the-traveller"));
        var socket = new Socket("ws", client.Host, client.Port, new WebSocketStdlibAdapter(), PatienceSeconds);
        var pushed = new TaskCompletionSource<IApiNotification>();
        // Subscribed before the socket connects, so that no push can slip by. SetResult throws if
        // it is called twice, so this counts on a single termination.
        socket.ReceivedNotification += push =>
        {
            if (push.Subject.Contains("SessionTerminated"))
                pushed.SetResult(push);
        };
        await socket.ConnectAsync(session, connectTimeoutSec: PatienceSeconds);
        var welcome = new Answer(
            (await socket.RpcAsync("Authenticate", new Call("Authenticate").Payload("login"))).Payload
        );
        Assert.Equal(session.UserId, (string)welcome.Content("AuthenticationSuccessResponse")["playerId"]!);

        foreach (var (index, call) in Script.Index())
        {
            var payload = call.Payload($"d_{index}");
            // The payload is itself JSON text and travels as a JSON string, so it is serialized
            // once more here. The client package does the same on the other road.
            var near = await wire.Answer("POST", $"/v2/rpc/{call.Id}?", bearer, JsonSerializer.Serialize(payload));
            var far = await client.RpcAsync(session, call.Id, payload);
            Assert.Equal(
                IdsAndDates().Replace((string)JsonNode.Parse(near.Body)!["payload"]!, ""),
                IdsAndDates().Replace(far.Payload, "")
            );
        }

        // A second login of the same device takes over when it authenticates, and the first
        // session's socket is told so.
        var elsewhere = await client.AuthenticateDeviceAsync("the-traveller", create: false);
        await client.RpcAsync(elsewhere, "Authenticate", new Call("Authenticate").Payload("login"));
        var push = JsonNode.Parse((await pushed.Task.WaitAsync(TimeSpan.FromSeconds(PatienceSeconds))).Content)!;
        Assert.Equal(
            (".ScriptMessage", "SessionTerminatedMessage"),
            ((string)push["@class"]!, (string)push["extCode"]!)
        );

        // Only the local clock can be moved, so this token runs out by time. The host refuses its
        // first session for another reason: the later login has taken its place. Both must look
        // alike to a client, as HTTP 401 with gRPC code 16, unauthenticated.
        local.Wait(2 * 3600);
        var expired = await wire.Answer(
            "POST",
            "/v2/rpc/RequestAccount",
            bearer,
            JsonSerializer.Serialize(Script[0].Payload("late"))
        );
        Assert.Equal((401, 16), (expired.Status, expired.GrpcCode));
        Assert.Equal((401, 16), await Failure(() => client.RpcAsync(session, Script[0].Id, Script[0].Payload("late"))));
        // Without leave to create an account, an unknown device gets HTTP 404 and gRPC code 5, not
        // found.
        Assert.Equal((404, 5), await Failure(() => client.AuthenticateDeviceAsync("never-seen", create: false)));
        Assert.Equal((401, 16), await Failure(() => ClientOf(host, "guess").AuthenticateDeviceAsync("the-traveller")));
    }

    /// <summary>
    /// Kills a host at random moments while requests pour in, starts it again on the same file and
    /// repeats requests under their old ids. In the end, each answer and the stored data must equal
    /// those of a twin that ran undisturbed.
    /// </summary>
    [Fact]
    public async Task NothingAnsweredIsLostAndNothingCountsTwiceWhenTheServerIsKilled()
    {
        // The loop runs from 0 to 12, so 13 hosts are started. The first 12 are killed amid
        // requests, and the last one only has its answers checked.
        const int rounds = 12;
        // Setting CRASH_SEED to a printed seed brings back the same delays before the kills. How
        // many requests fit into them still depends on the machine.
        var seed = int.TryParse(Environment.GetEnvironmentVariable("CRASH_SEED"), out var given)
            ? given
            : Random.Shared.Next();
        output.WriteLine($"CRASH_SEED={seed}");
        var random = new Random(seed);

        // The twin gets the same requests, but is never killed.
        await using var victim = await TestServer.Start(Prepare, new(DateTimeOffset.UtcNow));
        await using var twin = await TestServer.Start(Prepare, new(DateTimeOffset.UtcNow));
        await victim.Server.DisposeAsync();
        var session = Nakama.Session.Restore(victim.Tokens.Token, victim.Tokens.RefreshToken);
        // The reply to request n stands at answers[n], so the count is also the number of the next
        // request. Replies below checkedUpTo are not asked for again.
        var (answers, checkedUpTo) = (new List<string>(), 0);

        for (var round = 0; round <= rounds; round++)
        {
            using var host = await HostProcess.Start(victim.File);
            var client = ClientOf(host);
            // The reply to the request that was cut off may have taken the place of the oldest one.
            checkedUpTo = Math.Max(checkedUpTo, answers.Count - ReplyStore.Kept + 1);
            // A repeated id must bring back the first reply word for word, from a process that
            // didn't make it. If 50 replies were kept and 200 had come in, checking would begin at
            // 200 - 50 + 1 = 151: replies 151 to 199 and perhaps the cut off request 200 fill the
            // 50 places.
            for (; checkedUpTo < answers.Count; checkedUpTo++)
                Assert.Equal(answers[checkedUpTo], await Send(checkedUpTo));

            // This request was cut off the last time, and may or may not have been written.
            answers.Add(await Send(answers.Count));
            // Leaving the loop disposes of the last host, so nothing else works on the file when
            // it is examined below.
            if (round == rounds)
                break;

            // Started before the requests, so that the kill falls among them, 5 to 149
            // milliseconds later.
            var killing = Task.Delay(random.Next(5, 150)).ContinueWith(_ => host.Kill(), TaskScheduler.Default);
            // The failure of a request is the only way out of the endless loop. An answer is added
            // only once it has arrived, so the request that was cut off keeps its number and is
            // sent again, with the same id, in the next round.
            await Assert.ThrowsAnyAsync<Exception>(async () =>
            {
                while (true)
                    answers.Add(await Send(answers.Count));
            });
            // Waits until the process is gone, since the next host opens the same file.
            await killing;

            // Request and id follow from the number alone, so sending a number again is a true
            // repeat. Number 103, for example, leaves 3 when divided by 4 and saves 103 under
            // "key3", the key that request 3 used.
            async Task<string> Send(int number) =>
                (
                    await client.RpcAsync(
                        session,
                        CallNumber(number).Id,
                        CallNumber(number).Payload($"d_kill_{number}")
                    )
                ).Payload;
        }

        output.WriteLine($"{answers.Count} requests");
        // SQLite's own check answers "ok" when it finds the file's structure whole.
        Assert.Equal("ok", victim.Query("PRAGMA integrity_check"));
        foreach (var (number, answer) in answers.Index())
        {
            Assert.Null(new Answer(answer).Error);
            // The twin gets each number once and in order. A request that had counted twice at the
            // victim would shift the gold or the dice, and the later answers would differ.
            var undisturbed = await twin.Try(CallNumber(number), $"d_kill_{number}");
            Assert.Equal(WithoutNulls(undisturbed.Text), WithoutNulls(answer));
        }
        Assert.Equal(IdsAndDates().Replace(twin.Stored, ""), IdsAndDates().Replace(victim.Stored, ""));

        // Every request has to succeed, so the player starts with gold enough for a long run of
        // paid rolls.
        static void Prepare(PlayerConfig player, VillageConfig village) =>
            (player.currency.gold, village.day!.number) = (1_000_000, 1);

        // An empty id isn't stored, so a server that was started anew sends null for it. Clients take both for empty.
        static string WithoutNulls(string text) => text.Replace(":null", ":\"\"");

        // A roll moves gold, the next mission id and the dice, in three documents.
        static Call CallNumber(int number) =>
            (number % 4) switch
            {
                1 => Rotate(Tower),
                3 => SaveSetting($"key{number % 100}", number),
                _ => ReRoll(rush: true),
            };
    }

    /// <summary>
    /// The first row passes no options and expects the refusal. The second turns the pace check off
    /// and expects null, which means that the win was accepted.
    /// </summary>
    [Theory]
    [InlineData("NotFinished")]
    [InlineData(null, "--no-pace-check")]
    public async Task AHostRefusesANightThatIsWonAtOnceUnlessItIsToldNotTo(string? refusal, params string[] options)
    {
        // The night begins a minute from now, so that a host that is slow to start still sees a win that is too soon.
        await using var server = await TestServer.Start(clock: new(DateTimeOffset.UtcNow.AddMinutes(1)));
        await server.Send(Skip(Evening), StartNight());
        // The night is already in the file, so the host judges a night that it didn't start
        // itself.
        await server.Server.DisposeAsync();
        using var host = await HostProcess.Start(server.File, options);
        var session = Nakama.Session.Restore(server.Tokens.Token, server.Tokens.RefreshToken);

        var win = FinishNight(new() { won = true });
        var answer = await ClientOf(host).RpcAsync(session, win.Id, win.Payload("d_win"));

        Assert.Equal(refusal, new Answer(answer.Payload).Error);
    }

    /// <summary>
    /// The limit depends on the route. The same 20,000 letters are too many for a login but fit a
    /// call, and a call is refused when its body passes GameServerWire.MaxLength. The two quotes
    /// around the letters make that body MaxLength + 2 bytes long.
    /// </summary>
    [Fact]
    public async Task ABodyIsCutOffWhereItIsLongerThanItsRequestNeeds()
    {
        await using var server = await TestServer.Start(clock: new(DateTimeOffset.UtcNow));
        await server.Server.DisposeAsync();
        using var host = await HostProcess.Start(server.File);
        using var http = new HttpClient { BaseAddress = new($"http://127.0.0.1:{host.Port}") };

        Assert.Equal(
            413,
            await Post("/v2/account/authenticate/device?create=true&", $"Basic {Base64(Key + ":")}", 20_000)
        );
        Assert.Equal(
            413,
            await Post("/v2/rpc/RequestAccount", $"Bearer {server.Tokens.Token}", GameServerWire.MaxLength)
        );
        Assert.Equal(200, await Post("/v2/rpc/RequestAccount", $"Bearer {server.Tokens.Token}", 20_000));

        async Task<int> Post(string path, string authorization, int length)
        {
            // Without its length, the server has to count.
            var body = new MemoryStream(Encoding.UTF8.GetBytes($"\"{new string('x', length)}\""));
            using var request = new HttpRequestMessage(HttpMethod.Post, path) { Content = new StreamContent(body) };
            request.Headers.TransferEncodingChunked = true;
            request.Headers.TryAddWithoutValidation("Authorization", authorization);
            using var answer = await http.SendAsync(request);
            return (int)answer.StatusCode;
        }
    }

    /// <summary>
    /// The host gets no folder of prepared data here, so the new account shows what it gives a
    /// player by default: a day that already has its night laid down.
    /// </summary>
    [Fact]
    public async Task ANewPlayerBeginsWithTheScriptedNight()
    {
        await using var server = await TestServer.Start();
        await server.Server.DisposeAsync();
        using var host = await HostProcess.Start(server.File);
        var client = ClientOf(host);

        var session = await client.AuthenticateDeviceAsync("the-newcomer");
        var account = await client.RpcAsync(session, "RequestAccount", new Call("RequestAccount").Payload("d_load"));

        Assert.NotNull(new Answer(account.Payload).Account.Village.day!.nightInfo);
    }

    [Fact]
    public async Task AFolderForNewPlayersThatIsNotThereIsAUsageError()
    {
        // The host ends without its "listening" line, so HostProcess.Start throws with the text of
        // the error output. That is how the usage line gets into the message.
        var failure = await Assert.ThrowsAsync<InvalidOperationException>(() =>
            HostProcess.Start("unused.db", "--prepared", "no/such/folder")
        );

        Assert.Contains("--prepared <folder>", failure.Message);
    }

    [Fact]
    public async Task AHostServesHttpsWithTheCertificateThatItIsGiven()
    {
        await using var server = await TestServer.Start();
        await server.Server.DisposeAsync();
        using var key = RSA.Create();
        // Valid from yesterday until tomorrow, which leaves room around the present moment. The
        // certificate and its private key go into one PEM file, as the option takes a single path.
        using var certificate = new CertificateRequest(
            "CN=the-host",
            key,
            HashAlgorithmName.SHA256,
            RSASignaturePadding.Pkcs1
        ).CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        var file = $"{server.File}.pem";
        await File.WriteAllTextAsync(file, $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}");
        using var host = await HostProcess.Start(server.File, "--certificate", file);
        // A self-signed certificate would fail the usual check, so the client accepts exactly the
        // one made above. A host that showed another one would break the connection.
        using var http = new HttpClient(
            new HttpClientHandler
            {
                ServerCertificateCustomValidationCallback = (_, shown, _, _) => certificate.Equals(shown),
            }
        );

        using var answer = await http.GetAsync(new Uri($"https://127.0.0.1:{host.Port}/"));

        // Nothing is served at the root, but even a 400 can only arrive once the encrypted
        // connection stands.
        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
    }

    [Fact]
    public async Task AMaintenanceFileThatAnotherProgramHoldsIsReadLater()
    {
        await using var server = await TestServer.Start(clock: new(DateTimeOffset.UtcNow));
        await server.Server.DisposeAsync();
        var file = $"{server.File}.maintenance";
        // FileShare.None keeps the host from opening the file while the writer has it. The pause
        // of a second lets the host run into that before there is anything to read.
        await using var writer = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.None);
        using var host = await HostProcess.Start(server.File, "--maintenance", file);
        await Task.Delay(TimeSpan.FromSeconds(1));
        // A start that is long past, so logins must be refused as soon as the host has read the
        // file.
        await writer.WriteAsync("2020-01-01T00:00Z"u8.ToArray());
        await writer.DisposeAsync();

        var session = Nakama.Session.Restore(server.Tokens.Token, server.Tokens.RefreshToken);
        var login = new Call("Authenticate").Payload("login");
        var patience = Stopwatch.StartNew();
        string? error = null;
        // The host picks the file up at a moment of its own, so the login is tried every 0.2
        // seconds until it is refused. After 20 seconds the error is still null and the assertion
        // fails.
        while (error is null && patience.Elapsed < TimeSpan.FromSeconds(20))
        {
            await Task.Delay(TimeSpan.FromSeconds(0.2));
            error = new Answer((await ClientOf(host).RpcAsync(session, "Authenticate", login)).Payload).Error;
        }
        Assert.Equal("ServerIsUnderMaintenanceError", error);
    }

    [Fact]
    public async Task ADayThatStandsGoesOnWithAHostThatIsStartedMeanwhile()
    {
        // The clock runs ten minutes behind, so the day is stopped in the past and about 600
        // seconds pass before the host, on real time, lets it go on.
        await using var server = await TestServer.Start(clock: new(DateTimeOffset.UtcNow.AddMinutes(-10)));
        var start = (await server.Load()).Village.day!.dayStartUtcSeconds;
        var stop = (int)server.Clock.GetUtcNow().ToUnixTimeSeconds();
        await server.Send(SaveSetting(DayClockRules.StopsKey, stop));
        await server.Server.DisposeAsync();

        using var host = await HostProcess.Start(server.File);
        var (client, session) = (
            ClientOf(host),
            Nakama.Session.Restore(server.Tokens.Token, server.Tokens.RefreshToken)
        );
        var end = (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        await client.RpcAsync(session, "SavePlayerSettings", BeginDay(end).Payload("d_on"));
        var account = await client.RpcAsync(session, "RequestAccount", new Call("RequestAccount").Payload("d_load"));

        // The start of the day moves by as long as it stood. With a start at 1000, a stop at 1030
        // and an end at 1630, the new start is 1600, and the day is 30 seconds old as before.
        Assert.Equal(start + end - stop, new Answer(account.Payload).Account.Village.day!.dayStartUtcSeconds);
    }

    [Fact]
    public async Task ASocketAnswersAPingAndDoesNotRepeatALongId()
    {
        await using var server = await TestServer.Start(clock: new(DateTimeOffset.UtcNow));
        await server.Server.DisposeAsync();
        using var host = await HostProcess.Start(server.File);
        using var socket = new ClientWebSocket();
        await socket.ConnectAsync(new($"ws://127.0.0.1:{host.Port}/ws?token={server.Tokens.Token}"), default);
        // This push arrives first on a new socket. It has to be read here, or it would be taken
        // for the answer to the ping.
        Assert.Contains(nameof(CancelMaintenanceWarningMessage), await Read());

        Assert.Equal("""{"cid":"1","pong":{}}""", await Ask("""{"cid":"1","ping":{}}"""));
        // The id is 1,048,576 characters long. The refusal carries an empty id and code 3, invalid
        // argument in gRPC, instead of sending all that back.
        var refused = JsonNode.Parse(await Ask($$"""{"ping":{},"cid":"{{new string('1', 1 << 20)}}"}"""))!;
        Assert.Equal(("", 3), ((string?)refused["cid"], (int)refused["error"]!["code"]!));

        async Task<string> Ask(string frame)
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default);
            return await Read();
        }

        // Takes one receive of at most 1000 bytes, which is enough for the short frames expected
        // here. A longer frame would come back cut.
        async Task<string> Read()
        {
            var answer = new byte[1000];
            return Encoding.UTF8.GetString(answer, 0, (await socket.ReceiveAsync(answer, default)).Count);
        }
    }

    /// <summary>
    /// Each host listens on a port of its own, so a client has to be made anew for each. Another
    /// key is passed only to see it refused.
    /// </summary>
    static Client ClientOf(HostProcess host, string key = Key) =>
        new("http", "127.0.0.1", host.Port, key) { Timeout = PatienceSeconds, GlobalRetryConfiguration = NoRetries };

    static string Base64(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Gives the HTTP and gRPC codes of a request that must fail. If it succeeds, or throws another
    /// type of exception, the test fails here.
    /// </summary>
    static async Task<(long, int)> Failure(Func<Task> request)
    {
        var error = await Assert.ThrowsAsync<ApiResponseException>(request);
        return (error.StatusCode, error.GrpcStatusCode);
    }

    /// <summary>
    /// Matches ids of 32 hex digits, names such as "Player0a1b2c" and whole numbers of 8 to 10
    /// digits, such as 1700000000 for a time in seconds. Smaller numbers stay and are compared:
    /// 1000000 gold has only 7 digits.
    /// </summary>
    [GeneratedRegex(@"[0-9a-f]{32}|Player[0-9a-f]{6}|\b[0-9]{8,10}\b")]
    private static partial Regex IdsAndDates();
}
