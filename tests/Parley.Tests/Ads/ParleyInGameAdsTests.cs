/*
 * Checks how surfaces' pictures are laid into shared textures, when a picture is used as it is,
 * what becomes of input that cannot be laid out, and how the texture pool keeps its memory limits.
 * The first three tests go through AdScene and the static state of ParleyInGameAds, in a run whose
 * test pictures are red, green and blue. The last one drives a pool of its own.
 */
namespace Parley.Tests;

public class ParleyInGameAdsTests
{
    const long MB = 1 << 20;

    static readonly float[] one = [5];

    [Fact]
    public void EachTurnShowsTheSurfacesNextPicturesInTheirRegions()
    {
        using var run = NewRun();
        // The longest list has three entries and so there are three textures. The first surface
        // has a picture for the first turn only, and the empty list leaves its region black.
        var info = AdScene.Info((new(0, 0, 32, 16), one), (new(32, 16, 32, 16), [5, 5, 5]), (new(0, 16, 32, 16), []));

        var textures = AdScene.Create(info);

        // By turn: lower left, upper right, upper left. Regions count from the bottom.
        Assert.Equal(
            [
                (Color.Red, Color.Red, Color.Black, 2),
                (Color.Black, Color.Green, Color.Black, 1),
                (Color.Black, Color.Blue, Color.Black, 1),
            ],
            textures.TexturesWithAssets!.Select(turn =>
                (
                    turn.Texture!.Picture![16, 24],
                    turn.Texture.Picture[48, 8],
                    turn.Texture.Picture[16, 8],
                    turn.AssetsInTexture!.Count
                )
            )
        );
        Assert.Same(textures, ParleyInGameAds.GetExistingInGameAdTextures("T"));

        // The next set of textures takes the same memory.
        var memory = ParleyInGameAds.AllocatedTextureMemory;
        ParleyInGameAds.DestroyInGameAdTextures(textures);
        Assert.Null(ParleyInGameAds.GetExistingInGameAdTextures("T"));
        AdScene.Create(info);
        // Three textures of 64x32 at 4 bytes a pixel make 24576 bytes, and the total must not grow
        // when the same set is created again.
        Assert.Equal((3 * 64 * 32 * 4, memory), (memory, ParleyInGameAds.AllocatedTextureMemory));
        Assert.Empty(run.Host.Log.Warnings);
    }

    [Fact]
    public void APictureThatIsTheWholeTextureIsNotCopied()
    {
        using var run = NewRun();
        var info = AdScene.Info((new(0, 0, 64, 32), one));

        var texture = AdScene.Create(info).TexturesWithAssets![0].Texture;
        Assert.Same(ParleyTestInGameAds.GetTestInGameAdTexture(new(64, 32), 0), texture);
        Assert.Equal(0, ParleyInGameAds.AllocatedTextureMemory);

        var rounded = AdScene.Create(AdScene.Info((new(0, 0, 40, 20), one)), ParleyInGameAdTextureFlags.Everything);
        var atlas = rounded.TexturesWithAssets![0].Texture!;
        Assert.Equal((64, 32, TextureFilter.Mipmaps), (atlas.Width, atlas.Height, atlas.Filter));
        // The region is 20 high and starts at the bottom, so from the top it takes rows 12 to 31
        // (32 - 20 = 12). Row 11 is still background.
        Assert.Equal((Color.Red, Color.Black), (atlas.Picture![39, 12], atlas.Picture[39, 11]));
    }

    [Fact]
    public void WhatCannotBeMadeIsToldAndStillCallsBack()
    {
        using var run = NewRun();
        Assert.Null(AdScene.Create(AdScene.Info((new(0, 0, 8, 8), []))).TexturesWithAssets);
        Assert.Empty(run.Host.Log.Warnings);

        // The region would reach x = 68, past the width of 64. Its asset is left out with a
        // warning, but the texture's entry stays in the list.
        Assert.Empty(AdScene.Create(AdScene.Info((new(60, 0, 8, 8), one))).TexturesWithAssets![0].AssetsInTexture!);
        Assert.Contains("out of bounds (64x32)", Assert.Single(run.Host.Log.Warnings).ToString());

        Assert.Throws<ArgumentOutOfRangeException>(() =>
            ParleyInGameAds.CreateInGameAdTexturesAsync(AdScene.Info(), null, 5, ParleyInGameAdTextureFlags.None)
        );
    }

    [Fact]
    public void ThePoolKeepsItsLimits()
    {
        using var run = NewRun();
        var pool = new ParleyInGameAds.Texture2DPool();
        pool.SetAllocatedMemoryLimit(10 * MB);
        pool.SetPooledMemoryLimit(4 * MB);
        Texture?[] textures = [Get(512), Get(513), Get(512)];

        // The texture that was asked for longest ago goes first, and none that is in use.
        pool.Release(textures[1]!);
        pool.Release(textures[0]!);
        Assert.Equal([false, false, false], textures.Select(texture => texture!.IsDestroyed));
        // Asking again makes textures[0] more recently wanted than textures[1], which decides who
        // goes below.
        Assert.Same(textures[0], Get(512));
        pool.Release(textures[0]!);
        // At 4 bytes a pixel the new texture takes 1.5 MB and the total comes to just over 4.5 MB.
        // That is past the pooled limit of 4, which therefore counts textures in use too. Without
        // the 513-wide one 3.5 MB remain, so textures[0] may stay.
        Assert.NotNull(Get(768));
        Assert.Equal([false, true, false], textures.Select(texture => texture!.IsDestroyed));

        Assert.Null(Get(8192));
        Assert.StartsWith("Failed to allocate 8192x512 texture. Texture size 16 MB", Last(run));
        // The pooled limit may not be higher than the limit for what is allocated, here 10 MB.
        Assert.Throws<ArgumentException>(() => pool.SetPooledMemoryLimit(11 * MB));

        Texture? Get(int width) => pool.Get(width, 512, TextureFormat.Color, mipChain: false, isReadable: false);
    }

    static string Last(ParleyRun run) => run.Host.Log.Errors[^1].Message;

    /// <summary>
    /// The order of the colours matters: the pixel checks expect red as the first picture, green as
    /// the second and blue as the third.
    /// </summary>
    static ParleyRun NewRun()
    {
        var run = new ParleyRun();
        foreach (var color in (Color[])[Color.Red, Color.Green, Color.Blue])
            run.Connect.TestAdInfos.Add(new() { BackgroundColor = color });
        return run;
    }
}
