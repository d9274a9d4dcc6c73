namespace DioramaEngine;

public enum TextureFormat
{
    /// <summary>Red, green, blue, alpha; alpha is multiplied in.</summary>
    Color,
    OneChannel,
}

public enum TextureFilter
{
    Smooth,
    Point,

    /// <summary>Smooth, with smaller copies for zooming out.</summary>
    Mipmaps,
}

public enum TextureWrap
{
    Clamp,
    Repeat,
}

/// <summary>A picture on the draw device, clear at first. Pixel rows and texture places count from the top left.</summary>
public class Texture : EngineObject
{
    readonly IDrawDevice? device = EngineHost.Current.Options.DrawDevice;

    public Texture(int width, int height, TextureFormat format = TextureFormat.Color)
    {
        (Width, Height, Format) = (width, height, format);
        EngineHost.Current.Service<TextureList>().Add(this);
    }

    /// <summary>Those that aren't destroyed, the oldest first.</summary>
    public static List<Texture> All => EngineHost.Current.Service<TextureList>().Living();

    public int Width { get; private set; }
    public int Height { get; private set; }
    public TextureFormat Format { get; }

    /// <summary>Its bytes on the device.</summary>
    public long Size => (long)Width * Height * BytesPerPixel;
    public TextureFilter Filter { get; set; }
    public TextureWrap Wrap { get; set; }

    /// <summary>
    /// How many smaller copies come with its pixels, each half as large as the one before. All its parts must then begin
    /// and end on whole pixels of the smallest. With none the device makes them all anew after each change, which takes long.
    /// </summary>
    public int SmallerCopies { get; internal init; }
    public int BytesPerPixel => Format == TextureFormat.Color ? 4 : 1;

    /// <summary>Its pixels in memory, if whoever made it asked to keep them. The device doesn't follow their changes.</summary>
    public Bitmap? Picture { get; internal init; }

    /// <summary>The picture file of a scene that it was read from.</summary>
    internal string? File { get; set; }

    /// <summary>
    /// The same picture in the present language, if it is a scene's file with words on it. Any other texture is itself.
    /// </summary>
    public Texture Translated =>
        File is { } file ? EngineHost.Current.Service<ScenePictures>().Find(file) ?? this : this;

    /// <summary>The last frame in which something in the scene had a use for it.</summary>
    internal int UsedInFrame { get; set; } = -1;

    public void SetPixels(ReadOnlySpan<byte> pixels) => SetPixels(0, 0, Width, Height, pixels);

    /// <summary>Sends a part of the picture to the device at once; no copy is kept.</summary>
    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (
            x < 0
            || y < 0
            || x + width > Width
            || y + height > Height
            || pixels.Length < width * height * BytesPerPixel
        )
            throw new ArgumentException($"{pixels.Length} bytes for {width}x{height} at {x},{y} don't fit {this}.");
        Send(0, x, y, width, height, pixels);
        if (device is null || SmallerCopies == 0)
            return;

        var picture = new Bitmap(width, height, pixels[..(4 * width * height)].ToArray());
        for (var copy = 1; copy <= SmallerCopies; copy++)
        {
            picture = picture.Halve();
            Send(copy, x >> copy, y >> copy, picture.Width, picture.Height, picture.Pixels);
        }
    }

    /// <summary>Changes its size. That is possible until the device has given it memory, which then stays as large.</summary>
    internal void Resize(int width, int height) => (Width, Height) = (width, height);

    /// <summary>Gives its memory on the device back. It is clear again if it is used afterwards.</summary>
    public virtual void Release() => device?.Release(this);

    /// <summary>Sends a part of one of the copies; 0 is the picture itself.</summary>
    internal void Send(int copy, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (device is null || width <= 0 || height <= 0)
            return;

        var host = EngineHost.Current;
        var start = host.IsMeasured ? ThreadClock.Now : default;
        device.Upload(this, copy, x, y, width, height, pixels);
        if (host.IsMeasured)
            host.SendingTime += ThreadClock.Now - start;
    }

    private protected override void TearDown()
    {
        Release();
        base.TearDown();
    }
}

/// <summary>Lists a host's textures without keeping them alive, since many are dropped and never destroyed.</summary>
sealed class TextureList
{
    readonly Lock gate = new();
    readonly List<WeakReference<Texture>> textures = [];

    public void Add(Texture texture)
    {
        lock (gate)
            textures.Add(new(texture));
    }

    public List<Texture> Living()
    {
        lock (gate)
        {
            textures.RemoveAll(static entry => !entry.TryGetTarget(out var texture) || texture.IsDestroyed);
            return textures.ConvertAll(static entry => entry.TryGetTarget(out var texture) ? texture : null!);
        }
    }
}
