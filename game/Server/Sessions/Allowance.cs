namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>How often each may do something: so many times at once, and then once in so many seconds. For any thread.</summary>
sealed class Allowance<T>(ServerClock clock, int atOnce, int secondsForOne)
    where T : notnull
{
    const int MaxRemembered = 100_000;

    readonly Lock gate = new();
    readonly RecentlyUsed<T, long> usedUntil = new(MaxRemembered);

    /// <summary>Counts one more, unless it would be too many.</summary>
    public bool Take(T who)
    {
        lock (gate)
        {
            var now = clock.UtcSeconds;
            var until = Math.Max(usedUntil.TryGet(who, out var earlier) ? earlier : 0, now) + secondsForOne;
            if (until > now + (long)atOnce * secondsForOne)
                return false;

            usedUntil.Set(who, until);
            return true;
        }
    }
}
