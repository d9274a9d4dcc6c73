using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>
/// The window library only knows whether a button is down now, and where the pointer is. But a tap on a touch pad is
/// over before a frame is, and a quick drag has left the control on which it began. So the system's own queue is looked
/// at before the library empties it. On Linux the library is given one press at a time instead
/// (<see cref="X11.HoldBackInput"/>).
/// </summary>
static unsafe partial class WaitingPress
{
    /// <summary>Whether a press of the left button waits in the window's queue. It stays there.</summary>
    /// <param name="place">In pixels from the top left; null where the system doesn't tell.</param>
    public static bool Exists(out Vector2? place)
    {
        place = OperatingSystem.IsWindows() ? Windows.FindLeftPress() : null;
        return place is not null || (OperatingSystem.IsMacOS() && Mac.HasLeftPress());
    }

    static partial class Windows
    {
        const uint LeftButtonDown = 0x0201;
        const uint NoRemove = 0;

        public static Vector2? FindLeftPress()
        {
            // The fourth field holds the place, in two halves with signs.
            var message = stackalloc long[8];
            return PeekMessage(message, 0, LeftButtonDown, LeftButtonDown, NoRemove) != 0
                ? new((short)message[3], (short)(message[3] >> 16))
                : null;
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
