/*
 * Turns a mesh into flat quads for a draw list, one batch for each part that has a material. Draw
 * first lets the listeners beside it react, then the private Draw projects all points into a
 * shared pixel buffer, and AddTriangles reads that buffer by index. DrawShine takes the same path
 * with a plain colour instead of materials. Visibility is judged from the eight corners of the
 * mesh's box, flattened by the camera.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>A behaviour beside a <see cref="MeshRenderer"/> that hears of each camera that is about to draw it.</summary>
public interface IWillRender
{
    void OnWillRender(Camera camera);
}

/// <summary>
/// Draws the mesh of its object's <see cref="MeshFilter"/> without perspective, as its camera is turned. What faces away
/// is left out. The texture of a material is its "_MainTex".
/// </summary>
public sealed class MeshRenderer : Renderer, ITintable
{
    static readonly PropertyId mainTexture = "_MainTex";

    /// <summary>
    /// One slot for each material, so that parts drawn in the same frame don't overwrite each
    /// other's merged values.
    /// </summary>
    readonly List<Material?> merged = [];
    /// <summary>
    /// Grows but never shrinks, so it may be longer than the current mesh; its contents hold only
    /// after Project has run for the same camera.
    /// </summary>
    Vector2[] pixels = [];

    /// <summary>One for each part of the mesh; a part without one isn't drawn.</summary>
    public List<Material?> Materials { get; } = [null];

    public override Material? Material
    {
        get => Materials.FirstOrDefault();
        set
        {
            if (Materials.Count == 0)
                Materials.Add(value);
            else
                Materials[0] = value;
        }
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>
    /// Simply drops the depth, whereas IsSeenBy flattens by the camera, so the two areas can differ
    /// when the camera is tilted.
    /// </summary>
    public override Rect Bounds => Enclose(static (corner, _) => corner.AsVector2(), 0);

    Mesh? Mesh => Alive(Get<MeshFilter>()?.Mesh);

    internal override bool IsSeenBy(Camera camera, Rect area) =>
        Color.A > 0
        && Mesh is not null
        && Enclose(static (corner, camera) => camera.Flatten(corner), camera).Overlaps(area);

    protected internal override void Draw(in RenderContext context)
    {
        // Listeners run before the mesh and materials are read, so what they change there shows in
        // this same picture.
        var behaviours = SceneObject.Behaviours;
        for (var i = 0; i < behaviours.Count; i++)
        {
            if (behaviours[i] is IWillRender { } listener && behaviours[i].IsActiveAndEnabled)
                listener.OnWillRender(context.Camera);
        }
        Draw(context, Color.ToPremultiplied(), plain: false);
    }

    protected internal override void DrawShine(in RenderContext context)
    {
        // Black covers the shine of what lies behind without adding any light.
        if (Key.Layer == SortingLayer.Default)
            Draw(context, Color.Black.WithAlpha(Color.A).ToPremultiplied(), plain: true);
    }

    /// <summary>
    /// A point without a place in the texture takes the middle of the picture. A height of 0.25
    /// from the bottom becomes 0.75 from the top.
    /// </summary>
    static Vertex Corner(Vector2 pixel, Vector4[] uvs, int index, Rect picture, uint color)
    {
        // The mesh counts from the bottom of the texture, and the quads from its top.
        var place = index < uvs.Length ? new Vector2(uvs[index].X, 1 - uvs[index].Y) : new(0.5f);
        return new(pixel, picture.Min + place * picture.Size, color);
    }

    void Draw(in RenderContext context, uint color, bool plain)
    {
        if (Mesh is not { } mesh)
            return;

        Project(mesh, context);
        var (key, white) = (Key, InterfaceTexture.Current.White);
        while (merged.Count < Materials.Count)
            merged.Add(null);
        for (var part = 0; part < Math.Min(mesh.SubMeshes.Count, Materials.Count); part++)
        {
            if (Materials[part] is not { } material)
                continue;

            // A list element can't be passed by reference, so the slot is copied out and the
            // object that WithBlock may have made is stored back.
            var slot = merged[part];
            var texture = plain ? null : Alive(material.GetTexture(mainTexture));
            context.List.Begin(key, texture ?? white.Texture, material: plain ? null : WithBlock(material, ref slot));
            merged[part] = slot;
            // White is only a region of its texture and needs its own area, while a material's
            // texture is used whole.
            AddTriangles(context.List, mesh, mesh.SubMeshes[part], texture is null ? white.Uv : Rect.Unit, color);
        }
    }

    void Project(Mesh mesh, in RenderContext context)
    {
        if (pixels.Length < mesh.Vertices.Length)
            pixels = new Vector2[mesh.Vertices.Length];
        var world = Transform.WorldMatrix;
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            var flat = context.Camera.Flatten(Vector3.Transform(mesh.Vertices[i], world));
            pixels[i] = Vector2.Transform(flat, context.List.View);
        }
    }

    // Everything is a quad to the device, so the last corner of a triangle comes twice.
    void AddTriangles(DrawList list, Mesh mesh, int[] triangles, Rect picture, uint color)
    {
        var uvs = mesh.GetUVs(0);
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            // Corners (0,0), (0,1), (1,0) give -1 and are drawn; the reverse order gives 1 and is
            // skipped, as is a triangle seen edge-on, which gives 0.
            if (Vector2.Cross(pixels[b] - pixels[a], pixels[c] - pixels[a]) >= 0)
                continue;

            var corners = list.AddQuads(1);
            corners[0] = Corner(pixels[a], uvs, a, picture, color);
            corners[1] = Corner(pixels[b], uvs, b, picture, color);
            corners[2] = corners[3] = Corner(pixels[c], uvs, c, picture, color);
        }
    }

    Rect Enclose<T>(Func<Vector3, T, Vector2> flatten, T with)
    {
        if (Mesh is not { } mesh)
            return Rect.Around(Transform.Position.AsVector2(), default);

        // The box is measured when Vertices is assigned, so writing into that array leaves it
        // unchanged.
        var (min, max, world) = (mesh.Bounds.Min, mesh.Bounds.Max, Transform.WorldMatrix);
        Span<Vector2> corners = stackalloc Vector2[8];
        for (var i = 0; i < corners.Length; i++)
        {
            // The three bits of i choose the sides: 5 is binary 101, so it takes the largest X,
            // smallest Y and largest Z. All eight are needed because a turned box can have any of
            // them outermost.
            var corner = new Vector3(
                (i & 1) == 0 ? min.X : max.X,
                (i & 2) == 0 ? min.Y : max.Y,
                (i & 4) == 0 ? min.Z : max.Z
            );
            corners[i] = flatten(Vector3.Transform(corner, world), with);
        }
        return Rect.Enclosing(corners);
    }
}
