using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Wrenfield.Dunmarrow.DMShared;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Benchmarks;

/// <summary>
/// Many players on one server, each of whom calls every five seconds: how long they wait, and how many calls a second it
/// could answer at most. Run with <c>load</c> and the number of players.
/// </summary>
static class LoadBenchmark
{
    const int SecondsBetweenCalls = 5;
    const int PlayersAtOnce = 500;

    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(10);
    static readonly TimeSpan Duration = TimeSpan.FromSeconds(20);

    /// <summary>The village changes with most calls. One in twenty is a list of other players.</summary>
    static readonly (string Id, string Fields)[] Calls =
    [
        .. Enumerable.Repeat(("RotateBuilding", "\"buildingId\":2"), 12),
        .. Enumerable.Repeat(("SavePlayerSettings", """ "settings":{"ints":{"seen":1}} """), 3),
        .. Enumerable.Repeat(("RequestServerTime", "\"unused\":0"), 2),
        .. Enumerable.Repeat(("GetLatestMailTimestamp", "\"unused\":0"), 2),
        ("SearchPlayer", """ "searchQuery":"player 1","skip":0,"limit":20 """),
    ];

    public static async Task Run(int players)
    {
        // The file isn't put into the folder for temporary files, which may lie in memory.
        var folder = Directory.CreateDirectory($"artifacts/benchmarks/load-{Environment.ProcessId}");
        try
        {
            var data = new BalanceFolder(ContentFolder.Balance);
            var file = Path.Combine(folder.FullName, "load.db");
            await using var server = GameServer.GameServer.Open(new() { DataFile = file }, data, TimeProvider.System);
            var tokens = await Gather(server, file, players);
            // The first call of each player is the dearest: it reads him from the file.
            while (requests < tokens.Length)
                await Hurry(server, tokens, WarmUp);
            var (rate, processorMs) = await Hurry(server, tokens, Duration);
            var waits = await Pace(server, tokens, Duration);
            Console.WriteLine(
                $"{players} players: at most {rate:F0} calls a second, each with {processorMs:F2} ms of processor time. With "
                    + $"one every {SecondsBetweenCalls} seconds from each, half are answered within "
                    + $"{waits[waits.Length / 2]:F1} ms and 99 % within {waits[waits.Length * 99 / 100]:F0} ms"
            );
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Copies one player, who has a village of the usual size, and logs all of them in.</summary>
    public static async Task<string[]> Gather(GameServer.GameServer server, string file, int players)
    {
        var token = (await server.Login(Identity.Device("the-benchmark"), create: true)).Token;
        await Call(server, token, 0, "ClaimPlayerDisplayName", "\"name\":\"Ann\"");
        using (var connection = new SqliteConnection($"Data Source={file};Pooling=false"))
        {
            connection.Open();
            using var copy = new SqliteCommand(
                """
                CREATE TEMP TABLE original AS SELECT account, settings, private, document FROM player, village;
                UPDATE village SET document = $2;
                """,
                connection
            );
            var village = ServerBenchmark.Crowd(Text(connection, "SELECT document FROM village"));
            copy.Parameters.AddWithValue("$2", village);
            copy.ExecuteNonQuery();

            using var transaction = connection.BeginTransaction();
            using var insert = new SqliteCommand(
                """
                INSERT INTO player (id, account, settings, private, last_active, folded_name)
                    SELECT $1, json_set(account, '$._id', $1, '$.mainVillageId', $1, '$.displayName', $3), settings,
                        private, 0, upper($3) FROM original;
                INSERT INTO village SELECT $1, $1, json_set($2, '$._id', $1, '$.ownerPlayerId', $1);
                INSERT INTO identity VALUES ('Device', $4, $1);
                """,
                connection,
                transaction
            );
            for (var number = 0; number < players; number++)
            {
                insert.Parameters.Clear();
                insert.Parameters.AddWithValue("$1", $"copy {number}");
                insert.Parameters.AddWithValue("$2", village);
                insert.Parameters.AddWithValue("$3", $"Player {number}");
                insert.Parameters.AddWithValue("$4", DigestOf(DeviceOf(number)));
                insert.ExecuteNonQuery();
            }
            transaction.Commit();
        }

        var tokens = new string[players];
        await Parallel.ForEachAsync(
            Enumerable.Range(0, players),
            new ParallelOptions { MaxDegreeOfParallelism = 100 },
            async (number, _) =>
                tokens[number] = (await server.Login(Identity.Device(DeviceOf(number)), create: false)).Token
        );
        return tokens;
    }

    /// <summary>
    /// So many players take turns and call as fast as they are answered. Returns the calls a second, and what one costs
    /// on all threads together.
    /// </summary>
    static async Task<(double PerSecond, double ProcessorMs)> Hurry(
        GameServer.GameServer server,
        string[] tokens,
        TimeSpan duration
    )
    {
        var (watch, next, before) = (Stopwatch.StartNew(), -1, Environment.CpuUsage.TotalTime);
        await Task.WhenAll(Enumerable.Range(0, PlayersAtOnce).Select(_ => Task.Run(Play)));
        var processor = Environment.CpuUsage.TotalTime - before;
        return ((next + 1) / watch.Elapsed.TotalSeconds, processor.TotalMilliseconds / (next + 1));

        async Task Play()
        {
            while (watch.Elapsed < duration)
                await CallNumber(server, tokens, Interlocked.Increment(ref next));
        }
    }

    /// <summary>Returns how long each call waited for its answer, in milliseconds and in order.</summary>
    static async Task<double[]> Pace(GameServer.GameServer server, string[] tokens, TimeSpan duration)
    {
        var (watch, waits, calls) = (Stopwatch.StartNew(), new ConcurrentBag<double>(), new List<Task>());
        var perSecond = tokens.Length / (double)SecondsBetweenCalls;
        while (watch.Elapsed < duration)
        {
            while (calls.Count < watch.Elapsed.TotalSeconds * perSecond)
                calls.Add(Ask(calls.Count));
            await Task.Delay(1);
        }
        // A server that can't keep up would take minutes to answer them all.
        await Task.WhenAny(Task.WhenAll(calls), Task.Delay(duration));
        var unanswered = Enumerable.Repeat(double.PositiveInfinity, calls.Count(call => !call.IsCompleted));
        return [.. waits.Order(), .. unanswered];

        async Task Ask(int number)
        {
            var due = TimeSpan.FromSeconds(number / perSecond);
            await CallNumber(server, tokens, number);
            waits.Add((watch.Elapsed - due).TotalMilliseconds);
        }
    }

    static int requests;

    static Task CallNumber(GameServer.GameServer server, string[] tokens, int number)
    {
        // The players' calls are shifted against each other, so that the kinds come mixed.
        var (id, fields) = Calls[(number + number / tokens.Length) % Calls.Length];
        return Call(server, tokens[number % tokens.Length], Interlocked.Increment(ref requests), id, fields);
    }

    static async Task Call(GameServer.GameServer server, string token, int number, string id, string fields)
    {
        var reply = await server.Call(token, id, $$"""{"eventKey":"{{id}}","requestId":"d_{{number}}",{{fields}}}""");
        if (reply.Contains("\"error\"", StringComparison.Ordinal))
            throw new InvalidOperationException(reply);
    }

    public static string DeviceOf(int number) => $"the-device-{number}";

    static string DigestOf(string secret) => Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    static string Text(SqliteConnection connection, string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        return (string)command.ExecuteScalar()!;
    }
}
