/*
 * Answers the Nakama client's HTTP requests from a game server in the same process, by running
 * each on a pool thread and turning its status into a body or an exception.
 */
using System.Net;
using System.Text;
using Nakama;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class LocalHttpAdapter(Func<GameServerWire> wire) : IHttpAdapter
{
    public Nakama.ILogger? Logger { get; set; }

    public TransientExceptionDelegate TransientExceptionDelegate =>
        exception => exception is ApiResponseException { StatusCode: >= 500 };

    public async Task<string> SendAsync(
        string method,
        Uri uri,
        IDictionary<string, string> headers,
        byte[]? body,
        int timeoutSec = 3,
        CancellationToken? userCancelToken = null
    )
    {
        headers.TryGetValue("Authorization", out var authorization);
        // A missing body stays null, distinct from an empty one, which becomes "".
        var text = body is null ? null : Encoding.UTF8.GetString(body);
        var answer = await Task.Run(() => wire().Answer(method, uri.PathAndQuery, authorization, text))
            .WaitAsync(userCancelToken ?? default);
        // Only 200 yields the body; any other status, such as 401, is thrown with its gRPC code.
        return answer.Status == (int)HttpStatusCode.OK
            ? answer.Body
            : throw new ApiResponseException(answer.Status, answer.Message, answer.GrpcCode);
    }
}
