/*
 * Binds the nights of one story pack to the fixed places in its view. The pack's own listener sets
 * the index and then starts listening to the pack membership of any night, from which the places
 * are filled or cleared.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DayPackView : MetaEntityStateView, IDayPackStateListener, IPartOfDayPackAnyStateListener
{
    /// <summary>The nights of the pack, one for each place in it.</summary>
    public List<DayView> DayViews = [];
    public IntViews IndexViews = new();

    public void DayPackChanged(MetaEntityId newStoryEntityId, int newIndex)
    {
        CleanUp();
        IndexViews.Value = newIndex;
        listener?.ReplacePartOfDayPackAnyStateListener(this);
    }

    public void DayPackRemoved()
    {
        IndexViews.Clear();
        listener?.TryRemovePartOfDayPackAnyStateListener();
    }

    public void PartOfDayPackChanged(MetaEntityId entityId, MetaEntityId newDayPackEntityId, int newIndex)
    {
        // The night may already stand in another place or have moved to another pack, so it is
        // taken out everywhere first. Only a night of this pack is put back, and its index must
        // have a place in DayViews.
        PartOfDayPackRemoved(entityId);
        if (newDayPackEntityId == RawValue)
            DayViews[newIndex].Setup(entityId);
    }

    public void PartOfDayPackRemoved(MetaEntityId entityId)
    {
        foreach (var day in DayViews)
        {
            if (day.RawValue == entityId)
                day.Clear();
        }
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddDayPackStateListener(identifier, this);

    protected override void CleanUp()
    {
        IndexViews.Clear();
        foreach (var day in DayViews)
            day.TryClear();
    }
}
