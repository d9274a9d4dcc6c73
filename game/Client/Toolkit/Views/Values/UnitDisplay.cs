/*
 * Turns a duration, split into days, hours, minutes and seconds, into text. Join first fixes a
 * mode for each unit from the largest down, carrying values into smaller units, and then builds
 * the text, since filling a gap needs the modes of later units.
 */
using static Wrenfield.Dunmarrow.Diorama.GameTimeViewText;

namespace Wrenfield.Dunmarrow.Diorama;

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
        // Factors for carrying down: with 24 hours per day, 1 day and 2 hours become 26 hours if
        // days are added to hours.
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
            // Changes the caller's span. Seconds have no smaller unit to go to.
            if (modes[unit] == DisplayMode.AddToSmallerUnit && unit < 3)
                values[unit + 1] += values[unit] * inSmallerUnit[unit];
            // One bit per larger unit, the nearest lowest: days shown and hours not gives 2.
            largerShown = largerShown * 2 + (modes[unit] == DisplayMode.Display ? 1 : 0);
        }

        var text = "";
        for (var unit = 0; unit < 4; unit++)
        {
            // A hidden unit between two shown ones appears after all, as the 0h in "1d 0h 05m",
            // unless its setting allows the gap.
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
