using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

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
