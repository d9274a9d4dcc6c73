namespace Wrenfield.Dunmarrow.DMShared;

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
