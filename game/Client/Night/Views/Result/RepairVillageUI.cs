/*
 * Mirrors the context's flag for a village in need of repair into isRepairVillageViews, which is
 * cleared in BeforeInitialize and afterwards holds the value last reported.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RepairVillageUI : UIListenerBaseBehaviour, IVillageNeedsRepairContextStateListener
{
    public BoolViews isRepairVillageViews = new();

    public void IsVillageNeedsRepairChanged(bool newValue) => isRepairVillageViews.Value = newValue;

    protected override void BeforeInitialize() => isRepairVillageViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddVillageNeedsRepairContextStateListener(this);
}
