/*
 * Steps a headless host with a camera and reads the finished draw list to see what was drawn, in
 * which order and into which targets. Put gives each sprite a number hidden in its colour; Drawn
 * and Colors get it back from the vertices. The numbers are chosen so that the expected order
 * counts upwards. HostWithCamera must come first, since Put and List use the current host's state.
 */
namespace DioramaEngine.Tests.Rendering;

public sealed class DrawListTests
{
    static DrawList List => Stage.Current.List;

    [Fact]
    public void SpritesAreSortedByLayerThenOrderThenFootLine()
    {
        using var host = HostWithCamera();
        // Layer decides first, then order, then the foot line, where the higher one is drawn
        // earlier: 2 is at 2, 3 at -1, and 4 at 3 - 5 = -2.
        Put(6, y: 4).SortingLayer = SortingLayer.Effects;
        Put(5, y: 4).SortingOrder = 1;
        Put(3, y: -1);
        Put(4, y: 3).FootOffset = -5; // on a roof, in front of the house
        Put(2, y: 2);
        Put(1, y: -4).SortingLayer = SortingLayer.Ground;
        Put(9, y: 40); // out of sight

        host.Step();

        Assert.Equal([1, 2, 3, 4, 5, 6], Drawn());
        // The sprites share one texture, so they fit into a single call.
        Assert.Equal(1, List.Calls.Length);
    }

    [Fact]
    public void AGroupIsSortedAsOneUntilItIsSwitchedOff()
    {
        using var host = HostWithCamera();
        var group = new SceneObject().Add<SortingGroup>();
        var (hat, body) = (Put(2, y: 3), Put(1, y: 0));
        hat.SortingOrder = 1;
        hat.Transform.SetParent(group.Transform);
        body.Transform.SetParent(group.Transform);
        // The group counts as one thing at 0 and is drawn before this sprite at -1. Once it is
        // off, the hat's order of 1 puts it last.
        Put(3, y: -1);

        host.Step();
        Assert.Equal([1, 2, 3], Drawn());

        group.Enabled = false;
        host.Step();
        Assert.Equal([1, 3, 2], Drawn());
    }

    [Fact]
    public void AtNightBodiesHideTheLightBehindThemAndAddTheirOwn()
    {
        using var host = HostWithCamera();
        Camera.Main!.SceneObject.Add(new Lighting { Ambient = Color.Blue, Darkness = 1 });
        new SceneObject().Add<LightPool>();
        var page = new Texture(8, 8);
        Put(1, y: 1).Sprite = new(page) { Light = new(page), Shadow = new(page) };
        Put(2, y: 0);

        host.Step();

        var passes = List.Passes.ToArray();
        Assert.Equal([640, 1280, null, null], passes.Select(pass => pass.Target?.Width));
        // Red is the lowest byte and alpha the highest. Opaque black hides the light behind a
        // body; red 1 with alpha 0 adds light without covering. The second body, further in front,
        // then hides again.
        uint[] shine = [0xFF000000, 0x00000001, 0xFF000000]; // the light has the colour of its body
        Assert.Equal(shine, Colors(passes[1]));
        Assert.Equal(Color.White.WithAlpha(0.6f).ToPremultiplied(), Colors(passes[2]).First());
    }

    [Fact]
    public void AMissingPictureIsPinkAndLoggedOnce()
    {
        using var host = new EngineHost(HostOptions.Headless());

        Assert.Same(Sprites.Get("building/Palace"), Sprites.Get("building/Palace"));

        Assert.Null(Sprites.Find("building/Palace"));
        Assert.Equal("There is no picture 'building/Palace'.", Assert.Single(host.Log.Entries).Message);
    }

    /// <summary>
    /// The caller owns the host and has to dispose of it.
    /// </summary>
    static EngineHost HostWithCamera()
    {
        var host = new EngineHost(HostOptions.Headless());
        new SceneObject { Tag = "MainCamera" }.Add<Camera>();
        return host;
    }

    // The number travels in the red part of its colour.
    static SpriteRenderer Put(byte number, float y)
    {
        var renderer = new SceneObject().Add(
            new SpriteRenderer { Sprite = InterfaceTexture.Current.White, Color = Color.FromBytes(number, 0, 0) }
        );
        renderer.Transform.Position = new(0, y, 0);
        return renderer;
    }

    /// <summary>
    /// The cast keeps the lowest byte, which is the red part.
    /// </summary>
    static IEnumerable<int> Drawn() => Colors(List.Passes[0]).Select(color => (int)(byte)color);

    /// <summary>
    /// Four vertices make a quad, and the first one's colour stands for all. Vertices are read only
    /// when the result is enumerated, so do that before the next step.
    /// </summary>
    static IEnumerable<uint> Colors(DrawPass pass) =>
        List
            .Calls.Slice(pass.FirstCall, pass.Calls)
            .ToArray()
            .SelectMany(call => Enumerable.Range(call.FirstQuad, call.Quads))
            .Select(quad => List.Vertices[quad * 4].Color);
}
