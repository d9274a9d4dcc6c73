/*
 * Connects the tool bar's buttons with the state of the village being rearranged. Collecting,
 * resetting and saving are left to three button objects, while closing and the night preview
 * create actions. Init takes a listener handle and CleanUp returns it. In between, changes to
 * collected buildings, drop positions and edited states lead to Refresh, which reads everything
 * anew.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The tool bar for rearranging the village.</summary>
public sealed class BaseEditorMenu
    : UIMenu<BaseEditorMenuArgs>,
        IInSurvivorMovementModeContextStateListener,
        ICollectedBuildingAnyStateListener,
        IChangedBaseEditorBuildingStateAnyStateListener,
        IAtInvalidDropPositionAnyStateListener
{
    public CollectAllBuildingsButton collectAllBuildingsButton = new();
    public ResetBaseEditorBuildingsButton resetBaseButton = new();
    public SaveBaseEditorBuildingsButton saveBaseButton = new();
    public BoolViews isNightMode = new();
    public BoolViews collectedBuildings = new();

    IListenerHandle? listener;
    /// <summary>
    /// The preview state last asked for or reported, from which the next press toggles.
    /// </summary>
    bool toggleFogOfWar;

    public override void Init(BaseEditorMenuArgs args)
    {
        // Take has to come first, because it fills the field that the following calls use.
        ListenerHandles.Take(ref listener).AddInSurvivorMovementModeContextStateListener(this);
        listener.AddCollectedBuildingAnyStateListener(this);
        listener.AddChangedBaseEditorBuildingStateAnyStateListener(this);
        listener.AddAtInvalidDropPositionAnyStateListener(this);
        // Sets the buttons for the state at opening, without waiting for a change.
        Refresh();
    }

    public void CollectAllBuildings()
    {
        collectAllBuildingsButton.Click();
        collectAllBuildingsButton.Refresh();
    }

    public void ResetBuildings() => resetBaseButton.Click();

    public void SaveBuildings() => saveBaseButton.Click();

    public override void GoBack() => OnCloseEditorMenu();

    /// <summary>
    /// The reset button's ConfirmationId goes along with the request to close.
    /// </summary>
    public void OnCloseEditorMenu() => NewAction().AddCloseBaseEditorMenuAction(resetBaseButton.ConfirmationId);

    /// <summary>
    /// Only the field flips here. isNightMode follows when the listener reports the mode.
    /// </summary>
    public void ToggleNightPreviewMode() =>
        NewAction().AddToggleNightPreviewModeAction(toggleFogOfWar = !toggleFogOfWar);

    // Putting all away ends the preview too, and the next press must begin it again.
    public void IsInSurvivorMovementModeChanged(bool newValue) => isNightMode.Value = toggleFogOfWar = newValue;

    public void IsCollectedBuildingChanged(CoreEntityId entityId, bool newValue) => Refresh();

    public void IsAtInvalidDropPositionChanged(CoreEntityId entityId, bool newValue) => Refresh();

    public void ChangedBaseEditorBuildingStateChanged(
        UIEntityId entityId,
        Dictionary<BuildingId, BuildingState> newBuildingPositions
    ) => Refresh();

    public void ChangedBaseEditorBuildingStateRemoved(UIEntityId entityId) => Refresh();

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        // The next opening starts from false, so its first press asks for the preview to begin.
        toggleFogOfWar = false;
    }

    void Refresh()
    {
        // Counting the whole group makes the result independent of which entity caused the call.
        collectedBuildings.Value = Core.GetGroup(CoreMatcher.CollectedBuilding).count > 0;
        collectAllBuildingsButton.Refresh();
        resetBaseButton.Refresh();
        saveBaseButton.Refresh();
    }
}
