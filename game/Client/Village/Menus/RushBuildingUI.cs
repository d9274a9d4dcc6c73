/*
 * Shows which building can be finished at once and sends the player's answer as an action. Init
 * listens to the UI context, whose callbacks fill the views or end the popup. The confirm and
 * cancel buttons only send actions; the menu is closed when the context is removed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Offers to finish a construction, an upgrade or a gathering at once.</summary>
public sealed class RushBuildingUI : UIMenu<RushBuilding_PopUpArgs>, IRushBuildingUIContextStateListener
{
    public UIEntityIdViews rushBuildingViews = new();
    public StringViews buildingTypeIdViews = new();

    IListenerHandle? listener;

    public override void Init(RushBuilding_PopUpArgs args) =>
        ListenerHandles.Take(ref listener).AddRushBuildingUIContextStateListener(this);

    /// <summary>
    /// Going back counts as a refusal, so it sends the cancel action.
    /// </summary>
    public override void GoBack() => OnCancelRushBuildingClick();

    public void OnConfirmRushBuildingClick() => NewAction().IsConfirmRushBuildingAction = true;

    public void OnCancelRushBuildingClick() => NewAction().IsCancelRushBuildingAction = true;

    public void DebugCloseMenu() => CloseMenu();

    public void RushBuildingUIChanged(UIEntityId newRushBuildingInfoEntityId)
    {
        rushBuildingViews.Value = newRushBuildingInfoEntityId;
        // The info may be missing, and the type is then shown as empty text.
        buildingTypeIdViews.Value = UI.HasRushBuildingInfo ? UI.RushBuildingInfo.TemplateId.value : "";
    }

    public void RushBuildingUIRemoved()
    {
        rushBuildingViews.Clear();
        OnCancelRushBuildingClick();
        CloseMenu();
    }

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        Views.Clear(rushBuildingViews, buildingTypeIdViews);
    }
}
