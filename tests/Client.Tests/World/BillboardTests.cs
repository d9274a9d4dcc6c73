using System.Text.Json.Nodes;
using Parley;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class BillboardTests
{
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
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();
        client.RunUntil(() => Poster is not null);

        Assert.True(first!.IsDestroyed);
        Assert.Equal((sets, 0), (ParleyDataShunt.InGameAdTextures.Count, ParleyInGameAds.AllocatedTextureMemory));
        Assert.Empty(client.Host.Log.Warnings);
    }

    [Fact]
    public void ThePublisherHearsOfEachPictureThatWasLoadedAndSeen()
    {
        var publisher = new Publisher();
        using var client = TestClient.Start(() =>
        {
            ParleySettings.SetInstance(new() { productionAddress = "http://localhost:1", productionKey = "key" });
            ParleyWeb.Framework = publisher;
        });
        client.RunUntil(() => Poster is not null);
        var camera = Camera.Main!;
        camera.Get<TouchCamera>()!.Enabled = false;

        // The camera sees the whole of a billboard, first from near and then from afar.
        camera.Transform.Position = Renderers()[0].Transform.Position;
        foreach (var (size, isSeen) in ((float, bool)[])[(4, true), (8, false)])
        {
            camera.OrthographicSize = size;
            client.Run(3);
            var tracker = Renderers()[0].Get<ParleyInGameAdImpressionTracker>()!;
            Assert.Equal(isSeen, tracker.ScreenTimeImpressionStartTime is not null);
        }
        client.RunUntil(() => publisher.Events.Count >= 2, 40);

        Assert.Equal("bob", ParleyDataShunt.GetUserID());
        Assert.Equal([1, 1], publisher.Events.Select(told => (int)told["load_count"]!));
        Assert.Equal([0, 1], publisher.Events.Select(told => told["screen_times"]!.AsArray().Count).Order());
    }

    static List<MeshRenderer> Renderers() => SceneObject.FindAll<MeshRenderer>();

    /// <summary>Answers in place of the network. Its picture lies in the content folder.</summary>
    sealed class Publisher : IParleyWebFramework
    {
        const string Advertisement = """
            {"response_code":"I_OK","user_id":"bob","session_id":"s","data":[{"texture_id":"TestLandscape","texture_width":960,
            "texture_height":540,"texture_surfaces":[{"surface_id":"S","surface_width":960,"surface_height":540,"surface_assets":
            [{"campaign_id":"C","asset_image":"content:art/picture-poster-bus.png","display_duration":60}]}]}]}
            """;

        public List<JsonNode> Events { get; } = [];

        public Task<ParleyWebResponse> SendWebRequest(ParleyWebRequest request)
        {
            var events = JsonNode.Parse(request.Data!)!["events"]?.AsArray();
            Events.AddRange(events?.Select(told => told!.DeepClone()) ?? []);
            return Task.FromResult(
                new ParleyWebResponse(200, "OK", events is null ? Advertisement : """{"response_code":"I_OK"}""")
            );
        }

        public void Dispose() { }
    }
}
