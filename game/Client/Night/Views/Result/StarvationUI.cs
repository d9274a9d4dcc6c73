/*
 * Mirrors the starvation-info flag of the UI context into bool views: the behaviour registers
 * itself on initialization, and each change is copied straight into isStarvationUI.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class StarvationUI : UIListenerBaseBehaviour, IStarvationInfoUIContextStateListener
{
    public BoolViews isStarvationUI = new();

    public void IsStarvationInfoUIChanged(bool newValue) => isStarvationUI.Value = newValue;

    protected override void BeforeInitialize() => isStarvationUI.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddStarvationInfoUIContextStateListener(this);
}
