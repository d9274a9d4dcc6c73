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

    /// <summary>The same picture with twice as many pixels each way, smoothly blended.</summary>
    public Layer Doubled()
    {
        Layer result = new(2 * left, 2 * top, 2 * width, 2 * height);
        for (int y = 0; y < result.Height; y++)
        for (int x = 0; x < result.Width; x++)
        {
            int beside = Math.Clamp(x / 2 + 2 * (x % 2) - 1, 0, width - 1),
                below = Math.Clamp(y / 2 + 2 * (y % 2) - 1, 0, height - 1);
            result[x, y] =
                (9 * this[x / 2, y / 2] + 3 * (this[beside, y / 2] + this[x / 2, below]) + this[beside, below]) / 16;
        }
        return result;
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
            if (pixels[i] != default)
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
