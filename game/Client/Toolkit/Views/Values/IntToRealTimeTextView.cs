/*
 * Turns seconds or Unix moments into label text: a span in days, hours, minutes and seconds, a
 * date, or the time since a moment. Full spans are split by TimeUnits.Real and joined by
 * UnitDisplay under one rule for each unit. The two views that run on share RunningSpan, which
 * Show writes and OnUpdate then keeps current. Moments supplies the elapsed seconds and the date
 * text.
 */
namespace Wrenfield.Dunmarrow.Diorama;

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

    /// <summary>
    /// Show takes the span from here, so a derived view can work it out from its number instead of
    /// showing the number itself.
    /// </summary>
    protected virtual long TotalSeconds => Value;

    /// <summary>
    /// Asks the rules for game time and casts the answer back, so the members here must keep the
    /// same numbers as those there. Whether a larger unit is displayed goes over as 1 or 0.
    /// </summary>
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

    /// <summary>
    /// The counts and the rules are matched by position, so both must run from the largest unit to
    /// the smallest.
    /// </summary>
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
    /// <summary>
    /// An unset 0 would be taken for the start of 1970 and show a span of decades.
    /// </summary>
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
/// Shows the time since a moment in its largest unit, in place of {0} if the label's own text has one. It runs on.
/// </summary>
public sealed class LongToRealTimeSpanTextView : LongView
{
    RunningSpan span;

    public Label Text
    {
        get => field = FoundLabel(field);
        set;
    }

    protected override bool FollowsLanguage => true;

    protected override void Show() => span.Write(Text, Value);

    protected override void OnUpdate() => span.RunOn(Text, Value);
}

/// <inheritdoc cref="LongToRealTimeSpanTextView"/>
public sealed class IntViewTimeSince : IntLabelView
{
    RunningSpan span;

    protected override bool ShowsPreset => false;
    protected override bool FollowsLanguage => true;

    protected override void Show() => span.Write(Text, Value);

    protected override void OnUpdate() => span.RunOn(Text, Value);
}

/// <summary>
/// The owner must keep this struct in a field that isn't readonly. Otherwise the calls would change
/// a copy, and the key and the shown seconds would be lost.
/// </summary>
struct RunningSpan
{
    /// <summary>
    /// The label's text key, kept because the label forgets it with the first value.
    /// </summary>
    string? term;
    long shownSeconds;

    public void Write(Label label, long moment)
    {
        shownSeconds = Moments.SecondsSince(moment);
        var pattern = LabelText.PatternOf(label, ref term);
        // A moment of 0 or less counts as unset: the value is empty, but the words of the pattern
        // around it still show.
        LabelText.Write(label, pattern, moment > 0 ? TimeUnits.Real(shownSeconds).ToSingleUnitText() : "");
    }

    public void RunOn(Label label, long moment)
    {
        // Comparing whole seconds avoids building the text at each update while it can't have
        // changed. An unset moment keeps the empty value from Write.
        if (moment > 0 && Moments.SecondsSince(moment) != shownSeconds)
            Write(label, moment);
    }
}

static class Moments
{
    /// <summary>
    /// With the clock at 1000, a moment of 940 gives 60, and one of 1060 gives 0 because it is
    /// still to come. Without a time service the clock reads 0, so later moments give 0 too.
    /// </summary>
    public static long SecondsSince(long unixSeconds) =>
        Math.Max(0, (Singletons.UtcTimeService?.NowInSeconds ?? 0) - unixSeconds);

    /// <summary>
    /// The date and time are written in the player's culture but stay in UTC; nothing converts them
    /// to local time.
    /// </summary>
    public static string DateOf(long unixSeconds) =>
        DateTime.UnixEpoch.AddSeconds(unixSeconds).ToString("f", Localization.Culture);
}
