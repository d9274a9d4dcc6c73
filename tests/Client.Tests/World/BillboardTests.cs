/*
 * Checks the posters on the two billboards and what a publisher learns about them. The tests start
 * a client, wait until Poster is there, and then reload the game, change the language or restart
 * with a publisher. Watch moves the camera so that impressions begin and end, and Publisher
 * answers the game's requests over a loopback server and notes what it is told. Comparing both
 * counts shows whether an impression was lost or told twice.
 */
using System.Text.Json.Nodes;
using Parley;
using Parley.Tests;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class BillboardTests
{
    /// <summary>
    /// Null as long as no billboard has a picture. Single throws if the billboards show different
    /// textures or if there is none, so this also checks that they change together.
    /// </summary>
    static Texture? Poster =>
        Renderers().Select(renderer => renderer.Material?.GetTexture("_MainTex")).Distinct().Single();

    [Fact]
    public void BothShowPostersAlsoAfterAReloadAndInTheSameMemory()
    {
        using var client = TestClient.Start();
        client.RunUntil(() => Poster is not null);
        var first = Poster;
        var sets = ParleyDataShunt.InGameAdTextures.Count;
        Assert.Equal(2, Renderers().Count);

        // A poster shows for ten seconds at most, and the next one takes two more to appear.
        client.RunUntil(() => Renderers().TrueForAll(one => one.Block.GetVector("_TransitionInfos").X >= 1), 13);

        client.UI.ReplaceReloadApp(false, true);
        // The old village has to stop first, or the wait for a poster would end at once with the
        // old one.
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();
        client.RunUntil(() => Poster is not null);

        Assert.True(first!.IsDestroyed);
        Assert.Equal((sets, 0), (ParleyDataShunt.InGameAdTextures.Count, ParleyInGameAds.AllocatedTextureMemory));
        Assert.Empty(client.Host.Log.Warnings);
    }

    [Fact]
    public void AnotherLanguageBringsOtherPosters()
    {
        using var client = TestClient.Start();
        client.RunUntil(() => Poster is not null);
        var (shown, picture) = (Poster, Picture());

        Localization.Current = "de";
        // Lets the change of language take the old poster away. Otherwise the wait below could be
        // satisfied by it.
        client.Run();
        client.RunUntil(() => Poster is not null);

        Assert.NotSame(shown, Poster);
        Assert.NotSame(picture, Picture());

        static Texture Picture() => ParleyTestInGameAds.GetTestInGameAdTexture(new(64, 32), 0);
    }

    /// <summary>The first start comes from the time before the publisher, and the second one finds him out of order.</summary>
    [Fact]
    public void APublisherHearsOfEachImpressionOnceHoweverOftenTheGameStarts()
    {
        using var publisher = new Publisher();
        using var client = TestClient.Start();
        client.RunUntil(() => Poster is not null);
        Assert.NotEqual("", ParleyDataShunt.GetUserID());
        // Nobody is connected yet, so these impressions are not added to those the publisher must
        // hear of.
        Watch(client, seconds: 2);

        client.Restart(publisher.Connect);
        publisher.IsDown = client.ExpectsErrors = true;
        client.RunUntil(() => Poster is not null);
        // Long enough for reports to be sent and refused. They have to arrive after a later start,
        // so they count.
        var seen = Watch(client, seconds: 32);
        Assert.Equal("bob", ParleyDataShunt.GetUserID());

        publisher.IsDown = false;
        client.Restart(publisher.Connect);
        client.ExpectsErrors = false;
        client.RunUntil(() => publisher.Loads > 0, 40);
        seen += Watch(client, seconds: 1);

        client.Restart(publisher.Connect);
        client.RunUntil(() => Poster is not null);
        seen += Watch(client, seconds: 1);
        client.RunUntil(() => publisher.Loads >= 6, 70);
        // Leaves time for another report, in which something already told could turn up again.
        client.Wait(31);

        // The first request carries no id although the player has had one since the first start.
        // The publisher's answer then gives him "bob", which the later starts send.
        Assert.Equal(["", "bob", "bob"], publisher.Askers);
        Assert.True(publisher.Refusals > 0);
        Assert.Equal(6, publisher.Loads); // two billboards in three starts
        Assert.Equal((seen, seen), (publisher.Spans.Count, publisher.Spans.Distinct().Count()));
    }

    static List<MeshRenderer> Renderers() => SceneObject.FindAll<MeshRenderer>();

    /// <summary>
    /// Looks at a billboard as near as the game opens, and then from farther away. Returns how often it was seen.
    /// </summary>
    static int Watch(TestClient client, float seconds)
    {
        var (seen, camera) = (0, Camera.Main!);
        var tracker = Renderers()[0].Get<ParleyInGameAdImpressionTracker>()!;
        tracker.OnEndScreenTimeImpression.Add(_ => seen++);
        // The game's own camera control would work against the position and size set below.
        camera.Get<TouchCamera>()!.Enabled = false;
        camera.Transform.Position = Renderers()[0].Transform.Position;
        camera.OrthographicSize = 8;
        client.Wait(seconds);
        Assert.NotNull(tracker.ScreenTimeImpressionStartTime);

        // From 9 on the billboard is too far away to count. This ends the open impression, so it
        // is in the number before it is returned.
        camera.OrthographicSize = 9;
        client.Run(3);
        Assert.Null(tracker.ScreenTimeImpressionStartTime);
        return seen;
    }

    /// <summary>A publisher on this machine. His picture lies in the content folder.</summary>
    sealed class Publisher : IDisposable
    {
        const string Advertisement = """
            {"response_code":"I_OK","user_id":"bob","session_id":"s","data":[{"texture_id":"TestLandscape","texture_width":960,
            "texture_height":540,"texture_surfaces":[{"surface_id":"S","surface_width":960,"surface_height":540,"surface_assets":
            [{"campaign_id":"C","asset_image":"content:art/picture-poster-bus.png","display_duration":60}]}]}]}
            """;

        readonly LoopbackServer server;

        public Publisher() => server = new(Answer);

        public bool IsDown { get; set; }
        public int Refusals { get; private set; }
        public int Loads { get; private set; }
        public List<string> Spans { get; } = [];

        /// <summary>With which id each start has asked for advertisements.</summary>
        public List<string> Askers { get; } = [];

        /// <summary>
        /// Given to Restart as a callback, so that the new start already finds this address.
        /// </summary>
        public void Connect() =>
            ParleySettings.SetInstance(new() { productionAddress = server.Address, productionKey = "key" });

        public void Dispose() => server.Dispose();

        byte[] Answer(ReceivedRequest request)
        {
            lock (server)
            {
                var body = JsonNode.Parse(request.Body)!;
                // A request without events asks for advertisements. It is answered even while
                // IsDown is set, so that there are posters to be seen whose reports are then
                // refused.
                if (body["events"] is not JsonArray events)
                {
                    Askers.Add((string?)body["user_id"] ?? "");
                    return LoopbackServer.Json(Advertisement);
                }
                // Nothing from a refused report is noted, so it reaches the counts below only if
                // the game sends it again.
                if (IsDown)
                {
                    Refusals++;
                    return LoopbackServer.Json("", "500 Internal Server Error");
                }
                foreach (var told in events)
                {
                    Loads += (int)told!["load_count"]!;
                    // Kept as text, because equal texts are found by Distinct when a span is told
                    // twice.
                    Spans.AddRange(told["screen_times"]!.AsArray().Select(span => span!.ToJsonString()));
                }
                return LoopbackServer.Json("""{"response_code":"I_OK"}""");
            }
        }
    }
}
