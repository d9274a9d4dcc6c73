using SkiaSharp;

namespace DioramaEngine;

/// <summary>One picture file of the atlas. It is decoded on a worker thread when it is wanted; until then it is clear.</summary>
sealed class AtlasPage
{
    readonly EngineHost host;
    readonly string file;
    Task<Bitmap>? decoding;
    bool isLoaded;
    double wantedAt;

    public AtlasPage(EngineHost host, string file)
    {
        (this.host, this.file) = (host, file);
        var name = Path.GetFileNameWithoutExtension(file);
        IsOfBoard = name.StartsWith("board-", StringComparison.Ordinal);
        if (name == "interface-0")
        {
            Texture = host.Service<InterfaceTexture>();
            return;
        }

        var size = SKBitmap.DecodeBounds(file);
        Texture = new(Math.Max(1, size.Width), Math.Max(1, size.Height))
        {
            Name = name,
            Filter = TextureFilter.Mipmaps,
        };
    }

    public Texture Texture { get; }

    /// <summary>Whether its pictures are measured in cells, and not in units of the interface.</summary>
    public bool IsOfBoard { get; }
    public bool IsLoading => decoding is not null;

    public void Request()
    {
        wantedAt = host.Time.UnscaledNow;
        if (!isLoaded && host.Options.DrawDevice is not null)
            decoding ??= Task.Run(Decode);
    }

    public bool TryUpload(bool wait)
    {
        // With a manual clock, which frame first shows the page must not depend on the machine.
        if (decoding is not { } task || (!wait && !task.IsCompleted && host.Options.Clock.IsRealTime))
            return false;

        (decoding, isLoaded) = (null, true);
        try
        {
            var bitmap = task.GetAwaiter().GetResult();
            Texture.SetPixels(0, 0, bitmap.Width, bitmap.Height, bitmap.Pixels);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or ArgumentException)
        {
            host.Log.Once(LogLevel.Error, $"The page {file} can't be read: {exception.Message}");
        }
        return true;
    }

    // The interface's page shares its texture with the glyphs, so it stays.
    public void ReleaseIfIdleFor(float seconds)
    {
        if (!isLoaded || Texture is InterfaceTexture || host.Time.UnscaledNow - wantedAt < seconds)
            return;

        Texture.Release();
        isLoaded = false;
    }

    Bitmap Decode() => Bitmap.Decode(File.ReadAllBytes(file));
}
