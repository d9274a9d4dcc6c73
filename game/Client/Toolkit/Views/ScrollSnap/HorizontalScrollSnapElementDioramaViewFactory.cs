/*
 * Supplies a horizontal list with element views by borrowing objects of one asset path from a
 * pool. The constructor borrows one just to measure its width, CreateFor ties an object to an
 * element, and Remove unties it and gives it back.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Takes ready objects from a plain pool.</summary>
public sealed class HorizontalScrollSnapElementDioramaViewFactory
    : IScrollSnapElementViewFactory<IScrollSnapElementInternal>
{
    readonly IIdPool<string, SceneObject> pool;
    readonly string path;

    public HorizontalScrollSnapElementDioramaViewFactory(IIdPool<string, SceneObject> pool, AssetPath assetPath)
    {
        (this.pool, path) = (pool, assetPath.path);
        // If the pool yields nothing here, EstimatedSize stays 0 and construction succeeds;
        // CreateFor throws in the same case.
        if (pool.TryGet(path, default(Placement)) is not { } sample)
            return;
        EstimatedSize = sample.Get<RectTransform>()?.Rect.Size.X ?? 0;
        pool.Return(path, sample);
    }

    public float EstimatedSize { get; }

    public IScrollSnapElementViewInternal<IScrollSnapElementInternal> CreateFor(IScrollSnapElementInternal element)
    {
        var root = pool.TryGet(path, default(Placement))
            ?? throw new InvalidOperationException($"The pool has no {path}.");
        var view = root.GetOrAdd<HorizontalScrollSnapElementDioramaView>();
        view.Element = element;
        return view;
    }

    public void Remove(IScrollSnapElementViewInternal<IScrollSnapElementInternal> view)
    {
        var own =
            view as ScrollSnapElementDioramaViewBase
            ?? throw new InvalidElementViewTypeException(view, typeof(ScrollSnapElementDioramaViewBase));
        // Cleared before the return, so that an object waiting in the pool holds on to no element.
        own.Element = null;
        pool.Return(path, own.SceneObject);
    }
}
