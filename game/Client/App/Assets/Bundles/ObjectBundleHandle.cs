/*
 * Holds an asset together with the handle of the bundle it came from, if there is one. It counts
 * as disposed when it was disposed itself, when the bundle's handle was, or when the asset is no
 * longer alive, so this can change without a call here.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public class ObjectBundleHandle(IBundleHandle? bundle, EngineObject asset)
    : BundleHandleBase(bundle is null ? [] : [bundle]),
        IObjectBundleHandle
{
    public IBundleHandle? BundleHandle => WasDisposed ? null : bundle;
    public override IBundle? Bundle => BundleHandle?.Bundle;
    public EngineObject? Asset => EngineObject.Alive(asset);
    public bool IsLoaded => Asset is not null;
    public override bool IsDisposed => WasDisposed || bundle?.IsDisposed == true || !IsLoaded;

    /// <summary>
    /// Textures count four bytes per pixel, so 256 by 128 gives 131072. The long factor keeps large
    /// ones from overflowing an int.
    /// </summary>
    public long Size =>
        Asset switch
        {
            TextAsset text => text.Bytes.Length,
            Texture texture => 4L * texture.Width * texture.Height,
            _ => 0,
        };

    protected override string DisposeReason => $"Reason: {GetDisposeString()}";

    public T? GetAsset<T>()
        where T : class => Asset as T;

    /// <summary>
    /// BundleHandle is null after this handle's own disposal, so the first case applies only before
    /// that.
    /// </summary>
    public string GetDisposeString() =>
        BundleHandle?.IsDisposed == true ? "Bundle Handle is disposed."
        : WasDisposed ? "ObjectBundleHandle is disposed."
        : !IsLoaded ? "Asset is null"
        : "Object is not disposed.";

    public override string ToString() => $"{GetType().Name}: {asset}";
}

/// <summary>A hold on an asset that came from no bundle, such as a template made in code.</summary>
public sealed class FakeObjectBundleHandle(EngineObject asset) : ObjectBundleHandle(null, asset);
