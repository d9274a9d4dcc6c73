namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Holds the load of an asset, and then the asset, for as long as it is the latest that was asked for.</summary>
sealed class HeldAsset<T>(Action<T?> arrived) : IAsyncResultListener<IObjectBundleHandle>
    where T : class
{
    IObjectProgressResult? load;
    IObjectBundleHandle? handle;

    public IObjectBundleHandle? Handle => handle;

    /// <summary>
    /// Holds another load from now on. The asset before it stays held until the new one has arrived, or failed to.
    /// </summary>
    public void Follow(IObjectProgressResult? next)
    {
        // The same load can come again, and must not lose its last owner in between.
        if (next != load)
        {
            next?.Retain(this);
            load?.Release(this);
            load = next;
        }
        if (next is null)
            Take(null);
        else
            next.AddListener(this);
    }

    public void OnReady(IAsyncResult<IObjectBundleHandle> result)
    {
        if (result == load && !result.IsCancelled)
            Take(result.Result);
    }

    public void Release()
    {
        load?.Release(this);
        handle?.Release(this);
        (load, handle) = (null, null);
    }

    void Take(IObjectBundleHandle? next)
    {
        if (next != handle)
        {
            next?.Retain(this);
            handle?.Release(this);
            handle = next;
        }
        arrived(next?.GetAsset<T>());
    }
}
