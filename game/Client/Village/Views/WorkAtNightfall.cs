using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The buildings that no work will have changed by tonight: a finished one waits for its click, and the others rest
/// until morning. Survivors who are back from a mission wait for a click as well, before they can stand guard. Where the
/// player is about to leave the day, it is the last chance to say so.
/// </summary>
public sealed class WorkAtNightfall : DioramaBehaviour
{
    public BoolViews hasWorkViews = new();
    public BoolViews hasFinishedViews = new();
    public BoolViews hasUnfinishedViews = new();
    public BoolViews hasReturnedViews = new();
    public IntViews finishedViews = new();
    public IntViews unfinishedViews = new();
    public IntViews returnedViews = new();

    /// <summary>A skip that ends before the evening leaves time for the clicks.</summary>
    static bool IsDayLeft => UI.HasTimeSkipPopup && UI.TimeSkipPopup.targetGameTime < Core.MaxGameTime.Value;

    protected override void OnEnable()
    {
        var (finished, unfinished, returned) = (0, 0, 0);
        if (Core.HasMaxGameTime && !IsDayLeft)
        {
            foreach (var site in Core.GetGroup(CoreMatcher.AnyOf(CoreMatcher.Construction, CoreMatcher.Upgrade)))
            {
                if (EndOf(site) <= Core.MaxGameTime.Value)
                    finished++;
                else
                    unfinished++;
            }
            returned = Core.GetGroup(CoreMatcher.OnMission).Count(IsBackByEvening);
        }
        (finishedViews.Value, hasFinishedViews.Value) = (finished, finished > 0);
        (unfinishedViews.Value, hasUnfinishedViews.Value) = (unfinished, unfinished > 0);
        (returnedViews.Value, hasReturnedViews.Value) = (returned, returned > 0);
        hasWorkViews.Value = finished + unfinished + returned > 0;
    }

    static bool IsBackByEvening(CoreEntity survivor) =>
        Core.TryGetEntityWithMission(survivor.OnMission.MissionId) is { HasActiveMission: true } mission
        && mission.ActiveMission.EndTime <= Core.MaxGameTime.Value;

    /// <summary>Work that nobody does has no end.</summary>
    static GameTime? EndOf(CoreEntity site) =>
        site.IsConstructionPaused || site.IsUpgradePaused ? null
        : site.HasConstruction ? site.Construction.BuildEndTime
        : site.Upgrade.EndUpgrade;
}
