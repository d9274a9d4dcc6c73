/*
 * Keeps six fan-outs in step with the cost and affordability states of one UI entity.
 * InitializeListener registers this view for each state under the entity's id. From then on a
 * Changed callback assigns the new value to its fan-out, which hands it to the views, and a
 * Removed callback clears it. CleanUp empties all six.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the price of a UI entity, and what the player lacks for it.</summary>
public class UICostsView
    : UIEntityStateView,
        IUICostsStateListener,
        IUIRemainingCostsStateListener,
        IRemainingBuyCostsStateListener,
        IUIRemainingCostsDifferenceStateListener,
        IUIAffordableStateListener,
        IUIAffordableUsingResourcesStateListener
{
    public CostsViews costsView = new();
    public CostsViews remainingCostsView = new();
    public CostsViews remainingBuyCostsView = new();
    public CostsViews remainingCostsDifferenceView = new();
    public BoolViews canAffordView = new();
    public BoolViews canAffordUsingResourcesView = new();

    /// <summary>
    /// A view that already holds an equal value does not show it again, unless it is set to update
    /// on equal values.
    /// </summary>
    public void UICostsChanged(Costs newCosts) => costsView.Value = newCosts;

    public void UICostsRemoved() => costsView.Clear();

    public void UIRemainingCostsChanged(Costs newRemainingCosts) => remainingCostsView.Value = newRemainingCosts;

    public void UIRemainingCostsRemoved() => remainingCostsView.Clear();

    public void RemainingBuyCostsChanged(Costs newRemainingBuyCosts) =>
        remainingBuyCostsView.Value = newRemainingBuyCosts;

    public void RemainingBuyCostsRemoved() => remainingBuyCostsView.Clear();

    public void UIRemainingCostsDifferenceChanged(Costs newCostsDifference) =>
        remainingCostsDifferenceView.Value = newCostsDifference;

    public void UIRemainingCostsDifferenceRemoved() => remainingCostsDifferenceView.Clear();

    /// <summary>
    /// The two affordability states have no Removed callback here, so apart from a new value only
    /// CleanUp resets them, to false.
    /// </summary>
    public void IsUIAffordableChanged(bool newValue) => canAffordView.Value = newValue;

    public void IsUIAffordableUsingResourcesChanged(bool newValue) => canAffordUsingResourcesView.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // Each call matches one listener interface of this class; a further state needs the
        // interface, its callbacks and a registration here.
        listener.AddUICostsStateListener(identifier, this);
        listener.AddUIRemainingCostsStateListener(identifier, this);
        listener.AddRemainingBuyCostsStateListener(identifier, this);
        listener.AddUIRemainingCostsDifferenceStateListener(identifier, this);
        listener.AddUIAffordableStateListener(identifier, this);
        listener.AddUIAffordableUsingResourcesStateListener(identifier, this);
    }

    /// <summary>
    /// The list is written by hand, so a new fan-out field must be added here too, or it keeps the
    /// last entity's value.
    /// </summary>
    protected override void CleanUp() =>
        Views.Clear(
            costsView,
            remainingCostsView,
            remainingBuyCostsView,
            remainingCostsDifferenceView,
            canAffordView,
            canAffordUsingResourcesView
        );
}
