/*
 * Shows a building site with its progress and its finish, rush and rotate buttons. State events
 * lead to Refresh, WorkAt describes the construction for the inherited activity panel, and Show
 * adds the two buttons that depend on selection. The panel is also an interactable button: the
 * holder is set up when listening starts and destroyed in CleanUp, and a click on it is turned
 * into a tap on the building.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
    public BoolViews rushBuildingViews = new();
    public BoolViews rotatableViews = new();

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
    /// A panel that is merely switched off counts as destroyed too, so whoever holds it as an
    /// interactable must not expect it to come back by itself.
    /// </summary>
    bool IInteractableUI.IsDestroyed => !IsActiveAndEnabled;

    protected override PausableActivityType Activity => PausableActivityType.Construction;

    InteractableUIType IInteractableUI.GetInteractableUIType() => InteractableUIType.Button;

    /// <summary>
    /// Makes a touch entity that looks like a tap on this building, so the click takes the same way
    /// as a tap on the board. It is marked for destruction at once because no finger stands behind
    /// it to end it later.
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

    /// <summary>
    /// Refreshes instead of writing the value directly, because the rotate button also depends on
    /// selection and repair.
    /// </summary>
    public void IsGridRotatableChanged(bool newValue) => Refresh();

    public void ConstructionChanged(GameTime newBuildStartTime, GameTime newBuildEndTime) => Refresh();

    public void ConstructionRemoved() => Refresh();

    public void RemainingConstructionTimeChanged(GameTime newValue) => Refresh();

    /// <summary>
    /// Needs no refresh of its own; WorkAt gives null for the time left once the component is gone.
    /// </summary>
    public void RemainingConstructionTimeRemoved() { }

    public void IsConstructionFinishedChanged(bool newValue) => Refresh();

    public void IsConstructionPausedChanged(bool newValue) => Refresh();

    public void IsRepairChanged(bool newValue) => Refresh();

    /// <summary>
    /// Heard for the whole command group, so the component's own id is passed on to say which
    /// construction is meant.
    /// </summary>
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
        // Goes first because runningViews, which is read below, isn't set in this class.
        base.Show(building);
        // A site under repair offers neither button, even when it is selected. Rushing also needs
        // running work and a kind of building that allows it, while rotating needs only a
        // rotatable building.
        var hasButtons = building is { IsSelected: true, IsRepair: false };
        rushBuildingViews.Value = hasButtons && runningViews.Value && ValuesOf(building).meta.isRushBuilding;
        rotatableViews.Value = hasButtons && building.IsGridRotatable;
    }

    /// <summary>
    /// Null when there is no construction. The first value is the whole build time: a start of 200
    /// and an end of 245 give 45. The time left is passed separately and may be null.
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

    /// <summary>
    /// Announces the experience, then asks for completion with an action that holds the current
    /// game time. The construction component isn't removed here.
    /// </summary>
    protected override void Finish(CoreEntity building)
    {
        AnnounceExperience(building);
        NewAction().AddFinishConstructionAction(building.id, Core.GameTime.Value);
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // Pairs with Destroy in CleanUp, so the holder is registered only while the panel is bound
        // to a building.
        interactableUIHolder.Initialize(this);
        listener.AddConstructionStateListener(identifier, this);
        listener.AddRemainingConstructionTimeStateListener(identifier, this);
        listener.AddConstructionFinishedStateListener(identifier, this);
        listener.AddConstructionPausedStateListener(identifier, this);
        listener.AddGridRotatableStateListener(identifier, this);
        listener.AddRepairStateListener(identifier, this);
        listener.AddFinishConstructionCommandGroupEventListener(this);
    }

    /// <summary>
    /// The holder and the two views of this class are released before the inherited clean-up. The
    /// named properties above need no clearing here, as they only point to inherited views.
    /// </summary>
    protected override void CleanUp()
    {
        interactableUIHolder.Destroy();
        Views.Clear(rushBuildingViews, rotatableViews);
        base.CleanUp();
    }
}
