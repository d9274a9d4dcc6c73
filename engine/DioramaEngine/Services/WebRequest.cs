using System.Collections.Concurrent;
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace DioramaEngine;

/// <summary>How a request is sent, and what it may reach.</summary>
public sealed record WebRequestOptions
{
    public static readonly IReadOnlyList<string> Web = [Uri.UriSchemeHttp, Uri.UriSchemeHttps];

    /// <summary>The scheme of files in the content folder: <c>content:art/icon.png</c>.</summary>
    public const string Content = "content";

    /// <summary>Null for GET, or for POST with a body.</summary>
    public string? Method { get; init; }
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>The time for the whole request; null if it may take as long as the server keeps sending.</summary>
    public TimeSpan? Timeout { get; init; }

    /// <summary>How many redirects are followed. One more is an error.</summary>
    public int MaxRedirects { get; init; } = 50;

    /// <summary>What an address may begin with. Leave files out where it comes from somebody else.</summary>
    public IReadOnlyList<string> Schemes { get; init; } = [.. Web, Uri.UriSchemeFile, Content];
}

/// <summary>
/// A request over http, for a file by its path or a file address, or for one in the content folder. It starts at once.
/// </summary>
public sealed class WebRequest : Operation, IDisposable
{
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(30);

    // There is one client for each number of redirects, since that number is a setting of the client.
    static readonly ConcurrentDictionary<int, HttpClient> clients = new();

    readonly CancellationTokenSource cancellation = new();
    long downloaded;

    WebRequest(string url, HttpContent? body, WebRequestOptions? options, bool isPicture = false)
    {
        Url = url;
        var contentFolder = EngineApplication.ContentFolder;
        EngineHost.Current.RunOnWorker(
            async () =>
            {
                var bytes = await Fetch(body, options ?? new(), contentFolder);
                return (Bytes: bytes, Picture: isPicture && !IsRefused ? Bitmap.Decode(bytes) : null);
            },
            answer => Receive(answer.Bytes, answer.Picture),
            exception => Finish(exception is OperationCanceledException ? "Request timeout" : exception.Message)
        );
    }

    public string Url { get; }

    /// <summary>0 if no server has answered.</summary>
    public int StatusCode { get; private set; }
    public long DownloadedBytes => Interlocked.Read(ref downloaded);

    /// <summary>The answer's body, also that of a refusal.</summary>
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>The result of <see cref="Texture"/>. Whoever takes it releases it.</summary>
    public Texture? Picture { get; private set; }

    // Whether the server has refused. A redirect that the client didn't follow brings nothing either.
    bool IsRefused => StatusCode >= 300;

    public static WebRequest Get(string url, WebRequestOptions? options = null) => new(url, null, options);

    public static WebRequest Post(
        string url,
        byte[] body,
        string contentType = "application/json",
        WebRequestOptions? options = null
    ) =>
        new(
            url,
            new ByteArrayContent(body) { Headers = { ContentType = MediaTypeHeaderValue.Parse(contentType) } },
            options
        );

    public static WebRequest Texture(string url, WebRequestOptions? options = null) =>
        new(url, null, options, isPicture: true);

    public void Abort()
    {
        Finish("Request aborted");
        cancellation.Cancel();
    }

    public void Dispose() => Abort();

    void Receive(byte[] bytes, Bitmap? picture)
    {
        if (IsDone)
            return;

        (Bytes, Picture) = (bytes, picture?.ToTexture());
        Finish(IsRefused ? $"HTTP {StatusCode} {(HttpStatusCode)StatusCode}" : null);
    }

    static HttpClient ClientFor(int maxRedirects) => clients.GetOrAdd(Math.Max(0, maxRedirects), static limit => new(
                new SocketsHttpHandler
                {
                    AutomaticDecompression = DecompressionMethods.All,
                    AllowAutoRedirect = limit > 0,
                    MaxAutomaticRedirections = Math.Max(1, limit),
                }
            )
            {
                Timeout = System.Threading.Timeout.InfiniteTimeSpan,
            });

    async Task<byte[]> Fetch(HttpContent? body, WebRequestOptions options, string contentFolder)
    {
        var address = new Uri(Url);
        if (!options.Schemes.Contains(address.Scheme))
            throw new InvalidOperationException($"An address of the kind '{address.Scheme}' is not accepted here.");

        if (address.IsFile)
            return await ReadFile(address.LocalPath);
        if (address.Scheme == WebRequestOptions.Content)
        {
            var path = Uri.UnescapeDataString(address.AbsolutePath);
            return SafeFile.StaysInside(path)
                ? await ReadFile(Path.Combine(contentFolder, path))
                : throw new InvalidOperationException($"'{path}' leads out of the content folder.");
        }

        using var request = new HttpRequestMessage(
            options.Method is { } method ? new(method)
                : body is null ? HttpMethod.Get
                : HttpMethod.Post,
            address
        )
        {
            Content = body,
        };
        foreach (var (name, value) in options.Headers)
            request.Headers.Add(name, value);
        using var timer = options.Timeout is { } timeout
            ? new Timer(_ => cancellation.Cancel(), null, timeout, System.Threading.Timeout.InfiniteTimeSpan)
            : null;
        cancellation.CancelAfter(longestSilence);
        using var response = await ClientFor(options.MaxRedirects)
            .SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation.Token);
        StatusCode = (int)response.StatusCode;
        return await ReadAll(
            await response.Content.ReadAsStreamAsync(cancellation.Token),
            response.Content.Headers.ContentLength
        );
    }

    async Task<byte[]> ReadFile(string path)
    {
        await using var file = File.OpenRead(path);
        StatusCode = (int)HttpStatusCode.OK;
        return await ReadAll(file, file.Length);
    }

    async Task<byte[]> ReadAll(Stream source, long? length)
    {
        using var all = new MemoryStream();
        var buffer = new byte[64 * 1024];
        while (await source.ReadAsync(buffer, cancellation.Token) is > 0 and var count)
        {
            cancellation.CancelAfter(longestSilence);
            all.Write(buffer, 0, count);
            Interlocked.Exchange(ref downloaded, all.Length);
            if (length > 0)
                Progress = Math.Min(1, (float)all.Length / length.Value);
        }
        return all.ToArray();
    }
}
