/*
 * Plays the video site with a LoopbackServer, so both tests decide what a film's picture and data
 * look like. One test goes the whole way through the menu: a film entity is made, the network menu
 * is opened, and its view is read once it has stopped loading. The other calls the video service
 * directly and turns whichever callback fires into one string.
 */
using Parley.Tests;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class VideoChannelTests
{
    [Fact]
    public void AFilmHasThePictureOfItsSiteWithoutTheBlackBars()
    {
        using var client = TestClient.Start();
        // The films from the balance data ask this site for pictures too and get a 404, so errors
        // are part of a normal run here.
        client.ExpectsErrors = true;
        using var site = new LoopbackServer(request =>
            request.Path == "/vi/abc/hqdefault.jpg"
                ? LoopbackServer.Png(new(480, 360))
                : LoopbackServer.Json("", "404 Not Found")
        );
        client.Services.ServiceFactory.Configuration.videoThumbnailSite = site.Address;
        var film = client.Meta.CreateEntity();
        film.AddVideoPlaybackItem("abc", "The beacon");
        film.AddVideoCategory("Films");

        client.Services.MenuService.OpenBeaconNetwork(true);
        client.RunUntil(() => client.Shows("BeaconNetwork") && View() is { isLoadingViews.Value: false });
        Assert.Equal("The beacon", View()!.videoTitleViews.Value);
        // The picture is 480 x 360, and a 16:9 frame of that width is 270 high; the remaining 90
        // rows are split evenly, which puts the rectangle at y = 45.
        Assert.Equal(new(0, 45, 480, 270), View()!.thumbnailViews.Value!.Rect);

        // The site has none of the films that the balance data list.
        static VideoPlaybackStateView? View() =>
            SceneObject.FindAll<VideoPlaybackStateView>().SingleOrDefault(view => view.videoIdViews.Value == "abc");
    }

    /// <summary>
    /// A film that is not found gets a well-formed answer with an empty list, not an HTTP error,
    /// and it must still end in the failure callback.
    /// </summary>
    [Theory]
    [InlineData("abc", "The beacon, by Wrenfield: 12 views, 640 x 480")]
    [InlineData("gone", "failed")]
    public void TheSiteTellsAboutAFilm(string film, string expected)
    {
        using var client = TestClient.Start();
        client.ExpectsErrors = true;
        using var site = new LoopbackServer(request =>
            LoopbackServer.Json(
                request.Path.EndsWith("=abc", StringComparison.Ordinal)
                    ? """
                    {"items": [{
                        "snippet": {"title": "The beacon", "channelTitle": "Wrenfield",
                            "thumbnails": {"standard": {"url": "a.png", "width": 640, "height": 480}}},
                        "statistics": {"viewCount": "12"}}]}
                    """
                    : """{"items": []}"""
            )
        );
        // Stays null until one of the two callbacks has run, which is what the wait below looks
        // for.
        string? told = null;

        new BrowserVideoService("", "", $"{site.Address}/films?id=").GetVideoMetaData(
            film,
            data =>
                told =
                    $"{data.videoTitle}, by {data.channelTitle}: {data.viewCount} views,"
                    + $" {data.thumbnailInfo.width} x {data.thumbnailInfo.height}",
            () => told = "failed"
        );
        client.RunUntil(() => told is not null);

        Assert.Equal(expected, told);
    }
}
