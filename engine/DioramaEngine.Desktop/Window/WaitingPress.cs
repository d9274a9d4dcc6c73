using System.Runtime.InteropServices;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>
/// The window library only knows whether a button is down now, and a tap on a touch pad is over before a frame is.
/// So the system's own queue is looked at before the library empties it.
/// </summary>
static unsafe partial class WaitingPress
{
    /// <summary>Whether a press of the left button waits in the window's queue. It stays there.</summary>
    public static bool Exists() =>
        OperatingSystem.IsLinux() ? X11.HasLeftPress()
        : OperatingSystem.IsWindows() ? Windows.HasLeftPress()
        : OperatingSystem.IsMacOS() && Mac.HasLeftPress();

    static partial class Windows
    {
        const uint LeftButtonDown = 0x0201;
        const uint NoRemove = 0;

        public static bool HasLeftPress()
        {
            var unused = stackalloc long[8];
            return PeekMessage(unused, 0, LeftButtonDown, LeftButtonDown, NoRemove) != 0;
        }

        [LibraryImport("user32.dll", EntryPoint = "PeekMessageW")]
        private static partial int PeekMessage(void* message, nint window, uint first, uint last, uint removal);
    }

    static partial class Mac
    {
        const string Runtime = "/usr/lib/libobjc.A.dylib";
        const ulong LeftMouseDownMask = 1 << 1;

        static readonly nint appKit = NativeLibrary.Load("/System/Library/Frameworks/AppKit.framework/AppKit");
        static readonly nint* application = (nint*)NativeLibrary.GetExport(appKit, "NSApp");
        static readonly nint* defaultMode = (nint*)NativeLibrary.GetExport(appKit, "NSDefaultRunLoopMode");
        static readonly nint nextEvent = Selector("nextEventMatchingMask:untilDate:inMode:dequeue:");

        public static bool HasLeftPress()
        {
            // Presses on the title bar come through the same queue.
            if (!Raylib.IsCursorOnScreen())
                return false;

            var pool = PushPool();
            var press = Send(*application, nextEvent, LeftMouseDownMask, untilDate: 0, *defaultMode, dequeue: 0);
            PopPool(pool);
            return press != 0;
        }

        [LibraryImport(Runtime, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
        private static partial nint Selector(string name);

        [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
        private static partial nint Send(
            nint target,
            nint selector,
            ulong mask,
            nint untilDate,
            nint mode,
            byte dequeue
        );

        [LibraryImport(Runtime, EntryPoint = "objc_autoreleasePoolPush")]
        private static partial nint PushPool();

        [LibraryImport(Runtime, EntryPoint = "objc_autoreleasePoolPop")]
        private static partial void PopPool(nint pool);
    }
}
