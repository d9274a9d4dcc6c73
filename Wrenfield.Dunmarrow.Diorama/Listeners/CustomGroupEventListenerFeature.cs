/*
 * Tells listeners about core entities that carry a pair of components, which single-component
 * listeners could not see as one event. Each system hands its base class a matcher for the pair
 * and turns the base's Added and Removed calls into calls on its listener interface. Listeners get
 * only the entity's id and must look up the values themselves.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Children(
    """
        CriticalHitAndDamageGroupEventListenerSystems
        MissAndDamageGroupEventListenerSystems
        """
)]
public sealed partial class CustomGroupEventListenerFeature : Feature;

public interface ICriticalHitAndDamageGroupEventListener : IListener
{
    void CriticalHitAndDamageAdded(CoreEntityId entityId);
    /// <summary>
    /// Despite its name, this belongs to the pair: the group watched needs both the critical hit
    /// and the damage.
    /// </summary>
    void CriticalHitRemoved(CoreEntityId entityId);
}

/// <summary>
/// AllOf admits an entity only once it has both components, so damage without a critical hit is not
/// reported here.
/// </summary>
public sealed class CriticalHitAndDamageGroupEventListenerSystems(CoreContext core, IListenerProvider listenerProvider)
    : GroupEventListenerSystems<CoreEntity, ICriticalHitAndDamageGroupEventListener>(
        core,
        listenerProvider,
        CoreMatcher.AllOf(CoreMatcher.CriticalHit, CoreMatcher.Damage)
    )
{
    protected override void Added(
        ICriticalHitAndDamageGroupEventListener listener,
        CoreEntity entity,
        IComponent component
    ) => listener.CriticalHitAndDamageAdded(entity.id);

    /// <summary>
    /// The component is not passed on, so a listener cannot tell from the call which one was
    /// involved.
    /// </summary>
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

/// <summary>
/// Works like the system above, with Miss in place of CriticalHit.
/// </summary>
public sealed class MissAndDamageGroupEventListenerSystems(CoreContext core, IListenerProvider listenerProvider)
    : GroupEventListenerSystems<CoreEntity, IMissAndDamageGroupEventListener>(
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
