/*
 * Turns a DrawList into OpenGL calls. Draw first sends the vertices to quad buffers, then takes
 * the passes in order: each sets its framebuffer, viewport and clear, and Prepare sets blend,
 * scissor, program and textures before a call's quads are drawn. The program, blend and clipId
 * fields mirror what GL is set to, so code that changes that state by another way must reset them.
 * Buffers and programs are made on demand and kept for later lists.
 */
using System.Numerics;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>Draws lists with OpenGL. It needs an open window, and its memory goes with that window.</summary>
public sealed class GlDevice : IDrawDevice
{
    const string PlainShader = "sprite";

    readonly GlTextures textures = new();
    readonly List<GlQuadBuffer> buffers = [];
    /// <summary>
    /// A missing shader gets an entry too, which points to the plain program, so its file is looked
    /// for once per variant.
    /// </summary>
    readonly Dictionary<(string Shader, bool Clipped), GlProgram> programs = [];

    // What GL is set to, so that a call changes only what differs from the one before.
    GlProgram? program;
    BlendMode? blend;
    ClipId? clipId;

    public void Upload(Texture texture, int copy, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        textures.Upload(texture, copy, x, y, width, height, pixels);

    public void Release(Texture texture) => textures.Release(texture);

    /// <summary>Frees what the hosts before have left on the device.</summary>
    public void ReleaseTextures() => textures.ReleaseAll();

    public void Draw(DrawList list)
    {
        Send(list.Vertices);
        // A target's view mirrors the y axis, which reverses the winding of its quads, so culling
        // would treat screen and target differently.
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.DisableFramebuffer();
        // The scissor test is still off here, so this clear reaches the whole window.
        if (!IsScreenCleared(list))
            Clear(Color.Black);

        Rlgl.EnableScissorTest();
        foreach (ref readonly var pass in list.Passes)
            DrawPass(list, pass);
        Rlgl.DisableScissorTest();
        Rlgl.DisableFramebuffer();
        Rlgl.DisableVertexArray();
    }

    public unsafe byte[] ReadScreen(int width, int height)
    {
        var pixels = Rlgl.ReadScreenPixels(width, height);
        var copy = new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray();
        Raylib.MemFree(pixels);
        return copy;
    }

    static bool IsScreenCleared(DrawList list)
    {
        foreach (ref readonly var pass in list.Passes)
        {
            if (pass is { Target: null, Background: not null } && pass.Viewport == Screen.SafeArea)
                return true;
        }
        return false;
    }

    static void Clear(Color color)
    {
        var bytes = color.ToPremultiplied();
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
    }

    // A target is drawn upside down: its first row is then its top, as with every other texture.
    static void Scissor(Rect area, Texture? target)
    {
        // Rounding the edges and not the size keeps neighbours joined: 10.4 to 20.6 becomes 10 to
        // 21, so 11 wide. In a target 100 high, y from 10 to 30 starts at GL row 70.
        var (min, max) = (Vector2.Round(area.Min), Vector2.Round(area.Max));
        // GL refuses a negative size, so an area turned inside out becomes empty.
        var size = Vector2.Max(Vector2.Zero, max - min);
        Rlgl.Scissor((int)min.X, (int)(target is null ? min.Y : target.Height - max.Y), (int)size.X, (int)size.Y);
    }

    void Send(ReadOnlySpan<Vertex> vertices)
    {
        // Counted in vertices: of 70,000, the first buffer takes 65,536 and the second 4,464.
        const int capacity = GlQuadBuffer.Capacity * 4;
        for (var i = 0; i * capacity < vertices.Length; i++)
        {
            if (i == buffers.Count)
                buffers.Add(new());
            buffers[i].Fill(vertices.Slice(i * capacity, Math.Min(capacity, vertices.Length - i * capacity)));
        }
    }

    void DrawPass(DrawList list, in DrawPass pass)
    {
        var (width, height) = pass.Target is { } target ? (target.Width, target.Height) : (Screen.Width, Screen.Height);
        Rlgl.EnableFramebuffer(pass.Target is null ? 0 : textures.FramebufferOf(pass.Target));
        Rlgl.Viewport(0, 0, width, height);
        Scissor(pass.Viewport, pass.Target);
        // The scissor is set by now, so the clear stays within the pass's viewport.
        if (pass.Background is { } background)
            Clear(background);

        var up = pass.Target is null ? 1 : -1;
        // Scale, then offset, from pixels to GL's range of -1 to 1. At a width of 800, x = 0 gives
        // -1 and x = 800 gives 1; in a target, y = 0 gives 1.
        var view = new Vector4(2f / width, 2f * up / height, -1, -up);
        (program, blend, clipId) = (null, null, null);
        // With the remembered state forgotten, the first call sets everything again, as view and
        // scissor belong to the pass.
        foreach (ref readonly var call in list.Calls.Slice(pass.FirstCall, pass.Calls))
        {
            Prepare(list, pass, call, view);
            DrawQuads(call.FirstQuad, call.FirstQuad + call.Quads);
        }
    }

    void Prepare(DrawList list, in DrawPass pass, in DrawCall call, Vector4 view)
    {
        // Must come before the program is chosen, because a change of blend mode leaves no shader
        // in use.
        SetBlend(call.Material?.Blend ?? BlendMode.Normal);
        var clip = call.Clip == default ? new(pass.Viewport) : list[call.Clip];
        if (clipId != call.Clip)
            Scissor(clip.Scissor.Intersect(pass.Viewport), pass.Target);
        clipId = call.Clip;

        var wanted = ProgramFor(call.Material?.Shader ?? PlainShader, clip.NeedsShader);
        if (program != wanted)
            wanted.Use(view);
        program = wanted;
        if (call.Material is not null)
            program.SetMaterial(call.Material, textures);
        if (clip.NeedsShader)
            program.SetClip(clip, textures);
        textures.Bind(call.Texture, 0);
    }

    void DrawQuads(int first, int end)
    {
        while (first < end)
        {
            var (buffer, start) = Math.DivRem(first, GlQuadBuffer.Capacity);
            // A call can cross buffers: quads 16,000 to 17,000 are drawn as 384 from buffer 0 and
            // 616 from buffer 1.
            var quads = Math.Min(end - first, GlQuadBuffer.Capacity - start);
            buffers[buffer].Draw(start, quads);
            first += quads;
        }
    }

    void SetBlend(BlendMode mode)
    {
        if (blend == mode)
            return;

        blend = mode;
        var (source, destination) = mode switch
        {
            BlendMode.Add => (Rlgl.ONE, Rlgl.ONE),
            BlendMode.Multiply => (Rlgl.DST_COLOR, Rlgl.ONE_MINUS_SRC_ALPHA),
            BlendMode.Hide => (Rlgl.ZERO, Rlgl.ONE_MINUS_SRC_ALPHA),
            _ => (Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA),
        };
        // Uncover blends colour as Normal does but adds no alpha of its own: a source alpha of
        // 0.25 over 1 leaves 0.75.
        var sourceAlpha = mode == BlendMode.Uncover ? Rlgl.ZERO : source;
        Rlgl.SetBlendFactorsSeparate(source, destination, sourceAlpha, destination, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(Raylib_cs.BlendMode.CustomSeparate);

        // The library draws its own, empty batch when the mode changes, and leaves no shader in use.
        program = null;
    }

    GlProgram ProgramFor(string shader, bool clipped)
    {
        if (programs.TryGetValue((shader, clipped), out var known))
            return known;

        var shade = GlProgram.Source($"{shader}.frag");
        if (shade is null)
            Log.Once(LogLevel.Warning, $"There is no shader '{shader}'; '{PlainShader}' stands in for it.");
        return programs[(shader, clipped)] = shade is null ? ProgramFor(PlainShader, clipped) : new(shade, clipped);
    }
}
