using static Wrenfield.Dunmarrow.Diorama.GameTimeViewText;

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

/// <summary>The rule by which one unit of a duration is shown.</summary>
readonly record struct UnitDisplay(DisplaySetting Setting, List<DisplayRelativeSettings>? ShowOnlyIf = null)
{
    static readonly string[] unitLetters = ["d", "h", "m", "s"];

    /// <summary>
    /// Returns a text such as "1d 0h 05m": days, hours, minutes and seconds, each as its rule says.
    /// </summary>
    public static string Join(
        Span<long> values,
        long totalSeconds,
        int hoursPerDay,
        params ReadOnlySpan<UnitDisplay> rules
    )
    {
        ReadOnlySpan<int> inSmallerUnit = [hoursPerDay, 60, 60];
        Span<DisplayMode> modes = stackalloc DisplayMode[4];
        var largerShown = 0;
        for (var unit = 0; unit < 4; unit++)
        {
            modes[unit] = GetDesiredDisplayMode(
                values[unit],
                totalSeconds,
                rules[unit].Setting,
                largerShown,
                rules[unit].ShowOnlyIf
            );
            if (modes[unit] == DisplayMode.AddToSmallerUnit && unit < 3)
                values[unit + 1] += values[unit] * inSmallerUnit[unit];
            largerShown = largerShown * 2 + (modes[unit] == DisplayMode.Display ? 1 : 0);
        }

        var text = "";
        for (var unit = 0; unit < 4; unit++)
        {
            var fillsGap =
                modes[unit] == DisplayMode.DontDisplay
                && !rules[unit].Setting.HasFlag(DisplaySetting.AllowHideInMiddle)
                && text != ""
                && modes[(unit + 1)..].Contains(DisplayMode.Display);
            text += GetString(
                unit < 2 ? "0" : "00",
                unitLetters[unit],
                values[unit],
                fillsGap ? DisplayMode.Display : modes[unit]
            );
        }
        return text.TrimEnd();
    }
}
