/*
 * Drives the start of the game without a window. The splash template runs on a bare engine host,
 * the download notice on a client that has not finished loading, and the login rehearsal against
 * the content folder alone.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class LoadingScreenTests
{
    [Fact]
    public void TheSplashPlaysItsLogoOnceAndGoes()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var done = 0;
        SplashScreenBehaviour.OnSplashScreenDone += () => done++;

        var splash = host.Load("Templates/System/SplashScreen");
        host.Run(frames: 30);
        // Thirty frames are too few for the logo and sixty are enough, so the event and the
        // destruction must both fall in the second half.
        Assert.Equal((0, true), (done, splash.ActiveInHierarchy));

        host.Run(frames: 30);
        Assert.Equal((1, true), (done, splash.IsDestroyed));
    }

    [Fact]
    public void ADownloadInTroubleIsToldAsLongAsTheGameLoads()
    {
        using var client = new TestClient();
        client.Run();
        Assert.False(IsTold());

        // The message is hidden at once, yet the text must stay until Loaded() has brought up the
        // game.
        client.Main.UI.ShowCRCError(true);
        client.Main.UI.ShowCRCError(false);
        Assert.True(IsTold());

        client.Loaded();
        Assert.False(IsTold());

        bool IsTold() => client.Main.UI.RealTexts().Exists(text => text.StartsWith("A download failed"));
    }

    // Its failure would go unnoticed: the real login only takes longer.
    [Fact]
    public async Task TheLoginCanBeRehearsed()
    {
        var content = HostOptions.Headless().ContentFolder;

        await ServerRehearsal.Run(content);
        await ServerRehearsal.ReadBalance(content);
    }
}
