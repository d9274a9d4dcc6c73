namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows its markers from a ring of that many, which outlasts the clearing of the pools.</summary>
public abstract class FloatingMarkersView<TMarker>(int prepared) : UIEntityGroupEventView<TMarker>
    where TMarker : FloatingMarker
{
    // Whoever asks first decides the kind of a pool, so this comes before the base's request.
    protected override void OnEnable()
    {
        Singletons.AsyncPool?.Prepare(
            AssetPath.FromPath(ItemPath),
            prepared,
            PoolingTypes.Circular,
            dontClearOnCleanup: true
        );
        base.OnEnable();
    }
}
