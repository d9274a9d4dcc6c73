using System.Numerics;

namespace DioramaEngine;

/// <summary>A streak of light behind something that flies straight. It tapers towards where its object set out.</summary>
public sealed class TrailRenderer : Renderer, ITintable
{
    Vector2? start;

    public TrailRenderer() => SortingLayer = SortingLayer.Effects;

    /// <summary>The most that it grows to, in world units.</summary>
    public float Length { get; set; } = 3;

    /// <summary>The width of the glow at the head. The white core has a third of it.</summary>
    public float Width { get; set; } = 0.2f;
    public Color Color { get; set; } = Color.White;

    public override Rect Bounds => Rect.Around(Head, new(2 * Length));

    Vector2 Head => Transform.Position.AsVector2();

    protected internal override void Draw(in RenderContext context)
    {
        var flown = Head - (start ??= Head);
        if (flown == default || Color.A <= 0)
            return;

        var heading = Vector2.Normalize(flown);
        var back = -heading * Math.Min(Length, flown.Length());
        var side = new Vector2(-heading.Y, heading.X) * Width / 2;
        context.List.Begin(Key, InterfaceTexture.Current);
        AddStreak(context.List, back, side, Color);
        AddStreak(context.List, back * 0.8f, side / 3, Color.White.WithAlpha(Color.A));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        start = null;
    }

    // Two quads that are bright along the line they share, so that the edges are soft.
    void AddStreak(DrawList list, Vector2 back, Vector2 side, Color color)
    {
        var (head, white) = (Head, InterfaceTexture.Current.White.Uv.Center);
        for (var sign = -1; sign <= 1; sign += 2)
        {
            var corners = list.AddQuads(1);
            corners[0] = Corner(default, color.ToPremultiplied());
            corners[1] = Corner(side * sign, 0);
            corners[2] = Corner(back + side * sign / 2, 0);
            corners[3] = Corner(back, color.WithAlpha(color.A / 4).ToAdditive());
        }

        Vertex Corner(Vector2 offset, uint packed) => new(Vector2.Transform(head + offset, list.View), white, packed);
    }
}
