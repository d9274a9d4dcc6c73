/*
 * Copies the number of killed units to its views as it changes; BeforeInitialize clears it, while
 * the removal of the count leaves the last number on display.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class KilledUnitCounterBehaviour : UIListenerBaseBehaviour, IKilledUnitCountContextStateListener
{
    public IntViews killedUnitCount = new();

    public void KilledUnitCountChanged(int newValue) => killedUnitCount.Value = newValue;

    public void KilledUnitCountRemoved() { }

    protected override void BeforeInitialize() => killedUnitCount.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddKilledUnitCountContextStateListener(this);
}
