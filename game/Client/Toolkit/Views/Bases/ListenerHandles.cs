namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Takes listener handles from the client's pool and gives them back.</summary>
public static class ListenerHandles
{
    /// <summary>
    /// Gives the owner a new handle; one that it still holds goes back first. Without a client, as in a preview, the
    /// new one hears nothing.
    /// </summary>
    public static IListenerHandle Take([System.Diagnostics.CodeAnalysis.NotNull] ref IListenerHandle? held)
    {
        Return(ref held);
        return held = Singletons.ListenerHandlePool?.TryGet() ?? new ListenerHandle(new ListenerProvider());
    }

    public static void Return(ref IListenerHandle? held)
    {
        var handle = held;
        held = null;
        if (handle is not null)
            SingletonsPoolHelper.ReturnOrDisposeListenerHandle(handle);
    }
}
