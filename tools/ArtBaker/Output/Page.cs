namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>One file of the atlas, filled in rows.</summary>
public sealed class Page(string file, int size)
{
    const int Gap = 4;

    readonly List<(Picture Picture, int X, int Y)> placed = [];
    readonly List<(int Top, int Height, int Filled)> rows = [];

    public string File => file;

    public (int X, int Y)? TryAdd(Picture picture)
    {
        int best = -1;
        for (int i = 0; i < rows.Count; i++)
            if (
                rows[i].Height >= picture.Height
                && rows[i].Filled + picture.Width <= size
                && (best < 0 || rows[i].Height < rows[best].Height)
            )
                best = i;

        int bottom = rows.Count == 0 ? 0 : rows[^1].Top + rows[^1].Height + Gap;
        bool wastes = best < 0 || rows[best].Height > picture.Height * 1.15f + Gap;
        if (wastes && bottom + picture.Height <= size && picture.Width <= size)
        {
            best = rows.Count;
            rows.Add((bottom, picture.Height, 0));
        }
        if (best < 0)
            return null;

        (int top, int height, int left) = rows[best];
        rows[best] = (top, height, left + picture.Width + Gap);
        placed.Add((picture, left, top));
        return (left, top);
    }

    public Picture Paint()
    {
        int width = placed.Max(item => item.X + item.Picture.Width);
        int height = placed.Max(item => item.Y + item.Picture.Height);
        var pixels = new byte[4 * width * height];
        foreach ((Picture picture, int left, int top) in placed)
        {
            // The outermost pixels are repeated once, or a stretched picture would fade at its edges.
            for (int y = Math.Max(0, top - 1); y < Math.Min(height, top + picture.Height + 1); y++)
            {
                ReadOnlySpan<byte> row = picture.Row(Math.Clamp(y - top, 0, picture.Height - 1));
                int start = 4 * (y * width + left);
                row.CopyTo(pixels.AsSpan(start));
                if (left > 0)
                    row[..4].CopyTo(pixels.AsSpan(start - 4));
                if (left + picture.Width < width)
                    row[^4..].CopyTo(pixels.AsSpan(start + row.Length));
            }
        }
        return new(width, height, default, pixels);
    }
}
