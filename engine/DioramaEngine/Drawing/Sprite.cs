using System.Numerics;

namespace DioramaEngine;

/// <summary>A part of a texture with a pivot.</summary>
public sealed class Sprite : EngineObject
{
    /// <param name="texture">The page it lies on.</param>
    /// <param name="rect">In pixels from the texture's top left.</param>
    /// <param name="pivot">As a share of its size, from its lower left.</param>
    /// <param name="pixelsPerUnit">How many of its pixels make one unit of the world.</param>
    /// <param name="border">In pixels.</param>
    public Sprite(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Border border = default)
    {
        (Texture, Rect, Pivot, PixelsPerUnit, Border) = (texture, rect, pivot, pixelsPerUnit, border);
        Bounds = new(-pivot * rect.Size / pixelsPerUnit, rect.Size / pixelsPerUnit);
    }

    /// <summary>The whole texture, with the pivot in its middle.</summary>
    public Sprite(Texture texture, float pixelsPerUnit = 100)
        : this(texture, new(0, 0, texture.Width, texture.Height), new(0.5f), pixelsPerUnit) { }

    public Texture Texture { get; }
    public Rect Rect { get; }
    public Vector2 Pivot { get; }
    public Border Border { get; }
    public float PixelsPerUnit { get; }

    /// <summary>What it casts on the ground, if that is a picture of its own.</summary>
    public Sprite? Shadow { get; init; }

    /// <summary>What of it shines at night.</summary>
    public Sprite? Light { get; init; }

    /// <summary>Places on the model by their kind, such as "chimney": along the board and up, in cells from the pivot.</summary>
    public ILookup<string, Vector3> Anchors { get; init; } = Array.Empty<Vector3>().ToLookup(_ => "");

    /// <summary>In pixels.</summary>
    public Vector2 Size => Rect.Size;

    /// <summary>
    /// <see cref="Rect"/> as shares of the texture; its least y is the picture's top. While the pixels are on their way, a
    /// clear place.
    /// </summary>
    public Rect Uv
    {
        get
        {
            if (Page is { IsLate: true })
                return Page.Sheet.ClearPlace;

            // A texture of the atlas gets its size only with its memory.
            var textureSize = new Vector2(Texture.Width, Texture.Height);
            return new(Rect.Min / textureSize, Rect.Size / textureSize);
        }
    }

    /// <summary>Of the atlas, if it comes from there.</summary>
    internal AtlasPage? Page { get; init; }

    /// <summary>In world units around the pivot.</summary>
    public Rect Bounds { get; }
}
