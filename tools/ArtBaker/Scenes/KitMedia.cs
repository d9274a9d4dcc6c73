using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>What the engagement kit shows while it is tried without a backend. These are files of their own.</summary>
static class KitMedia
{
    const int FilmFrames = 16;
    const int FrameMilliseconds = 100;

    public static IEnumerable<(string File, Func<Studio, byte[]> Make)> All() =>
        [("parley/parcel_image_default.png", Parcel), ("parley/sample.webp", Film)];

    static byte[] Parcel(Studio studio)
    {
        using Stage stage = new(studio, 480, 480, 1);
        using SKPaint glow = new()
        {
            Shader = SKShader.CreateRadialGradient(
                new(240, 220),
                330,
                [new SKColor(0xFF6FB7D9), new SKColor(0xFF1F4E78)],
                SKShaderTileMode.Clamp
            ),
        };
        stage.Canvas.DrawPaint(glow);
        stage.Fit("figure/loot/SurvivorChestMedium", 240, 246, 350);
        return stage.ToPicture().ToPng();
    }

    /// <summary>A guard walks up and down past the fire.</summary>
    static byte[] Film(Studio studio)
    {
        using Stage stage = new(studio, 1280, 720, 0.375f);
        SKImage[] images = [.. Enumerable.Range(0, FilmFrames).Select(frame => DrawFrame(stage, frame))];
        SKWebpEncoderFrame[] frames =
        [
            .. images.Select(image => new SKWebpEncoderFrame(image, TimeSpan.FromMilliseconds(FrameMilliseconds))),
        ];
        using SKData film = SKWebpEncoder.EncodeAnimated(frames, new(SKWebpEncoderCompression.Lossy, 75))
            ?? throw new InvalidOperationException("The film cannot be encoded.");
        foreach (SKImage image in images)
            image.Dispose();
        return film.ToArray();
    }

    static SKImage DrawFrame(Stage stage, int frame)
    {
        stage.Canvas.Clear();
        Village village = new(stage, new(6.6f, 5.6f), 1.9f);
        village.Settle();

        int half = FilmFrames / 2;
        float way = frame < half ? (float)frame / half : 2 - (float)frame / half;
        SKPoint step = village.Point(5, 6) - village.Point(5, 5);
        float heading = MathF.Atan2(-step.Y, step.X) + (frame < half ? 0 : MathF.PI);
        int eighth = ((int)MathF.Round(heading * 4 / MathF.PI) + 8) % 8;
        village.Put($"survivor/Assault/walk/{eighth}/{frame % 8}", 5, 4.2f + 3 * way);
        village.Put($"effect/fire/{frame % 8}", 8.4f, 6.4f);
        village.Draw(dark: false);
        return stage.ToPicture().ToImage();
    }
}
