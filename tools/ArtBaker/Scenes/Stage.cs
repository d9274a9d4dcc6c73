using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>A canvas that draws with baked sprites only, as the game's client does, in units of the base.</summary>
sealed class Stage : IDisposable
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly Lazy<SKTypeface> heavy = Font("NotoSans-CondensedBlack.ttf");
    static readonly Lazy<SKTypeface> plain = Font("NotoSans-SemiCondensedSemiBold.ttf");

    readonly Studio studio;
    readonly SKBitmap bitmap;
    readonly Dictionary<string, SKImage> images = [];
    readonly Dictionary<string, Layers> own = [];

    public Stage(Studio studio, int width, int height, float density)
    {
        this.studio = studio;
        bitmap = new(Picture.Format((int)(width * density), (int)(height * density)));
        Canvas = new(bitmap);
        Canvas.Clear();
        Canvas.Scale(density);
    }

    public SKCanvas Canvas { get; }

    /// <summary>Makes a sprite that no other picture needs, and the game neither.</summary>
    public void Make(string name, Look look, Action<Model> build)
    {
        Model model = new();
        build(model);
        own.Add(name, studio.Trace(model, look));
    }

    public bool Has(string name) => Find(name) is not null;

    public IReadOnlyList<Anchor> Anchors(string name) => Get(name).Anchors;

    /// <summary>The rectangle that a sprite covers around its pivot.</summary>
    public SKRect Bounds(string name)
    {
        Picture picture = Get(name);
        float size = PixelSize(name);
        return SKRect.Create(
            -picture.Pivot.X * size,
            -picture.Pivot.Y * size,
            picture.Width * size,
            picture.Height * size
        );
    }

    /// <summary>Draws a sprite with its pivot at the given place.</summary>
    public void Draw(string name, float x, float y, float scale = 1, SKPaint? paint = null)
    {
        SKRect bounds = Bounds(name);
        SKRect target = SKRect.Create(
            x + bounds.Left * scale,
            y + bounds.Top * scale,
            bounds.Width * scale,
            bounds.Height * scale
        );
        Canvas.DrawImage(Image(name), target, smooth, paint);
    }

    /// <summary>Draws a sprite as large as fits into a square around the given place.</summary>
    public void Fit(string name, float x, float y, float size)
    {
        SKRect bounds = Bounds(name);
        float scale = size / Math.Max(bounds.Width, bounds.Height);
        Draw(name, x - bounds.MidX * scale, y - bounds.MidY * scale, scale);
    }

    /// <summary>Stretches an interface part; its borders keep their size.</summary>
    public void Panel(string name, float x, float y, float width, float height, SKPaint? paint = null)
    {
        Picture picture = Get(name);
        (int cut, float border) = (picture.Border, picture.Border * PixelSize(name));
        float[] from = [0, cut, picture.Width - cut, picture.Width],
            down = [0, cut, picture.Height - cut, picture.Height];
        float[] to = [x, x + border, x + width - border, x + width],
            rows = [y, y + border, y + height - border, y + height];
        for (int i = 0; i < 3; i++)
        for (int j = 0; j < 3; j++)
            Canvas.DrawImage(
                Image(name),
                new SKRect(from[i], down[j], from[i + 1], down[j + 1]),
                new SKRect(to[i], rows[j], to[i + 1], rows[j + 1]),
                smooth,
                paint
            );
    }

    /// <summary>Writes text with its base line at y; <paramref name="rim"/> draws a dark line around it.</summary>
    public void Text(
        string text,
        float x,
        float y,
        float size,
        SKColor colour,
        SKTextAlign align = SKTextAlign.Center,
        float rim = 0,
        bool bold = true
    )
    {
        using SKFont font = new((bold ? heavy : plain).Value, size)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
        };
        using SKPaint paint = new()
        {
            IsAntialias = true,
            Color = Interface.Skin.Ink,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = rim * 2,
            StrokeJoin = SKStrokeJoin.Round,
        };
        if (rim > 0)
            Canvas.DrawText(text, x, y + rim * 0.5f, align, font, paint);
        (paint.Color, paint.Style) = (colour, SKPaintStyle.Fill);
        Canvas.DrawText(text, x, y, align, font, paint);
    }

    public Picture ToPicture() =>
        new(bitmap.Width, bitmap.Height, new Vector2(bitmap.Width, bitmap.Height) / 2, bitmap.Bytes);

    public void Save(string file) => File.WriteAllBytes(file, ToPicture().ToPng());

    public void Dispose()
    {
        Canvas.Dispose();
        bitmap.Dispose();
        foreach (SKImage image in images.Values)
            image.Dispose();
    }

    Picture? Find(string name)
    {
        string body = name.Split('~')[0];
        return (own.GetValueOrDefault(body) ?? studio[body])
            .Named(body)
            .FirstOrDefault(layer => layer.Name == name)
            .Picture;
    }

    Picture Get(string name) => Find(name) ?? throw new KeyNotFoundException($"There is no layer {name}.");

    float PixelSize(string name) => Get(name).Scale / View.Density(Artwork.IsOnBoard(name));

    SKImage Image(string name) =>
        images.TryGetValue(name, out SKImage? image) ? image : images[name] = Get(name).ToImage();

    static Lazy<SKTypeface> Font(string file) =>
        new(() => SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", file)));
}
