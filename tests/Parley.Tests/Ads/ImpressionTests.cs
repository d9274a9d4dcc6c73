/*
 * Checks when an advertisement counts as seen and that the times it was seen reach the backend.
 * The first test changes camera and board and reads the tracker's start time, then compares the
 * debug drawing. The second plays two runs over one data folder against a local server: the first
 * collects events while the server refuses them, the second finds them in the cache file and sends
 * them. Watch sets up the scene for that first run.
 */
using System.Text.Json.Nodes;

namespace Parley.Tests;

public class ImpressionTests
{
    const string CacheFile = ParleyInGameAdImpressionEventHandler.CacheFileName;

    /// <summary>The board of 4 x 2.25 units covers 7.9 % of the screen at size 4 and 2 % at size 8.</summary>
    [Theory]
    [InlineData(4, 0, 0, true)]
    [InlineData(8, 0, 0, false)]
    [InlineData(4, 54, 0, true)]
    [InlineData(4, 56, 0, false)]
    [InlineData(4, 180, 0, false)] // from behind
    [InlineData(4, 0, 50, false)] // out of sight
    public void AnAdvertisementIsSeenIfItIsLargeAndNotTooMuchFromTheSide(
        float cameraSize,
        float turn,
        float away,
        bool isSeen
    )
    {
        using var run = new ParleyRun();
        var scene = new AdScene();
        scene.Camera.OrthographicSize = cameraSize;
        scene.Renderer.Transform.EulerAngles = new(0, turn, 0);
        scene.Renderer.Transform.Position = new(away, 0, 0);
        AdScene.Create(AdScene.Info((new(0, 0, 64, 32), [5])));
        ParleyInGameAds.SetImpressionUserId("bob");
        scene.Group.Configure();

        run.Host.Run(3);
        // Without an impression camera nothing is tracked, however well the board lies.
        Assert.Null(scene.Ad.ImpressionTracker.ScreenTimeImpressionStartTime); // no eyes yet
        ParleyInGameAds.SetImpressionCamera(scene.Camera);
        run.Host.Run(3);
        Assert.Equal(isSeen, scene.Ad.ImpressionTracker.ScreenTimeImpressionStartTime is not null);

        // The debug view looks at every side, comes to the same end, and fills the sides that count.
        ParleyInGameAdImpressionTracker.GlobalDebugVisualizeImpressions = true;
        run.Host.Run(3);
        // Corners on the stage carry premultiplied colours, so the debug colour is converted
        // before comparing.
        var green = ParleyInGameAdImpressionTracker.DebugSolidSidesColor.ToPremultiplied();
        var filled = Stage.Current.List.Vertices.ToArray().Where(corner => corner.Color == green).ToList();
        // One side of the board counts, and its filled quad has four corners.
        Assert.Equal(isSeen ? 4 : 0, filled.Count);
        // At size 4 a screen of 720 pixels has 90 to the unit, so the 2.25 units are 202.5 pixels
        // high, 101.25 to each side of the middle at 360. A turn about the upright axis leaves
        // that height alone.
        Assert.All(filled, corner => Assert.Equal(101.25f, MathF.Abs(corner.Position.Y - 360), 0.01f));
    }

    [Fact]
    public void ImpressionsWaitForABackendThatTakesThemEvenOverARestart()
    {
        // Both runs get this folder, so the cache file left by the first is there for the second.
        var folder = Directory.CreateTempSubdirectory("parley-test-").FullName;
        var (isDown, events) = (true, new List<JsonNode>());
        LoopbackServer? server = null;
        // Answer needs the server's address, so the variable is declared before the server that is
        // given Answer.
        using var running = server = new LoopbackServer(Answer);
        var settings = new ParleySettings { testAddress = server.Address, testKey = "key" };

        using (var run = new ParleyRun(ParleyEnvironment.Test, settings, folder))
        {
            var scene = Watch(run);
            // At 30 frames a second this is 75 seconds of watching.
            run.Host.Run(75 * 30);
            // Size 8 makes the board too small to count, which ends the last span of screen time
            // before the run closes.
            scene.Camera.OrthographicSize = 8;
            run.Host.Run(30);
        }
        // Changed only between the runs, so each report of the first run is refused.
        isDown = false;
        using (var run = new ParleyRun(ParleyEnvironment.Test, settings, folder))
            run.Host.RunUntil(() => new FileInfo(Path.Combine(folder, CacheFile)).Length == 0);
        Directory.Delete(folder, recursive: true);

        // Refused events are sent again under the same ID, so the many reports name just one.
        Assert.Single(events.Select(sent => (string)sent["event_id"]!).Distinct());
        var last = events[^1];
        Assert.Equal(
            ("T", "S", "Board", "C", 1),
            (
                (string)last["texture_id"]!,
                (string)last["surface_id"]!,
                (string)last["game_object_name"]!,
                (string)last["campaign_id"]!,
                (int)last["load_count"]!
            )
        );
        // The 75 seconds arrive as spans of 30, 30 and 15. Timestamps are in milliseconds, and
        // rounding hides a frame more or less.
        Assert.Equal(
            [30, 30, 15],
            last["screen_times"]!
                .AsArray()
                .Select(span => Math.Round(((long)span!["end_timestamp"]! - (long)span["start_timestamp"]!) / 1000.0))
        );

        // Serves the picture and the advertisement data even while isDown is set. Only event
        // reports are refused, and they are recorded before the answer, so the list holds refused
        // ones too.
        byte[] Answer(ReceivedRequest request)
        {
            if (request.Path.EndsWith("picture.png", StringComparison.Ordinal))
                return LoopbackServer.Png(new Bitmap(64, 32));
            if (request.Path.EndsWith("in_game_ads", StringComparison.Ordinal))
                return LoopbackServer.Json(
                    $$"""
                    {"response_code":"I_OK","user_id":"bob","session_id":"s1","data":[{"texture_id":"T","texture_width":64,
                    "texture_height":32,"texture_surfaces":[{"surface_id":"S","surface_width":64,"surface_height":32,
                    "surface_assets":[{"campaign_id":"C","asset_image":"{{server!.Address}}/picture.png","display_duration":5}]}]}]}
                    """
                );

            // The server may answer on a thread other than the test's, so the list is locked while
            // it grows.
            lock (events)
                events.AddRange(JsonNode.Parse(request.Body)!["events"]!.AsArray().Select(sent => sent!.DeepClone()));
            return isDown
                ? LoopbackServer.Json("", "500 Internal Server Error")
                : LoopbackServer.Json("""{"response_code":"I_OK"}""");
        }
    }

    static AdScene Watch(ParleyRun run)
    {
        var scene = new AdScene();
        var loader = scene.Camera.SceneObject.Add(new ParleyInGameAdLoader());
        // Waits for the download to finish, since Configure below looks for textures that must
        // already be there.
        Assert.True(run.Ask<bool>(done => loader.LoadInGameAds(null, null, (_, success) => done(success))));
        ParleyInGameAds.SetImpressionUserId("bob");
        ParleyInGameAds.SetImpressionCamera(scene.Camera);
        scene.Group.Configure();
        return scene;
    }
}
