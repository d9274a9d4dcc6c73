/*
 * Adds up how long the first touch rests in the corner, and asks the window for a report once that
 * exceeds the limit.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Begins a report when a press is held in the upper right corner.</summary>
public sealed class JiraReporterUI : DioramaBehaviour
{
    const float CornerBegins = 0.9f;

    public float OpenDebugPressTime = 0.5f;
    public JiraReportWindow ReportWindow = null!;

    float totalPress;

    protected override void OnUpdate()
    {
        // Unscaled time keeps the wait the same at any game speed. Leaving the corner or letting
        // go starts it from zero.
        totalPress = IsHeldInCorner() ? totalPress + Time.UnscaledDelta : 0;
        // Holds true in later frames of the same press too; StartReport ignores these calls while
        // a report is open.
        if (totalPress > OpenDebugPressTime)
            ReportWindow.StartReport();
    }

    static bool IsHeldInCorner()
    {
        if (Touches.Count == 0)
            return false;
        var touch = Touches.Get(0);
        // On a screen of 1000 by 500, a touch at 950, 480 gives 0.95 and 0.96, which is in the
        // corner.
        var share = touch.Position / Screen.Size;
        return touch.Phase is TouchPhase.Moved or TouchPhase.Stationary
            && share.X > CornerBegins
            && share.Y > CornerBegins;
    }
}
