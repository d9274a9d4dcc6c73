/*
 * Turns times held by value views into text: game time, counts of real seconds and Unix moments.
 * The work happens in Show, which splits the seconds with TimeUnits or asks Moments for a span or
 * a date, then writes the result. Some views put it into the label's own pattern through
 * LabelText, others replace the whole text, and the two clock views at the end hand a string to
 * StringView instead. No timer runs here, so a span since a moment is only as fresh as the last
 * Show.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(GameTimeViewWait))]
public abstract class GameTimeView : ValueTypeView<GameTime>
{
    public int Value => RawValue.seconds;
}

/// <summary>Writes the time in place of {0} if the label's own text has one.</summary>
public abstract class GameTimeLabelView : GameTimeView
{
    /// <summary>
    /// Passed by reference to LabelText.PatternOf on every Show, so what is stored here outlasts
    /// the label text that Show overwrites.
    /// </summary>
    string? term;

    public Label Text
    {
        // Each read sends the stored label through FoundLabel and keeps the answer, so a label
        // that was set or found before is offered again first.
        get => field = FoundLabel(field);
        set;
    }

    protected override bool FollowsLanguage => true;

    protected abstract string GetString(TimeUnits time);

    protected override void Show() =>
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), GetString(TimeUnits.Game(Value)));
}

public sealed class GameTimeViewShortText : GameTimeLabelView
{
    protected override string GetString(TimeUnits time) => time.ToShortText();
}

/// <summary>How long the player really waits for that much game time.</summary>
public sealed class GameTimeViewWait : GameTimeLabelView
{
    /// <summary>
    /// The whole span in game seconds is converted to a wait before it is split into units;
    /// converting unit by unit would not give the same text.
    /// </summary>
    protected override string GetString(TimeUnits time) => TimeUnits.WaitFor(time.TotalSeconds).ToUnpaddedText();
}

/// <summary>The same for a number of game seconds.</summary>
public sealed class IntViewWait : IntLabelView
{
    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show() =>
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), TimeUnits.WaitFor(Value).ToUnpaddedText());
}

public sealed class GameTimeViewSingleUnitText : GameTimeLabelView
{
    protected override string GetString(TimeUnits time) => time.ToSingleUnitText();
}

public sealed class GameTimeViewText : GameTimeLabelView
{
    public DisplaySetting Days;
    public DisplaySetting Hours;
    public DisplaySetting Minutes;
    public DisplaySetting Seconds;
    /// <summary>
    /// Extra rules for hours, minutes and seconds, passed to UnitDisplay.Join beside the plain
    /// setting of the same unit. Days have only their plain setting.
    /// </summary>
    public List<DisplayRelativeSettings> ShowHoursSettings = [];
    public List<DisplayRelativeSettings> ShowMinutesSettings = [];
    public List<DisplayRelativeSettings> ShowSecondsSettings = [];

    protected override string GetString(TimeUnits time) =>
        GetDesiredSetup(time.Days, time.Hours, time.Minutes, time.Seconds, time.TotalSeconds);

    /// <summary>
    /// The four counts and the four settings are matched by position, so both must stay in the
    /// order days, hours, minutes, seconds. The counts are expected to be a split of totalSeconds
    /// by the game's day length, since GameHoursPerDay goes along with them.
    /// </summary>
    public string GetDesiredSetup(long days, long hours, long minutes, long seconds, long totalSeconds) =>
        UnitDisplay.Join(
            [days, hours, minutes, seconds],
            totalSeconds,
            TimeUnits.GameHoursPerDay,
            new(Days),
            new(Hours, ShowHoursSettings),
            new(Minutes, ShowMinutesSettings),
            new(Seconds, ShowSecondsSettings)
        );
}

/// <summary>Real seconds as their two largest units, in place of {0} if the label's own text has one.</summary>
public sealed class IntViewDuration : IntLabelView
{
    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show() =>
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), TimeUnits.Real(Value).ToShortText());
}

public class IntToRealTimeTextView : IntLabelView
{
    public DisplaySetting Days;
    public DisplaySetting Hours;
    public DisplaySetting Minutes;
    public DisplaySetting Seconds;

    /// <summary>
    /// Show reads this and not Value, so a subclass can change where the seconds come from and keep
    /// the splitting and joining.
    /// </summary>
    protected virtual long TotalSeconds => Value;

    /// <summary>
    /// Counts and settings pair up by position here too, but with the length of a real day and
    /// without extra rules per unit.
    /// </summary>
    public string GetDesiredSetup(long days, long hours, long minutes, long seconds, long totalSeconds) =>
        UnitDisplay.Join(
            [days, hours, minutes, seconds],
            totalSeconds,
            TimeUnits.RealHoursPerDay,
            new(Days),
            new(Hours),
            new(Minutes),
            new(Seconds)
        );

    protected override void Show()
    {
        var time = TimeUnits.Real(TotalSeconds);
        Text.Text = GetDesiredSetup(time.Days, time.Hours, time.Minutes, time.Seconds, time.TotalSeconds);
    }
}

public sealed class SecondsToRealTimeTextView : IntToRealTimeTextView;

/// <summary>The time since a moment, as it was when the value was set.</summary>
public sealed class IntToRealTimeSpanTextView : IntToRealTimeTextView
{
    /// <summary>
    /// Value is a Unix moment here, not a duration, and is turned into elapsed seconds each time
    /// Show runs.
    /// </summary>
    protected override long TotalSeconds => Moments.SecondsSince(Value);
    protected override bool ShowsPreset => false;
}

public sealed class IntToRealDateTextView : IntLabelView
{
    protected override bool ShowsPreset => false;

    protected override void Show() => Text.Text = Moments.DateOf(Value);
}

public sealed class LongToRealDateTextView : LongView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override void Show() => Text.Text = Moments.DateOf(Value);
}

/// <summary>The time since a moment in its largest unit, as it was when the value was set.</summary>
public sealed class LongToRealTimeSpanTextView : LongView
{
    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override void Show() => Text.Text = TimeUnits.Real(Moments.SecondsSince(Value)).ToSingleUnitText();
}

static class Moments
{
    /// <summary>
    /// A moment that lies ahead gives 0, never a negative span: with the clock at 1000, moment 940
    /// gives 60 and moment 1060 gives 0. Without a time service the clock counts as 0, so moments
    /// after 1970 began give 0 too.
    /// </summary>
    public static long SecondsSince(long unixSeconds) =>
        Math.Max(0, (Singletons.UtcTimeService?.NowInSeconds ?? 0) - unixSeconds);

    /// <summary>
    /// The date stays in UTC, as nothing converts it to local time. Format "f" is the long date
    /// with the short time, in the language of Localization. Seconds beyond the range of DateTime
    /// throw.
    /// </summary>
    public static string DateOf(long unixSeconds) =>
        DateTime.UnixEpoch.AddSeconds(unixSeconds).ToString("f", Localization.Culture);
}

/// <summary>A clock text such as "01:02:05". The separators stay when parts are left out.</summary>
public sealed class IntViewSecondsToTimeString : IntToTextView
{
    public TimeFormat timeFormat;
    /// <summary>
    /// Blanks a unit when the whole value is smaller than one of that unit, not when its own count
    /// is zero: 3600 still shows "00" minutes, while 59 becomes "::59" in HHMMSS.
    /// </summary>
    public bool DontShowZeroValues;
    /// <summary>
    /// The digit counts are minimums filled up with zeros: with 2, a 5 becomes "05" and 123 stays
    /// whole.
    /// </summary>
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
        // An undefined format leaves the last text standing.
        if (!Enum.IsDefined(timeFormat))
            return;

        var time = TimeUnits.Real(Value);
        var hasDays = timeFormat == TimeFormat.DDHHMMSS;
        // Without a days part the hours must carry the days, so they come from the undivided
        // value. With the default settings 90061 seconds give "01:01:01:01" in DDHHMMSS and
        // "25:01:01" in HHMMSS.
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
        if (DontShowZeroValues && Value < unitSeconds)
            return "";

        var number = count.ToString(CultureInfo.InvariantCulture).PadLeft(digits, '0');
        var name = LocalizeValueStrings ? Localization.Translate(unit) : unit;
        return ShowValueStringAfterValue ? number + name : name + number;
    }
}

/// <summary>A clock text without the days.</summary>
public sealed class FloatViewSecondsToTimeString : FloatToTextView
{
    /// <summary>
    /// Rounding to thousandths before the cut to whole seconds absorbs float error: 59.9996 shows
    /// as "00:01:00", but 59.9 as "00:00:59". Days are dropped and not added to the hours, so 90061
    /// gives "01:01:01".
    /// </summary>
    protected override void Show()
    {
        var time = TimeUnits.Real((long)Math.Round(Value, 3));
        StringView.RawValue = $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }
}
