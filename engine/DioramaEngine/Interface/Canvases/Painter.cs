using System.Numerics;

namespace DioramaEngine;

/// <summary>How one object of the interface is drawn: what those above it have made of view, alpha and clip.</summary>
public struct Painter
{
    internal DrawList List;
    internal SortKey Key;
    internal ClipId ClipId;
    internal Clip Clip;

    /// <summary>From the world to pixels, with the motions of those above.</summary>
    internal Matrix3x2 View;

    public float Alpha { get; internal set; }

    /// <summary>The object's rectangle in its own space.</summary>
    public Rect Rect { get; internal set; }

    /// <summary>From the object's space to pixels.</summary>
    public Matrix3x2 ToPixels { get; internal set; }

    /// <summary>Whether sides stay upright, so that they can lie on whole pixels.</summary>
    public readonly bool IsUpright => ToPixels is { M12: 0, M21: 0, M11: not 0, M22: not 0 };

    /// <summary>The list to which quads of that texture are added now.</summary>
    public readonly DrawList Begin(Texture texture, Material? material = null)
    {
        List.Begin(Key, texture, ClipId, material);
        return List;
    }

    /// <summary>The colour as corners hold it, faded by the groups above.</summary>
    public readonly uint Pack(Color color) => color.WithAlpha(color.A * Alpha).ToPremultiplied();

    public readonly bool CanSee(Rect place) => place.Transformed(ToPixels).Overlaps(Clip.Scissor);

    /// <summary>The nearest rectangle whose sides lie on whole pixels.</summary>
    public readonly Rect Snap(Rect place)
    {
        if (!IsUpright)
            return place;
        var (scale, origin) = (new Vector2(ToPixels.M11, ToPixels.M22), ToPixels.Translation);
        return Rect.FromMinMax(Round(place.Min), Round(place.Max));

        Vector2 Round(Vector2 point) => (RoundToPixel(point * scale + origin) - origin) / scale;
    }

    /// <summary>Draws a sprite over the place, with its border kept if it has one; no sprite is plain colour.</summary>
    public readonly void Draw(Sprite? sprite, Rect place, uint color, Material? material = null, bool fillCenter = true)
    {
        sprite ??= InterfaceTexture.Current.White;
        var list = Begin(sprite.Texture, material);
        place = Snap(place);
        if (sprite.Border == default || place.IsEmpty)
        {
            list.AddQuad(ToPixels, place, sprite.Uv, color);
            return;
        }

        // Corners shrink alike in both directions, so that the ends of a thin bar stay round.
        var fit = place.Size * sprite.PixelsPerUnit / Vector2.Max(sprite.Border.Sum(), Vector2.One);
        var shrink = Math.Min(1, Math.Min(fit.X, fit.Y));
        var enlarged = new Rect(place.Min / shrink, place.Size / shrink);
        list.AddSliced(Matrix3x2.CreateScale(shrink) * ToPixels, enlarged, sprite, color, fillCenter: fillCenter);
    }

    // Centred things often lie on half pixels, where rounding errors would make them flicker between two.
    internal static Vector2 RoundToPixel(Vector2 point) =>
        new(MathF.Floor(point.X + 0.49f), MathF.Floor(point.Y + 0.49f));

    /// <summary>Scales the object and all below it about its middle and shifts them, in the picture only.</summary>
    internal void Move(float scale, Vector2 shift = default)
    {
        var motion =
            Matrix3x2.CreateScale(scale, Vector2.Transform(Rect.Center, ToPixels))
            * Matrix3x2.CreateTranslation(Vector2.TransformNormal(shift, ToPixels));
        View *= motion;
        ToPixels *= motion;
    }
}
