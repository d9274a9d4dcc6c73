/*
 * Makes a ScheduledEventItemUI tile for each entity that has a scheduled event order. That order
 * is also the row index by which RequireEntityIdForIndex finds the entity. When any order changes
 * or goes, the rows are counted and made again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The events of these days as tiles, the next one first.</summary>
public sealed class ScheduledEventsUI
    : UIEntityGenericScrollSnapGroupStateView<ScheduledEventItemUI>,
        IScheduledLimitedEventOrderAnyStateListener
{
    public Transform? scheduledEventsItemParent;

    protected override Transform UseAsParent => scheduledEventsItemParent ?? base.UseAsParent;

    /// <summary>
    /// An order that no event holds gives the default id instead of an exception.
    /// </summary>
    public override UIEntityId RequireEntityIdForIndex(int index) =>
        UI.TryGetEntityWithScheduledLimitedEventOrder(index)?.id ?? default;

    public void ScheduledLimitedEventOrderChanged(UIEntityId entityId, int newOrder) => UpdateCountAndComponents();

    public void ScheduledLimitedEventOrderRemoved(UIEntityId entityId) => UpdateCountAndComponents();

    public void UpdateCountAndComponents()
    {
        ComponentAddedOrRemoved(GetEntityIds());
        // Two events that swap places leave the set of ids as it was, so handing over the ids
        // isn't enough and the tiles are made anew.
        RecreateViews();
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ScheduledLimitedEventOrder;

    protected override bool Filter(UIEntityId entity) => GetEntity(entity) is { HasScheduledLimitedEventOrder: true };

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceScheduledLimitedEventOrderAnyStateListener(this);
}
