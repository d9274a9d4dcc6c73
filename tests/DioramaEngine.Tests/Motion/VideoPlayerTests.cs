/*
 * Plays a short film with a fixed step and checks frame, state and events against counted steps.
 * Loading goes on while the host runs, so the tests wait for IsPrepared or Failed with RunUntil.
 */
namespace DioramaEngine.Tests;

public class VideoPlayerTests
{
    [Fact]
    public void AFilmPlaysInItsOwnTime()
    {
        using var host = new EngineHost(HostOptions.Headless(step: 0.05f));
        var player = new SceneObject("film").Add(new VideoPlayer { Url = "content:art/parley/sample.webp" });
        var ends = 0;
        player.Ended.Add(() => ends++);

        player.Prepare();
        host.RunUntil(() => player.IsPrepared);
        Assert.Equal((-1, null), (player.Frame, player.Texture));

        // 16 frames of 100 ms.
        player.Play();
        // After a first step, 20 steps of 0.05 s make 1 s, or 10 frames. The 12 steps after the
        // pause bring the total to 1.6 s, the whole film.
        host.Run(frames: 1 + 20);
        Assert.Equal((10, 480, true), (player.Frame, player.Texture!.Width, player.IsPlaying));
        player.Pause();
        host.Run(frames: 5);
        player.Play();
        host.Run(frames: 12);
        Assert.Equal((15, false, 1), (player.Frame, player.IsPlaying, ends));

        player.Looping = true;
        player.Prepare();
        player.Play();
        // After two steps, 36 more make 1.8 s, or 18 frames: one round of 16 and 2 more. A looping
        // film does not raise Ended, so the count stays 1.
        host.Run(frames: 1 + 1 + 36);
        Assert.Equal((2, true, 1), (player.Frame, player.IsPlaying, ends));
    }

    [Theory]
    [InlineData("content:art/parley/parcel_image_default.png", "is no film")]
    [InlineData("content:art/parley/nothing.webp", "Could not find file")]
    public void WhatIsNoFilmFails(string url, string expected)
    {
        using var host = new EngineHost(HostOptions.Headless());
        var player = new SceneObject("film").Add(new VideoPlayer { Url = url });
        string? failure = null;
        player.Failed.Add(message => failure = message);

        player.Play();
        host.RunUntil(() => failure is not null);

        Assert.Contains(expected, failure);
        Assert.False(player.IsPlaying);
    }
}
