/*
 * Supplies the time bar icons for entities that are being gathered and not paused. Either
 * component can change that state, so both are listened to, and each event passes the ids from
 * GetEntityIds() to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TimebarGatherIconsUI
    : TimeBarIconsUI<TimebarGatherIconUI>,
        IBeingGatheredEventListener,
        IGatherResourcePausedEventListener
{
    public void BeingGatheredAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    /// <summary>
    /// Pausing adds a component yet has to take the entity out, so the event's own ids can't serve
    /// as the icon list.
    /// </summary>
    public void GatherResourcePausedAddedOrRemoved(ICollection<CoreEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<CoreEntity> GetMatcher() =>
        CoreMatcher.AllOf(CoreMatcher.BeingGathered).NoneOf(CoreMatcher.GatherResourcePaused);

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddBeingGatheredEventListener(this);
        listener.AddGatherResourcePausedEventListener(this);
    }
}
