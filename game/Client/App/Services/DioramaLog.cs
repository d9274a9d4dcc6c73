namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Leads the simulation's log into the engine's.</summary>
public sealed class DioramaLog : ILog
{
    public void Debug(string message) => Log.Info(message);

    public void Exception(Exception exception) => Log.Exception(exception);
}

public class EmptyAssert : IAssert
{
    public void True(bool condition, string message) { }

    public void False(bool condition, string message) { }

    public void NotNull(object? value, string message) { }
}

/// <summary>The checks of a debug build, which let everything pass too.</summary>
public sealed class DioramaAssert : EmptyAssert;
