using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace DioramaEngine;

/// <summary>A request over http, or for a file by its path or a file address. It starts at once.</summary>
public sealed class WebRequest : Operation, IDisposable
{
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(30);
    static readonly HttpClient client = new(
        new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All }
    )
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    readonly CancellationTokenSource cancellation = new();
    long downloaded;

    WebRequest(string url, HttpContent? body, IReadOnlyDictionary<string, string>? headers, bool isPicture = false)
    {
        Url = url;
        EngineHost.Current.RunOnWorker(
            async () =>
            {
                var bytes = await Fetch(body, headers);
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

    bool IsRefused => StatusCode >= 400;

    public static WebRequest Get(string url, IReadOnlyDictionary<string, string>? headers = null) =>
        new(url, null, headers);

    public static WebRequest Post(
        string url,
        byte[] body,
        string contentType = "application/json",
        IReadOnlyDictionary<string, string>? headers = null
    ) =>
        new(
            url,
            new ByteArrayContent(body) { Headers = { ContentType = MediaTypeHeaderValue.Parse(contentType) } },
            headers
        );

    public static WebRequest Texture(string url) => new(url, null, null, isPicture: true);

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

    async Task<byte[]> Fetch(HttpContent? body, IReadOnlyDictionary<string, string>? headers)
    {
        var address = new Uri(Url);
        if (address.IsFile)
        {
            await using var file = File.OpenRead(address.LocalPath);
            StatusCode = (int)HttpStatusCode.OK;
            return await ReadAll(file, file.Length);
        }

        using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, address)
        {
            Content = body,
        };
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            request.Headers.Add(name, value);
        cancellation.CancelAfter(longestSilence);
        using var response = await client.SendAsync(
            request,
            HttpCompletionOption.ResponseHeadersRead,
            cancellation.Token
        );
        StatusCode = (int)response.StatusCode;
        return await ReadAll(
            await response.Content.ReadAsStreamAsync(cancellation.Token),
            response.Content.Headers.ContentLength
        );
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
