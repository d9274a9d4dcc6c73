using System.Diagnostics;
using System.Globalization;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.Benchmarks;

/// <summary>
/// Does to a host on this machine what a <see cref="Stranger"/> could do, and measures what another player notices. Run
/// with <c>strangers</c>.
/// </summary>
static class StrangersTrial
{
    const string HostName = "Wrenfield.Dunmarrow.GameServer.Host";
    const int Players = 2000;

    static readonly TimeSpan Duration = TimeSpan.FromSeconds(5);

    public static async Task Run()
    {
        var folder = Directory.CreateDirectory($"artifacts/benchmarks/strangers-{Environment.ProcessId}");
        try
        {
            var (data, file) = (new BalanceFolder(ContentFolder.Balance), Path.Combine(folder.FullName, "host.db"));
            await using (var server = GameServer.GameServer.Open(new() { DataFile = file }, data, TimeProvider.System))
                await LoadBenchmark.Gather(server, file, Players);

            var (host, port) = await StartHost(file, Path.Combine(folder.FullName, "log.txt"));
            try
            {
                await Compare(folder, host, port);
            }
            finally
            {
                host.Kill();
                await host.WaitForExitAsync();
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>One of the attacks, in a process of its own: it mustn't get into the way of the player who measures.</summary>
    public static async Task Attack(int port, int number)
    {
        using var stranger = new Stranger(port);
        await stranger.Attack(number, Duration);
    }

    static async Task Compare(DirectoryInfo folder, Process host, int port)
    {
        using var player = new Stranger(port);
        var token = await player.LogIn(LoadBenchmark.DeviceOf(0));
        await Measure();
        foreach (var (number, (name, _, _)) in Stranger.Attacks.Index())
        {
            var (before, written) = (await Measure(), Written());
            using var attack = Process.Start(
                new ProcessStartInfo("dotnet", [typeof(Stranger).Assembly.Location, "stranger", $"{port}", $"{number}"])
                {
                    RedirectStandardOutput = true,
                }
            )!;
            attack.PriorityClass = ProcessPriorityClass.BelowNormal;
            await attack.StandardOutput.ReadLineAsync();
            var during = await Measure();
            host.Refresh();
            var memory = host.WorkingSet64;
            var answers = await attack.StandardOutput.ReadToEndAsync();
            Console.WriteLine(
                $"""
                {name}:
                  another player waits {during / before:F1} times as long ({before:F1} to {during:F1} ms)
                  the host takes {memory >> 20} MB of memory, and its files have grown by {(Written() - written)
                    / 1e6:F1} MB
                  it answered {answers}
                """
            );
        }

        long Written() => folder.EnumerateFiles().Sum(each => each.Length);

        // The median of one call after the other, in milliseconds. It ends before an attack does.
        async Task<double> Measure()
        {
            var (watch, times) = (Stopwatch.StartNew(), new List<double>());
            while (watch.Elapsed < 0.8 * Duration)
            {
                var start = watch.Elapsed;
                await player.Call(token, "RotateBuilding", "\"buildingId\":2");
                times.Add((watch.Elapsed - start).TotalMilliseconds);
            }
            return times.Order().ElementAt(times.Count / 2);
        }
    }

    static async Task<(Process Host, int Port)> StartHost(string file, string log)
    {
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.Combine(own.Parent!.Parent!.FullName, HostName, own.Name, HostName + ".dll");
        var host = Process.Start(
            new ProcessStartInfo("dotnet", [program, "--data", file, "--port", "0"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        var lines = File.CreateText(log);
        host.ErrorDataReceived += (_, line) => lines.WriteLine(line.Data);
        host.BeginErrorReadLine();
        return (await host.StandardOutput.ReadLineAsync())?.Split(' ') is ["listening", var port]
            ? (host, int.Parse(port, CultureInfo.InvariantCulture))
            : throw new InvalidOperationException($"The host didn't start. {log} says why.");
    }
}
