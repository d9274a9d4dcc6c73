using System.Globalization;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.GameServer.Host;

/// <summary>
/// Warns the players while a file holds the time when the server will close, such as 2030-01-31T22:00Z. The lines below
/// it are shown to them. An emptied file calls the warning off.
/// </summary>
static class MaintenanceFile
{
    static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromSeconds(2);

    public static async Task Watch(string file, GameServer server, Action<string> log, CancellationToken stopping)
    {
        var known = "";
        using var timer = new PeriodicTimer(TimeBetweenLooks);
        try
        {
            do
            {
                var text = File.Exists(file)
                    ? (await File.ReadAllTextAsync(file, stopping).ConfigureAwait(false)).Trim()
                    : "";
                if (text == known)
                    continue;

                known = text;
                if (text != "" && Parse(text) is null)
                    log($"{file} doesn't begin with a time.");
                await server.Warn(Parse(text)).ConfigureAwait(false);
            } while (await timer.WaitForNextTickAsync(stopping).ConfigureAwait(false));
        }
        catch (OperationCanceledException) { }
    }

    static MaintenanceConfig? Parse(string text)
    {
        string[] parts = [.. text.Split('\n', 2), ""];
        return DateTimeOffset.TryParse(
            parts[0],
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal,
            out var start
        )
            ? new()
            {
                type = "",
                message = parts[1].Trim(),
                startInUtcSeconds = (int)start.ToUnixTimeSeconds(),
            }
            : null;
    }
}
