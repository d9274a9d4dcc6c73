using System.Diagnostics;
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Times the steps of loading, on the main thread. Calls are compiled only where DEBUG_LOADING is defined.</summary>
public static class DebugStopwatch
{
    const string Symbol = "DEBUG_LOADING";

    static readonly Dictionary<string, long> starts = [];

    [Conditional(Symbol)]
    public static void Start(string id)
    {
        if (!starts.TryAdd(id, Stopwatch.GetTimestamp()))
            throw new InvalidOperationException($"The stopwatch {id} is running already.");
    }

    /// <summary>Ends the measurement and logs the message, with the elapsed time in place of {0}.</summary>
    [Conditional(Symbol)]
    public static void StopAndLog(string id, string message)
    {
        if (!starts.Remove(id, out var start))
            throw new InvalidOperationException($"The stopwatch {id} is not running.");
        Log.Info(string.Format(CultureInfo.InvariantCulture, message, Stopwatch.GetElapsedTime(start)));
    }
}
