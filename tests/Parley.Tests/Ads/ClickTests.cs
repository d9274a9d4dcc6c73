/*
 * Presses, moves and releases the pointer over a billboard and checks which page the platform was
 * asked to open. The pointer goes out by a given way and comes back, with a host step after each
 * change so that the input is handled frame by frame.
 */
using System.Numerics;

namespace Parley.Tests;

public class ClickTests
{
    /// <summary>
    /// The centre of a 1280 x 720 screen, where the board lies.
    /// </summary>
    static readonly Vector2 middle = new(640, 360);

    /// <summary>There and back within the reach of a click, so that only the whole way tells a press from a drag.</summary>
    [Theory]
    [InlineData(0, true, false, "https://example.com/0")]
    [InlineData(7, true, false, "https://example.com/0")]
    [InlineData(8, true, false, null)]
    [InlineData(0, true, true, null)]
    [InlineData(0, false, false, null)]
    public void APressOpensThePageButADragAndAPanelDoNot(float way, bool clicksEnabled, bool isCovered, string? opened)
    {
        using var run = new ParleyRun();
        var scene = new AdScene();
        // The board gets a collider of its own shape, for the pointer to hit.
        scene.Renderer.SceneObject.Add(new MeshCollider { Mesh = scene.Filter.Mesh });
        scene.Ad.ClickHandler.ClicksEnabled = clicksEnabled;
        AdScene.Create(AdScene.Info((new(0, 0, 64, 32), [50])));
        scene.Group.Configure();
        if (isCovered)
            run.Host.Load(Template.Parse("""<Canvas name="Over"><Image name="Cover" anchor="stretch"/></Canvas>"""));
        run.Host.Run(2);

        run.Host.Input.Press(middle);
        run.Host.Step();
        // A way of 7 makes 14 pixels there and back and still clicks, 8 makes 16 and counts as a
        // drag.
        foreach (var x in (float[])[way, 0])
        {
            run.Host.Input.Move(middle + new Vector2(x, 0));
            run.Host.Step();
        }
        run.Host.Step();
        run.Host.Input.Release(middle);
        run.Host.Step();

        var platform = (HeadlessPlatform)run.Host.Options.Platform;
        // Null when no page was opened.
        Assert.Equal(opened, platform.OpenedUrls.LastOrDefault()?.ToString());
    }
}
