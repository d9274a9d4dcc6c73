using Parley.Tests;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class VideoChannelTests
{
    [Fact]
    public void AFilmHasThePictureOfItsSiteWithoutTheBlackBars()
    {
        using var client = TestClient.Start();
        using var site = new LoopbackServer(request =>
            request.Path == "/vi/abc/hqdefault.jpg" ? LoopbackServer.Png(new(480, 360)) : null
        );
        client.Services.ServiceFactory.Configuration.videoThumbnailSite = site.Address;
        var film = client.Meta.CreateEntity();
        film.AddVideoPlaybackItem("abc", "The beacon");
        film.AddVideoCategory("Films");

        client.Services.MenuService.OpenBeaconNetwork(true);
        client.RunUntil(() => client.Shows("BeaconNetwork") && !One<VideoPlaybackStateView>().isLoadingViews.Value);
        var view = One<VideoPlaybackStateView>();
        Assert.Equal("The beacon", view.videoTitleViews.Value);
        Assert.Equal(new(0, 45, 480, 270), view.thumbnailViews.Value!.Rect);
    }
}
