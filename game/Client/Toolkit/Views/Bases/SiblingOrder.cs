namespace Wrenfield.Dunmarrow.Diorama;

static class SiblingOrder
{
    /// <summary>
    /// Moves the item before the first sibling that it compares below, and so after those that are equal.
    /// </summary>
    public static void Sort<TObjectUI>(ISortedView<TObjectUI> item, Transform own)
        where TObjectUI : class
    {
#pragma warning disable CA2201 // It is the error that the missing parent would cause anyway, with a name.
        var siblings = (own.Parent ?? throw new NullReferenceException("parent")).Children;
#pragma warning restore CA2201
        var isPassed = false;
        for (var i = 0; i < siblings.Count; i++)
        {
            if (siblings[i] == own)
            {
                isPassed = true;
            }
            // Items on their way back to a pool are inactive, and have lost their keys.
            else if (
                siblings[i].SceneObject.ActiveSelf
                && siblings[i].Get<TObjectUI>() is { } other
                && item.CompareTo(other) < 0
            )
            {
                own.SiblingIndex = isPassed ? i - 1 : i;
                return;
            }
        }
        own.SetAsLast();
    }
}
