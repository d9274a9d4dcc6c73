/*
 * Counts the owners of bundles, assets and scenes, and chains the holds together. A BundleHandle
 * depends on the handles of other bundles, and the handles of assets and scenes depend on the
 * bundle they came from. Retaining one retains its parents through BundleHandleBase, and letting
 * go runs the same way. Each kind works out IsDisposed from its own flag and the state of what it
 * wraps, so a handle can end without a call to Dispose.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A hold that keeps the handles it depends on retained for as long as it has an owner itself.
/// </summary>
public abstract class BundleHandleBase(IBundleHandle[] parents) : IBundleHandle, ICounted
{
    readonly IARC arc = ARC.Create();
    bool holdsParents;

    public abstract IBundle? Bundle { get; }
    public abstract bool IsDisposed { get; }
    public int RetainCount => arc.RetainCount;
    IARC ICounted.Counter => arc;

    protected bool WasDisposed { get; private set; }
    protected virtual string? DisposeReason => null;

    public bool Retain(object reference)
    {
        if (IsDisposed)
            throw new ObjectDisposedException(ToString(), DisposeReason);
        // An owner that the counter refuses ends here, before any parent is retained.
        if (!arc.Retain(reference))
            return false;

        holdsParents = true;
        foreach (var parent in parents)
            parent.Retain(this);
        return true;
    }

    /// <summary>
    /// The parents are let go only after the counter has accepted the release. The result is false
    /// if it refused, or if the handle is disposed by now.
    /// </summary>
    public bool Release(object reference) => arc.Release(reference) && LetGo();

    public bool ReleaseAny() => arc.ReleaseAny() && LetGo();

    public string CreateRetainString() => arc.CreateRetainString();

    public void Dispose()
    {
        WasDisposed = true;
        LetGo();
    }

    bool LetGo()
    {
        // Release and Dispose can both arrive here. Clearing the flag first means that the second
        // of them doesn't release the parents again.
        if (holdsParents)
        {
            holdsParents = false;
            foreach (var parent in parents)
                parent.Release(this);
        }
        return !IsDisposed;
    }
}

public sealed class BundleHandle(IBundle bundle, IBundleBundleHandle[] dependencies)
    : BundleHandleBase([.. dependencies]),
        IBundleBundleHandle
{
    public override IBundle Bundle { get; } = bundle ?? throw new ArgumentNullException(nameof(bundle));
    public override bool IsDisposed => WasDisposed || Bundle.IsUnloaded;

    /// <summary>
    /// Passing this handle as the parent ties the bundle to the owners of the asset.
    /// </summary>
    public IObjectBundleHandle LoadAsset(string name, Type? type = null) =>
        new ObjectBundleHandle(this, Bundle.LoadAsset(name, type));

    public override string ToString() => $"{Bundle.Name} ({nameof(BundleHandle)})";
}

/// <summary>
/// Without a bundle there is no parent to hold, and the handle's life depends on the asset and its
/// own disposal.
/// </summary>
public class ObjectBundleHandle(IBundleHandle? bundle, EngineObject asset)
    : BundleHandleBase(bundle is null ? [] : [bundle]),
        IObjectBundleHandle
{
    public IBundleHandle? BundleHandle => WasDisposed ? null : bundle;
    public override IBundle? Bundle => BundleHandle?.Bundle;
    /// <summary>
    /// Checked on each read, so IsLoaded, IsDisposed and Size follow the current state of the
    /// engine object.
    /// </summary>
    public EngineObject? Asset => EngineObject.Alive(asset);
    public bool IsLoaded => Asset is not null;
    /// <summary>
    /// Comparing with true lets a handle without a bundle pass, since null isn't a disposed parent.
    /// </summary>
    public override bool IsDisposed => WasDisposed || bundle?.IsDisposed == true || !IsLoaded;

    /// <summary>
    /// Textures are counted at four bytes per pixel, whatever their format: 100 by 50 gives 20000.
    /// Other kinds, and an asset that is gone, count as 0.
    /// </summary>
    public long Size =>
        Asset switch
        {
            TextAsset text => text.Bytes.Length,
            Texture texture => 4L * texture.Width * texture.Height,
            _ => 0,
        };

    protected override string DisposeReason => $"Reason: {GetDisposeString()}";

    /// <summary>
    /// An asset of another type gives null instead of an exception, just like one that is gone.
    /// </summary>
    public T? GetAsset<T>()
        where T : class => Asset as T;

    /// <summary>
    /// The first cause that fits is named. After this handle's own disposal BundleHandle is null,
    /// so the answer is the second one even if the bundle's handle has ended too.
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

public sealed class SceneBundleHandle(IBundleHandle bundle, Scene scene)
    : BundleHandleBase([bundle]),
        ISceneBundleHandle
{
    public Scene Asset => scene;
    public override IBundle? Bundle => IsDisposed ? null : bundle.Bundle;
    /// <summary>
    /// Reading the scene's state here means that unloading the scene ends the handle, after which
    /// Bundle gives null.
    /// </summary>
    public override bool IsDisposed => WasDisposed || bundle.IsDisposed || !scene.IsLoaded;

    public override string ToString() => $"{nameof(SceneBundleHandle)}: {scene.Name}";
}

/// <summary>
/// Stands for having no asset, as one shared instance without state. It is never disposed and never
/// loaded, so callers must check IsLoaded or Asset to recognise it. Retaining it returns false
/// instead of throwing, and disposing it does nothing, which leaves it usable for others.
/// </summary>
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
