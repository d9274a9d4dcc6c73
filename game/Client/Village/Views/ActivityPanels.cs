/*
 * Shows timers and finish buttons over buildings that are being constructed, upgraded or gathered
 * from. The shared base turns a Work record into views; each concrete panel supplies that record
 * from its own components through WorkAt, and its own finishing action through Finish. State
 * listeners lead to Refresh, which calls Show with the building as it is now. A finish click only
 * sends an action; FinishClicked follows when the matching command is heard or when Show finds no
 * work left.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The timer over a building at which somebody works, and the buttons that end or resume that work.</summary>
public abstract class BuildingActivityUI : BuildingPanel
{
    /// <summary>The share of the work that is left, from 1 down to 0.</summary>
    public FloatViews progressViews = new();
    public BoolViews runningViews = new();

    [SceneField]
    public StringViews buildingTypeViews => BuildingType;

    /// <summary>
    /// Also sent along when a new survivor is assigned, so the action carries the time that Show
    /// last worked out.
    /// </summary>
    protected GameTimeViews TimeLeft { get; } = new();
    protected BoolViews Finished { get; } = new();
    protected BoolViews Paused { get; } = new();

    /// <summary>Whether the player has ended the work, which the simulation is about to do.</summary>
    protected BoolViews FinishClicked { get; } = new();

    protected abstract PausableActivityType Activity { get; }

    /// <summary>Work without a duration is done.</summary>
    public static float ShareLeft(GameTime left, GameTime duration) =>
        duration.seconds > 0 ? Math.Clamp((float)left.seconds / duration.seconds, 0, 1) : 0;

    /// <summary>
    /// Sends the action without consulting the balance values; ConstructionUI overrides this with a
    /// check.
    /// </summary>
    public virtual void OnRushBuildingClick() => NewAction().AddRushBuildingAction(RawValue);

    public void OnAssignNewSurvivorClick() =>
        NewAction().AddAssignNewSurvivorAction(RawValue, Activity, TimeLeft.Value);

    /// <summary>
    /// Missing experience or height counts as 0, but the transform is read without a check, so the
    /// building must have one.
    /// </summary>
    protected static void AnnounceExperience(CoreEntity building) =>
        NewAction()
            .AddFinishBuildingAction(
                building.HasExperienceGain ? (int)building.ExperienceGain.Value : 0,
                building.HasHeight ? building.Height.Value : 0,
                building.Transform.Value.Position
            );

    /// <summary>Returns the work at a building, or null once it is over.</summary>
    protected abstract Work? WorkAt(CoreEntity building);

    /// <summary>
    /// Sends the action that ends this kind of work. FinishOnce calls it only for a building that
    /// still exists.
    /// </summary>
    protected abstract void Finish(CoreEntity building);

    /// <summary>
    /// Does nothing once FinishClicked is up. The flag isn't raised here but by Finishes or by
    /// Show.
    /// </summary>
    protected void FinishOnce()
    {
        if (!FinishClicked.Value && Building is { } building)
            Finish(building);
    }

    /// <summary>
    /// Finish commands are heard for all buildings, so the id is compared with this panel's. The |=
    /// keeps a raised flag up when a command for another building arrives.
    /// </summary>
    protected void Finishes(CoreEntityId building) => FinishClicked.Value |= building == RawValue;

    protected override void Show(CoreEntity building)
    {
        (Shown.Value, isSelectedViews.Value) = (Core.IsDay, building.IsSelected);
        if (WorkAt(building) is not { } work)
        {
            // With no work left, the timer and progress keep their last values, and the raised
            // flag stops FinishOnce from sending another action.
            FinishClicked.Value = true;
            return;
        }
        // Until a remaining time exists the whole duration counts as left, so the bar starts full.
        TimeLeft.Value = work.Left ?? work.Duration;
        // For 30 seconds left of 120 the share is 0.25; 150 left would be clamped to 1.
        progressViews.Value = ShareLeft(TimeLeft.Value, work.Duration);
        // Just one of Paused, Finished and running is true for any work: a pause outranks a
        // finish, so work that is both shows as paused.
        Paused.Value = work.IsPaused;
        Finished.Value = work is { IsFinished: true, IsPaused: false };
        runningViews.Value = work is { IsFinished: false, IsPaused: false };
    }

    protected override void CleanUp()
    {
        // FinishClicked is lowered only here, so a panel reused for another building can be
        // finished again.
        Views.Clear(progressViews, TimeLeft, runningViews, Finished, Paused, FinishClicked);
        base.CleanUp();
    }

    /// <summary>
    /// A common snapshot of the construction, upgrade or gathering components, so that Show needs
    /// to know none of them.
    /// </summary>
    protected readonly record struct Work(GameTime Duration, GameTime? Left, bool IsFinished, bool IsPaused);
}

/// <summary>
/// Besides the timer, this panel offers rushing and rotating, and it passes clicks on itself to the
/// building as taps.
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
        IGridRotatableStateListener,
        IFinishConstructionCommandGroupEventListener
{
    /// <summary>
    /// Stands in for the building that isn't there yet: hands point at it, and rewards fly from it.
    /// </summary>
    public InteractableUIHolder interactableUIHolder = new() { interactableUIId = "SimpleBuilding" };
    /// <summary>
    /// True only for a selected building whose construction is running, may be rushed and isn't a
    /// repair.
    /// </summary>
    public BoolViews rushBuildingViews = new();
    public BoolViews rotatableViews = new();

    /// <summary>
    /// Hands out the same views object that the base writes, not a copy, so it needs no updating or
    /// clearing of its own. The same goes for the other scene fields here.
    /// </summary>
    [SceneField]
    public BoolViews isShownView => Shown;

    [SceneField]
    public GameTimeViews buildingTimeViews => TimeLeft;

    [SceneField]
    public BoolViews constructionFinishedViews => Finished;

    [SceneField]
    public BoolViews constructionPausedViews => Paused;

    [SceneField]
    public BoolViews constructionFinishConfirmViews => FinishClicked;

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;
    /// <summary>
    /// An inactive or disabled panel already counts as destroyed.
    /// </summary>
    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;

    protected override PausableActivityType Activity => PausableActivityType.Construction;

    InteractableUIType IInteractableUI.GetInteractableUIType() => InteractableUIType.Button;

    /// <summary>
    /// Creates an Input tap aimed at the building rather than selecting it directly. The entity
    /// carries IsDestroy from the start.
    /// </summary>
    public void Click(PointerEventData eventData)
    {
        var touch = DioramaContexts.SharedInstance.Input.CreateEntity();
        touch.IsTap = touch.IsDestroy = true;
        touch.AddTargetCoreEntity(RawValue);
    }

    public void OnFinishedClicked() => FinishOnce();

    public override void OnRushBuildingClick() => RushIfAllowed();

    public void OnRotateClick() => NewCommand().AddRotateBuildingCommand(RawValue);

    public void IsGridRotatableChanged(bool newValue) => Refresh();

    /// <summary>
    /// The new times are ignored, since Refresh reads them from the entity.
    /// </summary>
    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime) => Refresh();

    /// <summary>
    /// With Construction gone WorkAt returns null, so this refresh raises FinishClicked.
    /// </summary>
    public void ConstructionRemoved() => Refresh();

    public void RemainingConstructionTimeChanged(GameTime newValue) => Refresh();

    /// <summary>
    /// A refresh here could find Construction still present without a remaining time, and the timer
    /// would jump back to the full duration.
    /// </summary>
    public void RemainingConstructionTimeRemoved() { }

    public void IsConstructionFinishedChanged(bool newValue) => Refresh();

    public void IsConstructionPausedChanged(bool newValue) => Refresh();

    public void IsRepairChanged(bool newValue) => Refresh();

    public void FinishConstructionCommandAdded(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishConstructionCommandRemoved(
        CommandEntityId entityId,
        FinishConstructionCommandComponent component
    ) { }

    protected override void Show(CoreEntity building)
    {
        // The base goes first because the rush button depends on the runningViews it sets.
        base.Show(building);
        var hasButtons = building is { IsSelected: true, IsRepair: false };
        // The balance lookup comes last so that it runs only for selected buildings with running
        // work.
        rushBuildingViews.Value = hasButtons && runningViews.Value && ValuesOf(building).meta.isRushBuilding;
        rotatableViews.Value = hasButtons && building.IsGridRotatable;
    }

    /// <summary>
    /// The duration is end minus start: a build from 100 to 160 lasts 60.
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
        // Announced before the finishing action is sent, while the entity still has its
        // experience, height and transform.
        AnnounceExperience(building);
        NewAction().AddFinishConstructionAction(building.id, Core.GameTime.Value);
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        interactableUIHolder.Initialize(this);
        listener.AddConstructionStateListener(identifier, this);
        listener.AddRemainingConstructionTimeStateListener(identifier, this);
        listener.AddConstructionFinishedStateListener(identifier, this);
        listener.AddConstructionPausedStateListener(identifier, this);
        listener.AddGridRotatableStateListener(identifier, this);
        listener.AddRepairStateListener(identifier, this);
        // Registered without an identifier, so it hears commands for other buildings too; Finishes
        // sorts them out.
        listener.AddFinishConstructionCommandGroupEventListener(this);
    }

    protected override void CleanUp()
    {
        interactableUIHolder.Destroy();
        Views.Clear(rushBuildingViews, rotatableViews);
        base.CleanUp();
    }
}

/// <summary>
/// Follows the same path as construction but adds no button flags to Show, and rushing stays with
/// the base method.
/// </summary>
public sealed class BuildingUpgradeUI
    : BuildingActivityUI,
        IUpgradeStateListener,
        IRemainingUpgradeTimeStateListener,
        IUpgradeFinishedStateListener,
        IUpgradePausedStateListener,
        IFinishBuildingUpgradeCommandGroupEventListener
{
    [SceneField]
    public BoolViews isShownView => Shown;

    [SceneField]
    public GameTimeViews buildingTimeViews => TimeLeft;

    [SceneField]
    public BoolViews UpgradeFinishedViews => Finished;

    [SceneField]
    public BoolViews upgradePausedViews => Paused;

    [SceneField]
    public BoolViews upgradeFinishedClickedViews => FinishClicked;

    protected override PausableActivityType Activity => PausableActivityType.Upgrade;

    public void OnFinishedClicked() => FinishOnce();

    public void UpgradeChanged(GameTime newStartUpgrade, GameTime newEndUpgrade, string newUpgradeResource) =>
        Refresh();

    public void UpgradeRemoved() => Refresh();

    public void RemainingUpgradeTimeChanged(GameTime newValue) => Refresh();

    /// <summary>
    /// As with construction, refreshing while Upgrade is still there would show its full duration
    /// again.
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
/// Ends differently from the other two: finishing sends only the building's id, with no experience
/// announcement and no game time.
/// </summary>
public sealed class GatherResourceUI
    : BuildingActivityUI,
        IBeingGatheredStateListener,
        IRemainingGatherResourceTimeStateListener,
        IGatherResourceFinishedStateListener,
        IGatherResourcePausedStateListener,
        IFinishGatherResourceCommandGroupEventListener
{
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
    /// Here too a refresh could fall back to the full gathering time.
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
    /// BeingGathered alone decides whether there is work; the finished and paused flags only shape
    /// how it is shown.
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
