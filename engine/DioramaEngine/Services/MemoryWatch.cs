namespace DioramaEngine;

/// <summary>Tells the game when the computer's memory runs short: once, and again only after there was enough.</summary>
/// <param name="readLoad">Returns how full the memory is; 1 is too full. By default the runtime is asked.</param>
public sealed class MemoryWatch(Func<double>? readLoad = null)
{
    const float SecondsBetweenLooks = 5;
    const double Relief = 0.95;

    readonly Func<double> readLoad = readLoad ?? ReadLoad;
    float nextLookAt;
    bool isShort;

    /// <summary>Call it each frame.</summary>
    public void Look()
    {
        if (Time.UnscaledNow < nextLookAt)
            return;

        nextLookAt = Time.UnscaledNow + SecondsBetweenLooks;
        var wasShort = isShort;
        isShort = readLoad() >= (wasShort ? Relief : 1);
        if (isShort && !wasShort)
            EngineApplication.ReportLowMemory();
    }

    // The runtime looks at the memory of the whole computer, or of its container, each time it collects garbage. Above
    // this threshold it begins to save memory itself.
    static double ReadLoad()
    {
        var memory = GC.GetGCMemoryInfo();
        return memory.HighMemoryLoadThresholdBytes > 0
            ? (double)memory.MemoryLoadBytes / memory.HighMemoryLoadThresholdBytes
            : 0;
    }
}
