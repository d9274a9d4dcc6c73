/*
 * Lets the calculated damage rise for each critical hit that is added; the hit's removal needs no
 * work, since a timer takes the indicator away.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HitCritIndicatorsView()
    : IndicatorsViewBase("HitCritIndicator_View"),
        ICriticalHitAndDamageGroupEventListener
{
    public void CriticalHitAndDamageAdded(CoreEntityId entityId) => ShowDamage(entityId);

    public void CriticalHitRemoved(CoreEntityId entityId) { }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<ICriticalHitAndDamageGroupEventListener>(this);
}
