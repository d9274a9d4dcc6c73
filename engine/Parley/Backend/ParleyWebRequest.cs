namespace Parley;

public static class ParleyWebMethod
{
    public const string Get = "GET";
    public const string Post = "POST";
}

/// <param name="url">The whole address.</param>
/// <param name="method">One of <see cref="ParleyWebMethod"/>.</param>
/// <param name="data">The body; null for none.</param>
/// <param name="timeoutSeconds">Below 1 there is no limit.</param>
/// <param name="maxRedirectCount">How many more redirects may be followed.</param>
public sealed class ParleyWebRequest(
    string url,
    string method,
    string? data,
    int timeoutSeconds = ParleyWebRequest.DefaultTimeoutSeconds,
    int maxRedirectCount = ParleyWebRequest.DefaultMaxRedirects
)
{
    public const int DefaultTimeoutSeconds = 15;
    public const int DefaultMaxRedirects = 32;

    public string Url = url;
    public string Method = method;
    public string? Data = data;
    public int TimeoutSeconds = timeoutSeconds;
    public int MaxRedirectCount = maxRedirectCount;

    public static ParleyWebRequest Post(
        string url,
        string? data,
        int timeoutSeconds = DefaultTimeoutSeconds,
        int maxRedirectCount = DefaultMaxRedirects
    ) => new(url, ParleyWebMethod.Post, data, timeoutSeconds, maxRedirectCount);

    public static ParleyWebRequest Get(
        string url,
        int timeoutSeconds = DefaultTimeoutSeconds,
        int maxRedirectCount = DefaultMaxRedirects
    ) => new(url, ParleyWebMethod.Get, null, timeoutSeconds, maxRedirectCount);

    /// <summary>
    /// Describes the request with its whole body. That may hold the backend's key, so this is nothing for a log.
    /// </summary>
    public override string ToString() => $"{Url} - {Method} - {Data}";
}

/// <param name="statusCode">That of HTTP; 0 if nobody answered.</param>
/// <param name="statusDescription">The reason that was given, and what went wrong on this side.</param>
/// <param name="data">The body.</param>
public sealed class ParleyWebResponse(long statusCode, string statusDescription, string data)
{
    public long StatusCode = statusCode;
    public string StatusDescription = statusDescription;
    public string Data = data;

    public bool IsHttpError => StatusCode > 399;
    public bool IsNetworkError => StatusCode < 100;

    public override string ToString() => $"{StatusCode} - {StatusDescription} - {Data}";
}
