namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A picker: it steps through the entities of a group, round and round, and shows the chosen one.</summary>
public abstract class MetaSelectableEntityGroupView : EntityGroupStateViewBaseBase<MetaEntity, MetaEntityId>
{
    public MetaEntityIdViews SelectedViews = new();
    public IntViews SelectedIndexViews = new();
    public IntViews TotalCountViews = new();

    SortedAsyncSyncList<MetaEntityId>? sortedItems;
    int index;

    /// <summary>An entity that was chosen before the list had it.</summary>
    MetaEntityId awaited;

    /// <summary>The chosen entity; empty while there is nothing to choose.</summary>
    public MetaEntityId SelectedValue => Items.ElementAtOrDefault(index);

    protected abstract Func<MetaEntityId, object> OrderByKeySelector { get; }

    protected override IIdContext<MetaEntity, MetaEntityId> Context => ViewContexts.Meta;

    List<MetaEntityId> Items => sortedItems?.OrderedItems ?? [];

    public void MoveLeft() => Select(index > 0 ? index - 1 : Items.Count - 1);

    public void MoveRight() => Select(index + 1 < Items.Count ? index + 1 : 0);

    /// <summary>
    /// Chooses an entity from outside. The views show it with the next move or synchronisation, or once the list has it.
    /// </summary>
    public void SetValue(MetaEntityId value)
    {
        awaited = value;
        TakeAwaited();
    }

    protected virtual void OnValueChanged(MetaEntityId value) { }

    protected override ICollection<MetaEntityId> GetEntityIds() => new MetaEntityIdGroupWrapper(GetEntities(), Context);

    protected override IAsyncSyncList<MetaEntityId> CreateSyncList() => sortedItems = new(Filter, OrderByKeySelector);

    protected override void OnSyncCompleted()
    {
        base.OnSyncCompleted();
        TotalCountViews.Value = Items.Count;
        TakeAwaited();
        Select(Math.Min(index, Items.Count - 1));
    }

    void TakeAwaited()
    {
        if (Items.IndexOf(awaited) is >= 0 and var found)
            (index, awaited) = (found, MetaEntityId.Empty);
    }

    void Select(int place)
    {
        SelectedIndexViews.Value = index = Math.Max(0, place);
        SelectedViews.Value = SelectedValue;
        if (Items.Count > 0)
            OnValueChanged(SelectedValue);
    }
}
