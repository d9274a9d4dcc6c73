using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>
/// One frame's quads. Writers <see cref="Begin"/> a command and add its quads; at the end of a pass its commands are
/// sorted and joined into as few draw calls as their textures, clips and materials allow.
/// </summary>
public sealed class DrawList
{
    readonly List<Command> commands = [];
    readonly List<Clip> clips = [];
    readonly List<DrawCall> calls = [];
    readonly List<DrawPass> passes = [];
    readonly KeySorter sorter = new();
    Vertex[] written = new Vertex[1024];
    Vertex[] sorted = new Vertex[1024];
    int writtenQuads;
    DrawPass pass;

    /// <summary>From the pass's space to pixels: the camera's view, or nothing in the pass over the screen.</summary>
    public Matrix3x2 View { get; private set; }

    /// <summary>The pixels that the pass can show.</summary>
    public Rect Viewport => pass.Viewport;
    public int QuadCount { get; private set; }

    /// <summary>Four to a quad, in drawing order: lower left, lower right, upper right, upper left.</summary>
    public ReadOnlySpan<Vertex> Vertices => sorted.AsSpan(0, QuadCount * 4);
    public ReadOnlySpan<DrawCall> Calls => CollectionsMarshal.AsSpan(calls);
    public ReadOnlySpan<DrawPass> Passes => CollectionsMarshal.AsSpan(passes);

    public Clip this[ClipId id] => clips[id.Number - 1];

    public ClipId AddClip(in Clip clip)
    {
        clips.Add(clip);
        return new(clips.Count);
    }

    /// <summary>Starts a command; the quads that follow belong to it. One without quads costs nothing.</summary>
    public void Begin(SortKey key, Texture texture, ClipId clip = default, Material? material = null)
    {
        if (commands.Count > 0 && commands[^1] is var last && last.Key == key && last.Fits(texture, clip, material))
            return;
        commands.Add(new(key, new(writtenQuads, 0, texture, clip, material)));
    }

    /// <summary>Room for that many quads, to be filled at once; see <see cref="Vertices"/> for the order of corners.</summary>
    public Span<Vertex> AddQuads(int count)
    {
        var first = writtenQuads * 4;
        writtenQuads += count;
        Reserve(ref written, writtenQuads);
        return written.AsSpan(first, count * 4);
    }

    /// <param name="toPixels">Usually the object's flat matrix times <see cref="View"/>.</param>
    /// <param name="place">In the object's space, y up.</param>
    /// <param name="uv">Its least y goes to the top of the place.</param>
    /// <param name="color">From <see cref="Color.ToPremultiplied"/>.</param>
    /// <param name="effects">From <see cref="Vertex.PackEffects"/>.</param>
    public void AddQuad(in Matrix3x2 toPixels, Rect place, Rect uv, uint color, uint effects = 0)
    {
        var origin = Vector2.Transform(place.Min, toPixels);
        var across = new Vector2(toPixels.M11, toPixels.M12) * place.Width;
        var up = new Vector2(toPixels.M21, toPixels.M22) * place.Height;
        var corners = AddQuads(1);
        corners[0] = new(origin, new(uv.XMin, uv.YMax), color, effects);
        corners[1] = new(origin + across, uv.Max, color, effects);
        corners[2] = new(origin + across + up, new(uv.XMax, uv.YMin), color, effects);
        corners[3] = new(origin + up, uv.Min, color, effects);
    }

    /// <summary>A command of one quad that stretches the sprite over an area given in pixels.</summary>
    public void Fill(SortKey key, Sprite sprite, Rect area, uint color, Material? material = null)
    {
        Begin(key, sprite.Texture, material: material);
        AddQuad(Matrix3x2.Identity, area, sprite.Uv, color);
    }

    internal void Clear()
    {
        clips.Clear();
        calls.Clear();
        passes.Clear();
        QuadCount = 0;
    }

    internal void BeginPass(Texture? target, Rect viewport, Color? background, Matrix3x2 view)
    {
        commands.Clear();
        writtenQuads = 0;
        pass = new(target, viewport, background, calls.Count, 0);
        View = view;
    }

    /// <param name="detour">Takes what lies below the interface's layer, for a command above to read it from there.</param>
    internal void EndPass(Texture? detour = null)
    {
        var unsorted = CollectionsMarshal.AsSpan(commands);
        var keys = sorter.Prepare(unsorted.Length);
        for (var i = 0; i < unsorted.Length; i++)
            keys[i] = unsorted[i].Key.Value;

        Reserve(ref sorted, QuadCount + writtenQuads);
        foreach (var i in sorter.Sort())
        {
            if (detour is not null && unsorted[i].Key.Layer >= SortingLayer.Interface)
            {
                passes.Add(pass with { Target = detour, Calls = calls.Count - pass.FirstCall });
                (pass, detour) = (pass with { FirstCall = calls.Count, Background = null }, null);
            }
            var end = i + 1 < unsorted.Length ? unsorted[i + 1].Call.FirstQuad : writtenQuads;
            Append(unsorted[i], end - unsorted[i].Call.FirstQuad);
        }
        passes.Add(pass with { Calls = calls.Count - pass.FirstCall });
    }

    static void Reserve(ref Vertex[] vertices, int quads)
    {
        if (quads * 4 > vertices.Length)
            Array.Resize(ref vertices, quads * 8);
    }

    void Append(in Command command, int quads)
    {
        if (quads == 0)
            return;

        written.AsSpan(command.Call.FirstQuad * 4, quads * 4).CopyTo(sorted.AsSpan(QuadCount * 4));
        if (
            calls.Count > pass.FirstCall
            && calls[^1] is var last
            && command.Fits(last.Texture, last.Clip, last.Material)
        )
            calls[^1] = last with { Quads = last.Quads + quads };
        else
            calls.Add(command.Call with { FirstQuad = QuadCount, Quads = quads });
        QuadCount += quads;
    }

    readonly record struct Command(SortKey Key, DrawCall Call)
    {
        public bool Fits(Texture texture, ClipId clip, Material? material) =>
            Call.Texture == texture && Call.Clip == clip && Call.Material == material;
    }
}
