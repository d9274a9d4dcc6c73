/*
 * Keeps a GL texture, and a framebuffer where one is needed, for each engine texture in use.
 * Upload and FramebufferOf create the entry on first use, while Bind only looks it up. Writing
 * marks mipmaps as stale, and Bind brings them and the sampling up to date just before drawing.
 * Entries stay until Release or ReleaseAll.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>The GL side of the engine's textures. A texture gets its memory when it is first written to.</summary>
sealed unsafe class GlTextures
{
    readonly Dictionary<Texture, Entry> entries = [];
    /// <summary>
    /// Bound in place of a texture that has no entry yet, so that it reads as clear without taking
    /// memory of its own.
    /// </summary>
    readonly uint clear = Create(1, 1, PixelFormat.UncompressedR8G8B8A8);

    public void Upload(Texture texture, int copy, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var entry = EntryOf(texture);
        fixed (byte* data = pixels)
        {
            if (texture.SmallerCopies > 0)
                GlCopies.Write(entry.Id, copy, x, y, width, height, data);
            else
                Rlgl.UpdateTexture(entry.Id, x, y, width, height, FormatOf(texture), data);
        }
        // A texture with smaller copies gets them through uploads, so generated mipmaps mustn't
        // overwrite them.
        entry.MipmapsAreStale = texture.SmallerCopies == 0;
    }

    /// <summary>Leaves slot 0 active, where uploads go.</summary>
    public void Bind(Texture texture, int slot)
    {
        // Comes first because the binding goes to the active slot. Refresh binds and unbinds the
        // texture for itself, so EnableTexture has to follow it.
        Rlgl.ActiveTextureSlot(slot);
        if (entries.TryGetValue(texture, out var entry))
            Refresh(texture, entry);
        Rlgl.EnableTexture(entry?.Id ?? clear);
        Rlgl.ActiveTextureSlot(0);
    }

    public uint FramebufferOf(Texture texture)
    {
        var entry = EntryOf(texture);
        // Whoever asks for the framebuffer is about to draw into it, which outdates the smaller
        // levels.
        entry.MipmapsAreStale = true;
        if (entry.Framebuffer == 0)
        {
            entry.Framebuffer = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(
                entry.Framebuffer,
                entry.Id,
                FramebufferAttachType.ColorChannel0,
                FramebufferAttachTextureType.Texture2D,
                0
            );
        }
        return entry.Framebuffer;
    }

    public void Release(Texture texture)
    {
        if (!entries.Remove(texture, out var entry))
            return;

        // 0 means that the texture was never a target.
        if (entry.Framebuffer != 0)
            Rlgl.UnloadFramebuffer(entry.Framebuffer);
        Rlgl.UnloadTexture(entry.Id);
    }

    public void ReleaseAll()
    {
        // Release removes from the dictionary, so the loop runs over a copy of the keys.
        foreach (var texture in entries.Keys.ToList())
            Release(texture);
    }

    static PixelFormat FormatOf(Texture texture) =>
        texture.Format == TextureFormat.Color ? PixelFormat.UncompressedR8G8B8A8 : PixelFormat.UncompressedGrayscale;

    // GL leaves new memory as it finds it, and the engine promises a clear picture.
    static uint Create(int width, int height, PixelFormat format)
    {
        // Four bytes a pixel are enough for both formats; a grey texture reads only the first
        // quarter. GL takes its own copy, so the memory can be freed right after.
        var zeros = NativeMemory.AllocZeroed((nuint)width * (nuint)height, 4);
        var id = Rlgl.LoadTexture(zeros, width, height, format, 1);
        NativeMemory.Free(zeros);
        return id;
    }

    static void Refresh(Texture texture, Entry entry)
    {
        // Several uploads between two binds cost one generation. With another filter the mark
        // stays, and the work waits until Mipmaps is chosen.
        if (entry.MipmapsAreStale && texture.Filter == TextureFilter.Mipmaps)
        {
            int levels;
            Rlgl.GenTextureMipmaps(entry.Id, texture.Width, texture.Height, FormatOf(texture), &levels);
            entry.MipmapsAreStale = false;
        }
        // Sampling is null in a new entry, so the first bind sets the parameters.
        if (entry.Sampling == (texture.Filter, texture.Wrap))
            return;

        entry.Sampling = (texture.Filter, texture.Wrap);
        var near = texture.Filter == TextureFilter.Point ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        // Only the reducing filter reads mipmaps; enlarging uses plain linear then.
        var far = texture.Filter == TextureFilter.Mipmaps ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : near;
        var wrap = texture.Wrap == TextureWrap.Clamp ? Rlgl.TEXTURE_WRAP_CLAMP : Rlgl.TEXTURE_WRAP_REPEAT;
        Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_MAG_FILTER, near);
        Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_MIN_FILTER, far);
        Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_WRAP_T, wrap);
    }

    Entry EntryOf(Texture texture) =>
        entries.TryGetValue(texture, out var entry)
            ? entry
            : entries[texture] = new(
                texture.SmallerCopies > 0
                    ? GlCopies.Create(texture.Width, texture.Height, texture.SmallerCopies)
                    : Create(texture.Width, texture.Height, FormatOf(texture))
            );

    sealed class Entry(uint id)
    {
        public uint Id => id;
        public uint Framebuffer { get; set; }
        public bool MipmapsAreStale { get; set; }
        public (TextureFilter, TextureWrap)? Sampling { get; set; }
    }
}
