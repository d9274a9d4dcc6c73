using System.Globalization;
using Wrenfield.Dunmarrow.DMShared;

namespace Wrenfield.Dunmarrow.GameServer.Host;

/// <summary>
/// Warns the players while a file holds the time when the server will close, such as 2030-01-31T22:00Z. After a space, it
/// may say when the server will open again. The lines below it are shown to them. From that time on nobody can log in,
/// until the file is emptied.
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
                var text = known;
                try
                {
                    text = File.Exists(file)
                        ? (await File.ReadAllTextAsync(file, stopping).ConfigureAwait(false)).Trim()
                        : "";
                }
                catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
                {
                    // Whoever writes or deletes the file may hold it for a moment. The next look finds what he has done.
                }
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
        string[] times = [.. parts[0].Trim().Split(' ', 2), ""];
        return ReadTime(times[0]) is { } start
            ? new()
            {
                type = "",
                message = parts[1].Trim(),
                startInUtcSeconds = start,
                endInUtcSeconds = ReadTime(times[1]) ?? 0,
            }
            : null;
    }

    static int? ReadTime(string text) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time)
            ? (int)time.ToUnixTimeSeconds()
            : null;
}
