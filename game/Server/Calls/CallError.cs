/*
 * Pairs each failure that is no game reply with an HTTP status and a gRPC code, in one factory
 * method per case. CallRunner lets these exceptions pass instead of turning them into refusals,
 * and Transport writes them as the answer when a socket can't be connected.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A failure below the game: it travels as a status, not as a reply.</summary>
public sealed class CallError(int status, int grpcCode, string message) : Exception(message)
{
    /// <summary>The status of an HTTP answer.</summary>
    public int Status => status;

    /// <summary>
    /// Coarser than the status in places: 413 and 429 both go with 8.
    /// </summary>
    public int GrpcCode => grpcCode;

    internal static CallError Invalid(string message) => new(400, 3, message);

    internal static CallError Unauthenticated(string message) => new(401, 16, message);

    internal static CallError SessionOver() => Unauthenticated("The session has expired or ended.");

    internal static CallError NotFound(string message) => new(404, 5, message);

    internal static CallError TooLarge() => new(413, 8, "The request is too large.");

    internal static CallError TooManyCalls() => new(429, 8, "Too many calls of this player are waiting.");

    internal static CallError TooManyAccounts() => new(429, 8, "Too many new players come from the same place.");

    internal static CallError Internal(string number) => new(500, 13, $"Internal error {number}.");

    internal static CallError NotSaved() => new(503, 14, "The server can't save games at present.");

    internal static CallError Stopping() => new(503, 14, "The server is stopping.");
}
