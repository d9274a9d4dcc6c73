using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace DioramaEngine.Desktop;

/// <summary>
/// A second GL context with the window's textures, so that worker threads can send pictures while the main thread goes
/// on. Only the window system of Linux lets us make one; elsewhere the main thread sends them.
/// </summary>
/// <remarks>
/// Its side of GL lists the surfaces that are in use, and looks into that list for each frame that is shown, without a
/// lock. A change at the same time damages the memory. So one thread has the context in use all the time, and the main
/// thread waits while it takes and leaves it.
/// </remarks>
sealed unsafe class GlSideContext : IDisposable
{
    readonly BlockingCollection<(Action Send, TaskCompletionSource Sent)> waiting = [];
    readonly nint display;
    readonly nint surface;
    readonly nint context;
    readonly Thread thread;

    GlSideContext(nint display, nint surface, nint context)
    {
        (this.display, this.surface, this.context) = (display, surface, context);
        using var hasBegun = new ManualResetEventSlim();
        thread = new(() => SendAll(hasBegun)) { IsBackground = true, Name = "Sending pictures" };
        thread.Start();
        hasBegun.Wait();
    }

    /// <summary>Null if there can be none. The window's own context must be in use on this thread.</summary>
    public static GlSideContext? TryCreate()
    {
        if (!OperatingSystem.IsLinux() || X11.CurrentDisplay() is not (not 0 and var display))
            return null;

        var main = X11.CurrentContext();
        var format = FormatOf(display, main);
        if (format == 0)
            return null;

        // Without a handler of our own, a driver that refuses would end the program.
        var handler = X11.SetErrorHandler(&Ignore);
        var size = stackalloc int[] { X11.SurfaceWidth, 1, X11.SurfaceHeight, 1, 0 };
        var surface = X11.CreateSurface(display, format, size);
        var context = surface == 0 ? 0 : X11.CreateContext(display, format, X11.Rgba, main, direct: 1);
        _ = X11.Sync(display, discard: 0);
        var side = context == 0 ? null : new GlSideContext(display, surface, context);
        _ = X11.Sync(display, discard: 0);
        X11.SetErrorHandler(handler);
        return side;
    }

    /// <summary>Waits for what sends pictures. False if there is no context, or the window has been closed.</summary>
    public bool Run(Action send)
    {
        var sent = new TaskCompletionSource();
        try
        {
            waiting.Add((send, sent));
        }
        catch (InvalidOperationException)
        {
            return false;
        }
        sent.Task.GetAwaiter().GetResult();
        return true;
    }

    /// <summary>Waits for what is being sent.</summary>
    public void Dispose()
    {
        waiting.CompleteAdding();
        thread.Join();
        X11.DestroyContext(display, context);
        waiting.Dispose();
    }

    void SendAll(ManualResetEventSlim hasBegun)
    {
        var isInUse = X11.UseContext(display, surface, surface, context) != 0;
        if (!isInUse)
            waiting.CompleteAdding();
        hasBegun.Set();
        foreach (var (send, sent) in waiting.GetConsumingEnumerable())
        {
            try
            {
                send();
                X11.FinishDrawing();
                sent.SetResult();
            }
            catch (Exception exception)
            {
                sent.SetException(exception);
            }
        }
        if (isInUse)
            _ = X11.UseContext(display, 0, 0, 0);
    }

    // The format of the window's own context, which both must have in common.
    static nint FormatOf(nint display, nint main)
    {
        if (main == 0 || X11.QueryContext(display, main, X11.FormatId, out var wanted) != 0)
            return 0;

        var formats = (nint*)X11.GlFormats(display, X11.DefaultScreen(display), out var count);
        nint found = 0;
        for (var i = 0; i < count && found == 0; i++)
        {
            if (X11.QueryFormat(display, formats[i], X11.FormatId, out var id) == 0 && id == wanted)
                found = formats[i];
        }
        _ = X11.Free((nint)formats);
        return found;
    }

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;
}
