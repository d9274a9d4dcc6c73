using System.Numerics;

namespace DioramaEngine;

/// <summary>Cuts all that is below its object, for the eye and for the pointer. Of nested shapes the innermost counts.</summary>
public sealed class ClipShape : InterfaceElement
{
    public ClipKind Shape { get; set; }
    public float Radius { get; set; } = 12;
    public float Softness { get; set; }

    /// <summary>Whether the shape is a hole, around which everything can be seen.</summary>
    public bool Invert { get; set; }

    /// <summary>Its alpha is the shape, for <see cref="ClipKind.Picture"/>.</summary>
    public Sprite? Picture { get; set; }

    internal bool Keeps(Vector2 local)
    {
        var rect = RectTransform.Rect;
        var fromCenter = Vector2.Abs(local - rect.Center);
        var corner = Math.Min(Radius, Math.Min(rect.Width, rect.Height) / 2);
        var isInside = Shape switch
        {
            ClipKind.Circle => (fromCenter / rect.Size).Length() <= 0.5f,
            ClipKind.Rounded => Vector2.Max(fromCenter - rect.Size / 2 + new Vector2(corner), default).Length()
                <= corner,
            _ => rect.Contains(local),
        };
        return isInside != Invert;
    }

    internal override void PrepareChildren(ref Painter painter)
    {
        var area = painter.Snap(painter.Rect).Transformed(painter.ToPixels);
        var scale = new Vector2(painter.ToPixels.M11, painter.ToPixels.M12).Length();
        var scissor = Invert ? painter.Clip.Scissor : painter.Clip.Scissor.Intersect(area);
        var own = new Clip(scissor)
        {
            Kind = Shape,
            Area = area,
            Radius = Radius * scale,
            Softness = Softness * scale,
            Invert = Invert,
            Picture = Picture,
        };
        painter.Clip = own.NeedsShader ? own : painter.Clip with { Scissor = scissor };
        painter.ClipId = painter.List.AddClip(painter.Clip);
    }
}
