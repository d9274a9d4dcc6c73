namespace Wrenfield.Dunmarrow.Diorama;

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
