/*
 * Stands for an asset handle with nothing behind it: reads give null, false, zero or empty text.
 * It has no state and Dispose does nothing, so one shared Instance can serve all callers.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class EmptyObjectBundleHandle : IObjectBundleHandle
{
    public static EmptyObjectBundleHandle Instance { get; } = new();

    public IBundle? Bundle => null;
    public EngineObject? Asset => null;
    public bool IsDisposed => false;
    public bool IsLoaded => false;
    public long Size => 0;
    public int RetainCount => 0;

    public T? GetAsset<T>()
        where T : class => null;

    public bool Retain(object reference) => false;

    public bool Release(object reference) => false;

    public bool ReleaseAny() => false;

    public string CreateRetainString() => "";

    public void Dispose() { }
}
