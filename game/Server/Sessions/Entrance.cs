using System.Collections.Concurrent;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Stands before the one worker that all players share. Nothing is made of a payload before its token was found good,
/// and a session that asks without waiting for its answers is turned away. For any thread.
/// </summary>
sealed class Entrance(Worker worker, SessionStore sessions)
{
    const int MaxWaitingCalls = 32;

    const int MaxKnownTokens = 10_000;

    // A call looks its session up once more when its turn comes, so it does no harm if one of these has ended.
    readonly ConcurrentDictionary<string, long> known = new();
    readonly ConcurrentDictionary<long, int> waiting = new();

    public async Task<long> FindSession(string token)
    {
        var digest = Tokens.DigestOf(token);
        if (known.TryGetValue(digest, out var session))
            return session;

        session = (await worker.Run(() => sessions.Find(token)).ConfigureAwait(false)).Id;
        if (known.Count >= MaxKnownTokens)
            known.Clear();
        return known[digest] = session;
    }

    /// <summary>Runs the call as one of those that the session waits for.</summary>
    public async Task<string> Admit(long session, Func<Task<string>> call)
    {
        try
        {
            return waiting.AddOrUpdate(session, 1, (_, count) => count + 1) <= MaxWaitingCalls
                ? await call().ConfigureAwait(false)
                : throw CallError.TooManyCalls();
        }
        finally
        {
            if (waiting.AddOrUpdate(session, 0, (_, count) => count - 1) == 0)
                waiting.TryRemove(new(session, 0));
        }
    }
}
