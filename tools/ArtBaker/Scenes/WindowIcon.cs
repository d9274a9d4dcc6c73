using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>What stands for the game among other programs: a guard before the light of her lantern.</summary>
sealed record WindowIcon() : Artwork("picture/icon")
{
    const int Size = 256;

    public override Layers Make(Studio studio)
    {
        using Stage stage = new(studio, Size, Size, 1);
        using SKRoundRect frame = new(SKRect.Create(Size, Size), 48);
        stage.Canvas.ClipRoundRect(frame, antialias: true);
        using SKPaint light = new()
        {
            Shader = SKShader.CreateRadialGradient(
                new(Size / 2, Size / 2),
                Size * 0.7f,
                [new(0xFFFFD98A), new(0xFFE08A3C), new(0xFF273A74)],
                [0, 0.5f, 1],
                SKShaderTileMode.Clamp
            ),
        };
        stage.Canvas.DrawPaint(light);
        stage.Fit("portrait/Pistol", Size / 2, Size * 0.53f, Size * 1.08f);
        return new(stage.ToPicture() with { Scale = View.InterfaceScale });
    }
}
