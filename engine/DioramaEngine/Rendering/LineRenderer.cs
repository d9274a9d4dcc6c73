using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>A line of plain colour through points.</summary>
public sealed class LineRenderer : Renderer, ITintable
{
    readonly List<Vector2> pixels = [];

    public List<Vector2> Points { get; } = [];

    /// <summary>Whether the points stay where they are in the world. Otherwise they move with the object.</summary>
    public bool WorldSpace { get; set; }
    public bool Closed { get; set; }

    /// <summary>In world units.</summary>
    public float Width { get; set; } = 0.05f;
    public Color Color { get; set; } = Color.White;

    /// <summary>
    /// The colour of the area that the points enclose. Straight lines from the first point must reach all of it.
    /// </summary>
    public Color Fill { get; set; } = Color.Clear;

    public override Rect Bounds => Rect.Enclosing(CollectionsMarshal.AsSpan(Points)).Transformed(ToWorld).Grow(Width);

    Matrix3x2 ToWorld => WorldSpace ? Matrix3x2.Identity : Transform.FlatMatrix;

    protected internal override void Draw(in RenderContext context)
    {
        var (list, toPixels) = (context.List, ToWorld * context.List.View);
        pixels.Clear();
        foreach (var point in Points)
            pixels.Add(Vector2.Transform(point, toPixels));

        var width = Vector2.TransformNormal(new(Width, 0), list.View).Length();
        list.Begin(Key, InterfaceTexture.Current, material: EffectiveMaterial);
        if (Fill.A > 0)
            AddArea(list, Fill.ToPremultiplied());
        list.AddLine(CollectionsMarshal.AsSpan(pixels), Closed, width, Color.ToPremultiplied());
    }

    void AddArea(DrawList list, uint color)
    {
        var white = InterfaceTexture.Current.White.Uv.Center;
        for (var i = 1; i < pixels.Count - 1; i += 2)
        {
            var corners = list.AddQuads(1);
            corners[0] = new(pixels[0], white, color);
            corners[1] = new(pixels[i], white, color);
            corners[2] = new(pixels[i + 1], white, color);
            corners[3] = new(pixels[Math.Min(i + 2, pixels.Count - 1)], white, color);
        }
    }
}
