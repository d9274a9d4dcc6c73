using System.Buffers.Text;
using System.Diagnostics;
using Microsoft.Win32.SafeHandles;

namespace DioramaEngine;

/// <summary>
/// Measures what the current thread does. Where Linux tells how long a thread that could run waited for a core, that time is
/// left out: it says how busy the machine is, not what the game does.
/// </summary>
static class ThreadClock
{
    static readonly bool knowsWaits = File.Exists("/proc/thread-self/schedstat");

    // The file stays open, because a frame can send hundreds of letters to the device, and each is timed.
    [ThreadStatic]
    static SafeFileHandle? handle;

    /// <summary>The time since some moment, without the waits for a core.</summary>
    public static TimeSpan Now => Stopwatch.GetElapsedTime(0) - Read().Waiting;

    /// <summary>How long the thread has run on a core; zero where that isn't known.</summary>
    public static TimeSpan Computing => Read().Computing;

    static (TimeSpan Computing, TimeSpan Waiting) Read()
    {
        if (!knowsWaits)
            return default;

        handle ??= File.OpenHandle("/proc/thread-self/schedstat");
        Span<byte> text = stackalloc byte[64];
        text = text[..RandomAccess.Read(handle, text, 0)];
        Utf8Parser.TryParse(text, out long computing, out var length);
        Utf8Parser.TryParse(text[(length + 1)..], out long waiting, out _);
        return (TimeSpan.FromMicroseconds(computing / 1000), TimeSpan.FromMicroseconds(waiting / 1000));
    }
}
