namespace DioramaEngine;

/// <summary>
/// One picture file of the atlas. It is decoded on a worker thread when it is wanted, and sent to the device bit by bit;
/// until then it is clear.
/// </summary>
/// <param name="host">Whose it is.</param>
/// <param name="loader">Loads it.</param>
/// <param name="file">A PNG.</param>
/// <param name="sheet">The texture it goes to.</param>
/// <param name="place">Where on the texture, in pixels.</param>
sealed class AtlasPage(EngineHost host, PageLoader loader, string file, AtlasSheet sheet, (int X, int Y) place)
{
    const int BytesAtOnce = 1 << 19;

    Task<PagePixels>? decoding;

    // The next part to be sent: of the picture itself, then of its smaller copies.
    int copy;
    int row;

    public AtlasSheet Sheet => sheet;
    public (int X, int Y) Place => place;

    /// <summary>Whether its pictures are measured in cells, and not in units of the interface.</summary>
    public bool IsOfBoard { get; } = Path.GetFileName(file).StartsWith("board-", StringComparison.Ordinal);
    public bool IsLoaded { get; private set; }
    public bool IsLoading { get; private set; }

    /// <summary>Whether something has asked for one of its sprites. Others are only loaded ahead.</summary>
    public bool IsWanted { get; private set; }

    /// <summary>Its place on the texture may hold anything yet. With a manual clock it is filled before it is drawn.</summary>
    public bool IsLate => !IsLoaded && host.Options.Clock.IsRealTime;

    public void Request()
    {
        IsWanted = true;
        RequestAhead();
    }

    /// <summary>Loads it although nothing may ever ask for it.</summary>
    public void RequestAhead()
    {
        sheet.Touch(host.Time.UnscaledNow);
        if (IsLoaded || IsLoading || host.Options.DrawDevice is null)
            return;

        IsLoading = true;
        loader.Add(this);
    }

    /// <summary>Begins to read its pixels on a worker thread.</summary>
    public void Decode() => decoding = Task.Run(() => PagePixels.Decode(file, sheet.Texture.SmallerCopies));

    /// <summary>Notes that the page's texture has lost its pixels.</summary>
    public void Forget() => IsLoaded = false;

    /// <summary>Sends what is decoded.</summary>
    /// <param name="bytesLeft">How much this frame may still send. What is too much waits for the next.</param>
    /// <param name="wait">Waits for the decoding.</param>
    public void Send(ref int bytesLeft, bool wait)
    {
        if (decoding is not { } task || (!wait && !task.IsCompleted))
            return;

        try
        {
            var pixels = task.GetAwaiter().GetResult();
            while (copy < pixels.Count)
            {
                if (bytesLeft < sheet.BytesToBegin)
                    return;
                bytesLeft -= sheet.Prepare() + SendPart(pixels);
            }
            pixels.Dispose();
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or ArgumentException)
        {
            host.Log.Once(LogLevel.Error, $"The page {file} can't be read: {exception.Message}");
        }
        (decoding, IsLoading, IsLoaded, copy, row) = (null, false, true, 0, 0);
        StartTimes.Note($"  {Path.GetFileName(file)}");
    }

    int SendPart(PagePixels pixels)
    {
        var (width, height) = pixels.SizeOf(copy);
        var rows = RowsAtOnce(width, height - row);
        var part = pixels[copy].Slice(4 * width * row, 4 * width * rows);
        sheet.Texture.Send(copy, place.X >> copy, (place.Y >> copy) + row, width, rows, part);
        row += rows;
        if (row == height)
            (copy, row) = (copy + 1, 0);
        return part.Length;
    }

    static int RowsAtOnce(int width, int left) => Math.Min(left, BytesAtOnce / Math.Max(4, 4 * width));
}
