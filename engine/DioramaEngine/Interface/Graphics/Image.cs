using System.Numerics;

namespace DioramaEngine;

public enum ImageType
{
    /// <summary>Keeps the border of a sprite that has one.</summary>
    Sliced,
    Simple,
    Tiled,

    /// <summary>Shows only <see cref="Image.FillAmount"/> of the sprite.</summary>
    Filled,
}

public enum FillMethod
{
    Horizontal,
    Vertical,
    Radial,
}

/// <summary>A sprite, or without one an area of plain colour.</summary>
public class Image : Graphic, IMeasured, IShowsSprite
{
    // A board picture is measured in cells; in the interface it is as large as on the board at the base size.
    const float UnitsPerCell = 48;

    public Sprite? Sprite
    {
        get;
        set => SetForLayout(ref field, value);
    }

    public ImageType Type { get; set; }

    /// <summary>A sprite without a border keeps its shape, in the middle of the rectangle.</summary>
    public bool PreserveAspect { get; set; }

    /// <summary>While it keeps its shape, it grows past the rectangle until none of that is left free.</summary>
    public bool Covers { get; set; }
    public bool FillCenter { get; set; } = true;
    public FillMethod FillMethod { get; set; }

    /// <summary>0 starts left or at the bottom, 1 at the other end. Radial: 0 bottom, 1 right, 2 top, 3 left.</summary>
    public int FillOrigin { get; set; }
    public bool FillClockwise { get; set; } = true;

    public float FillAmount
    {
        get;
        set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    } = 1;

    /// <summary>Every sprite is a quad here, so this changes nothing.</summary>
    public bool UseSpriteMesh { get; set; }

    /// <summary>While it has no sprite it draws nothing, for one that a view fills later.</summary>
    public bool NeedsSprite { get; set; }

    /// <summary>What its control shows instead for now.</summary>
    internal Sprite? StateSprite { get; set; }

    /// <summary>The share of light that its control adds for now.</summary>
    internal float Glow { get; set; }

    bool IMeasured.HasSize => Sprite is not null && (Sprite.Border == default || Transform.ChildCount == 0);

    Vector2 NativeSize =>
        Sprite!.Bounds.Size * (Sprite.Texture.Name.StartsWith("board-", StringComparison.Ordinal) ? UnitsPerCell : 1);

    float IMeasured.MeasureWidth() =>
        RectTransform.Height is { Kind: LengthKind.Fixed, Value: var height } && Sprite!.Border == default
            ? height * NativeSize.X / NativeSize.Y
            : NativeSize.X;

    float IMeasured.MeasureHeight(float width) =>
        Sprite!.Border == default && (RectTransform.Width.Kind == LengthKind.Fixed || width < NativeSize.X)
            ? width * NativeSize.Y / NativeSize.X
            : NativeSize.Y;

    protected internal override void Paint(in Painter painter)
    {
        if (Color.A <= 0 || (NeedsSprite && Sprite is null) || !painter.CanSee(painter.Rect))
            return;

        var (sprite, place) = (StateSprite ?? Sprite, painter.Rect);
        if (PreserveAspect && sprite is not null && sprite.Border == default && Type != ImageType.Tiled)
        {
            var fit = place.Size / sprite.Size;
            place = Rect.Around(place.Center, sprite.Size * (Covers ? Math.Max(fit.X, fit.Y) : Math.Min(fit.X, fit.Y)));
        }
        Paint(painter, sprite ?? InterfaceTexture.Current.White, place, painter.Pack(Color));
        if (Glow > 0 && sprite is not null)
            Paint(painter, sprite, place, Color.WithAlpha(Color.A * Glow * painter.Alpha).ToAdditive());
    }

    void Paint(in Painter painter, Sprite sprite, Rect place, uint color)
    {
        switch (Type)
        {
            case ImageType.Simple:
                painter
                    .Begin(sprite.Texture, Material)
                    .AddQuad(painter.ToPixels, painter.Snap(place), sprite.Uv, color);
                break;
            case ImageType.Tiled when Sprite is not null:
                painter.Begin(sprite.Texture, Material).AddTiled(painter.ToPixels, place, sprite, color);
                break;
            case ImageType.Filled when FillAmount <= 0:
                break;
            case ImageType.Filled when FillMethod == FillMethod.Radial:
                PaintSector(painter, sprite, place, color);
                break;
            case ImageType.Filled:
                PaintPart(painter, sprite, place, color);
                break;
            default:
                painter.Draw(sprite, place, color, Material, FillCenter);
                break;
        }
    }

    // A bar with a border gets shorter and keeps both ends; a plain picture is cut off.
    void PaintPart(in Painter painter, Sprite sprite, Rect place, uint color)
    {
        var start = FillOrigin == 0 ? 0 : 1 - FillAmount;
        var part =
            FillMethod == FillMethod.Horizontal ? new(start, 0, FillAmount, 1) : new Rect(0, start, 1, FillAmount);
        var shown = new Rect(place.Min + part.Min * place.Size, part.Size * place.Size);
        if (sprite.Border != default)
        {
            painter.Draw(sprite, shown, color, Material);
            return;
        }
        var uv = new Rect(
            sprite.Uv.Min + new Vector2(part.X, 1 - part.YMax) * sprite.Uv.Size,
            part.Size * sprite.Uv.Size
        );
        painter.Begin(sprite.Texture, Material).AddQuad(painter.ToPixels, shown, uv, color);
    }

    // Eighths of a turn end on the corners and the middles of the sides, so each is one triangle.
    void PaintSector(in Painter painter, Sprite sprite, Rect place, uint color)
    {
        var (list, toPixels) = (painter.Begin(sprite.Texture, Material), painter.ToPixels);
        for (var from = 0f; from < FillAmount; from += 1 / 8f)
        {
            var corners = list.AddQuads(1);
            corners[0] = corners[3] = Corner(Vector2.Zero);
            corners[1] = Corner(Rim(from));
            corners[2] = Corner(Rim(Math.Min(FillAmount, from + 1 / 8f)));
        }

        Vector2 Rim(float turns)
        {
            var (sin, cos) = MathF.SinCos(((FillOrigin - 1) / 4f + (FillClockwise ? -turns : turns)) * MathF.Tau);
            return new Vector2(cos, sin) / (2 * Math.Max(Math.Abs(cos), Math.Abs(sin)));
        }

        Vertex Corner(Vector2 share) =>
            new(
                Vector2.Transform(place.Center + share * place.Size, toPixels),
                sprite.Uv.Center + share with { Y = -share.Y } * sprite.Uv.Size,
                color
            );
    }
}

/// <summary>A box from the theme that holds other things.</summary>
public class Panel : Image;
