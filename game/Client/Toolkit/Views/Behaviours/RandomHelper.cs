namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Chance for what is only seen. The bounds may come in either order.</summary>
public static class RandomHelper
{
    /// <summary>
    /// Returns a number within the bounds, but never <paramref name="dontRepeat"/> unless nothing else is possible.
    /// </summary>
    public static int GetRandomIntSafe(int min, int max, bool inclusiveMax, int? dontRepeat = null)
    {
        var low = Math.Min(min, max);
        var count = Math.Max(min, max) - low + (inclusiveMax ? 1 : 0);
        if (count < 2)
            return low;
        if (dontRepeat is not { } skipped || skipped < low || skipped >= low + count)
            return low + EngineRandom.Shared.Next(count);

        var drawn = low + EngineRandom.Shared.Next(count - 1);
        return drawn >= skipped ? drawn + 1 : drawn;
    }

    public static float GetRandomFloatSafe(float min, float max) => EngineRandom.Range(min, max);
}
