/*
 * Runs a request as an exchange of the engine and polls it until it is done, then hands on its
 * status, error and text.
 */
using System.Text;

namespace Parley;

/// <summary>Sends requests through the engine's own web request.</summary>
public sealed class ParleyDioramaWebFramework : IParleyWebFramework
{
    public async Task<ParleyWebResponse> SendWebRequest(ParleyWebRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        var options = new WebRequestOptions
        {
            Method = request.Method,
            Headers = new Dictionary<string, string> { ["User-Agent"] = ParleyUserAgent.Text },
            Timeout = request.TimeoutSeconds < 1 ? null : TimeSpan.FromSeconds(request.TimeoutSeconds),
            MaxRedirects = request.MaxRedirectCount,
            Schemes = WebRequestOptions.Web,
        };
        using var exchange = string.IsNullOrEmpty(request.Data)
            ? WebRequest.Get(request.Url, options)
            : WebRequest.Post(request.Url, Encoding.UTF8.GetBytes(request.Data), options: options);
        // Yielding between two looks lets other work run while the answer is on its way.
        while (!exchange.IsDone)
            await Task.Yield();
        return new(exchange.StatusCode, exchange.Error ?? "", exchange.Text);
    }

    /// <summary>
    /// Nothing is left to free here, as each exchange is disposed of by the call that started it.
    /// </summary>
    public void Dispose() { }
}
