namespace Wrenfield.Dunmarrow.Diorama;

public static class PooledTemplates
{
    /// <summary>The path under which the pools hand out the template's instances, at once from now on.</summary>
    public static string PathOf(Template template)
    {
        var file = Path.ChangeExtension(template.Path, null);
        var path = template.IsInPlace ? $"{file}/{template.Name}-{template.Id}" : file;
        if (Singletons.SceneObjectPool is { } pools && !pools.HasTemplate(path))
            pools.AddTemplate(
                path,
                new FakeObjectBundleHandle(template),
                PoolingTypes.Default,
                dontClearOnCleanup: false
            );
        return path;
    }
}

/// <summary>A view that makes its children from a pooled template while it listens to the game.</summary>
public abstract class ChildViewsBehaviour : ViewScenic
{
    /// <summary>The asset path of a child, which is loaded when it is first needed.</summary>
    public string objectUiAssetId = "";

    protected IListenerHandle? listener;

    /// <summary>
    /// The template of the children, in place of a path. It is read and checked with this view's own file, or written
    /// inside that.
    /// </summary>
    public Template? Item { get; set; }

    protected string ItemPath => Item is null ? objectUiAssetId : PooledTemplates.PathOf(Item);

    /// <summary>Where the children go. Many views have a field of their own with which a layout names another place.</summary>
    protected virtual Transform UseAsParent => Transform;

    protected static void Turn(Transform child, bool upsideDown) =>
        child.LocalEulerAngles = new(0, 0, upsideDown ? 180 : 0);
}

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
