namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>
/// Says on the terminal how far a long bake is. The build that starts the baker keeps its output to itself, and a first
/// start would look as if it hung; so this writes to the terminal directly. Without one it is silent.
/// </summary>
/// <param name="work">What the player reads in front of the figure.</param>
/// <param name="steps">How often <see cref="Advance"/> will be called.</param>
sealed class Progress(string work, int steps) : IDisposable
{
    // A bake that only recalls what it knows is over sooner.
    static readonly TimeSpan silence = TimeSpan.FromSeconds(2);

    readonly DateTime start = DateTime.UtcNow;
    readonly StreamWriter? terminal = TryOpen();
    int done;
    int shownPercent = -1;

    /// <summary>Counts one more step as done. Any thread may call it.</summary>
    public void Advance()
    {
        int percent = 100 * Interlocked.Increment(ref done) / steps;
        if (terminal is null || percent == shownPercent || DateTime.UtcNow - start < silence)
            return;

        lock (terminal)
        {
            shownPercent = percent;
            terminal.Write($"\r{work}, which happens once: {percent} % ");
        }
    }

    public void Dispose()
    {
        if (shownPercent >= 0)
            terminal?.WriteLine();
        terminal?.Dispose();
    }

    static StreamWriter? TryOpen()
    {
        try
        {
            string name = OperatingSystem.IsWindows() ? "CONOUT$" : "/dev/tty";
            return new(new FileStream(name, FileMode.Open, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            return null;
        }
    }
}
