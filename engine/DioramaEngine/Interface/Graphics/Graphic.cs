namespace DioramaEngine;

/// <summary>What is seen in the interface.</summary>
[OwnObject]
public abstract class Graphic : InterfaceElement, ITintable
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Whether it takes the pointer, and so keeps it from what lies behind.</summary>
    public bool RayTarget { get; set; } = true;
    public Material? Material { get; set; }

    internal override bool CatchesRays => RayTarget;

    /// <summary>Gives the rectangle the size of the picture or text.</summary>
    public void SetNativeSize() => (RectTransform.Width, RectTransform.Height) = (Length.Auto, Length.Auto);
}

/// <summary>A part of any texture.</summary>
public class RawImage : Graphic, IMeasured
{
    public Texture? Texture
    {
        get;
        set => SetForLayout(ref field, value);
    }

    /// <summary>In shares of the texture, from its top left.</summary>
    public Rect UvRect { get; set; } = Rect.Unit;

    bool IMeasured.HasSize => Texture is not null;

    float IMeasured.MeasureWidth() => Texture!.Width;

    float IMeasured.MeasureHeight(float width) => width * Texture!.Height / Texture.Width;

    protected internal override void Paint(in Painter painter)
    {
        if (Alive(Texture) is { } texture && painter.CanSee(painter.Rect))
            painter.Begin(texture, Material).AddQuad(painter.ToPixels, painter.Rect, UvRect, painter.Pack(Color));
    }
}
