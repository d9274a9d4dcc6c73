/*
 * Splits a number of seconds into days, hours, minutes and seconds and writes them as text.
 * TimeUnits works out each unit from the total when asked, with 4 hours to a day of game time or
 * 24 to a real one, and its texts follow fixed rules. With UnitDisplay the caller gives a rule for
 * each unit: Join first settles the modes from days down to seconds, carrying amounts into smaller
 * units on the way, and then writes the text.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A number of seconds in its units. A day of game time has four hours.</summary>
public readonly record struct TimeUnits(long TotalSeconds, int HoursPerDay)
{
    public const int GameHoursPerDay = 4;
    public const int RealHoursPerDay = 24;

    public static TimeUnits Game(long seconds) => new(seconds, GameHoursPerDay);

    public static TimeUnits Real(long seconds) => new(seconds, RealHoursPerDay);

    /// <summary>The real time in which that much game time passes in this village, rounded up.</summary>
    public static TimeUnits WaitFor(long gameSeconds)
    {
        // A village without a game time config runs at speed 1, so game and real seconds are the
        // same.
        var speed = ViewContexts.Core.VillageEntity is { HasGameTimeConfig: true } village
            ? GameTimeRules.DaySpeed(
                village.GameTimeConfig.Factor,
                ViewContexts.Meta.Balance.GetGameTimeBalanceValues()
            )
            : 1;
        // At speed 3, 100 game seconds take 33.3 real ones and give 34, so the wait does not end
        // early. A speed of 0 or less cannot divide, and the seconds are kept as they are.
        return Real(speed > 0 ? (long)Math.Ceiling(gameSeconds / speed) : gameSeconds);
    }

    /// <summary>
    /// The length of the day changes days and hours only: 90000 seconds are 1 day and 1 hour in
    /// real time, but 6 days and 1 hour in game time, where a day has 14400 seconds.
    /// </summary>
    public long Days => TotalSeconds / (3600 * HoursPerDay);
    public long Hours => TotalSeconds / 3600 % HoursPerDay;
    public long Minutes => TotalSeconds / 60 % 60;
    public long Seconds => TotalSeconds % 60;

    /// <summary>The two largest units: "1h 06m".</summary>
    public string ToShortText() =>
        this switch
        {
            { Days: >= 1, Hours: >= 1 } => $"{Days}d {Hours}h",
            { Days: >= 1, Minutes: >= 1 } => $"{Days}d {Minutes:00}m",
            { Days: >= 1 } => $"{Days}d {Seconds:00}s",
            { Hours: >= 1 } => $"{Hours}h {Minutes:00}m",
            { Minutes: >= 1 } => $"{Minutes:00}m {Seconds:00}s",
            _ => $"{Seconds}s",
        };

    /// <summary>The same without a leading zero: "1m 06s".</summary>
    public string ToUnpaddedText() => TotalSeconds > 0 ? ToShortText().TrimStart('0') : ToShortText();

    /// <summary>The largest unit; only hours are rounded.</summary>
    public string ToSingleUnitText() =>
        this switch
        {
            { Days: >= 1 } => $"{Days}d",
            { Hours: >= 1 } => $"{Hours + (Minutes > 29 ? 1 : 0)}h",
            { Minutes: >= 1 } => $"{Minutes}m",
            _ => $"{Seconds}s",
        };
}

[Flags]
public enum DisplaySetting
{
    None = 0,
    HideIfZero = 1,
    /// <summary>
    /// Has two effects: Join does not fill the unit in when it is hidden between shown ones, and
    /// the two rules that depend on larger units apply whatever those do.
    /// </summary>
    AllowHideInMiddle = 2,
    HideAndAddToSmallerUnit = 4,
    ShowForZeroSeconds = 8,
    HideOnShowLargerUnit = 16,
    Hide = 32,
}

/// <summary>Exactly which of the larger units must be shown.</summary>
[Flags]
public enum DisplayRelativeSettings
{
    /// <summary>
    /// The values match the bits that Join collects: 1 for the next larger unit, 2 for the one
    /// above it, 4 for the third. None asks that no larger unit is shown.
    /// </summary>
    None = 0,
    ShowOnlyIfOneHigherIsShown = 1,
    ShowOnlyIfTwoHigherIsShown = 2,
    ShowOnlyIfThreeHigherIsShown = 4,
}

public enum DisplayMode
{
    AddToSmallerUnit,
    DontDisplay,
    Display,
}

public readonly record struct UnitDisplay(DisplaySetting Setting, List<DisplayRelativeSettings>? ShowOnlyIf = null)
{
    static readonly string[] unitLetters = ["d", "h", "m", "s"];

    /// <summary>Such as "1d 0h 05m": days, hours, minutes and seconds, each as its rule says.</summary>
    public static string Join(
        Span<long> values,
        long totalSeconds,
        int hoursPerDay,
        params ReadOnlySpan<UnitDisplay> rules
    )
    {
        // How many of the next smaller unit make one day, hour and minute.
        ReadOnlySpan<int> inSmallerUnit = [hoursPerDay, 60, 60];
        Span<DisplayMode> modes = stackalloc DisplayMode[4];
        var largerShown = 0;
        for (var unit = 0; unit < 4; unit++)
        {
            // Reads the value after any carry from above, so 0 hours that took over a day no
            // longer count as zero.
            modes[unit] = rules[unit].GetDesiredDisplayMode(values[unit], totalSeconds, largerShown);
            // Writes into the caller's span: 1 day and 2 hours at 24 hours a day become 26 hours.
            // Seconds have no smaller unit to go to.
            if (modes[unit] == DisplayMode.AddToSmallerUnit && unit < 3)
                values[unit + 1] += values[unit] * inSmallerUnit[unit];
            // Shifts the larger units up and adds this one as the lowest bit. With days shown and
            // hours hidden, minutes see 2; with both shown, 3.
            largerShown = largerShown * 2 + (modes[unit] == DisplayMode.Display ? 1 : 0);
        }

        var text = "";
        for (var unit = 0; unit < 4; unit++)
        {
            // A hidden unit is written after all when something stands before it and a shown unit
            // follows, as the hours in "1d 0h 05m". A unit added to the smaller one is not filled
            // in, since its amount is already there.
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

    /// <summary>One unit with a blank behind it, or nothing.</summary>
    public static string GetString(string format, string unitString, long value, DisplayMode displayMode) =>
        displayMode == DisplayMode.Display
            ? $"{value.ToString(format, CultureInfo.InvariantCulture)}{unitString} "
            : "";

    /// <summary>
    /// The first rule that applies wins. Hide beats everything, a total of 0 looks only at
    /// ShowForZeroSeconds, and a single unit of 0 looks only at HideIfZero.
    /// </summary>
    public DisplayMode GetDesiredDisplayMode(long value, long totalSeconds, int largerShown)
    {
        var mayHide = Setting.HasFlag(DisplaySetting.AllowHideInMiddle);
        if (Setting.HasFlag(DisplaySetting.Hide))
            return DisplayMode.DontDisplay;
        if (totalSeconds == 0)
            return ShownIf(Setting.HasFlag(DisplaySetting.ShowForZeroSeconds));
        if (value == 0)
            return ShownIf(!Setting.HasFlag(DisplaySetting.HideIfZero));
        // Once a larger unit is shown the amount stays in its own unit, unless AllowHideInMiddle
        // is set.
        if (Setting.HasFlag(DisplaySetting.HideAndAddToSmallerUnit) && (largerShown == 0 || mayHide))
            return DisplayMode.AddToSmallerUnit;
        if (Setting.HasFlag(DisplaySetting.HideOnShowLargerUnit) && (largerShown != 0 || mayHide))
            return DisplayMode.DontDisplay;
        // No list, or an empty one, sets no condition. Otherwise the pattern must match exactly:
        // for minutes a list with only 3 needs days and hours both shown, and days alone, which
        // give 2, are not enough.
        return ShownIf(ShowOnlyIf is null or [] || ShowOnlyIf.Contains((DisplayRelativeSettings)largerShown));
    }

    static DisplayMode ShownIf(bool isShown) => isShown ? DisplayMode.Display : DisplayMode.DontDisplay;
}
