namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Stands before the one worker that all players share. Nothing is made of a payload before its token was found good, and
/// a player's next call joins the queue when his last one is answered: whoever asks without waiting only keeps himself
/// waiting. For any thread.
/// </summary>
sealed class Entrance(Worker worker, SessionStore sessions)
{
    const int MaxWaitingCalls = 32;

    /// <summary>How many tokens are remembered. Each takes about 0.5 kB of memory.</summary>
    const int MaxKnownTokens = 100_000;

    readonly Lock gate = new();

    // A call looks its session up once more when its turn comes, so it does no harm if one of these has ended.
    readonly RecentlyUsed<string, Session> known = new(MaxKnownTokens);
    readonly Dictionary<string, (int Count, Task Last)> waiting = [];

    public async Task<Session> FindSession(string token)
    {
        var digest = Tokens.DigestOf(token);
        lock (gate)
        {
            if (known.TryGet(digest, out var earlier))
                return earlier;
        }

        var session = await worker.Run(() => sessions.Find(token)).ConfigureAwait(false);
        // A session changes as soon as its user is proved, so only proved ones are remembered.
        if (session.IsVerified)
        {
            lock (gate)
                known.Set(digest, session);
        }
        return session;
    }

    public Task<string> Admit(Session session, Func<Task<string>> call) =>
        // A session whose user isn't proved yet has a queue of its own. Somebody who only claims to be the player can't
        // keep him waiting.
        Admit(session.IsVerified ? session.Player.value : $"session {session.Id}", call);

    /// <summary>Runs the call when all that the same caller has asked for before it is answered.</summary>
    public async Task<T> Admit<T>(string caller, Func<Task<T>> call)
    {
        var answered = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Task previous;
        lock (gate)
        {
            (var count, previous) = waiting.GetValueOrDefault(caller, (0, Task.CompletedTask));
            if (count == MaxWaitingCalls)
                throw CallError.TooManyCalls();
            waiting[caller] = (count + 1, answered.Task);
        }
        try
        {
            await previous.ConfigureAwait(false);
            return await call().ConfigureAwait(false);
        }
        finally
        {
            lock (gate)
            {
                var (count, last) = waiting[caller];
                if (count == 1)
                    waiting.Remove(caller);
                else
                    waiting[caller] = (count - 1, last);
            }
            answered.SetResult();
        }
    }
}
