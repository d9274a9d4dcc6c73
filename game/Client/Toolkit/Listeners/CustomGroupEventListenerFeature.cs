/*
 * Reports single entities that gain or lose a pair of components, CriticalHit with Damage or Miss
 * with Damage. Each outer Systems class builds one notifier and wraps it in a Notify system, which
 * passes it to ListenerReplaySystem. The notifier gives its matcher to GroupEventNotifier and
 * turns Added and Removed into the listener's own methods, handing on the entity id and not the
 * component.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Children(typeof(CriticalHitAndDamageGroupEventListenerSystems), typeof(MissAndDamageGroupEventListenerSystems))]
public sealed partial class CustomGroupEventListenerFeature : Feature;

public interface ICriticalHitAndDamageGroupEventListener : IListener
{
    void CriticalHitAndDamageAdded(CoreEntityId entityId);
    /// <summary>
    /// Told for an entity that leaves the combined group, so losing Damage while CriticalHit stays
    /// leads here too.
    /// </summary>
    void CriticalHitRemoved(CoreEntityId entityId);
}

public sealed class CriticalHitAndDamageGroupEventListenerSystems(CoreContext core, IListenerProvider listenerProvider)
    : ImmediateListenerSystems(new NotifyCriticalHitAndDamageGroupEventListenerSystem(new(core, listenerProvider)));

public sealed class NotifyCriticalHitAndDamageGroupEventListenerSystem(
    CriticalHitAndDamageGroupEventListenerSystem notifier
) : ListenerReplaySystem(notifier);

public sealed class CriticalHitAndDamageGroupEventListenerSystem(CoreContext core, IListenerProvider listenerProvider)
    : GroupEventNotifier<CoreEntity, ICriticalHitAndDamageGroupEventListener>(
        core,
        listenerProvider,
        CoreMatcher.AllOf(CoreMatcher.CriticalHit, CoreMatcher.Damage)
    )
{
    /// <summary>
    /// The component is left out, so a listener that needs the damage value reads it from the
    /// entity by its id.
    /// </summary>
    protected override void Added(
        ICriticalHitAndDamageGroupEventListener listener,
        CoreEntity entity,
        IComponent component
    ) => listener.CriticalHitAndDamageAdded(entity.id);

    protected override void Removed(
        ICriticalHitAndDamageGroupEventListener listener,
        CoreEntity entity,
        IComponent component
    ) => listener.CriticalHitRemoved(entity.id);
}

public interface IMissAndDamageGroupEventListener : IListener
{
    void MissAndDamageAdded(CoreEntityId entityId);
    void MissAndDamageRemoved(CoreEntityId entityId);
}

public sealed class MissAndDamageGroupEventListenerSystems(CoreContext core, IListenerProvider listenerProvider)
    : ImmediateListenerSystems(new NotifyMissAndDamageGroupEventListenerSystem(new(core, listenerProvider)));

public sealed class NotifyMissAndDamageGroupEventListenerSystem(MissAndDamageGroupEventListenerSystem notifier)
    : ListenerReplaySystem(notifier);

/// <summary>
/// Miss and CriticalHit have separate groups over the same Damage, so an entity with all three
/// components belongs to both.
/// </summary>
public sealed class MissAndDamageGroupEventListenerSystem(CoreContext core, IListenerProvider listenerProvider)
    : GroupEventNotifier<CoreEntity, IMissAndDamageGroupEventListener>(
        core,
        listenerProvider,
        CoreMatcher.AllOf(CoreMatcher.Miss, CoreMatcher.Damage)
    )
{
    protected override void Added(IMissAndDamageGroupEventListener listener, CoreEntity entity, IComponent component) =>
        listener.MissAndDamageAdded(entity.id);

    protected override void Removed(
        IMissAndDamageGroupEventListener listener,
        CoreEntity entity,
        IComponent component
    ) => listener.MissAndDamageRemoved(entity.id);
}
