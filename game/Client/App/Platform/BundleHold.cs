namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Keeps the bundle of an instance loaded. It sits on the instance, so that the bundle is let go when a scene takes the
/// instance along.
/// </summary>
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
