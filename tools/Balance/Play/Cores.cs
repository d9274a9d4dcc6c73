namespace Balance;

/// <summary>How nights are played side by side.</summary>
static class Cores
{
    /// <summary>
    /// One night on each core. A night takes seconds, which the thread pool mistakes for a standstill: without this limit
    /// it adds threads until hundreds of nights fill the memory.
    /// </summary>
    public static readonly ParallelOptions All = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };
}
