/*
 * Shows the survivor and the price of a rush recovery, and turns the player's answer into an
 * action. InitializeListener registers the menu for both pieces of state, which then arrive
 * through the Changed methods. The buttons change no state themselves.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks whether a survivor shall get well at once, and at what price.</summary>
public sealed class RushRecoverSurvivorUI
    : PricedMenu<SurvivorRushRecover_PopUpArgs>,
        ICostsForRushRecoverSurvivorInfoContextStateListener,
        IRushRecoverSurvivorInfoContextStateListener
{
    public StringViews survivorTypeIdViews = new();

    /// <summary>
    /// Going back counts as a refusal, so the cancel action is created here too.
    /// </summary>
    public override void GoBack() => OnCancelRushRecoverClick();

    public void OnConfirmRushRecoverClick() => NewAction().IsConfirmRushRecoverSurvivorAction = true;

    public void OnCancelRushRecoverClick() => NewAction().IsCancelRushRecoverSurvivorAction = true;

    public void DebugCloseMenu() => CloseMenu();

    public void CostsForRushRecoverSurvivorInfoChanged(Costs newRemainingCosts) => ShowPrice(newRemainingCosts);

    /// <summary>
    /// The last price stays on show when the costs are removed, unlike the survivor's type, which
    /// is cleared.
    /// </summary>
    public void CostsForRushRecoverSurvivorInfoRemoved() { }

    public void RushRecoverSurvivorInfoChanged(
        TemplateId newSurvivorTemplateId,
        ActionEntityId newDisabledActionEntityId
    ) => survivorTypeIdViews.Value = newSurvivorTemplateId.value;

    public void RushRecoverSurvivorInfoRemoved() => survivorTypeIdViews.Clear();

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddCostsForRushRecoverSurvivorInfoContextStateListener(this);
        listener.AddRushRecoverSurvivorInfoContextStateListener(this);
    }
}
