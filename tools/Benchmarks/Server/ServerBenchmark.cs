/*
 * Runs two measurements, each on a file of its own in a folder that is deleted at the end. Compare
 * sets the server's rate for moving a building against that of plain SQLite transactions, and
 * Refuse shows how much of the rate is left when some calls are refused. Both rely on PerSecond,
 * which repeats a piece of work for one slice, and on Median, which expects one value for each
 * pair. Crowd builds the large village and serves the load benchmark too.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Wrenfield.Dunmarrow.DMShared;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Benchmarks;

/// <summary>
/// Moves a building in a village of 120, beside bare transactions that write the same bytes into a copy of the file.
/// A disk's speed drifts, so the two take turns and the median of their ratios counts. Run with <c>server</c>.
/// </summary>
static class ServerBenchmark
{
    const int Buildings = 120;
    /// <summary>
    /// Must be even, since Median averages the two values in the middle.
    /// </summary>
    const int Pairs = 10;
    const int Players = 100;

    static readonly TimeSpan Slice = TimeSpan.FromSeconds(0.5);

    public static async Task Run()
    {
        // The file isn't put into the folder for temporary files, which may lie in memory.
        var folder = Directory.CreateDirectory($"artifacts/benchmarks/server-{Environment.ProcessId}");
        try
        {
            await Compare(Path.Combine(folder.FullName, "server.db"), Path.Combine(folder.FullName, "bare.db"));
            await Refuse(Path.Combine(folder.FullName, "players.db"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static async Task Compare(string serverFile, string bareFile)
    {
        var data = new BalanceFolder(ContentFolder.Balance);
        await using var server = GameServer.GameServer.Open(new() { DataFile = serverFile }, data, TimeProvider.System);
        var token = (await server.Login(Identity.Device("the-benchmark"), create: true)).Token;
        // Move and WriteBare both count it up, so a request id of the bare transactions can't meet
        // one that was copied with the file.
        var number = 0;

        string[] villages = new string[2];
        string reply;
        using (var file = Open(serverFile))
        {
            // The village has to be enlarged before the first move, so that the server's work and
            // the copied file both have the full size.
            Execute(
                file,
                "UPDATE village SET document = $1",
                Crowd((string)Execute(file, "SELECT document FROM village")!)
            );
            // Checked here because later replies aren't looked at. The bare transactions also
            // store this text as their reply.
            reply = await Move();
            if (JsonNode.Parse(reply)!["error"] is not null)
                throw new InvalidOperationException(reply);
            // Keeps the village as it is after each of two moves. The first move has number 1 and
            // goes to x = 24, the second to x = 23, so the two documents differ in where the
            // building stands.
            for (var index = 0; index < villages.Length; index++, await Move())
                villages[index] = (string)Execute(file, "SELECT document FROM village")!;
            // Copies the database in its present state, with the large village and the replies so
            // far. The target file mustn't have any content yet.
            Execute(file, "VACUUM INTO $1", bareFile);
        }

        using var bare = Open(bareFile);
        // Holds the whole transaction in one command, so that each round only sets two parameters
        // and runs it. The file has a single player, so the insert adds one reply.
        using var write = new SqliteCommand(
            "BEGIN IMMEDIATE; UPDATE village SET document = $1; INSERT INTO reply SELECT id, $2, $3, $4, 0 FROM player; COMMIT",
            bare
        );
        var (document, request) = (write.Parameters.AddWithValue("$1", ""), write.Parameters.AddWithValue("$2", ""));
        write.Parameters.AddWithValue("$3", new string('d', 44));
        write.Parameters.AddWithValue("$4", reply);

        // These rounds are long enough for the compiler's second tier.
        for (var warmUp = 0; warmUp < 6; warmUp++)
        {
            await PerSecond(Move);
            await PerSecond(WriteBare);
        }
        var rates = new List<(double Server, double Bare)>();
        for (var pair = 0; pair < Pairs; pair++)
            rates.Add((await PerSecond(Move), await PerSecond(WriteBare)));

        Console.WriteLine($"Village: {Buildings} buildings, {villages[0].Length / 1000.0:F1} kB");
        Console.WriteLine($"Server:  {Median(rates.Select(rate => rate.Server)):F0} calls a second");
        Console.WriteLine($"Bare:    {Median(rates.Select(rate => rate.Bare)):F0} transactions a second");
        Console.WriteLine($"Ratio:   {Median(rates.Select(rate => rate.Server / rate.Bare)):F2} (target: 0.7 or more)");

        // The number is counted up before the position is worked out, so successive calls go to x
        // = 23 and x = 24 in turn, and the building really moves.
        Task<string> Move() =>
            server.Call(
                token,
                "MoveBuilding",
                $$"""{"eventKey":"MoveBuilding","requestId":"d_{{++number}}","buildingId":2,"targetPosition":{"x":{{23 + number % 2}},"y":22},"rotate":false}"""
            );

        // Works synchronously and returns a finished task, so that PerSecond can time it just like
        // a call to the server. Switching between the two documents makes each update change the
        // village.
        Task WriteBare()
        {
            (document.Value, request.Value) = (villages[++number % 2], $"d_{number}");
            write.ExecuteNonQuery();
            return Task.CompletedTask;
        }
    }

    /// <summary>Many players take turns, with and without a refusal among each hundred calls.</summary>
    static async Task Refuse(string file)
    {
        var data = new BalanceFolder(ContentFolder.Balance);
        await using var server = GameServer.GameServer.Open(new() { DataFile = file }, data, TimeProvider.System);
        var tokens = new string[Players];
        for (var player = 0; player < Players; player++)
            tokens[player] = (await server.Login(Identity.Device($"benchmark {player}"), create: true)).Token;
        var number = 0;

        for (var warmUp = 0; warmUp < 4; warmUp++)
            await PerSecond(() => Rotate(refused: false));
        var ratios = new List<double>();
        // One call more than there are players lies between two refusals, so that they meet everybody in turn.
        for (var pair = 0; pair < Pairs; pair++)
        {
            var undisturbed = await PerSecond(() => Rotate(refused: false));
            // The condition is evaluated before Rotate counts up. At number 202 the call gets
            // number 203 and goes to player 3; the next refusal, at 303, goes to player 4. The
            // result is divided by the rate measured just before, so 0.9 means that a tenth was
            // lost.
            ratios.Add(await PerSecond(() => Rotate(refused: number % (Players + 1) == 0)) / undisturbed);
        }
        Console.WriteLine(
            $"Of {Players} players' rate, {Median(ratios):F2} is left when 1 % of their calls are refused"
        );

        // Doesn't check the reply, since some calls are meant to fail.
        Task Rotate(bool refused) =>
            server.Call(
                tokens[++number % Players],
                "RotateBuilding",
                $$"""{"eventKey":"RotateBuilding","requestId":"d_{{number}}","buildingId":{{(refused ? 999 : 2)}}}"""
            );
    }

    /// <summary>Fills the village up with fences, on free ground away from where the tower moves.</summary>
    public static string Crowd(string document)
    {
        var balance = new BalanceValuesProvider(new BalanceFolder(ContentFolder.Balance));
        var village = Json.Deserialize<VillageConfig>(document);
        var (buildings, templateId) = (village.building.buildings, new TemplateId("json/buildings/Building_Fence_00"));
        // Tries the cells in rows of 20, so cell 45 lies 5 across and 2 up from the offset. A cell
        // where the fence doesn't fit is passed over, and the loop ends only when 120 buildings
        // stand, so the ground must have room for them. A village that already has so many gets no
        // fence.
        for (var cell = 0; buildings.Count < Buildings; cell++)
        {
            var position = balance.GetGrid().buildableOffset + new Int2(cell % 20, cell / 20);
            var fence = BuildRules.CreateBuilding(templateId, balance.GetBuilding(templateId), position, false, 0);
            // The key comes from the village's own counter, which is saved with it, so buildings
            // added later don't collide with the fences.
            if (VillageRules.Fits(fence, village, balance))
                buildings.Add(new(village.building.index++), fence);
        }
        return Json.SerializeCompact(village);
    }

    /// <summary>
    /// The last piece of work may run past the slice, and the rate is taken over the time that
    /// really went by.
    /// </summary>
    static async Task<double> PerSecond(Func<Task> work)
    {
        var (watch, count) = (Stopwatch.StartNew(), 0);
        for (; watch.Elapsed < Slice; count++)
            await work();
        return count / watch.Elapsed.TotalSeconds;
    }

    static double Median(IEnumerable<double> values) => values.Order().Skip(Pairs / 2 - 1).Take(2).Average();

    static SqliteConnection Open(string file)
    {
        var connection = new SqliteConnection($"Data Source={file};Pooling=false");
        connection.Open();
        // Commits go to the write-ahead log, and with FULL each of them waits until the log is
        // synced to the disk. The second setting isn't kept in the file, so each connection needs
        // it anew.
        Execute(connection, "PRAGMA journal_mode = WAL");
        Execute(connection, "PRAGMA synchronous = FULL");
        return connection;
    }

    /// <summary>
    /// Returns the first value of the result, or null if there is no row. The parameter is always
    /// added, also for statements that don't use it.
    /// </summary>
    static object? Execute(SqliteConnection connection, string sql, string value = "")
    {
        using var command = new SqliteCommand(sql, connection);
        command.Parameters.AddWithValue("$1", value);
        return command.ExecuteScalar();
    }
}
