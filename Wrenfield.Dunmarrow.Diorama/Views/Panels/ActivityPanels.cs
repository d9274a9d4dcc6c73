/*
 * Shows timed work on a building and sends the actions that finish it or assign a survivor to it.
 * Construction, upgrade and gathering each listen to their own components, but their callbacks
 * just call Refresh. Refresh then reaches Show, which asks WorkAt for one common Work record and
 * derives the time, progress and state flags from it. Finishing goes the other way: a click sends
 * an action through Finish, and the finish command that later arrives for the same building sets
 * finishClickedViews through Finishes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The timer over a building at which somebody works, and the buttons that end or resume that work.</summary>
public abstract class BuildingActivityUI : BuildingUIBase
{
    /// <summary>From 1 down to 0.</summary>
    public FloatViews progressViews = new();
    /// <summary>
    /// The time left, or the full duration while no remaining time is known.
    /// OnAssignNewSurvivorClick sends this value on, so it is more than a label.
    /// </summary>
    public GameTimeViews buildingTimeViews = new();
    public BoolViews runningViews = new();
    public BoolViews finishedViews = new();
    public BoolViews pausedViews = new();

    /// <summary>The player has ended the work, and the simulation is about to.</summary>
    public BoolViews finishClickedViews = new();

    protected abstract PausableActivityType Activity { get; }

    /// <summary>Work without a duration is done.</summary>
    public static float ShareLeft(GameTime left, GameTime duration) =>
        duration.seconds > 0 ? Math.Clamp((float)left.seconds / duration.seconds, 0, 1) : 0;

    /// <summary>
    /// The click doesn't set finishClickedViews itself; Finishes does so when the command arrives,
    /// and from then on clicks are ignored. A building that no longer exists is ignored too.
    /// </summary>
    public void OnFinishedClicked()
    {
        if (!finishClickedViews.Value && Building is { } building)
            Finish(building);
    }

    /// <summary>
    /// Activity tells the action which of the building's kinds of work the survivor is meant for.
    /// </summary>
    public void OnAssignNewSurvivorClick() =>
        NewAction().AddAssignNewSurvivorAction(RawValue, Activity, buildingTimeViews.Value);

    /// <summary>
    /// Reads the gain, height and position from the entity, so Finish calls it before sending the
    /// action that ends the work. A missing gain or height counts as 0.
    /// </summary>
    protected static void AnnounceExperience(CoreEntity building) =>
        NewAction()
            .AddFinishBuildingAction(
                building.HasExperienceGain ? (int)building.ExperienceGain.Value : 0,
                building.HasHeight ? building.Height.Value : 0,
                building.Transform.Value.Position
            );

    /// <summary>Null once the work is over.</summary>
    protected abstract Work? WorkAt(CoreEntity building);

    protected abstract void Finish(CoreEntity building);

    /// <summary>
    /// Reads the balance data through the building's template. Show may call it because Refresh has
    /// already turned away buildings without one.
    /// </summary>
    protected virtual bool CanRush(CoreEntity building) => ValuesOf(building).meta.isRushBuilding;

    /// <summary>
    /// Commands for other buildings arrive here as well. The or-assignment keeps a flag that is
    /// already set when the id belongs to another building.
    /// </summary>
    protected void Finishes(CoreEntityId building) => finishClickedViews.Value |= building == RawValue;

    protected override void Show(CoreEntity building)
    {
        if (WorkAt(building) is not { } work)
        {
            // With no work left the panel counts as finished, even if no click came from here. The
            // other activity flags keep their last values, as the method returns before touching
            // them.
            finishClickedViews.Value = true;
            return;
        }
        // Work without a remaining time shows its full duration, which makes the progress below 1
        // for any positive duration.
        buildingTimeViews.Value = work.Left ?? work.Duration;
        // With 15 of 60 seconds left this is 0.25. More time left than the duration gives 1, and a
        // duration of 0 gives 0 without dividing.
        progressViews.Value = ShareLeft(buildingTimeViews.Value, work.Duration);
        pausedViews.Value = work.IsPaused;
        // Paused, finished and running exclude each other, and paused wins: work that is both
        // finished and paused shows as paused alone.
        finishedViews.Value = work is { IsFinished: true, IsPaused: false };
        runningViews.Value = work is { IsFinished: false, IsPaused: false };
        // Uses the running flag set just above, so this line has to follow it. Paused or finished
        // work can't be rushed from the panel.
        rushBuildingViews.Value = building.IsSelected && runningViews.Value && CanRush(building);
    }

    protected override void CleanUp()
    {
        Views.Clear(progressViews, buildingTimeViews, runningViews, finishedViews, pausedViews, finishClickedViews);
        base.CleanUp();
    }

    /// <summary>
    /// What Show needs to know of any activity, whichever components it came from. Left is null
    /// when the entity has no remaining-time component.
    /// </summary>
    protected readonly record struct Work(GameTime Duration, GameTime? Left, bool IsFinished, bool IsPaused);
}

/// <summary>
/// The panel over a building under construction or repair, which is also a control in its own
/// right. Repair uses the same components and timer but takes away rushing and rotating.
/// </summary>
public sealed class ConstructionUI
    : BuildingActivityUI,
        IHeldInteractableUI,
        IButton,
        IConstructionStateListener,
        IRemainingConstructionTimeStateListener,
        IConstructionFinishedStateListener,
        IConstructionPausedStateListener,
        IRepairStateListener,
        IFinishConstructionCommandGroupEventListener
{
    /// <summary>It stands in for the building that isn't there yet: hands point at it, and rewards fly from it.</summary>
    public InteractableUIHolder Holder { get; } = new() { interactableUIId = "SimpleBuilding" };

    /// <summary>
    /// A panel that is merely inactive or disabled also reports itself as destroyed, so users of
    /// the interface have to treat it as out of reach.
    /// </summary>
    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;

    protected override PausableActivityType Activity => PausableActivityType.Construction;

    InteractableUIType IInteractableUI.GetInteractableUIType() => InteractableUIType.Button;

    void IButton.Click(PointerEventData eventData)
    {
        // A press on the panel becomes a tap on the building: an input entity that targets it,
        // flagged for destruction from the start so that it stands for a single tap.
        var touch = DioramaContexts.SharedInstance.Input.CreateEntity();
        touch.IsTap = touch.IsDestroy = true;
        touch.AddTargetCoreEntity(RawValue);
    }

    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime) => Refresh();

    public void ConstructionRemoved() => Refresh();

    public void RemainingConstructionTimeChanged(GameTime newValue) => Refresh();

    /// <summary>
    /// Left empty on purpose of the display: with the time gone but the construction still there, a
    /// Refresh would fall back to the full duration and the bar would jump to 1.
    /// </summary>
    public void RemainingConstructionTimeRemoved() { }

    public void IsConstructionFinishedChanged(bool newValue) => Refresh();

    public void IsConstructionPausedChanged(bool newValue) => Refresh();

    /// <summary>
    /// Both CanRush and CanRotate depend on the repair flag, so a change has to work them out
    /// again.
    /// </summary>
    public void IsRepairChanged(bool newValue) => Refresh();

    public void FinishConstructionCommandAdded(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishConstructionCommandRemoved(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) { }

    protected override bool CanRush(CoreEntity building) => base.CanRush(building) && !building.IsRepair;

    /// <summary>
    /// Stricter than the base rule, which asks for neither selection nor the absence of a repair.
    /// </summary>
    protected override bool CanRotate(CoreEntity building) =>
        building is { IsSelected: true, IsGridRotatable: true, IsRepair: false };

    /// <summary>
    /// The construction component decides whether there is work at all. The duration is end minus
    /// start, so a start at 100 and an end at 160 give 60 seconds.
    /// </summary>
    protected override Work? WorkAt(CoreEntity building) =>
        building.HasConstruction
            ? new(
                building.Construction.BuildEndTime - building.Construction.BuildStartTime,
                building.HasRemainingConstructionTime ? building.RemainingConstructionTime.Value : null,
                building.IsConstructionFinished,
                building.IsConstructionPaused
            )
            : null;

    protected override void Finish(CoreEntity building)
    {
        AnnounceExperience(building);
        NewAction().AddFinishConstructionAction(building.id, Core.GameTime.Value);
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // The holder is set up before any listener is added, and CleanUp destroys it before the
        // base class clears the panel.
        Holder.Initialize(this);
        listener.AddConstructionStateListener(identifier, this);
        listener.AddRemainingConstructionTimeStateListener(identifier, this);
        listener.AddConstructionFinishedStateListener(identifier, this);
        listener.AddConstructionPausedStateListener(identifier, this);
        listener.AddRepairStateListener(identifier, this);
        // This listener covers the whole command group and not one building, which is why Finishes
        // has to compare ids.
        listener.AddFinishConstructionCommandGroupEventListener(this);
    }

    protected override void CleanUp()
    {
        Holder.Destroy();
        base.CleanUp();
    }
}

/// <summary>
/// The panel over a building that is being upgraded. It keeps the base rules for rushing and
/// rotating, so unlike construction it doesn't look at the repair flag.
/// </summary>
public sealed class BuildingUpgradeUI
    : BuildingActivityUI,
        IUpgradeStateListener,
        IRemainingUpgradeTimeStateListener,
        IUpgradeFinishedStateListener,
        IUpgradePausedStateListener,
        IFinishBuildingUpgradeCommandGroupEventListener
{
    protected override PausableActivityType Activity => PausableActivityType.Upgrade;

    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        Refresh();

    public void UpgradeRemoved() => Refresh();

    public void RemainingUpgradeTimeChanged(GameTime newValue) => Refresh();

    /// <summary>
    /// The last time stays on show; a Refresh during a running upgrade would take the missing time
    /// for the full duration.
    /// </summary>
    public void RemainingUpgradeTimeRemoved() { }

    public void IsUpgradeFinishedChanged(bool newValue) => Refresh();

    public void IsUpgradePausedChanged(bool newValue) => Refresh();

    public void FinishBuildingUpgradeCommandAdded(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishBuildingUpgradeCommandRemoved(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) { }

    /// <summary>
    /// Null as soon as the upgrade component is gone, which Show takes as the end of the work.
    /// UpgradeRemoved triggers that Refresh.
    /// </summary>
    protected override Work? WorkAt(CoreEntity building) =>
        building.HasUpgrade
            ? new(
                building.Upgrade.EndUpgrade - building.Upgrade.StartUpgrade,
                building.HasRemainingUpgradeTime ? building.RemainingUpgradeTime.Value : null,
                building.IsUpgradeFinished,
                building.IsUpgradePaused
            )
            : null;

    protected override void Finish(CoreEntity building)
    {
        // Experience is announced first, while the entity still has the values from before the
        // upgrade is finished.
        AnnounceExperience(building);
        NewAction().AddFinishBuildingUpgradeAction(building.id, Core.GameTime.Value);
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddUpgradeStateListener(identifier, this);
        listener.AddRemainingUpgradeTimeStateListener(identifier, this);
        listener.AddUpgradeFinishedStateListener(identifier, this);
        listener.AddUpgradePausedStateListener(identifier, this);
        listener.AddFinishBuildingUpgradeCommandGroupEventListener(this);
    }
}

/// <summary>
/// The panel over a place where a resource is being gathered. Its finish action needs just the
/// building id: no experience is announced and no game time is sent.
/// </summary>
public sealed class GatherResourceUI
    : BuildingActivityUI,
        IBeingGatheredStateListener,
        IRemainingGatherResourceTimeStateListener,
        IGatherResourceFinishedStateListener,
        IGatherResourcePausedStateListener,
        IFinishGatherResourceCommandGroupEventListener
{
    protected override PausableActivityType Activity => PausableActivityType.GatherResource;

    /// <summary>
    /// Another name for the shared click handler, with the same guard against a second finish.
    /// </summary>
    public void OnFinishGatherResourceClick() => OnFinishedClicked();

    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) => Refresh();

    public void BeingGatheredRemoved() => Refresh();

    public void RemainingGatherResourceTimeChanged(GameTime newValue) => Refresh();

    /// <summary>
    /// Nothing is refreshed here, for the missing time would read as a full duration while
    /// BeingGathered is still present.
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
    /// The income in BeingGathered plays no part in the panel; just its start and end times are
    /// used.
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
        listener.AddFinishGatherResourceCommandGroupEventListener(this);
    }
}
