using System.Runtime.InteropServices;

namespace DioramaEngine.Desktop;

/// <summary>
/// A second GL context with the window's textures, so that a worker thread can send pictures while the main thread goes
/// on. Only the window system of Linux lets us make one; elsewhere the main thread sends them.
/// </summary>
sealed unsafe class GlSideContext : IDisposable
{
    readonly Lock gate = new();
    readonly nint display;
    readonly nint surface;
    nint context;

    GlSideContext(nint display, nint surface, nint context) =>
        (this.display, this.surface, this.context) = (display, surface, context);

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
        X11.SetErrorHandler(handler);
        return context == 0 ? null : new(display, surface, context);
    }

    /// <summary>Runs what sends pictures on the calling thread. False if the window has been closed.</summary>
    public bool Run(Action send)
    {
        lock (gate)
        {
            if (context == 0 || X11.UseContext(display, surface, surface, context) == 0)
                return false;

            try
            {
                send();
                X11.FinishDrawing();
                return true;
            }
            finally
            {
                _ = X11.UseContext(display, 0, 0, 0);
            }
        }
    }

    /// <summary>Waits for what is being sent.</summary>
    public void Dispose()
    {
        lock (gate)
        {
            if (context != 0)
                X11.DestroyContext(display, context);
            context = 0;
        }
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
