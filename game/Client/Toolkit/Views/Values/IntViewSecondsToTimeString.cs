/*
 * Builds clock texts from seconds and passes them to a StringView. The int view splits its number
 * with TimeUnits.Real, lets Part format each unit by the settings, and joins the results. The
 * float view has a fixed layout of two digits for each unit.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Turns seconds into a clock text such as "01:02:05". The separators stay when parts are left out.
/// </summary>
public sealed class IntViewSecondsToTimeString : IntToTextView
{
    public TimeFormat timeFormat;
    public bool DontShowZeroValues;
    public int LeastDaysDigitCount = 2;
    public int LeastHoursDigitCount = 2;
    public int LeastMinutesDigitCount = 2;
    public int LeastSecondsDigitCount = 2;
    public string SeparationString = ":";
    public bool LocalizeValueStrings;
    public bool ShowValueStringAfterValue;
    public string DayString = "";
    public string HourString = "";
    public string MinuteString = "";
    public string SecondString = "";

    public enum TimeFormat
    {
        HHMMSS,
        DDHHMMSS,
    }

    protected override bool FollowsLanguage => LocalizeValueStrings;

    protected override void Show()
    {
        // A format number outside the enumeration leaves the text unchanged.
        if (!Enum.IsDefined(timeFormat))
            return;

        var time = TimeUnits.Real(Value);
        var hasDays = timeFormat == TimeFormat.DDHHMMSS;
        // Without a days part the hours take the days in: 90000 seconds are 25 hours, not 1 day
        // and 1 hour. The first entry must stay the days, as the join below drops it by position.
        string[] parts =
        [
            Part(time.Days, 86400, LeastDaysDigitCount, DayString),
            Part(hasDays ? time.Hours : Value / 3600, 3600, LeastHoursDigitCount, HourString),
            Part(time.Minutes, 60, LeastMinutesDigitCount, MinuteString),
            Part(time.Seconds, 1, LeastSecondsDigitCount, SecondString),
        ];
        StringView.RawValue = string.Join(SeparationString, hasDays ? parts : parts[1..]);
    }

    string Part(long count, int unitSeconds, int digits, string unit)
    {
        // The whole value is compared, not the count of this unit. So 3600 keeps its minutes as
        // "00", while 59 leaves hours and minutes empty and becomes "::59" with the usual
        // settings.
        if (DontShowZeroValues && Value < unitSeconds)
            return "";

        // Padding only adds zeros; 125 hours keep their three digits.
        var number = count.ToString(CultureInfo.InvariantCulture).PadLeft(digits, '0');
        var name = LocalizeValueStrings ? Localization.Translate(unit) : unit;
        return ShowValueStringAfterValue ? number + name : name + number;
    }
}

/// <summary>Turns seconds into a clock text without the days.</summary>
public sealed class FloatViewSecondsToTimeString : FloatToTextView
{
    protected override void Show()
    {
        // Rounding to thousandths comes before the cast cuts off the fraction, so 59.9996 counts
        // as 60 seconds but 59.9 as 59.
        var time = TimeUnits.Real((long)Math.Round(Value, 3));
        StringView.RawValue = $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }
}
