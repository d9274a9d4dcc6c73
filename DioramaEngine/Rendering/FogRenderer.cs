using System.Numerics;

namespace DioramaEngine;

/// <summary>Lays a map of fog over the world, and fog of one strength around the map.</summary>
public sealed class FogRenderer : Renderer, ITintable
{
    static readonly PropertyId outside = "outside";

    Texture? map;
    byte[] blurred = [];
    byte[] spare = [];

    public FogRenderer() => (SortingLayer, Material) = (SortingLayer.Fog, new("fog"));

    /// <summary>The part of the world that the map covers.</summary>
    public Rect Area { get; set; } = Rect.Unit;

    /// <summary>The colour of full fog.</summary>
    public Color Color { get; set; } = Color.FromRgb(0x040A1E).WithAlpha(0.85f);

    /// <summary>From 0 to 1.</summary>
    public float OutsideStrength { get; set; } = 1;

    public override Rect Bounds => Area;

    /// <summary>Takes a new map. Call it only when the map has changed.</summary>
    /// <param name="cells">Row by row from the lower left; 0 is clear and 255 full fog.</param>
    /// <param name="width">The cells of one row.</param>
    /// <param name="blurPasses">Each spreads an edge by one more cell.</param>
    public void SetMap(ReadOnlySpan<byte> cells, int width, int blurPasses = 2)
    {
        var height = cells.Length / width;
        if (map?.Width != width || map.Height != height)
        {
            map?.Release();
            (map, blurred, spare) = (
                new(width, height, TextureFormat.OneChannel),
                new byte[cells.Length],
                new byte[cells.Length]
            );
        }

        cells.CopyTo(blurred);
        for (var pass = 0; pass < blurPasses; pass++)
        {
            BlurRowsAndTurn(blurred, spare, width, height);
            BlurRowsAndTurn(spare, blurred, height, width);
        }
        map.SetPixels(blurred);
    }

    protected internal override bool Reaches(Rect area) =>
        map is not null && Color.A > 0 && (OutsideStrength > 0 || Area.Overlaps(area));

    protected internal override void Draw(in RenderContext context)
    {
        var seen = context.VisibleArea;
        var (low, high) = ((seen.Min - Area.Min) / Area.Size, (seen.Max - Area.Min) / Area.Size);
        Material?.SetFloat(outside, OutsideStrength);
        context.List.Begin(Key, map!, material: EffectiveMaterial);
        context.List.AddQuad(
            context.List.View,
            seen,
            Rect.FromMinMax(new Vector2(low.X, high.Y), new Vector2(high.X, low.Y)),
            Color.ToPremultiplied()
        );
    }

    protected override void OnDestroy() => map?.Release();

    // Rows become columns, so that a second call blurs the other way and turns the map back.
    static void BlurRowsAndTurn(byte[] from, byte[] to, int width, int height)
    {
        for (var y = 0; y < height; y++)
        {
            var row = from.AsSpan(y * width, width);
            for (var x = 0; x < width; x++)
                to[x * height + y] = (byte)(
                    (row[Math.Max(x - 1, 0)] + 2 * row[x] + row[Math.Min(x + 1, width - 1)] + 2) / 4
                );
        }
    }
}
