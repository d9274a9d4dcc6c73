using System.Net;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The announcement of a break. It lies on a plain file host, so it can be read while the server is down.</summary>
public sealed class MaintenanceS3Object
{
    public long createdAt;
    public long warnUntil;
    public long waitUntil;
    public long activeUntil;
    public string createdBy = "";

    /// <summary>The ids of users who may play on.</summary>
    public string[]? whitelist;

    public (bool IsActive, MaintenanceConfig? Config) StatusFor(string? userId, long now)
    {
        if (!string.IsNullOrEmpty(userId) && whitelist?.Contains(userId) == true)
            return (false, null);

        var config = new MaintenanceConfig
        {
            type = "maintenanceBreak",
            active = warnUntil < now && now < activeUntil,
            startInUtcSeconds = (int)warnUntil,
            endInUtcSeconds = (int)activeUntil,
            warningInUtcSeconds = (int)waitUntil,
            message = $"{createdBy} {createdAt}",
        };
        return (config.active, config);
    }
}

public static class MaintenanceCheck
{
    const int Attempts = 5;
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(200);
    static readonly TimeSpan Limit = TimeSpan.FromSeconds(3);

    /// <summary>
    /// Starts the check; call this on the main thread. Whatever goes wrong counts as no break.
    /// </summary>
    public static Task<(bool IsActive, MaintenanceConfig? Config)> Start(string? userId)
    {
        var settings = NakamaSettings.Instance;
        if (settings.maintenanceBaseUrl.Length == 0)
            return Task.FromResult<(bool, MaintenanceConfig?)>(default);

        var address = $"{settings.maintenanceBaseUrl}{settings.s3MaintenancePath}Maintenance.json";
        var host = EngineHost.Current;
        var now = Singletons.UtcTimeService.NowInSeconds;
        // A manual clock stands still while its frame waits for the answer, so the wait has no limit then.
        var patience = host.Options.Clock.IsRealTime ? Limit : Timeout.InfiniteTimeSpan;
        var pending = host.BeginPending();
        var check = Task.Run(async () => (await Fetch(address, patience, host.Log))?.StatusFor(userId, now) ?? default);
        check.ContinueWith(_ => pending.Dispose(), TaskScheduler.Default);
        return check;
    }

    static async Task<MaintenanceS3Object?> Fetch(string address, TimeSpan patience, HostLog log)
    {
        using var http = new HttpClient();
        using var limit = new CancellationTokenSource(patience);
        for (var attempt = 0; attempt < Attempts && !limit.IsCancellationRequested; attempt++)
        {
            try
            {
                using var answer = await http.GetAsync(address, limit.Token);
                if (answer.StatusCode == HttpStatusCode.OK)
                    return Json.Deserialize<MaintenanceS3Object>(await answer.Content.ReadAsStringAsync(limit.Token));

                // The host answers 403 for a file that isn't there.
                if (answer.StatusCode != HttpStatusCode.Forbidden)
                    log.Exception(
                        new S3MaintenanceException(
                            $"There was an error getting maintenance info from S3. Status Code: {answer.StatusCode}"
                        )
                    );
                return null;
            }
            catch (Exception exception)
            {
                log.Warning($"Retry s3 maintenance request with retry {attempt}/{Attempts}, {exception.Message}");
                await Task.Delay(Pause);
            }
        }
        log.Warning("Could not reach s3 maintenance, assume there is no maintenance");
        return null;
    }
}
