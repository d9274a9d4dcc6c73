using System.Diagnostics;

namespace DioramaEngine;

/// <summary>How much memory the program takes, in bytes.</summary>
public static class MemoryInfo
{
    /// <summary>What the runtime holds for managed objects.</summary>
    public static long ManagedHeap => GC.GetGCMemoryInfo().TotalCommittedBytes;

    /// <summary>What managed objects fill, those that nobody needs any more included.</summary>
    public static long ManagedUsed => GC.GetTotalMemory(forceFullCollection: false);

    /// <summary>What lies in the machine's memory now.</summary>
    public static long Allocated => Environment.WorkingSet;

    /// <summary>What the program may use without asking for more.</summary>
    public static long Reserved
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            return Math.Max(process.PrivateMemorySize64, Allocated);
        }
    }
}
