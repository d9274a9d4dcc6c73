namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the bundle of an instance loaded for as long as somebody holds the instance.</summary>
public interface IAssetARC
{
    void RequireObject(SceneObject key, IObjectBundleHandle bundleHandle, object reference);

    /// <summary>Drops that holder's hold, or anybody's if none is named. The instance ends with its last hold.</summary>
    void ReleaseObject(SceneObject key, object? reference = null);
}

public sealed class Memory : IAssetARC
{
    public void RequireObject(SceneObject key, IObjectBundleHandle bundleHandle, object reference) =>
        key.GetOrAdd<BundleHold>().Add(bundleHandle, reference);

    public void ReleaseObject(SceneObject key, object? reference = null)
    {
        if (key.Get<BundleHold>() is not { IsHeld: true } hold)
            throw new KeyNotFoundException($"Key for sceneObject {key.Name} does not exist.");

        hold.Remove(reference);
        if (hold.IsHeld)
            return;
        key.SetActive(false);
        EngineObject.Destroy(key);
    }
}

/// <summary>The holds sit on the instance, so one that goes with its scene lets go of its bundle too.</summary>
sealed class BundleHold : DioramaBehaviour
{
    readonly List<object> holders = [];
    IObjectBundleHandle? handle;

    internal IObjectBundleHandle? Handle => handle;
    internal bool IsHeld => holders.Count > 0;

    internal void Add(IObjectBundleHandle bundleHandle, object holder)
    {
        holders.Add(holder);
        if (handle is null)
            (handle = bundleHandle).Retain(this);
    }

    internal void Remove(object? holder)
    {
        holders.Remove(holder ?? holders[^1]);
        if (!IsHeld)
            LetGo();
    }

    protected override void OnDestroy() => LetGo();

    void LetGo()
    {
        handle?.Release(this);
        handle = null;
    }
}
