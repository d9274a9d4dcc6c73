namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Keeps one pooled child for each value, in their order. A child that is already there only gets its new value.
/// </summary>
sealed class PooledValueItems<TValue>
{
    readonly List<(SceneObjectCreator Creator, TValue Value)> items = [];

    public void Show(IReadOnlyList<TValue> values, string path, Transform parent)
    {
        Trim(values.Count);
        for (var i = 0; i < values.Count; i++)
        {
            if (i < items.Count)
            {
                items[i] = (items[i].Creator, values[i]);
                if (items[i].Creator.Instance?.Get<View<TValue>>() is { } shown)
                    shown.RawValue = values[i];
                continue;
            }

            var (creator, place) = (new SceneObjectCreator(), i);
            items.Add((creator, values[i]));
            creator.Setup<View<TValue>>(view => view.RawValue = items[place].Value, path, parent);
        }
    }

    public void Clear() => Trim(0);

    void Trim(int count)
    {
        for (var i = items.Count - 1; i >= count; i--)
        {
            items[i].Creator.Clear();
            items.RemoveAt(i);
        }
    }
}
