/*
 * Checks when atlas pages are uploaded to textures and released again, with a fake draw device
 * that notes its calls as words. HostWith writes an atlas of small pages and starts a headless
 * engine on it with that device. The tests then show, hide or preload sprites, run frames and
 * compare the list of calls. The data folder outlives a single host, so a later host can read what
 * an earlier one stored.
 */
namespace DioramaEngine.Tests.Assets;

public sealed class AtlasTests : IDisposable
{
    readonly TestFolder content = new();
    readonly TestFolder data = new();
    readonly UploadDevice device = new();

    [Fact]
    public void PagesComeWhenTheyAreUsedAndGoWhenTheyAreIdle()
    {
        using var host = HostWith("board-unit-0.png");
        new SceneObject { Tag = "MainCamera" }.Add<Camera>();
        var hut = new SceneObject().Add(new SpriteRenderer { Sprite = Sprites.Get("sprite-0") });
        // The sprite is 8 by 16 pixels at scale 2, with 8 pixels to a cell, so 2 by 4 units. Its
        // pivot lies 4 pixels from the left and 12 from the top, which puts the lower corner at
        // (-1, -1).
        Assert.Equal(new Rect(-1, -1, 2, 4), hut.Bounds);

        hut.Transform.Position = new(100, 0, 0);
        // These 1300 steps of 0.25 seconds make 325 seconds. An enabled sprite keeps its page all
        // that time, even far off at x = 100.
        host.Run(frames: 1300);
        Assert.Equal(["clear", "up"], device.Calls);

        hut.Enabled = false;
        host.Run(frames: 1300);
        hut.Enabled = true;
        host.Step();
        Assert.Equal(["clear", "up", "release", "clear", "up"], device.Calls);

        Sprites.Release("sprite-");
        Assert.Equal(5, device.Calls.Count); // it is still shown
        hut.Enabled = false;
        // Once the hut is off, a release by prefix works without the long idle wait.
        host.Run(frames: 2);
        Sprites.Release("sprite-");
        Assert.Equal("release", device.Calls[^1]);
    }

    [Fact]
    public void TheNextStartLoadsWhatTheLastHasShownBeforeItIsAskedFor()
    {
        string[] pages = ["board-hut-0.png", "board-tree-0.png", "figures-0.png"];
        using (var first = HostWith(pages))
        {
            Stage.Current.IsWorldCovered = true;
            _ = (Sprites.Get("sprite-0"), Sprites.Get("sprite-1"));
            Sprites.PreloadInBackground("sprite-2");
            first.Step();
            var texture = Sprites.Get("sprite-0").Texture;
            Assert.Equal((2048, 16 + 8), (texture.Width, texture.Height)); // no larger than the pages need
            // Two pages went into one texture; sprite-2 is held back while the world is covered.
            Assert.Equal(["clear", "up", "up"], device.Calls);

            // What is loaded in the background waits until the game can be seen, and isn't part of the first picture.
            Stage.Current.IsWorldCovered = false;
            first.Run(frames: 2);
            Assert.Equal(["clear", "up", "up", "clear", "up"], device.Calls);
        }
        // The second host's calls are to be compared alone: the two pages of the first picture,
        // without sprite-2.
        device.Calls.Clear();

        using (var second = HostWith(pages))
        {
            Stage.Current.IsWorldCovered = true;
            Sprites.PreloadFirstPages();
            second.Step();
        }
        Assert.Equal(["clear", "up", "up"], device.Calls);

        // A name the atlas lacks and a stray zero character must be passed over without a log
        // entry.
        data.Write("first-pages.txt", "board-gone-0.png\n\0");
        using var third = HostWith(pages);
        Sprites.PreloadFirstPages();
        third.Step();
        Assert.Empty(third.Log.Entries);
    }

    public void Dispose()
    {
        content.Dispose();
        data.Dispose();
    }

    // Each page has one sprite, which has its number.
    EngineHost HostWith(params string[] pages)
    {
        foreach (var page in pages)
            content.Write($"art/{page}", new Bitmap(16, 16).ToPng());
        content.Write(
            "art/atlas.json",
            $$"""
            {
              "pixelsPerCell": 8, "interfaceScale": 2, "clips": {},
              "pages": [{{string.Join(
                ',',
                pages.Select(page => $$"""{ "file": "{{page}}", "width": 16, "height": 16 }""")
            )}}],
              "sprites": {
                {{string.Join(
                ',',
                pages.Select(
                    (_, number) =>
                        $$"""
                        "sprite-{{number}}": { "page": {{number}}, "x": 0, "y": 0, "width": 8, "height": 16, "pivotX": 4, "pivotY": 12, "scale": 2 }
                        """
                )
            )}}
              }
            }
            """
        );
        return new(
            HostOptions.Headless(step: 0.25f) with
            {
                ContentFolder = content.Root,
                DataFolder = data.Root,
                DrawDevice = device,
            }
        );
    }

    sealed class UploadDevice : IDrawDevice
    {
        public List<string> Calls { get; } = [];

        /// <summary>
        /// Only the first copy of a texture counts, and its row tells the calls apart: y = 0 gives
        /// "up", another row "clear".
        /// </summary>
        public void Upload(Texture texture, int copy, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
            Calls.AddRange(copy > 0 ? [] : [y == 0 ? "up" : "clear"]);

        public void Release(Texture texture) => Calls.Add("release");

        public void Draw(DrawList list) { }

        public byte[] ReadScreen(int width, int height) => [];
    }
}
