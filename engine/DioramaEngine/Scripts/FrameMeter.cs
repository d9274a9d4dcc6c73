/*
 * Collects the time, allocated bytes and draw calls of each frame that PlayScript runs while a
 * meter is set, and sums them up as text. Measure takes readings around one frame and stores the
 * differences, one entry per list. The totals for compiling and collecting count from the meter's
 * creation. Compiling and garbage are read for the current thread, so create and use a meter on
 * the thread that runs the frames.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime;

namespace DioramaEngine;

/// <summary>What frames cost the main thread, in time and in garbage.</summary>
sealed class FrameMeter
{
    /// <summary>The milliseconds above which a player feels that a frame was late.</summary>
    const double LongFrame = 50;

    readonly List<double> milliseconds = [];
    readonly List<long> bytes = [];
    readonly List<int> draws = [];
    readonly List<string> longFrames = [];
    readonly TimeSpan compiledBefore = JitInfo.GetCompilationTime(currentThread: true);
    readonly TimeSpan pausedBefore = GC.GetTotalPauseDuration();

    TimeSpan Compiling => JitInfo.GetCompilationTime(currentThread: true) - compiledBefore;
    TimeSpan Collecting => GC.GetTotalPauseDuration() - pausedBefore;

    public void Measure(EngineHost host, int line, Action runFrame)
    {
        // Only a script's frames wait for the workers; a player's don't.
        host.WaitForPending();
        // These counters only grow, so the state before the frame is kept to tell this frame's
        // share if it turns out long.
        var (sent, compiled, paused) = (host.SendingTime, Compiling, Collecting);
        var (start, computed) = (ThreadClock.Now, ThreadClock.Computing);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        runFrame();
        // Read before the meter stores or formats anything, so its own garbage stays out of the
        // figure. From here on bytes.Count is this frame's number, counted from 1.
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        var time = ThreadClock.Now - start;
        milliseconds.Add(time.TotalMilliseconds);
        draws.Add(host.Service<Stage>().List.Calls.Length);
        if (time.TotalMilliseconds > LongFrame)
            longFrames.Add(
                $"{time.TotalMilliseconds:F0} ms in frame {bytes.Count}, line {line}; of them "
                    + $"{(ThreadClock.Computing - computed).TotalMilliseconds:F0} computing, "
                    + $"{(host.SendingTime - sent).TotalMilliseconds:F0} for sending pictures, "
                    + $"{(Compiling - compiled).TotalMilliseconds:F0} for compiling, "
                    + $"{(Collecting - paused).TotalMilliseconds:F0} for collecting"
            );
    }

    /// <summary>
    /// Max, Average and Percentile would throw on empty lists, hence the separate answer.
    /// </summary>
    public override string ToString() =>
        bytes.Count == 0
            ? "no frames"
            : string.Create(
                CultureInfo.InvariantCulture,
                $"{bytes.Count} frames. Time: median {Percentile(milliseconds, 50):F1} ms, 95% {Percentile(milliseconds, 95):F1} ms, "
                    + $"99% {Percentile(milliseconds, 99):F1} ms, worst {milliseconds.Max():F1} ms. "
                    + $"In all: compiling {Compiling.TotalMilliseconds:F0} ms, collecting {Collecting.TotalMilliseconds:F0} ms. "
                    + $"Garbage: median {Percentile(bytes, 50)} B, mean {bytes.Average():F0} B. "
                    + $"Draws: median {Percentile(draws, 50)}, most {draws.Max()}."
            ) + string.Concat(longFrames.Select(frame => $"\n  {frame}"));

    /// <summary>
    /// The index is rounded down: of 10 values, 95% gives 9 * 95 / 100 = 8, the ninth smallest, and
    /// the median of two is the lower one.
    /// </summary>
    static T Percentile<T>(List<T> values, int percent) => values.Order().ElementAt((values.Count - 1) * percent / 100);
}
