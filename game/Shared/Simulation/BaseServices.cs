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

/// <summary>Ticks to real seconds and back; only the client asks.</summary>
public interface ITickTimeConverter
{
    int GetTicksForTime(float time);
    float GetTimeForTicks(long ticks);
}

public interface ILog
{
    void Debug(string message);
    void Exception(Exception exception);
}

/// <summary>Checks for development. The game goes on when one fails.</summary>
public interface IAssert
{
    void True(bool condition, string message);
    void False(bool condition, string message);
    void NotNull(object? value, string message);
}

/// <summary>Hands out an object that may be replaced while the game runs.</summary>
public interface IDependencyProvider<T>
{
    T Get();
}

public sealed class ConstantDependencyProvider<T>(T value) : IDependencyProvider<T>
{
    public T Get() => value;
}

public partial record struct UtcTimeServiceInfo
{
    public long originTime;
    public bool hasOriginTime;
    public long secondsPassed;
    public long nowInSeconds;
}
