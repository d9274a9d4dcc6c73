/*
 * Fills a server's file with a new group of players on each of thirty simulated days, and reports
 * its size and the waits of one steady player after each. Visit plays the group's calls, the
 * calendar then jumps a day ahead, and Stay keeps calling until the old replies are gone before it
 * measures. Two more reports follow after a jump of thirty days, the second of them with the
 * deletions done. The server is called directly, while Read opens the same database beside it to
 * change villages and count bytes.
 */
using System.Diagnostics;
using System.Globalization;
using Microsoft.Data.Sqlite;
using Wrenfield.Dunmarrow.DMShared;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Benchmarks;

/// <summary>
/// What a host's file keeps of players who come for a day and never return, and how long somebody else waits while the
/// rest of what they left is deleted. Run with <c>departed</c> and the number of players.
/// </summary>
static class DepartedBenchmark
{
    const int Days = 30;
    const int CallsOfEach = 30;
    /// <summary>
    /// Pasted into SQL between single quotes, so it mustn't contain one itself.
    /// </summary>
    const string Army = """{"ZombieDefault":{"unitTemplateId":"json/units/Unit_Zombie_Default","availableCount":5}}""";

    /// <summary>
    /// Shared by all players, so that no two calls of a run have the same request id.
    /// </summary>
    static int requests;

    public static async Task Run(int players)
    {
        // The file isn't put into the folder for temporary files, which may lie in memory.
        var folder = Directory.CreateDirectory($"artifacts/benchmarks/departed-{Environment.ProcessId}");
        try
        {
            var (file, calendar) = (Path.Combine(folder.FullName, "departed.db"), new Calendar());
            var data = new BalanceFolder(ContentFolder.Balance);
            await using var server = GameServer.GameServer.Open(new() { DataFile = file }, data, calendar);
            for (var day = 1; day <= Days; day++)
            {
                // The division drops the remainder: 1,000 players make 33 a day and 990 in all,
                // and fewer than 30 make none.
                await Visit(server, file, players / Days);
                calendar.Skip(TimeSpan.FromDays(1));
                Console.WriteLine($"After day {day}, {await Stay(server, file)}");
            }
            calendar.Skip(TimeSpan.FromDays(30));
            Console.WriteLine($"A month later, {await Stay(server, file)}");
            Console.WriteLine($"With nothing left to delete, {await Stay(server, file)}");
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Each raids a village and sees to his own.</summary>
    static async Task Visit(GameServer.GameServer server, string file, int players)
    {
        var tokens = new string[players];
        // All names must be claimed before the update below, which reaches only the villages that
        // are in the file by then.
        await Together(async player =>
        {
            tokens[player] = (await server.Login(Identity.Device($"{Guid.NewGuid()}"), create: true)).Token;
            await Call(server, tokens[player], "ClaimPlayerDisplayName", $"\"name\":\"Ann{player}\"");
        });
        // Goes to every village in the file, those of earlier days included. An update returns no
        // row, which Read turns into 0.
        Read(file, $"UPDATE village SET document = json_set(document, '$.units.trainedUnits', json('{Army}'))");
        await Together(async player =>
        {
            await Call(server, tokens[player], "FindMatch", "\"reroll\":0,\"buyResources\":0");
            await Call(server, tokens[player], "StartPendingRaid", "\"unused\":0");
            await Call(server, tokens[player], "FinishRaid", "\"replayData\":{}");
            for (var call = 0; call < CallsOfEach; call++)
                await Call(server, tokens[player], "RotateBuilding", "\"buildingId\":2");
        });

        Task Together(Func<int, ValueTask> play) =>
            Parallel.ForEachAsync(
                Enumerable.Range(0, players),
                new ParallelOptions { MaxDegreeOfParallelism = 100 },
                (player, _) => play(player)
            );
    }

    /// <summary>One player is still there, until no other has more than his last reply left.</summary>
    static async Task<string> Stay(GameServer.GameServer server, string file)
    {
        // The same device each time, so the first report creates this player and the later ones
        // find him again.
        var token = (await server.Login(Identity.Device("the-benchmark"), create: true)).Token;
        var waits = new List<double>();
        // Runs at least one round of 100 calls, and further ones while some player has two replies
        // or more: 5 rows of 3 players go on, 3 rows of 3 players stop. The waits of all rounds
        // count, so those during the deletion are among them.
        do
        {
            for (var call = 0; call < 100; call++)
            {
                var start = Stopwatch.GetTimestamp();
                await Call(server, token, "RequestServerTime", "\"unused\":0");
                waits.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                await Task.Delay(10);
            }
        } while (Read(file, "SELECT count(*) > count(DISTINCT player) FROM reply") > 0);

        waits.Sort();
        // The copies of villages may be none, and the sum of no rows is NULL, which Read couldn't
        // convert; hence the coalesce.
        var needed = Read(
            file,
            """
            SELECT sum(length(account) + length(settings) + length(private)) + (SELECT sum(length(document)) FROM village)
                + (SELECT coalesce(sum(length(document)), 0) FROM village_copy) FROM player
            """
        );
        var free = Read(file, "SELECT freelist_count * page_size FROM pragma_freelist_count, pragma_page_size");
        return $"the file has {new FileInfo(file).Length / 1e6:F0} MB, {needed / 1e6:F0} of them accounts and villages and "
            + $"{free / 1e6:F0} free for the next players. Another player waits {waits[waits.Count / 2]:F1} ms, and "
            + $"{waits[waits.Count * 99 / 100]:F0} ms for one answer in a hundred";
    }

    /// <summary>
    /// Runs any statement and returns the first column of its first row as a number, or 0 if there
    /// is no row.
    /// </summary>
    static long Read(string file, string sql)
    {
        using var connection = new SqliteConnection($"Data Source={file};Pooling=false");
        connection.Open();
        using var command = new SqliteCommand(sql, connection);
        return Convert.ToInt64(command.ExecuteScalar(), CultureInfo.InvariantCulture);
    }

    static async Task Call(GameServer.GameServer server, string token, string id, string fields)
    {
        // Up to 100 players call at once, so a plain increment could give two of them the same
        // number.
        var number = Interlocked.Increment(ref requests);
        var reply = await server.Call(token, id, $$"""{"eventKey":"{{id}}","requestId":"d_{{number}}",{{fields}}}""");
        // One refused call ends the whole run, since figures from a server that did less work
        // would look too good.
        if (reply.Contains("\"error\"", StringComparison.Ordinal))
            throw new InvalidOperationException(reply);
    }

    /// <summary>The machine's clock, which can be set forward.</summary>
    sealed class Calendar : TimeProvider
    {
        TimeSpan ahead;

        public void Skip(TimeSpan time) => ahead += time;

        /// <summary>
        /// Only timestamps are moved, and with them the elapsed times taken from this provider; the
        /// date and the timers stay those of the system. The time skipped is converted into the
        /// clock's own ticks: at 10,000,000 a second, one day adds 864,000,000,000.
        /// </summary>
        public override long GetTimestamp() => base.GetTimestamp() + (long)(ahead.TotalSeconds * TimestampFrequency);
    }
}
