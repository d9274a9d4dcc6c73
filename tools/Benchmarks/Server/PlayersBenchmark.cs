/*
 * Times three kinds of lists on two servers that run side by side in one process, one with 100
 * players and one with 10,000. Crowd.Gather opens a server, creates one real player through it and
 * multiplies him with SQL in its file. Compare then lets the two crowds take turns in short
 * slices, and Milliseconds turns each slice into the mean time of a call. Both servers are
 * disposed before the folder with their files is deleted.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Wrenfield.Dunmarrow.DMShared;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Benchmarks;

/// <summary>
/// What lists of players cost when many play on a server, against a server of few. Both take turns, since the speed of
/// a busy machine drifts, and the median of their ratios counts. Run with <c>players</c>.
/// </summary>
static class PlayersBenchmark
{
    const int Few = 100;
    const int Many = 10_000;
    /// <summary>
    /// Must be even and at least 2, since Median averages the two values in the middle.
    /// </summary>
    const int Pairs = 10;

    static readonly TimeSpan Slice = TimeSpan.FromSeconds(0.3);

    public static async Task Run()
    {
        var folder = Directory.CreateDirectory($"artifacts/benchmarks/players-{Environment.ProcessId}");
        try
        {
            await using var few = await Crowd.Gather(Path.Combine(folder.FullName, "few.db"), Few);
            await using var many = await Crowd.Gather(Path.Combine(folder.FullName, "many.db"), Many);
            foreach (
                var (name, call) in new (string, Func<Crowd, Task>)[]
                {
                    ("A page of the leaderboard", crowd => crowd.ReadBoard()),
                    ("A search for a name", crowd => crowd.Search()),
                    ("The list of a league", crowd => crowd.ReadLeague()),
                }
            )
                await Compare(name, () => call(few), () => call(many));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static async Task Compare(string name, Func<Task> few, Func<Task> many)
    {
        // These rounds are thrown away, so that compiling and first reads don't count.
        for (var warmUp = 0; warmUp < 3; warmUp++)
            _ = (await Milliseconds(few), await Milliseconds(many));
        var costs = new List<(double Few, double Many)>();
        for (var pair = 0; pair < Pairs; pair++)
            costs.Add((await Milliseconds(few), await Milliseconds(many)));
        // The last figure is the median of the ratios within each pair, so it may differ from the
        // quotient of the two medians before it.
        Console.WriteLine(
            $"{name}: {Median(costs.Select(cost => cost.Few)):F2} ms with {Few} players, "
                + $"{Median(costs.Select(cost => cost.Many)):F2} ms with {Many}, "
                + $"{Median(costs.Select(cost => cost.Many / cost.Few)):F1} times as much (target: 3 or less)"
        );
    }

    /// <summary>
    /// The call under way when the slice ends is finished and counted, and the time is read after
    /// it. Work that takes a whole second is thus run once and reported as 1,000 ms.
    /// </summary>
    static async Task<double> Milliseconds(Func<Task> work)
    {
        var (watch, count) = (Stopwatch.StartNew(), 0);
        for (; watch.Elapsed < Slice; count++)
            await work();
        return watch.Elapsed.TotalMilliseconds / count;
    }

    /// <summary>
    /// Right only for exactly as many values as there are pairs: of 10 it skips 4 and averages the
    /// fifth and sixth.
    /// </summary>
    static double Median(IEnumerable<double> values) => values.Order().Skip(Pairs / 2 - 1).Take(2).Average();

    /// <summary>A server on which one player has been copied until there are enough.</summary>
    sealed class Crowd(GameServer.GameServer server, string token) : IAsyncDisposable
    {
        /// <summary>
        /// Season and league are read from the file once the copies are made, since the requests
        /// for the lists must name them.
        /// </summary>
        string season = "";
        string league = "";
        int middle;
        /// <summary>
        /// Counts the requests of this crowd. A plain increment will do, because its calls are
        /// awaited one after another.
        /// </summary>
        int number;

        public static async Task<Crowd> Gather(string file, int players)
        {
            var data = new BalanceFolder(ContentFolder.Balance);
            var server = GameServer.GameServer.Open(new() { DataFile = file }, data, TimeProvider.System);
            var token = (await server.Login(Identity.Device("the-benchmark"), create: true)).Token;
            var crowd = new Crowd(server, token) { middle = players / 2 };
            // Comes before the copying, which takes over the player as he then stands in the file.
            await crowd.Call("ClaimPlayerDisplayName", "\"name\":\"Ann\"");

            using var connection = new SqliteConnection($"Data Source={file};Pooling=false");
            connection.Open();
            // Everything is written in one transaction. The player is first set aside in a
            // temporary table, so that the insert doesn't read the table it fills. Whole-number
            // division makes the leagues: copies 1 to 49 join the original in his, 50 to 99 share
            // the next, and so on. A league thus has 50 players on either server, and only the
            // number of leagues grows. Trophies repeat after 3,000 copies, so the large server has
            // ties.
            using var copy = new SqliteCommand(
                """
                BEGIN IMMEDIATE;
                CREATE TEMP TABLE copy AS
                    WITH RECURSIVE copy (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM copy WHERE n < $1) SELECT n FROM copy;
                CREATE TEMP TABLE original AS SELECT * FROM player;
                INSERT INTO player (id, account, settings, private, last_active, folded_name)
                    SELECT 'copy ' || n, json_set(account, '$.mainVillageId', 'copy ' || n, '$.displayName', 'Player ' || n),
                        settings, private, last_active, 'PLAYER ' || n
                    FROM copy, original;
                INSERT INTO village (id, owner, document)
                    SELECT 'copy ' || n, 'copy ' || n, document FROM copy, (SELECT document FROM village LIMIT 1);
                INSERT INTO season_score (season, player, league, trophies)
                    SELECT season, 'copy ' || n, iif(n < 50, league, league || n / 50), n % 3000
                    FROM copy, (SELECT season, league FROM season_score LIMIT 1);
                COMMIT
                """,
                connection
            );
            // The original counts as one of the players, so 100 of them need 99 copies.
            copy.Parameters.AddWithValue("$1", players - 1);
            copy.ExecuteNonQuery();

            // Leaves out the copies, most of which have a league with a number appended.
            using var read = new SqliteCommand(
                "SELECT season, league FROM season_score WHERE player NOT LIKE 'copy%'",
                connection
            );
            using var row = read.ExecuteReader();
            row.Read();
            (crowd.season, crowd.league) = (row.GetString(0), row.GetString(1));
            return crowd;
        }

        /// <summary>
        /// Starts in the middle of the board, at 50 or at 5,000, so that the cost of reaching a
        /// distant page shows.
        /// </summary>
        public Task ReadBoard() =>
            Call(
                "GetLeaderboard",
                $"\"leaderboardShortCode\":\"TrophiesRating.{season}\",\"offset\":{middle},\"entryCount\":50,\"social\":false"
            );

        /// <summary>
        /// On the small server 11 names begin with this and on the large one 1,111, so both have
        /// more than the ten asked for.
        /// </summary>
        public Task Search() => Call("SearchPlayer", "\"searchQuery\":\"player 1\",\"skip\":0,\"limit\":10");

        public Task ReadLeague() =>
            Call("GetLeagueInfoLeaderboard", $"\"leagueId\":\"{league}\",\"offset\":0,\"limit\":50");

        /// <summary>
        /// The crowd owns the server that Gather opened for it.
        /// </summary>
        public ValueTask DisposeAsync() => server.DisposeAsync();

        async Task Call(string key, string fields)
        {
            var reply = await server.Call(
                token,
                key,
                $$"""{"eventKey":"{{key}}","requestId":"d_{{++number}}",{{fields}}}"""
            );
            if (reply.Contains("\"error\"", StringComparison.Ordinal))
                throw new InvalidOperationException(reply);
        }
    }
}
