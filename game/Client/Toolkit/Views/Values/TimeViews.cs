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
    string? term;

    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override bool FollowsLanguage => true;

    protected abstract string TextOf(TimeUnits time);

    protected override void Show() =>
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), TextOf(TimeUnits.Game(Value)));
}

public sealed class GameTimeViewShortText : GameTimeLabelView
{
    /// <summary>Returns the two largest units of a time, such as "1h 06m".</summary>
    public static string GetString(long days, long hours, long minutes, long seconds) =>
        (days, hours, minutes) switch
        {
            (>= 1, >= 1, _) => $"{days}d {hours}h",
            (>= 1, _, >= 1) => $"{days}d {minutes:00}m",
            (>= 1, _, _) => $"{days}d {seconds:00}s",
            (_, >= 1, _) => $"{hours}h {minutes:00}m",
            (_, _, >= 1) => $"{minutes:00}m {seconds:00}s",
            _ => $"{seconds}s",
        };

    protected override string TextOf(TimeUnits time) => time.ToShortText();
}

/// <summary>Shows how long the player really waits for that much game time.</summary>
public sealed class GameTimeViewWait : GameTimeLabelView
{
    protected override string TextOf(TimeUnits time) => TimeUnits.WaitFor(time.TotalSeconds).ToUnpaddedText();
}

/// <summary>Shows a time that was counted in real seconds, as that until the next gift is.</summary>
public sealed class GameTimeViewRealText : GameTimeLabelView
{
    protected override string TextOf(TimeUnits time) => TimeUnits.Real(time.TotalSeconds).ToUnpaddedText();
}

/// <summary>Shows how long the player really waits for a number of game seconds.</summary>
public sealed class IntViewWait : IntLabelView
{
    /// <summary>
    /// What shows the wait that is left, if this number is a saving. Waits are rounded up, so the saving is worked out
    /// from the rounded ones: it and the rest add up to the listed time.
    /// </summary>
    public IntViewWait? remaining;

    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show()
    {
        var wait = remaining is null
            ? TimeUnits.WaitFor(Value)
            : TimeUnits.Real(
                TimeUnits.WaitFor(Value + remaining.Value).TotalSeconds
                    - TimeUnits.WaitFor(remaining.Value).TotalSeconds
            );
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), wait.ToUnpaddedText());
        Text.Enabled = remaining is null || wait.TotalSeconds > 0;
    }
}

public sealed class GameTimeViewSingleUnitText : GameTimeLabelView
{
    /// <summary>The largest unit; only hours are rounded.</summary>
    public static string GetString(long days, long hours, long minutes, long seconds) =>
        days >= 1 ? $"{days}d"
        : hours >= 1 ? $"{hours + (minutes > 29 ? 1 : 0)}h"
        : minutes >= 1 ? $"{minutes}m"
        : $"{seconds}s";

    protected override string TextOf(TimeUnits time) => time.ToSingleUnitText();
}

public sealed class GameTimeViewText : GameTimeLabelView
{
    public DisplaySetting Days;
    public DisplaySetting Hours;
    public DisplaySetting Minutes;
    public DisplaySetting Seconds;
    public List<DisplayRelativeSettings> ShowHoursSettings = [];
    public List<DisplayRelativeSettings> ShowMinutesSettings = [];
    public List<DisplayRelativeSettings> ShowSecondsSettings = [];

    [Flags]
    public enum DisplaySetting
    {
        None = 0,
        HideIfZero = 1,
        AllowHideInMiddle = 2,
        HideAndAddToSmallerUnit = 4,
        ShowForZeroSeconds = 8,
        HideOnShowLargerUnit = 16,
        Hide = 32,
    }

    /// <summary>
    /// Names some of the larger units. A unit with this setting is shown only if exactly these larger ones are.
    /// </summary>
    [Flags]
    public enum DisplayRelativeSettings
    {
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

    /// <summary>
    /// Decides how one unit is shown. In <paramref name="higherDisplayed"/>, the lowest bit stands for the next larger
    /// unit.
    /// </summary>
    public static DisplayMode GetDesiredDisplayMode(
        long value,
        long totalSeconds,
        DisplaySetting setting,
        int higherDisplayed,
        List<DisplayRelativeSettings>? showSettings
    )
    {
        var mayHide = setting.HasFlag(DisplaySetting.AllowHideInMiddle);
        if (setting.HasFlag(DisplaySetting.Hide))
            return DisplayMode.DontDisplay;
        if (totalSeconds == 0)
            return ShownIf(setting.HasFlag(DisplaySetting.ShowForZeroSeconds));
        if (value == 0)
            return ShownIf(!setting.HasFlag(DisplaySetting.HideIfZero));
        if (setting.HasFlag(DisplaySetting.HideAndAddToSmallerUnit) && (higherDisplayed == 0 || mayHide))
            return DisplayMode.AddToSmallerUnit;
        if (setting.HasFlag(DisplaySetting.HideOnShowLargerUnit) && (higherDisplayed != 0 || mayHide))
            return DisplayMode.DontDisplay;
        return ShownIf(showSettings is null or [] || showSettings.Contains((DisplayRelativeSettings)higherDisplayed));

        static DisplayMode ShownIf(bool isShown) => isShown ? DisplayMode.Display : DisplayMode.DontDisplay;
    }

    /// <summary>Returns one unit with a blank behind it, or nothing if it isn't displayed.</summary>
    public static string GetString(string format, string unitString, long value, DisplayMode displayMode) =>
        displayMode == DisplayMode.Display
            ? $"{value.ToString(format, CultureInfo.InvariantCulture)}{unitString} "
            : "";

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

    protected override string TextOf(TimeUnits time) =>
        GetDesiredSetup(time.Days, time.Hours, time.Minutes, time.Seconds, time.TotalSeconds);
}

/// <summary>Real seconds as their two largest units, in place of {0} if the label's own text has one.</summary>
public sealed class IntViewDuration : IntLabelView
{
    string? term;

    protected override bool FollowsLanguage => true;

    protected override void Show() =>
        LabelText.Write(Text, LabelText.PatternOf(Text, ref term), TimeUnits.Real(Value).ToUnpaddedText());
}

public class IntToRealTimeTextView : IntLabelView
{
    public DisplaySetting Days;
    public DisplaySetting Hours;
    public DisplaySetting Minutes;
    public DisplaySetting Seconds;

    // Both enumerations have the numbers of their namesakes for game time, whose rules they share.
    [Flags]
    public enum DisplaySetting
    {
        None = 0,
        HideIfZero = 1,
        AllowHideInMiddle = 2,
        HideAndAddToSmallerUnit = 4,
        ShowForZeroSeconds = 8,
        HideOnShowLargerUnit = 16,
    }

    public enum DisplayMode
    {
        AddToSmallerUnit,
        DontDisplay,
        Display,
    }

    protected virtual long TotalSeconds => Value;

    public static DisplayMode GetDesiredDisplayMode(
        long value,
        long totalSeconds,
        DisplaySetting setting,
        bool hasHigherUnitDisplayed
    ) =>
        (DisplayMode)
            GameTimeViewText.GetDesiredDisplayMode(
                value,
                totalSeconds,
                RuleOf(setting).Setting,
                hasHigherUnitDisplayed ? 1 : 0,
                null
            );

    public static string GetString(string format, string unitString, long value, DisplayMode displayMode) =>
        GameTimeViewText.GetString(format, unitString, value, (GameTimeViewText.DisplayMode)displayMode);

    public string GetDesiredSetup(long days, long hours, long minutes, long seconds, long totalSeconds) =>
        UnitDisplay.Join(
            [days, hours, minutes, seconds],
            totalSeconds,
            TimeUnits.RealHoursPerDay,
            RuleOf(Days),
            RuleOf(Hours),
            RuleOf(Minutes),
            RuleOf(Seconds)
        );

    protected override void Show()
    {
        var time = TimeUnits.Real(TotalSeconds);
        Text.Text = GetDesiredSetup(time.Days, time.Hours, time.Minutes, time.Seconds, time.TotalSeconds);
    }

    static UnitDisplay RuleOf(DisplaySetting setting) => new((GameTimeViewText.DisplaySetting)setting);
}

public sealed class SecondsToRealTimeTextView : IntToRealTimeTextView;

/// <summary>Shows the time since a moment. It doesn't run on after the value was set.</summary>
public sealed class IntToRealTimeSpanTextView : IntToRealTimeTextView
{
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

/// <summary>
/// Shows the time since a moment in its largest unit. It doesn't run on after the value was set.
/// </summary>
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
    public static long SecondsSince(long unixSeconds) =>
        Math.Max(0, (Singletons.UtcTimeService?.NowInSeconds ?? 0) - unixSeconds);

    public static string DateOf(long unixSeconds) =>
        DateTime.UnixEpoch.AddSeconds(unixSeconds).ToString("f", Localization.Culture);
}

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
        if (!Enum.IsDefined(timeFormat))
            return;

        var time = TimeUnits.Real(Value);
        var hasDays = timeFormat == TimeFormat.DDHHMMSS;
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

/// <summary>Turns seconds into a clock text without the days.</summary>
public sealed class FloatViewSecondsToTimeString : FloatToTextView
{
    protected override void Show()
    {
        var time = TimeUnits.Real((long)Math.Round(Value, 3));
        StringView.RawValue = $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }
}
