namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The clock. It follows the server's time, so a wrong device clock changes nothing.</summary>
public interface IUtcTimeService
{
    long? OriginTime { get; }

    /// <summary>Sets the clock. Called at login and whenever a reply carries the server's time.</summary>
    void SetOriginTime(long utcSeconds);

    void Freeze();
    void Unfreeze();
    long NowInSeconds { get; }
    long NowMilliSeconds { get; }
    DateTime Now { get; }
    DateTime FromSeconds(long seconds);
    int SecondsLeftUntilNextDay();
    int SecondsLeftUntilNextDay(long utcSeconds);
    bool IsToday(long seconds);
    UtcTimeServiceInfo GetInfo();
    long UTCMinutesToSeconds(long utcMinute);

    /// <summary>How long the application may rest before it starts anew.</summary>
    int GetTimeOutSeconds(IBalanceValuesProvider balanceValuesProvider);

    /// <summary>Sets how long the application may rest; -1 goes back to the balance data.</summary>
    void SetTimeOutSeconds(int newTimeOutSeconds);
}

/// <summary>The device's time until the server has told its own; from then on that, carried on by a stopwatch.</summary>
public sealed class UtcTimeService(TimeProvider device) : IUtcTimeService
{
    public const int SecondsPerDay = 86_400;
    const int NoTimeOutOverride = -1;

    TimeSpan passedBeforeFreeze;
    long? runningSince;
    int timeOutSeconds = NoTimeOutOverride;

    public long? OriginTime { get; private set; }

    public long NowMilliSeconds =>
        OriginTime is { } origin ? origin * 1000 + PassedMilliSeconds : device.GetUtcNow().ToUnixTimeMilliseconds();

    public long NowInSeconds => NowMilliSeconds / 1000;
    public DateTime Now => FromSeconds(NowInSeconds);

    TimeSpan Passed => passedBeforeFreeze + (runningSince is { } start ? device.GetElapsedTime(start) : TimeSpan.Zero);
    long PassedMilliSeconds => Passed.Ticks / TimeSpan.TicksPerMillisecond;

    public static int GetDayForSeconds(long seconds) => (int)Math.Floor(seconds / (double)SecondsPerDay);

    public void SetOriginTime(long utcSeconds) =>
        (OriginTime, passedBeforeFreeze, runningSince) = (utcSeconds, TimeSpan.Zero, device.GetTimestamp());

    public void Freeze() => (passedBeforeFreeze, runningSince) = (Passed, null);

    public void Unfreeze()
    {
        if (OriginTime is not null)
            runningSince ??= device.GetTimestamp();
    }

    public DateTime FromSeconds(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    public int SecondsLeftUntilNextDay() => SecondsLeftUntilNextDay(NowInSeconds);

    public int SecondsLeftUntilNextDay(long utcSeconds) => (int)(SecondsPerDay - utcSeconds % SecondsPerDay);

    public bool IsToday(long seconds) => GetDayForSeconds(seconds) == GetDayForSeconds(NowInSeconds);

    public long UTCMinutesToSeconds(long utcMinute) => utcMinute * 60;

    public UtcTimeServiceInfo GetInfo() =>
        new()
        {
            originTime = OriginTime ?? 0,
            hasOriginTime = OriginTime is not null,
            secondsPassed = PassedMilliSeconds / 1000,
            nowInSeconds = NowInSeconds,
        };

    public int GetTimeOutSeconds(IBalanceValuesProvider balanceValuesProvider) =>
        timeOutSeconds != NoTimeOutOverride ? timeOutSeconds : balanceValuesProvider.GetMisc().appTimeoutSeconds;

    public void SetTimeOutSeconds(int newTimeOutSeconds) => timeOutSeconds = newTimeOutSeconds;
}
