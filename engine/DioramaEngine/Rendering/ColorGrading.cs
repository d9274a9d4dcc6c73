using System.Numerics;

namespace DioramaEngine;

/// <summary>Sends the colours of what its camera sees through two tables and blends them; the interface keeps its own.</summary>
public sealed class ColorGrading : DioramaBehaviour
{
    static readonly PropertyId fromTable = "_RgbTex";
    static readonly PropertyId toTable = "_LerpRgbTex";
    static readonly PropertyId blend = "_LerpAmount";

    RenderTarget? ungraded;
    Texture? neutral;

    /// <summary>Holds the tables and the blend for whoever sets them by name.</summary>
    public Material Material { get; } = new("grade");

    /// <summary>From <see cref="ColorTable"/>. Null changes nothing.</summary>
    public Texture? From
    {
        get => TableAt(fromTable);
        set => Material.SetTexture(fromTable, value);
    }

    /// <inheritdoc cref="From"/>
    public Texture? To
    {
        get => TableAt(toTable);
        set => Material.SetTexture(toTable, value);
    }

    /// <summary>0 is all <see cref="From"/>, 1 all <see cref="To"/>.</summary>
    public float Blend
    {
        get => Material.GetFloat(blend);
        set => Material.SetFloat(blend, Math.Clamp(value, 0, 1));
    }

    /// <summary>Adds the graded picture and returns the texture that the world must be drawn into for it, if any.</summary>
    internal Texture? Draw(DrawList list, Camera camera)
    {
        if ((From is null || Blend >= 1) && (To is null || Blend <= 0))
            return null;

        neutral ??= ColorTable.Create(static color => color);
        (From, To) = (From ?? neutral, To ?? neutral);

        var (size, area) = (camera.TargetSize, list.Viewport);
        var target = RenderTarget.Fit(ref ungraded, size.X, size.Y);
        var uv = new Rect(new Vector2(area.XMin, size.Y - area.YMax) / size, area.Size / size);
        list.Begin(SortKey.First(SortingLayer.Interface), target, material: Material);
        list.AddQuad(Matrix3x2.Identity, area, uv, Color.White.ToPremultiplied());
        return target;
    }

    protected override void OnDisable()
    {
        (From, To) = (From, To);
        ungraded?.Release();
        neutral?.Release();
        (ungraded, neutral) = (null, null);
    }

    // A neutral table stands in for one that is missing.
    Texture? TableAt(PropertyId id) => Material.GetTexture(id) is { } table && table != neutral ? table : null;
}

/// <summary>Colour tables: 16 squares side by side, with red running right, green down and blue from square to square.</summary>
public static class ColorTable
{
    const int Steps = 16;

    public static Texture Create(Func<Color, Color> grade)
    {
        var bitmap = new Bitmap(Steps * Steps, Steps);
        for (var y = 0; y < bitmap.Height; y++)
        for (var x = 0; x < bitmap.Width; x++)
        {
            var source = Color.FromVector(new(new Vector3(x % Steps, y, x / Steps) / (Steps - 1), 1));
            var graded = grade(source).WithAlpha(1).ToPremultiplied();
            BitConverter.TryWriteBytes(bitmap.Pixels.AsSpan((y * bitmap.Width + x) * 4), graded);
        }
        return bitmap.ToTexture();
    }

    /// <summary>A saturation and a contrast of 1 change nothing.</summary>
    public static Texture Create(Color tint, float saturation = 1, float contrast = 1) =>
        Create(color =>
        {
            var parts = color.ToVector().AsVector3();
            parts = Vector3.Lerp(new(Vector3.Dot(parts, new(0.299f, 0.587f, 0.114f))), parts, saturation);
            return Color.FromVector(new(Vector3.Lerp(new(0.5f), parts, contrast), 1)) * tint;
        });
}
