using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>A line of plain colour through points.</summary>
public sealed class LineRenderer : Renderer, ITintable
{
    readonly List<Vector2> pixels = [];

    public List<Vector2> Points { get; } = [];

    /// <summary>Otherwise the points move with the object.</summary>
    public bool WorldSpace { get; set; }
    public bool Closed { get; set; }

    /// <summary>In world units.</summary>
    public float Width { get; set; } = 0.05f;
    public Color Color { get; set; } = Color.White;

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
        list.AddLine(CollectionsMarshal.AsSpan(pixels), Closed, width, Color.ToPremultiplied());
    }
}
