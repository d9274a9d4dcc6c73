namespace Wrenfield.Dunmarrow.ArtBaker.Rendering;

/// <summary>Linear colours, with multiplied-in alpha, of a rectangle of pixels; the pivot is the point (0, 0).</summary>
sealed class Layer(int left, int top, int width, int height)
{
    readonly Vector4[] pixels = new Vector4[width * height];

    public int Left => left;

    public int Top => top;

    public int Width => width;

    public int Height => height;

    public ref Vector4 this[int x, int y] => ref pixels[y * width + x];

    /// <summary>A layer that holds all the given points and a margin.</summary>
    public static Layer Around(IEnumerable<Vector2> points, int margin)
    {
        Vector2 low = new(float.MaxValue),
            high = new(float.MinValue);
        foreach (Vector2 point in points)
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        (int left, int top) = ((int)MathF.Floor(low.X) - margin, (int)MathF.Floor(low.Y) - margin);
        return new(left, top, (int)MathF.Ceiling(high.X) + margin - left, (int)MathF.Ceiling(high.Y) + margin - top);
    }

    public Layer Over(Layer under)
    {
        int newLeft = Math.Min(left, under.Left),
            newTop = Math.Min(top, under.Top);
        Layer result = new(
            newLeft,
            newTop,
            Math.Max(left + width, under.Left + under.Width) - newLeft,
            Math.Max(top + height, under.Top + under.Height) - newTop
        );
        result.Add(under);
        result.Add(this);
        return result;
    }

    /// <summary>A soft copy that spreads by some pixels: the halo around lights.</summary>
    public Layer Halo(int reach, float strength)
    {
        Layer across = new(left - reach, top, width + 2 * reach, height);
        Layer result = new(left - reach, top - reach, width + 2 * reach, height + 2 * reach);
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            for (int i = -reach; this[x, y] != default && i <= reach; i++)
                across[x + reach + i, y] += this[x, y] * Weight(i);
            for (int x = 0; x < across.Width; x++)
            for (int i = -reach; across[x, y] != default && i <= reach; i++)
                result[x, y + reach + i] += across[x, y] * (strength * Weight(i));
        }
        return result;

        float Weight(int distance) => (reach + 1f - Math.Abs(distance)) / ((reach + 1) * (reach + 1));
    }

    /// <summary>Eight-bit pixels without the empty border, or nothing when no pixel is visible.</summary>
    public Picture? ToPicture()
    {
        var bytes = new byte[4 * pixels.Length];
        for (int i = 0; i < pixels.Length; i++)
            Tone.Write(pixels[i], bytes.AsSpan(4 * i, 4));
        return new Picture(width, height, new(-left, -top), bytes).Trim();
    }

    void Add(Layer other)
    {
        for (int y = 0; y < other.Height; y++)
        for (int x = 0; x < other.Width; x++)
        {
            ref Vector4 pixel = ref this[x + other.Left - left, y + other.Top - top];
            pixel = other[x, y] + pixel * (1 - other[x, y].W);
        }
    }
}
