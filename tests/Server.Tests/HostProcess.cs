using System.Diagnostics;
using System.Globalization;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>The server as a process of its own, on a free port.</summary>
sealed class HostProcess(Process process, int port) : IDisposable
{
    const string Name = "Wrenfield.Dunmarrow.GameServer.Host";

    public int Port => port;

    public static async Task<HostProcess> Start(string dataFile, params string[] options)
    {
        // The server is built beside the tests, in the same configuration.
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.Combine(own.Parent!.Parent!.FullName, Name, own.Name, Name + ".dll");
        var process = Process.Start(
            new ProcessStartInfo("dotnet", [program, "--data", dataFile, "--port", "0", .. options])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        var errors = process.StandardError.ReadToEndAsync();
        return (await process.StandardOutput.ReadLineAsync())?.Split(' ') is ["listening", var port]
            ? new(process, int.Parse(port, CultureInfo.InvariantCulture))
            : throw new InvalidOperationException($"The server didn't start: {await errors}");
    }

    /// <summary>Kills the process without warning.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
    }
}
