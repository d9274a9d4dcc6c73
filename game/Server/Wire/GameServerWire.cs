using System.Collections.Specialized;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Web;

namespace Wrenfield.Dunmarrow.GameServer;

/// <param name="Body">For a failure, its message and code as JSON.</param>
public sealed record WireAnswer(int Status, string Body, string Message = "", int GrpcCode = 0)
{
    public static WireAnswer Of(CallError error) =>
        new(
            error.Status,
            JsonSerializer.Serialize(new { message = error.Message, code = error.GrpcCode }),
            error.Message,
            error.GrpcCode
        );
}

/// <summary>The server as the backend's client package expects it: paths, headers and envelopes, all as text.</summary>
public sealed class GameServerWire(GameServer server)
{
    /// <summary>
    /// The most characters that a body or a frame may have. A payload travels as a string inside it, where each
    /// character may be escaped.
    /// </summary>
    public const int MaxLength = 8 * Request.MaxBytes;

    /// <summary>The most bytes of a body that comes with the server's key alone, which every player has.</summary>
    const int MaxLoginLength = 16 << 10;

    const string LoginPath = "/v2/account/authenticate/";
    const string CallPath = "/v2/rpc/";

    /// <summary>Answers one HTTP request. It never throws.</summary>
    public Task<WireAnswer> Answer(string method, string pathAndQuery, string? authorization, string? body) =>
        Answer(method, pathAndQuery, authorization, _ => Task.FromResult(body), network: null);

    /// <param name="method">As in HTTP.</param>
    /// <param name="pathAndQuery">Without the host.</param>
    /// <param name="authorization">The header of that name.</param>
    /// <param name="readBody">
    /// Is told how many bytes are wanted at most, and returns null if there are more. It is only called once the header
    /// was found good: a stranger's body isn't worth its memory.
    /// </param>
    /// <param name="network">Where the request came from, if it came from another machine.</param>
    public async Task<WireAnswer> Answer(
        string method,
        string pathAndQuery,
        string? authorization,
        Func<int, Task<string?>> readBody,
        string? network
    )
    {
        try
        {
            var answer = await Route(method, pathAndQuery, authorization ?? "", ReadBody, network)
                .ConfigureAwait(false);
            return new(200, Json.SerializeCompact(answer));
        }
        catch (Exception failure)
        {
            return WireAnswer.Of(ErrorOf(failure));
        }

        async Task<string> ReadBody(int maxLength)
        {
            try
            {
                return await readBody(maxLength).ConfigureAwait(false) ?? throw CallError.TooLarge();
            }
            catch (Exception gone) when (gone is IOException or OperationCanceledException)
            {
                throw CallError.Invalid("The body broke off.");
            }
        }
    }

    /// <summary>Opens a socket. <paramref name="send"/> gets its frames, on any thread.</summary>
    /// <exception cref="CallError">The token isn't good.</exception>
    public async Task<WireSocket> Connect(string pathAndQuery, Action<string> send)
    {
        var (path, query) = Split(pathAndQuery);
        if (path != "/ws")
            throw NoSuchPath();

        var connection = await server
            .Listen(query["token"] ?? "", push => send(WireSocket.FrameOf(push)))
            .ConfigureAwait(false);
        return new(this, connection, send);
    }

    internal CallError ErrorOf(Exception failure) =>
        failure switch
        {
            CallError error => error,
            DataFileException => CallError.NotSaved(),
            _ => CallError.Internal(CallRunner.Report(server.Settings.Log, "a request", failure)),
        };

    /// <summary>The text that the names lead to; null when there is none.</summary>
    internal static string? TextIn(JsonElement value, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (value.ValueKind != JsonValueKind.Object || !value.TryGetProperty(name, out value))
                return null;
        }
        return value.ValueKind == JsonValueKind.String ? value.GetString() : null;
    }

    /// <summary>Reads something from a JSON text; null when the text can't be read.</summary>
    internal static T? Read<T>(string json, Func<JsonElement, T?> read)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            return read(document.RootElement);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            return default;
        }
    }

    async Task<object> Route(
        string method,
        string pathAndQuery,
        string authorization,
        Func<int, Task<string>> readBody,
        string? network
    )
    {
        var (path, query) = Split(pathAndQuery);
        if (method != "POST")
            throw NoSuchPath();

        if (path.StartsWith(CallPath, StringComparison.Ordinal))
        {
            var id = Uri.UnescapeDataString(path[CallPath.Length..]);
            return new { id, payload = await server.Call(Bearer(authorization), id, Unpack).ConfigureAwait(false) };
        }
        if (path.StartsWith(LoginPath, StringComparison.Ordinal))
        {
            CheckServerKey(authorization);
            var create = bool.TryParse(query["create"], out var asked) && asked;
            var identity = IdentityOf(path[LoginPath.Length..], await readBody(MaxLoginLength).ConfigureAwait(false));
            return Describe(await server.Login(identity, create, network).ConfigureAwait(false));
        }
        switch (path)
        {
            case "/v2/account/session/refresh":
                CheckServerKey(authorization);
                var refreshToken = Field(await readBody(MaxLoginLength).ConfigureAwait(false), "token");
                return Describe(await server.Refresh(refreshToken).ConfigureAwait(false));
            case "/v2/session/logout":
                await server.Logout(Bearer(authorization)).ConfigureAwait(false);
                return new { };
            default:
                throw NoSuchPath();
        }

        async Task<string> Unpack() =>
            Read(await readBody(MaxLength).ConfigureAwait(false), root => TextIn(root))
            ?? throw CallError.Invalid("The body must be the payload as a JSON string.");
    }

    void CheckServerKey(string authorization)
    {
        var expected = "Basic " + Convert.ToBase64String(Encoding.UTF8.GetBytes(server.Settings.ServerKey + ":"));
        if (
            !CryptographicOperations.FixedTimeEquals(
                Encoding.UTF8.GetBytes(authorization),
                Encoding.UTF8.GetBytes(expected)
            )
        )
            throw CallError.Unauthenticated("Server key invalid.");
    }

    static Identity IdentityOf(string provider, string body) =>
        provider switch
        {
            "device" => new(IdentityKind.Device, Field(body, "id")),
            "custom" => new(IdentityKind.GooglePlay, Field(body, "id")),
            "facebook" => new(IdentityKind.Facebook, Field(body, "token")),
            "apple" => new(IdentityKind.Apple, Field(body, "token")),
            "gamecenter" => new(IdentityKind.GameCenter, body),
            _ => throw NoSuchPath(),
        };

    static object Describe(SessionTokens tokens) =>
        new
        {
            created = tokens.Created,
            token = tokens.Token,
            refresh_token = tokens.RefreshToken,
        };

    static string Bearer(string authorization) =>
        authorization.Split(' ') is ["Bearer", var token] ? token : throw CallError.Unauthenticated("Token required.");

    static string Field(string body, string name) =>
        Read(body, root => TextIn(root, name)) ?? throw CallError.Invalid($"The body lacks '{name}'.");

    static (string Path, NameValueCollection Query) Split(string pathAndQuery) =>
        pathAndQuery.Split('?', 2) is [var path, var query]
            ? (path, HttpUtility.ParseQueryString(query))
            : (pathAndQuery, []);

    // Not 404: that tells the client that the player has no account.
    static CallError NoSuchPath() => CallError.Invalid("The server has no such path.");
}
