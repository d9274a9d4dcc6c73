/*
 * Binds the Xlib and GLX calls that test for a display and that feed input to the window library
 * in small steps. HoldBackInput comes before each poll and GiveBackInput after it, so that a poll
 * meets at most one press or release. What is held waits in one shared stack in between.
 */
using System.Runtime.InteropServices;

namespace DioramaEngine.Desktop;

/// <summary>The few calls into the window system of Linux that the window library doesn't pass on.</summary>
static unsafe partial class X11
{
    public const string Library = "libX11.so.6";
    public const string GlLibrary = "libGL.so.1";

    const int KeyPress = 2;
    const int ButtonRelease = 5;
    const int PointerMotion = 6;

    static readonly Stack<InputEvent> heldBack = new();

    /// <summary>
    /// Takes all that follows the first press or release out of the window's queue, until <see cref="GiveBackInput"/>.
    /// </summary>
    public static void HoldBackInput()
    {
        if (CurrentDisplay() is not 0 and var display)
        {
            InputEvent taken;
            // Each call takes one event and searches from the head of the queue again, so the
            // count restarts at 0. Of motion, press, motion, release, the first call takes the
            // second motion, the next takes the release, and the third finds nothing.
            for (var changes = 0; CheckIfEvent(display, &taken, &FollowsAChange, &changes) != 0; changes = 0)
                heldBack.Push(taken);
        }
    }

    /// <summary>Puts it back, and tells whether there was anything.</summary>
    public static bool GiveBackInput()
    {
        var hasMore = heldBack.Count > 0;
        // Each event goes to the head of the queue, so the last one taken must go back first to
        // restore the order.
        while (heldBack.TryPop(out var input))
            _ = PutBackEvent(CurrentDisplay(), &input);
        return hasMore;
    }

    [LibraryImport(Library, EntryPoint = "XOpenDisplay")]
    public static partial nint OpenDisplay(nint name);

    [LibraryImport(Library, EntryPoint = "XCloseDisplay")]
    public static partial int CloseDisplay(nint display);

    [LibraryImport(Library, EntryPoint = "XDefaultScreen")]
    public static partial int DefaultScreen(nint display);

    [LibraryImport(GlLibrary, EntryPoint = "glXQueryExtension")]
    public static partial int QueryGl(nint display, out int firstError, out int firstEvent);

    [LibraryImport(GlLibrary, EntryPoint = "glXGetFBConfigs")]
    public static partial nint GlFormats(nint display, int screen, out int count);

    [LibraryImport(GlLibrary, EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport(Library, EntryPoint = "XCheckIfEvent")]
    private static partial int CheckIfEvent(
        nint display,
        InputEvent* taken,
        delegate* unmanaged<nint, InputEvent*, int*, int> takes,
        int* argument
    );

    [LibraryImport(Library, EntryPoint = "XPutBackEvent")]
    private static partial int PutBackEvent(nint display, InputEvent* input);

    /// <summary>
    /// The count rises after its old value is returned: the first press or release gives 0 and
    /// stays, later ones are taken.
    /// </summary>
    [UnmanagedCallersOnly]
    static int FollowsAChange(nint display, InputEvent* input, int* changes) =>
        input->Type switch
        {
            >= KeyPress and <= ButtonRelease => (*changes)++,
            PointerMotion => *changes,
            _ => 0,
        };

    /// <summary>
    /// Xlib copies a whole event into this, so it needs the full size though only the type is read.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Size = 24 * sizeof(long))]
    struct InputEvent
    {
        public int Type;
    }
}
