/*
 * Shows the damage of each entity that joins the miss-and-damage group; its removal needs no work,
 * because the indicator leaves on a timer.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HitMissIndicatorsView()
    : IndicatorsViewBase("HitMissIndicator_View"),
        IMissAndDamageGroupEventListener
{
    public void MissAndDamageAdded(CoreEntityId entityId) => ShowDamage(entityId);

    public void MissAndDamageRemoved(CoreEntityId entityId) { }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<IMissAndDamageGroupEventListener>(this);
}
