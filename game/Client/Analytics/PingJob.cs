using System.Net.NetworkInformation;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The result of a ping, in milliseconds: its way to the host and back, and when the job last and first looked for the
/// answer.
/// </summary>
public readonly record struct PingResult(int? googlePing, int? gamesparksForwardPing, int? gamesparksAvailablePing)
{
    public override string ToString() =>
        $"PingResult: [{nameof(googlePing)}:{googlePing}, {nameof(gamesparksForwardPing)}:{gamesparksForwardPing}, {nameof(gamesparksAvailablePing)}:{gamesparksAvailablePing}";
}

/// <summary>Tests whether a host answers, and logs how long it took.</summary>
public sealed class PingJob : ExecutablePooledProgressResult<PingResult>
{
    const int PatienceSeconds = 30;

    IUtcTimeService clock = null!;
    SceneObject? marker;
    Task<int?> ping = Task.FromResult<int?>(null);
    long startUtcMilliseconds;
    long timeoutUtcSeconds;
    int? lastLook;
    int? firstLook;

    public PingJob Init(IUtcTimeService utcTimeService, string host)
    {
        clock = utcTimeService;
        (startUtcMilliseconds, timeoutUtcSeconds) = (clock.NowMilliSeconds, clock.NowInSeconds + PatienceSeconds);
        lastLook = firstLook = null;
        ping = Measure(host);
        // The marker shows in the list of scene objects that a test is running.
        marker = new("PingTestPlatform");
        return this;
    }

    protected override bool InternalExecute()
    {
        if (clock.NowInSeconds <= timeoutUtcSeconds)
        {
            lastLook = (int)(clock.NowMilliSeconds - startUtcMilliseconds);
            firstLook ??= lastLook;
            if (!ping.IsCompleted)
                return false;
        }

        var result = new PingResult(ping.IsCompleted ? ping.Result : null, lastLook, firstLook);
        Log.Info(result.ToString());
        EngineObject.Destroy(marker);
        SetResult(result);
        return true;
    }

    protected override void ReturnToPool() => SingletonsPoolHelper.ReturnGeneric(this);

    static async Task<int?> Measure(string host)
    {
        try
        {
            using var sender = new Ping();
            var reply = await sender.SendPingAsync(host, PatienceSeconds * 1000).ConfigureAwait(false);
            return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : null;
        }
        catch (Exception exception) when (exception is PingException or PlatformNotSupportedException)
        {
            // Some systems let only an administrator send a ping.
            return null;
        }
    }
}
