/*
 * Checks how a group puts the advertisements of a texture on its boards, lets them take turns and
 * gives the boards back. Tests create the textures first, then call Configure, run frames and read
 * the renderer, the mesh and the active advertisement. What a group can't use it reports as a
 * warning in the host's log.
 */
namespace Parley.Tests;

public class ParleyInGameAdGroupTests
{
    static readonly PixelRect whole = new(0, 0, 64, 32);

    [Fact]
    public void TheAdvertisementsOfASurfaceTakeTurns()
    {
        using var run = new ParleyRun();
        var scene = new AdScene();
        AdScene.Create(AdScene.Info((whole, [5, 8])));
        ParleyInGameAds.SetImpressionUserId("bob");
        scene.Group.Configure();

        // Shown for 5 s, moved in 2 s, shown for 8 s, moved on.
        var seen = new List<(float, string?)>();
        // The looks fall at 4.8, 6, 7.2, 14.8, 16 and 17.2 seconds. One round takes 5 + 2 + 8 + 2
        // = 17 seconds, so the last look finds the first advertisement again.
        foreach (var seconds in (float[])[4.8f, 1.2f, 1.2f, 7.6f, 1.2f, 1.2f])
        {
            run.Host.Run((int)MathF.Round(seconds * 30));
            // The X value is the place in the row: 0 is the first advertisement, 1 the second, and
            // a half lies between two, where none is active.
            var place = scene.Renderer.Block.GetVector("_TransitionInfos").X;
            // Rounds to the nearest half, so that a frame's difference in the movement doesn't
            // matter.
            seen.Add((MathF.Round(2 * place) / 2, scene.Ad.ImpressionTracker.ActiveAdAsset?.campaignId));
        }
        Assert.Equal([(0, "C0"), (0.5f, null), (1, "C1"), (1, "C1"), (1.5f, null), (0, "C0")], seen);
        Assert.Empty(run.Host.Log.Warnings);
    }

    [Fact]
    public void AReleasedGroupLeavesTheMeshAndTheMaterialAsTheyWere()
    {
        using var run = new ParleyRun();
        var scene = new AdScene();
        var (mesh, material) = (scene.Filter.Mesh, new Material());
        scene.Renderer.Material = material;
        // The group gets this ad, on the board's own object, in place of the one the scene made.
        var ad = scene.Renderer.SceneObject.Add(new ParleyInGameAd());
        scene.Group.Ads = [ad];
        AdScene.Create(AdScene.Info((new(32, 0, 32, 16), [5])));

        scene.Group.Configure();
        Assert.Same(scene.Group.Material, scene.Renderer.Material);
        var places = scene.Filter.Mesh!.GetUVs(0);
        // The region starts at 32 of 64 pixels across and covers 16 of 32 upwards, so it spans 0.5
        // to 1 and 0 to 0.5. The corners lie 0.0025 inside that on each side.
        Assert.Equal((0.5025f, 0.0025f), (places[0].X, places[0].Y));
        Assert.Equal((0.9975f, 0.4975f), (places[2].X, places[2].Y));

        var other = new SceneObject("Other").Add(
            new ParleyInGameAdGroup
            {
                Material = scene.Group.Material,
                Ads = [ad],
                ConfigureOnStart = false,
            }
        );
        // The ad still belongs to the first group, so the second must leave it alone and warn.
        other.Configure();
        Assert.Contains("is already in use by another ParleyInGameAdGroup", run.Host.Log.Warnings[^1].Message);

        scene.Group.Release();
        Assert.Equal((mesh, material), (scene.Filter.Mesh, scene.Renderer.Material));
        // The material is shared and outlives the group, so it must not keep the advertisement's
        // texture.
        Assert.Null(scene.Group.Material!.GetTexture("_MainTex"));
    }

    [Fact]
    public void APlainMaterialShowsTheFirstAdvertisementOnly()
    {
        using var run = new ParleyRun();
        var scene = new AdScene();
        // This material lacks the transition shader, so the group can't move from one picture to
        // the next.
        scene.Group.Material = new();
        var textures = AdScene.Create(AdScene.Info((whole, [1, 1])));
        var mesh = scene.Filter.Mesh;

        scene.Group.Configure();
        // 100 frames are over 3 seconds, well past the one second each advertisement is given.
        run.Host.Run(100);

        Assert.Same(textures.TexturesWithAssets![0].Texture, scene.Renderer.Material!.GetTexture("_MainTex"));
        // The mesh is the one from before Configure, since a picture of its own needs no changed
        // texture coordinates.
        Assert.Equal((mesh, "C0"), (scene.Filter.Mesh, scene.Ad.ImpressionTracker.ActiveAdAsset?.campaignId));
    }

    [Theory]
    [InlineData("no ads", "Billboards has 0 ads.")]
    [InlineData("no material", "Billboards has no Material set.")]
    [InlineData("no textures", "Billboards could not find in-game ad textures with ID T.")]
    [InlineData("no surface", "Missing surface 3.")]
    public void AGroupTellsWhatItLacks(string lack, string warning)
    {
        using var run = new ParleyRun();
        var scene = new AdScene();
        // Each case takes away one thing and leaves the rest whole, so exactly one warning may
        // appear.
        if (lack != "no textures")
            AdScene.Create(AdScene.Info((whole, [5])));
        if (lack == "no ads")
            scene.Group.Ads.Clear();
        if (lack == "no material")
            scene.Group.Material = null;
        // Info was given one surface, so only index 0 exists.
        scene.Ad.SurfaceIndex = lack == "no surface" ? 3 : 0;

        scene.Group.Configure();

        Assert.StartsWith(warning, Assert.Single(run.Host.Log.Warnings).Message);
    }
}
