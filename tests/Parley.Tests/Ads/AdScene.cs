/*
 * Builds the smallest scene in which an in-game advertisement can be shown, and the texture data
 * to fill it. The constructor sets up a camera, a board and a group that knows the board's ad. A
 * test usually passes the result of Info to Create, which makes the textures known under the ID
 * "T", and then calls Configure on the group, which looks them up by that ID. Tests may change the
 * scene in between.
 */
using System.Text.Json.Nodes;

namespace Parley.Tests;

/// <summary>A camera, and a billboard of 4 x 2.25 units in its middle with a group of its own.</summary>
sealed class AdScene
{
    public AdScene(string textureId = "T")
    {
        // An orthographic size is half the height of the view, so 4 shows 8 units from top to
        // bottom.
        Camera = new SceneObject("Main Camera") { Tag = "MainCamera" }.Add(new Camera { OrthographicSize = 4 });
        var board = new SceneObject("Board");
        Renderer = board.Add(new MeshRenderer());
        Filter = board.Add(new MeshFilter { Mesh = MeshParser.Parse("quad 4,2.25") });
        Ad = board.Add(new ParleyInGameAd());
        // ConfigureOnStart is off, so the group waits for the test to call Configure, after the
        // textures and any changes to the scene are ready.
        Group = new SceneObject("Billboards").Add(
            new ParleyInGameAdGroup
            {
                TextureId = textureId,
                Material = new(ParleyTextureTransitionUtils.TextureTransitionShaderName),
                Ads = { Ad },
                ConfigureOnStart = false,
            }
        );
    }

    public Camera Camera { get; }
    public MeshRenderer Renderer { get; }
    public MeshFilter Filter { get; }
    public ParleyInGameAd Ad { get; }
    public ParleyInGameAdGroup Group { get; }

    /// <summary>A texture of 64 x 32 pixels. Each surface is its region and its advertisements' seconds on show.</summary>
    public static ParleyInGameAdTextureInfoData Info(params (PixelRect Region, float[] Seconds)[] surfaces) =>
        new ParleyInGameAdTextureInfoDataInternal(
            "session",
            new JsonObject
            {
                ["texture_id"] = "T",
                ["texture_width"] = 64,
                ["texture_height"] = 32,
                ["texture_surfaces"] = new JsonArray([
                    .. surfaces.Select(surface => Surface(surface.Region, surface.Seconds)),
                ]),
            },
            ParleyInGameAdType.Server
        );

    /// <summary>
    /// Many callers ignore the returned textures and call this only so that a group can find them
    /// by ID afterwards.
    /// </summary>
    public static ParleyInGameAdTextures Create(
        ParleyInGameAdTextureInfoData info,
        ParleyInGameAdTextureFlags flags = ParleyInGameAdTextureFlags.None
    )
    {
        ParleyInGameAdTextures? created = null;
        ParleyInGameAds.CreateInGameAdTexturesAsync(info, textures => created = textures, 4, flags);
        return created!; // Test pictures are at hand, so it is done at once.
    }

    /// <summary>
    /// The place of a duration in the array names its advertisement: the first gets campaign "C0"
    /// and a click address ending in 0, the second "C1" and 1. Test textures of the region's size
    /// are asked for, so nothing has to be downloaded. The surface ID is the same for each surface.
    /// </summary>
    static JsonNode Surface(PixelRect region, float[] seconds) =>
        new JsonObject
        {
            ["surface_id"] = "S",
            ["surface_position_x"] = region.X,
            ["surface_position_y"] = region.Y,
            ["surface_width"] = region.Width,
            ["surface_height"] = region.Height,
            ["surface_assets"] = new JsonArray([
                .. seconds.Select(
                    JsonNode (duration, index) =>
                        new JsonObject
                        {
                            ["campaign_id"] = $"C{index}",
                            ["display_duration"] = duration,
                            ["click_url"] = $"https://example.com/{index}",
                            ["use_test_texture"] = "true",
                            ["test_texture_index"] = index,
                            ["test_texture_width"] = region.Width,
                            ["test_texture_height"] = region.Height,
                        }
                ),
            ]),
        };
}
