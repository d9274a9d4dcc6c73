/*
 * Shows a list of data with pooled items, where the item at an index shows the data at that index.
 * Configure reuses the items at hand, takes missing ones from the pool and gives the surplus back.
 */
namespace Parley;

public abstract class ParleyUIListItem<T> : DioramaBehaviour
{
    public abstract void Configure(int index, T data);

    public abstract void Release();
}

/// <summary>A list that keeps its items from one showing to the next, and makes only those that it lacks.</summary>
public class ParleyPooledUIList<ItemType, DataType> : DioramaBehaviour
    where ItemType : ParleyUIListItem<DataType>
{
    readonly List<ItemType> _items = [];

    [SceneField]
    ParleySceneObjectPool? _itemPool { get; set; }

    /// <summary>Raised when the list shows what it was given.</summary>
    [SceneField]
    SceneEvent _onConfigure { get; } = new();

    /// <param name="data">Null for none.</param>
    public virtual void Configure(List<DataType>? data)
    {
        // With null data the comparison is false, so the loop is skipped and the items are then
        // released from 0 on.
        for (var i = 0; i < data?.Count; i++)
            GetItem(i).Configure(i, data[i]);
        ReleaseItems(data?.Count ?? 0);
        _onConfigure.Invoke();
    }

    public virtual void Release() => ReleaseItems(0);

    protected override void OnDestroy()
    {
        // Items may have been destroyed before their list, so those no longer alive are passed
        // over.
        foreach (var item in _items)
            Alive(item)?.Release();
    }

    protected virtual ItemType GetItem(int i)
    {
        while (i >= _items.Count)
            AddItem();
        return _items[i];
    }

    protected virtual void AddItem()
    {
        var item = _itemPool?.GetObjectComponent<ItemType>()
            ?? throw new InvalidOperationException($"{Name} has no pool of {typeof(ItemType).Name}.");
        // Keeps the order among siblings in step with the index, wherever the pooled object stood
        // before.
        item.Transform.SetAsLast();
        _items.Add(item);
    }

    protected virtual void ReleaseItems(int start)
    {
        // Runs backwards because ReleaseItem removes from the list, which would shift the items
        // still to come.
        for (var i = _items.Count - 1; i >= start; i--)
            ReleaseItem(i);
    }

    protected virtual void ReleaseItem(int i)
    {
        var item = _items[i];
        item.Release();
        _items.RemoveAt(i);
        _itemPool!.ReleaseObjectComponent(item);
    }
}
