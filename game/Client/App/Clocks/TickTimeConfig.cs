namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public sealed class TickTimeConfig
{
    /// <summary>The length of a tick in seconds.</summary>
    public float timePerTick = 1f / 30;

    /// <summary>The most ticks of one frame at normal speed.</summary>
    public int maxTicks = 1;

    /// <summary>The longest frame, in seconds. A longer one counts as this.</summary>
    public float maxClientDeltaTime = 0.1f;

    /// <summary>The milliseconds for which the player must hold a text until it is copied.</summary>
    public int clipboardTimeSpanMs = 1000;

    /// <summary>The tick is a hair shorter than a thirtieth, so that 30 frames a second never miss one.</summary>
    public static TickTimeConfig ForGame() => new() { timePerTick = 0.0333333f, maxTicks = 5 };
}

public sealed class DioramaTickTimeConverter(TickTimeConfig tickTimeConfig) : ITickTimeConverter
{
    public int GetTicksForTime(float time) => (int)Math.Round((double)(time / tickTimeConfig.timePerTick));

    public float GetTimeForTicks(long ticks) => ticks * tickTimeConfig.timePerTick;
}
