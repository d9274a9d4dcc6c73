/*
 * Passes the context's switch-subscription flag straight to a group of bool views, which hold the
 * only copy kept here. Initialize subscribes this object to the flag, and CleanUp clears the
 * views.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the holder of an old subscription is offered the present one.</summary>
public sealed class SwitchSubscriptionUIListenerBehaviour
    : UIListenerBaseBehaviour,
        ISwitchSubscriptionUIContextStateListener
{
    public BoolViews switchSubscriptionUIViews = new();

    public void IsSwitchSubscriptionUIChanged(bool newValue) => switchSubscriptionUIViews.Value = newValue;

    public override void CleanUp() => switchSubscriptionUIViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddSwitchSubscriptionUIContextStateListener(this);
}
