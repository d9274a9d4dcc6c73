/*
 * Shows the progress of one building's upgrade and lets the player finish it. Events about the
 * upgrade lead to Refresh, and WorkAt turns the entity's state into the Work value that the
 * inherited activity panel uses for any kind of activity. Finish announces the experience and
 * sends the action that asks for the upgrade to be completed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BuildingUpgradeUI
    : BuildingActivityUI,
        IUpgradeStateListener,
        IRemainingUpgradeTimeStateListener,
        IUpgradeFinishedStateListener,
        IUpgradePausedStateListener,
        IFinishBuildingUpgradeCommandGroupEventListener
{
    /// <summary>
    /// This and the four properties below give inherited views a second name. They hold no state of
    /// their own, so clearing the inherited view clears these as well.
    /// </summary>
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
    /// Does nothing by itself. When the time left is gone, WorkAt passes null for it at the next
    /// Refresh.
    /// </summary>
    public void RemainingUpgradeTimeRemoved() { }

    public void IsUpgradeFinishedChanged(bool newValue) => Refresh();

    public void IsUpgradePausedChanged(bool newValue) => Refresh();

    /// <summary>
    /// The listener is registered without an identifier, so the id inside the component is what
    /// tells which building the command is for.
    /// </summary>
    public void FinishBuildingUpgradeCommandAdded(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) => Finishes(component.EntityId);

    public void FinishBuildingUpgradeCommandRemoved(
        CommandEntityId entityId,
        FinishBuildingUpgradeCommandComponent component
    ) { }

    /// <summary>
    /// Null means that no upgrade is on the building. Otherwise the first value is the full length,
    /// not the time left: a start of 100 and an end of 160 give 60, however much has passed.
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
        AnnounceExperience(building);
        // Sends the current game time along with the building's id.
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
