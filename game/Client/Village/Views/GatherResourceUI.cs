/*
 * Shows the progress of gathering one building's resource and lets the player finish it. The state
 * callbacks only ask for a Refresh; the figures come from WorkAt, which reads them afresh from the
 * building. A click goes through FinishOnce, and Finish creates the action for the building. The
 * finish command is listened to as well and reported to the base through Finishes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GatherResourceUI
    : BuildingActivityUI,
        IBeingGatheredStateListener,
        IRemainingGatherResourceTimeStateListener,
        IGatherResourceFinishedStateListener,
        IGatherResourcePausedStateListener,
        IFinishGatherResourceCommandGroupEventListener
{
    /// <summary>
    /// Like the four properties below it, this is a second name for a view set of the base class
    /// and holds no state of its own.
    /// </summary>
    [SceneField]
    public BoolViews isShownViews => Shown;

    [SceneField]
    public GameTimeViews gatherResourceTimeViews => TimeLeft;

    [SceneField]
    public BoolViews gatherResourceFinishedViews => Finished;

    [SceneField]
    public BoolViews gatherResourcePausedViews => Paused;

    [SceneField]
    public BoolViews gatherResourceFinishedClickedViews => FinishClicked;

    protected override PausableActivityType Activity => PausableActivityType.GatherResource;

    public void OnFinishGatherResourceClick() => FinishOnce();

    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) => Refresh();

    public void BeingGatheredRemoved() => Refresh();

    public void RemainingGatherResourceTimeChanged(GameTime newValue) => Refresh();

    /// <summary>
    /// No refresh here. WorkAt passes null for the time left once the component is gone, whenever
    /// the next Refresh comes.
    /// </summary>
    public void RemainingGatherResourceTimeRemoved() { }

    public void IsGatherResourceFinishedChanged(bool newValue) => Refresh();

    public void IsGatherResourcePausedChanged(bool newValue) => Refresh();

    public void FinishGatherResourceCommandAdded(
        CommandEntityId entityId,
        FinishGatherResourceCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishGatherResourceCommandRemoved(
        CommandEntityId entityId,
        FinishGatherResourceCommandComponent component
    ) { }

    /// <summary>
    /// Null means that nothing is being gathered. The first value is the whole length, not the time
    /// left: a start of 100 and an end of 160 give 60. A missing remaining time is passed as null,
    /// so that it is not mistaken for zero.
    /// </summary>
    protected override Work? WorkAt(CoreEntity building) =>
        building.HasBeingGathered
            ? new(
                building.BeingGathered.EndTime - building.BeingGathered.StartTime,
                building.HasRemainingGatherResourceTime ? building.RemainingGatherResourceTime.Value : null,
                building.IsGatherResourceFinished,
                building.IsGatherResourcePaused
            )
            : null;

    protected override void Finish(CoreEntity building) => NewAction().AddFinishGatherResourceAction(building.id);

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddBeingGatheredStateListener(identifier, this);
        listener.AddRemainingGatherResourceTimeStateListener(identifier, this);
        listener.AddGatherResourceFinishedStateListener(identifier, this);
        listener.AddGatherResourcePausedStateListener(identifier, this);
        // This one takes no identifier, so commands for other buildings arrive too. That is why
        // the callback hands the command's EntityId on to Finishes.
        listener.AddFinishGatherResourceCommandGroupEventListener(this);
    }
}
