using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using System.Text;

namespace DioramaEngine;

/// <summary>When each part of the program's start was done, for <c>--start-times</c>.</summary>
public static class StartTimes
{
    static readonly Lock gate = new();
    static readonly DateTime begin = BeginOfProcess();
    static readonly StringBuilder table = new("  seconds  processor  compiling  memory  of it managed  done\n");

    /// <summary>Whether times are noted at all.</summary>
    public static bool IsOn { get; set; }

    /// <summary>Notes that this part of the start is done. Any thread may call it.</summary>
    public static void Note(string part)
    {
        if (!IsOn)
            return;

        lock (gate)
            table.AppendLine(
                CultureInfo.InvariantCulture,
                $"{(DateTime.Now - begin).TotalSeconds, 9:F2}{Environment.CpuUsage.TotalTime.TotalSeconds, 11:F2}{JitInfo.GetCompilationTime().TotalSeconds, 11:F2}{Environment.WorkingSet >> 20, 5} MB{GC.GetGCMemoryInfo().TotalCommittedBytes >> 20, 12} MB  {part}"
            );
    }

    /// <summary>One line a part. The times of processor and compiler are those of all threads.</summary>
    public static string Describe()
    {
        lock (gate)
            return table.ToString();
    }

    static DateTime BeginOfProcess()
    {
        using var process = Process.GetCurrentProcess();
        return process.StartTime;
    }
}
