using System.Runtime.InteropServices;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>
/// Textures whose smaller copies are written one by one. The library can only have GL make them all anew, which takes a
/// large texture longer than a frame. So these few functions are called directly; every GL library exports them.
/// </summary>
static unsafe class GlCopies
{
    const uint Texture2D = 0x0DE1;
    const uint LastCopy = 0x813D;
    const uint Rgba = 0x1908;
    const int Rgba8 = 0x8058;
    const uint UnsignedByte = 0x1401;

    static readonly nint library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1"
    );
    static readonly delegate* unmanaged<uint, uint, int, void> setParameter = (delegate* unmanaged<
        uint,
        uint,
        int,
        void>)
        NativeLibrary.GetExport(library, "glTexParameteri");
    static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> allocate =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)
            NativeLibrary.GetExport(library, "glTexImage2D");
    static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> write =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)
            NativeLibrary.GetExport(library, "glTexSubImage2D");

    /// <summary>Creates a texture with its smaller copies. Its memory holds whatever was there before.</summary>
    public static uint Create(int width, int height, int copies)
    {
        var pixel = 0;
        var id = Rlgl.LoadTexture(&pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.EnableTexture(id);

        // Told first how many there will be, GL gives all of them one block of memory.
        setParameter(Texture2D, LastCopy, copies);
        for (var copy = 0; copy <= copies; copy++)
            allocate(
                Texture2D,
                copy,
                Rgba8,
                Math.Max(1, width >> copy),
                Math.Max(1, height >> copy),
                0,
                Rgba,
                UnsignedByte,
                null
            );
        return id;
    }

    public static void Write(uint id, int copy, int x, int y, int width, int height, byte* pixels)
    {
        Rlgl.EnableTexture(id);
        write(Texture2D, copy, x, y, width, height, Rgba, UnsignedByte, pixels);
    }
}
