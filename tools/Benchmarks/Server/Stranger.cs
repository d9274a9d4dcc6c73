using System.Collections.Concurrent;
using System.Net.Http.Headers;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Benchmarks;

/// <summary>
/// Somebody who has the server's key, as every player does, and means no good. It only ever asks a host on this machine,
/// for a few seconds.
/// </summary>
sealed class Stranger(int port) : IDisposable
{
    const int LongLength = 7_000_000;
    const string LoginPath = "/v2/account/authenticate/device?create=true&";

    static readonly string ServerKey = $"Basic {Base64(GameServerSettings.DefaultServerKey + ":")}";

    readonly HttpClient http = new() { BaseAddress = new($"http://127.0.0.1:{port}") };

    // What is sent is written before, so that the stranger takes little of the machine's time from the host.
    readonly byte[] longId = JsonSerializer.SerializeToUtf8Bytes(new { id = new string('x', LongLength) });
    readonly byte[] longText = new byte[LongLength];
    readonly string report = $"\"type\":\"x\",\"message\":\"{new string('m', 4000)}\"";
    string[] tokens = [];
    readonly ConcurrentDictionary<string, int> answers = [];
    int turn;

    public static (string Name, int AtOnce, Func<Stranger, Task> Ask)[] Attacks { get; } =
    [
        ("60 logins at once with an id of 7 MB", 60, stranger => stranger.Post(LoginPath, ServerKey, stranger.longId)),
        ("60 sockets of one player, each with 7 MB of an unfinished frame", 60, stranger => stranger.Dawdle()),
        ("32 searches at once for a common name", 32, stranger => stranger.Search(stranger.tokens[0])),
        ("the same from one device that is logged in eight times", 256, stranger =>
            stranger.Search(stranger.tokens[Interlocked.Increment(ref stranger.turn) % 8])
        ),
        ("32 logins at once, each with a new id", 32, stranger => stranger.LogIn($"{Guid.NewGuid()}")),
        ("32 reports at once with long texts", 32, stranger =>
            stranger.Call(stranger.tokens[0], "LogException", stranger.report)
        ),
    ];

    public async Task Attack(int number, TimeSpan duration)
    {
        tokens = new string[8];
        for (var login = 0; login < tokens.Length; login++)
            tokens[login] = await LogIn(LoadBenchmark.DeviceOf(1));

        // From now on the other player can be measured.
        Console.WriteLine();
        using var end = new CancellationTokenSource(duration);
        var (_, atOnce, ask) = Attacks[number];
        await Task.WhenAll(Enumerable.Range(0, atOnce).Select(_ => Task.Run(() => Repeat(() => ask(this), end.Token))));
        Console.WriteLine($"{string.Join(", ", answers.Select(kind => $"{kind.Value} times {kind.Key}"))}");
    }

    public async Task<string> LogIn(string device) =>
        (string?)
            JsonNode.Parse(await Post(LoginPath, ServerKey, JsonSerializer.SerializeToUtf8Bytes(new { id = device })))![
                "token"
            ]
        ?? "";

    public Task<string> Call(string token, string id, string fields) =>
        Post(
            $"/v2/rpc/{id}",
            $"Bearer {token}",
            JsonSerializer.SerializeToUtf8Bytes(
                $$"""{"eventKey":"{{id}}","requestId":"{{Guid.NewGuid()}}",{{fields}}}"""
            )
        );

    public void Dispose() => http.Dispose();

    Task Search(string token) => Call(token, "SearchPlayer", "\"searchQuery\":\"player\",\"skip\":0,\"limit\":100");

    async Task Dawdle()
    {
        using var socket = new ClientWebSocket();
        await socket.ConnectAsync(new($"ws://127.0.0.1:{port}/ws?token={tokens[0]}"), default);
        await socket.SendAsync(longText, WebSocketMessageType.Text, endOfMessage: false, default);
        await Task.Delay(TimeSpan.FromSeconds(1));
    }

    async Task<string> Post(string path, string authorization, byte[] body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, path) { Content = new ByteArrayContent(body) };
        request.Headers.Authorization = AuthenticationHeaderValue.Parse(authorization);
        using var answer = await http.SendAsync(request);
        answers.AddOrUpdate($"{answer.StatusCode}", 1, (_, count) => count + 1);
        return await answer.Content.ReadAsStringAsync();
    }

    /// <summary>A stranger doesn't mind being refused or cut off.</summary>
    async Task Repeat(Func<Task> ask, CancellationToken end)
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                await ask();
            }
            catch (Exception refused) when (refused is HttpRequestException or WebSocketException or IOException)
            {
                answers.AddOrUpdate("cut off", 1, (_, count) => count + 1);
                await Task.Delay(100, CancellationToken.None);
            }
        }
    }

    static string Base64(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
}
