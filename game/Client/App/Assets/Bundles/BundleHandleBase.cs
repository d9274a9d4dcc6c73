/*
 * Counts the owners of a bundle or a scene and passes the hold on to what it depends on. Retain
 * registers an owner and then retains the parents in the name of this handle; Release, ReleaseAny
 * and Dispose give them up through LetGo. A subclass decides in IsDisposed when the handle is no
 * longer usable.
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
        // A disposed handle throws, whereas an owner that the counter turns down gets false and
        // leaves the parents untouched.
        if (IsDisposed)
            throw new ObjectDisposedException(ToString(), DisposeReason);
        if (!arc.Retain(reference))
            return false;

        holdsParents = true;
        foreach (var parent in parents)
            parent.Retain(this);
        return true;
    }

    /// <summary>
    /// True means that the counter accepted the release and the handle is still usable afterwards.
    /// </summary>
    public bool Release(object reference) => arc.Release(reference) && LetGo();

    public bool ReleaseAny() => arc.ReleaseAny() && LetGo();

    public string CreateRetainString() => arc.CreateRetainString();

    public void Dispose()
    {
        // Set before LetGo, so IsDisposed is already true while the parents are released.
        WasDisposed = true;
        LetGo();
    }

    bool LetGo()
    {
        // The flag lets the parents go once: a Dispose after a Release that already did so skips
        // them.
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
    /// <summary>
    /// The handle also ends when its bundle is unloaded by other means.
    /// </summary>
    public override bool IsDisposed => WasDisposed || Bundle.IsUnloaded;

    /// <summary>
    /// The asset's handle has this one as its parent, so whoever retains the asset holds the bundle
    /// too.
    /// </summary>
    public IObjectBundleHandle LoadAsset(string name, Type? type = null) =>
        new ObjectBundleHandle(this, Bundle.LoadAsset(name, type));

    public override string ToString() => $"{Bundle.Name} ({nameof(BundleHandle)})";
}

public sealed class SceneBundleHandle(IBundleHandle bundle, Scene scene)
    : BundleHandleBase([bundle]),
        ISceneBundleHandle
{
    public Scene Asset => scene;
    public override IBundle? Bundle => IsDisposed ? null : bundle.Bundle;
    /// <summary>
    /// Ends by its own disposal, with the bundle's handle, or when the scene is no longer loaded.
    /// </summary>
    public override bool IsDisposed => WasDisposed || bundle.IsDisposed || !scene.IsLoaded;

    public override string ToString() => $"{nameof(SceneBundleHandle)}: {scene.Name}";
}
