/*
 * Finds or makes the entity of a list's row, and closes a page once its rows have arrived. Both
 * work on the components that the scroll-snap systems react to.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lists whose rows are asked of the server page by page.</summary>
static class PagedLists
{
    public static UIEntity Row(this UIContext ui, UIEntity list, int index)
    {
        if (ui.TryGetEntityWithFixedCountScrollSnapIndex(list.id, index) is { } row)
            return row;

        row = ui.CreateEntity();
        row.AddDependency(list.id);
        row.AddPartOfFixedCountScrollSnap(list.id);
        row.AddIndex(index);
        return row;
    }

    /// <summary>
    /// Removing the request wakes RunQueuedUpdateSystem, which may then ask for the next missing
    /// row below the new total.
    /// </summary>
    public static void FinishPage(this UIEntity list, int totalCount)
    {
        if (list.HasUpdateRequest)
            list.RemoveUpdateRequest();
        list.ReplaceTotalCount(totalCount);
    }
}
