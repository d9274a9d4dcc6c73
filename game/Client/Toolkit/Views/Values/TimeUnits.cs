namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A number of seconds in its units. A day of game time has four hours.</summary>
public readonly record struct TimeUnits(long TotalSeconds, int HoursPerDay)
{
    public const int GameHoursPerDay = 4;
    public const int RealHoursPerDay = 24;

    public static TimeUnits Game(long seconds) => new(seconds, GameHoursPerDay);

    public static TimeUnits Real(long seconds) => new(seconds, RealHoursPerDay);

    /// <summary>The real time in which that much game time passes in this village.</summary>
    public static TimeUnits WaitFor(long gameSeconds)
    {
        var speed = ViewContexts.Core.VillageEntity is { HasGameTimeConfig: true } village
            ? GameTimeRules.DaySpeed(
                village.GameTimeConfig.Factor,
                ViewContexts.Meta.Balance.GetGameTimeBalanceValues()
            )
            : 1;
        return Real(speed > 0 ? (long)Math.Ceiling(gameSeconds / speed) : gameSeconds);
    }

    public long Days => TotalSeconds / (3600 * HoursPerDay);
    public long Hours => TotalSeconds / 3600 % HoursPerDay;
    public long Minutes => TotalSeconds / 60 % 60;
    public long Seconds => TotalSeconds % 60;

    /// <inheritdoc cref="GameTimeViewShortText.GetString"/>
    public string ToShortText() => GameTimeViewShortText.GetString(Days, Hours, Minutes, Seconds);

    /// <summary>Returns the short text without its leading zero: "1m 06s".</summary>
    public string ToUnpaddedText() => TotalSeconds > 0 ? ToShortText().TrimStart('0') : ToShortText();

    /// <inheritdoc cref="GameTimeViewSingleUnitText.GetString"/>
    public string ToSingleUnitText() => GameTimeViewSingleUnitText.GetString(Days, Hours, Minutes, Seconds);
}
