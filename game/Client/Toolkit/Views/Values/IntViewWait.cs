namespace Wrenfield.Dunmarrow.Diorama;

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
