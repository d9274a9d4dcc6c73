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
