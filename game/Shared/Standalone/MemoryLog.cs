/*
 * Collects messages and exceptions in memory in the order they arrive; the other checks go through
 * True, so they record failures in the same way.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Keeps what a simulation logs. A failed check counts as an exception.</summary>
public sealed class MemoryLog : ILog, IAssert
{
    public List<string> Lines { get; } = [];
    public List<Exception> Exceptions { get; } = [];

    public void Debug(string message) => Lines.Add(message);

    public void Exception(Exception exception) => Exceptions.Add(exception);

    /// <summary>
    /// A failure is stored, not thrown, so the caller runs on after it.
    /// </summary>
    public void True(bool condition, string message)
    {
        if (!condition)
            Exceptions.Add(new DebugException(message));
    }

    public void False(bool condition, string message) => True(!condition, message);

    public void NotNull(object? value, string message) => True(value is not null, message);
}
