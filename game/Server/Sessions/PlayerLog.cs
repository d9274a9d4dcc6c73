using System.Collections.Concurrent;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Writes what players have caused into the server's log. Each may fill only so many lines, since anybody could fill the
/// disk with them; his next line says how many were left out before it. For any thread.
/// </summary>
sealed class PlayerLog(Action<string> log, ServerClock clock)
{
    const int LinesAtOnce = 20;
    const int SecondsForLine = 20;

    readonly Allowance<PlayerId> lines = new(clock, LinesAtOnce, SecondsForLine);
    readonly ConcurrentDictionary<PlayerId, int> leftOut = new();

    public void Write(PlayerId player, string line)
    {
        if (!lines.Take(player))
        {
            leftOut.AddOrUpdate(player, 1, (_, count) => count + 1);
            return;
        }
        if (leftOut.TryRemove(player, out var missing))
            log($"{missing} lines of {player} were left out.");
        log(line);
    }
}
