using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine.Desktop;

/// <summary>The few calls into the window system of Linux that the window library doesn't pass on.</summary>
static unsafe partial class X11
{
    public const string Library = "libX11.so.6";
    public const string GlLibrary = "libGL.so.1";

    const int ButtonPress = 4;
    const int LeftButton = 1;

    /// <summary>Returns where a press of the left button waits in the window's queue. It stays there.</summary>
    public static Vector2? FindLeftPress()
    {
        var press = default(ButtonEvent);
        var unused = stackalloc long[24];
        if (CurrentDisplay() is not 0 and var display)
            _ = CheckIfEvent(display, unused, &NoteLeftPress, &press);
        return press.Type == ButtonPress ? new(press.X, press.Y) : null;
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
        void* taken,
        delegate* unmanaged<nint, ButtonEvent*, ButtonEvent*, int> takes,
        ButtonEvent* argument
    );

    [UnmanagedCallersOnly]
    static int NoteLeftPress(nint display, ButtonEvent* input, ButtonEvent* press)
    {
        if (input->Type == ButtonPress && input->Button == LeftButton)
            *press = *input;
        return 0;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct ButtonEvent
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(64)]
        public int X;

        [FieldOffset(68)]
        public int Y;

        [FieldOffset(84)]
        public int Button;
    }
}
