using System.Numerics;

namespace DioramaEngine;

public enum SpriteDrawMode
{
    Simple,

    /// <summary>Stretched to the renderer's size; the sprite's border keeps its own.</summary>
    Sliced,

    /// <summary>Repeated over the renderer's size.</summary>
    Tiled,
}

/// <summary>Shows a sprite, with its shadow on the ground and, at night, with what shines on it.</summary>
public sealed class SpriteRenderer : Renderer, ITintable, IShowsSprite
{
    static readonly Material uncover = new(blend: BlendMode.Uncover);

    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>The share by which it turns white.</summary>
    public float Flash { get; set; }

    /// <summary>The share by which it loses its colours.</summary>
    public float Grey { get; set; }

    /// <summary>
    /// The colour of a rim that the sprite has at night, and of the light on it. Through what covers it, it shows as a
    /// silhouette of that colour.
    /// </summary>
    public Color Highlight { get; set; } = Color.Clear;

    /// <summary>The share of the night's darkness that a highlighted sprite is spared.</summary>
    public float OwnLight { get; set; } = 0.6f;

    /// <summary>Whether the sprite adds its colours to what lies below, as light does.</summary>
    public bool Additive { get; set; }
    public bool CastsShadow { get; set; } = true;
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }
    public SpriteDrawMode DrawMode { get; set; }

    /// <summary>In world units; only for the sliced and the tiled mode.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public override Rect Bounds =>
        Sprite is null ? Rect.Around(ToWorld.Translation, default) : PlaceOf(Sprite).Transformed(ToWorld);

    internal override Texture? Page => Sprite?.Texture;

    Matrix3x2 ToWorld =>
        FlipX || FlipY
            ? Matrix3x2.CreateScale(FlipX ? -1 : 1, FlipY ? -1 : 1) * Transform.FlatMatrix
            : Transform.FlatMatrix;

    protected internal override bool Reaches(Rect area)
    {
        if (Sprite is not { } sprite || Color.A <= 0)
            return false;

        var place = PlaceOf(sprite);
        if (sprite.Shadow is { } shadow)
            place = place.Union(shadow.Bounds);
        if (sprite.Light is { } light)
            place = place.Union(light.Bounds);
        return place.Transformed(ToWorld).Overlaps(area);
    }

    protected internal override void Draw(in RenderContext context)
    {
        var (list, sprite, key) = (context.List, Sprite!, Key);
        var toPixels = ToWorld * list.View;
        if (CastsShadow && sprite.Shadow is { } shadow)
        {
            list.Begin(SortKey.First(SortingLayer.Shadows), shadow.Texture);
            var shade = Color.White.WithAlpha(Color.A * context.ShadowAlpha);
            list.AddQuad(toPixels, shadow.Bounds, shadow.Uv, shade.ToPremultiplied());
        }

        list.Begin(key, sprite.Texture, material: EffectiveMaterial);
        AddBody(
            list,
            toPixels,
            Additive ? Color.ToAdditive() : Color.ToPremultiplied(),
            Vertex.PackEffects(Flash, Grey)
        );
    }

    protected internal override void DrawShine(in RenderContext context)
    {
        var (list, sprite, key) = (context.List, Sprite!, Key);
        if (key.Layer != SortingLayer.Default || Additive)
            return;

        var toPixels = ToWorld * list.View;
        var material = Highlight.A > 0 ? uncover : null;
        list.Begin(key, sprite.Texture, material: material);
        AddBody(list, toPixels, Color.Black.WithAlpha(Color.A).ToPremultiplied(), effects: 0);
        if (sprite.Light is { } light)
        {
            list.Begin(key, light.Texture, material: material);
            list.AddQuad(toPixels, light.Bounds, light.Uv, Color.ToAdditive());
        }
    }

    internal override void DrawHighlight(DrawList list, Material figures, float darkness)
    {
        if (Highlight.A <= 0)
            return;

        list.Begin(Key.On(SortingLayer.Light), Sprite!.Texture, material: figures);
        var rim = Highlight.WithAlpha(Highlight.A * Color.A * darkness);
        AddBody(list, ToWorld * list.View, rim.ToPremultiplied(), Vertex.PackEffects(Flash, OwnLight));
    }

    Rect PlaceOf(Sprite sprite) => DrawMode == SpriteDrawMode.Simple ? sprite.Bounds : new(-sprite.Pivot * Size, Size);

    void AddBody(DrawList list, in Matrix3x2 toPixels, uint color, uint effects)
    {
        var sprite = Sprite!;
        switch (DrawMode)
        {
            case SpriteDrawMode.Simple:
                list.AddQuad(toPixels, sprite.Bounds, sprite.Uv, color, effects);
                break;
            case SpriteDrawMode.Sliced:
                list.AddSliced(toPixels, PlaceOf(sprite), sprite, color, effects);
                break;
            case SpriteDrawMode.Tiled:
                list.AddTiled(toPixels, PlaceOf(sprite), sprite, color, effects);
                break;
        }
    }
}
