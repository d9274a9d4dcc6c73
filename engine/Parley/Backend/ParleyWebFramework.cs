/*
 * Carries out a request on a worker and turns the outcome into a ParleyWebResponse, whether it
 * succeeded or not. SendWebRequest starts Exchange, which builds the message, sends it under the
 * request's own time limit and reads the body. For a redirect, Exchange calls itself with the
 * request that CreateRedirectRequest derives, and each hop has one redirect fewer left. All
 * requests of an instance share one client, which lives until Dispose.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Parley;

/// <summary>
/// Sends requests through the platform's HTTP client. It follows redirects itself, because the body must not go
/// everywhere that a server points to.
/// </summary>
public sealed class ParleyWebFramework : IParleyWebFramework
{
    readonly HttpClientHandler _handler = new()
    {
        AllowAutoRedirect = false,
        AutomaticDecompression = DecompressionMethods.GZip,
    };
    readonly HttpClient _client;

    public ParleyWebFramework()
    {
        // The client's own timeout is off because it would also cut short requests that ask for a
        // longer limit or none. Send applies the limit per request.
        _client = new(_handler) { Timeout = Timeout.InfiniteTimeSpan };
        _client.DefaultRequestHeaders.UserAgent.ParseAdd(ParleyUserAgent.Text);
        _client.DefaultRequestHeaders.Accept.Add(new("*/*"));
    }

    public Task<ParleyWebResponse> SendWebRequest(ParleyWebRequest request)
    {
        // This method isn't async, so a null request throws at the call itself and not through the
        // task.
        ArgumentNullException.ThrowIfNull(request);
        var host = EngineHost.Current;
        return host.RunOnWorker(() => Exchange(request, host.Log));
    }

    public void Dispose()
    {
        _client.Dispose();
        _handler.Dispose();
    }

    /// <summary>Returns the request that a redirect asks for; null if the answer sends it to no other place.</summary>
    /// <exception cref="HttpRequestException">It must not, or can't, go there.</exception>
    public static ParleyWebRequest? CreateRedirectRequest(ParleyWebRequest request, HttpResponseMessage answer)
    {
        var (method, data) = (request.Method, request.Data);
        switch (answer.StatusCode)
        {
            case HttpStatusCode.Ambiguous:
                throw new HttpRequestException("Ambiguous redirect.");
            // The condition covers both codes: a POST answered with 301 or 302 goes on as a GET
            // without a body, as after 303. Other methods fall to the case below, where 307 also
            // keeps a POST and its body.
            case HttpStatusCode.Moved or HttpStatusCode.Found when method == ParleyWebMethod.Post:
            case HttpStatusCode.SeeOther:
                (method, data) = (ParleyWebMethod.Get, null);
                break;
            case HttpStatusCode.Moved or HttpStatusCode.Found or HttpStatusCode.TemporaryRedirect:
                break;
            case HttpStatusCode.NotModified:
                return null;
            case HttpStatusCode.UseProxy:
                throw new NotImplementedException("Proxy not supported.");
            default:
                throw new HttpRequestException($"Invalid status code: {answer.StatusCode}");
        }

        // The check looks at the body that would be sent on, not at the one that was sent. A POST
        // with a body from https to http is refused after 307, but passes after 302, since its
        // data is null by then.
        var location = answer.Headers.Location
            ?? throw new HttpRequestException("Response header is missing Location.");
        // The body holds the backend's key, so it must not go from a safe address to one that is read on the way.
        if (
            data is not null
            && new Uri(request.Url).Scheme == Uri.UriSchemeHttps
            && !location.AbsoluteUri.StartsWith("https:", StringComparison.Ordinal)
        )
            throw new HttpRequestException("Redirect to an insecure address refused.");
        return new(location.AbsoluteUri, method, data, request.TimeoutSeconds, request.MaxRedirectCount - 1);
    }

    static HttpRequestMessage CreateHttpRequest(ParleyWebRequest request) =>
        new(new(request.Method), request.Url)
        {
            Content = request.Data is null
                ? null
                : new StringContent(request.Data, Encoding.UTF8, new MediaTypeHeaderValue("application/json")),
        };

    /// <summary>
    /// The range includes 304, which names no new place. CreateRedirectRequest returns null for it,
    /// and Exchange then reads the answer like an ordinary one.
    /// </summary>
    static bool IsRedirectStatusCode(HttpStatusCode status) => (int)status is >= 300 and <= 307;

    async Task<ParleyWebResponse> Exchange(ParleyWebRequest request, HostLog log)
    {
        var (status, description, data) = (0, "", "");
        try
        {
            using var message = CreateHttpRequest(request);
            using var answer = await Send(message, request.TimeoutSeconds).ConfigureAwait(false);
            (status, description) = ((int)answer.StatusCode, answer.ReasonPhrase ?? "");
            if (IsRedirectStatusCode(answer.StatusCode))
            {
                // The count is checked before a hop and lowered with it, so a count of 2 allows
                // two hops and a third redirect fails.
                if (request.MaxRedirectCount <= 0)
                    throw new HttpRequestException("Redirect limit exceeded.");
                if (CreateRedirectRequest(request, answer) is { } next)
                    return await Exchange(next, log).ConfigureAwait(false);
            }
            data = await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            // Failures end here and become part of the response. The status stays 0 if no answer
            // came, but keeps its code if one did: a 302 beyond the limit gives 302 with "Found -
            // Redirect limit exceeded.", if the reason was "Found". Messages of inner exceptions
            // are appended in turn, outermost first.
            log.Exception(exception, nameof(ParleyWebFramework));
            for (var cause = exception; cause is not null; cause = cause.InnerException)
                description += description == "" ? cause.Message : $" - {cause.Message}";
        }
        return new(status, description, data);
    }

    /// <summary>
    /// The limit starts anew with each hop, so a chain of redirects may take longer than
    /// timeoutSeconds in total. SendAsync completes only when the body is buffered too, so the
    /// limit covers the download as well.
    /// </summary>
    async Task<HttpResponseMessage> Send(HttpRequestMessage message, int timeoutSeconds)
    {
        if (timeoutSeconds < 1)
            return await _client.SendAsync(message).ConfigureAwait(false);

        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(timeoutSeconds));
        try
        {
            return await _client.SendAsync(message, limit.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{nameof(ParleyWebFramework)}: Timeout after {timeoutSeconds} seconds");
        }
    }
}
