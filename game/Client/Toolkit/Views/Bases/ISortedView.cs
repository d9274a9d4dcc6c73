namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A list item that moves itself among its siblings. It calls <c>UpdateSorting</c> whenever its key changes.</summary>
interface ISortedView<in TObjectUI>
{
    /// <summary>Returns a negative number if this item belongs before the other.</summary>
    int CompareTo(TObjectUI other);
}

public abstract class CoreSortedEntityStateView<TObjectUI> : CoreEntityStateView, ISortedView<TObjectUI>
    where TObjectUI : class
{
    public abstract int CompareTo(TObjectUI other);

    protected void UpdateSorting() => SiblingOrder.Sort(this, Transform);
}

public abstract class MetaSortedEntityStateView<TObjectUI> : MetaEntityStateView, ISortedView<TObjectUI>
    where TObjectUI : class
{
    public abstract int CompareTo(TObjectUI other);

    protected void UpdateSorting() => SiblingOrder.Sort(this, Transform);
}

public abstract class UISortedEntityStateView<TObjectUI> : UIEntityStateView, ISortedView<TObjectUI>
    where TObjectUI : class
{
    public abstract int CompareTo(TObjectUI other);

    protected void UpdateSorting() => SiblingOrder.Sort(this, Transform);
}
