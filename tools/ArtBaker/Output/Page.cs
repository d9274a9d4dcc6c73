namespace Wrenfield.Dunmarrow.ArtBaker.Output;

/// <summary>One file of the atlas, filled in rows.</summary>
public sealed class Page(string file, int width, int height)
{
    const int Gap = 4;

    // The client also sends copies of an eighth of the size, which must have whole pixels.
    const int Grain = 8;

    readonly List<(Picture Picture, int X, int Y)> placed = [];
    readonly List<(int Top, int Height, int Filled)> rows = [];

    public string File => file;

    /// <summary>Up to the last picture, once all are placed.</summary>
    public int Width => Math.Min(width, WholeGrains(placed.Max(item => item.X + item.Picture.Width) + Gap));
    public int Height => Math.Min(height, WholeGrains(placed.Max(item => item.Y + item.Picture.Height) + Gap));

    public (int X, int Y)? TryAdd(Picture picture)
    {
        int best = -1;
        for (int i = 0; i < rows.Count; i++)
            if (
                rows[i].Height >= picture.Height
                && rows[i].Filled + picture.Width <= width
                && (best < 0 || rows[i].Height < rows[best].Height)
            )
                best = i;

        int bottom = rows.Count == 0 ? 0 : rows[^1].Top + rows[^1].Height + Gap;
        bool wastes = best < 0 || rows[best].Height > picture.Height * 1.15f + Gap;
        if (wastes && bottom + picture.Height <= height && picture.Width <= width)
        {
            best = rows.Count;
            rows.Add((bottom, picture.Height, 0));
        }
        if (best < 0)
            return null;

        (int Top, int Height, int Filled) row = rows[best];
        rows[best] = row with { Filled = row.Filled + picture.Width + Gap };
        placed.Add((picture, row.Filled, row.Top));
        return (row.Filled, row.Top);
    }

    public Picture Paint()
    {
        (int columns, int lines) = (Width, Height);
        var pixels = new byte[4 * columns * lines];
        foreach ((Picture picture, int left, int top) in placed)
        {
            // The outermost pixels are repeated once, or a stretched picture would fade at its edges.
            for (int y = Math.Max(0, top - 1); y < Math.Min(lines, top + picture.Height + 1); y++)
            {
                ReadOnlySpan<byte> row = picture.Row(Math.Clamp(y - top, 0, picture.Height - 1));
                int start = 4 * (y * columns + left);
                row.CopyTo(pixels.AsSpan(start));
                if (left > 0)
                    row[..4].CopyTo(pixels.AsSpan(start - 4));
                if (left + picture.Width < columns)
                    row[^4..].CopyTo(pixels.AsSpan(start + row.Length));
            }
        }
        return new(columns, lines, default, pixels);
    }

    static int WholeGrains(int length) => (length + Grain - 1) / Grain * Grain;
}
