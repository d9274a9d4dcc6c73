/*
 * Checks how a camera is steered by dragging, flicking, pinching and the wheel. Each test sends
 * pointer input to a headless host, runs frames and reads the camera's position or zoom. The
 * screen is 1280 by 720 pixels, so (640, 360) is its middle.
 */
namespace DioramaEngine.Tests.Input;

public sealed class TouchCameraTests : IDisposable
{
    // At a zoom of 7.2, 50 pixels are one unit.
    readonly EngineHost host = new(HostOptions.Headless());
    /// <summary>
    /// Field initializers run in the order they are written, so the host exists before the first
    /// scene object.
    /// </summary>
    readonly Camera camera = new SceneObject { Tag = "MainCamera" }.Add(new Camera { OrthographicSize = 7.2f });
    readonly TouchCamera steering;

    public TouchCameraTests() =>
        steering = camera.SceneObject.Add(new TouchCamera { Bounds = Rect.Around(default, new(45.6f, 100)) });

    float X => camera.Transform.Position.X;

    /// <summary>
    /// The bounds reach 22.8 units to each side and the view 640 / 50 = 12.8, so the camera can go
    /// to 22.8 - 12.8 = 10, though 600 pixels ask for 12.
    /// </summary>
    [Theory]
    [InlineData(5, true, 0)] // a shaky tap
    [InlineData(100, true, -2)]
    [InlineData(-600, true, 10)] // the view stops at the bounds
    [InlineData(100, false, 0)]
    public void TheGroundStaysUnderTheFinger(float pixels, bool isEnabled, float x)
    {
        steering.InputEnabled = isEnabled;

        host.Input.Press(new(640, 360));
        host.Input.Move(new(640 + pixels, 360));
        // The finger rests before it lets go, so no flick adds to the distance.
        host.Run(frames: 30);
        host.Input.Release(new(640 + pixels, 360));
        host.Run(frames: 30);

        Assert.Equal(x, X, 1e-3);
    }

    [Fact]
    public void AFlickGlidesOnAndComesToRest()
    {
        host.Play("drag 640,360 to 540,360 in 0.2\nwait 3s");
        var rest = X;
        host.Run(frames: 5);

        // The drag itself covers 2 units; what goes beyond them is the glide.
        Assert.InRange(rest, 2.5f, 5);
        Assert.Equal(rest, X);
    }

    [Fact]
    public void ADragThatBeganWhileItWasOffCanBeHandedOver()
    {
        steering.InputEnabled = false;
        host.Input.Press(new(640, 360));
        host.Input.Move(new(540, 360));
        host.Run(frames: 2);

        steering.InputEnabled = true;
        // The drag is counted from the given point, not from where the finger is now: 100 pixels
        // make 2 units.
        steering.QuickInitDrag(new(640, 360), 0.1f);
        host.Step();

        Assert.Equal(2, X, 1e-3);
    }

    [Fact]
    public void WheelAndPinchZoomAroundTheirPointWithinTheLimits()
    {
        var pixel = new Vector2(900, 500);
        var held = camera.ToWorld(pixel);
        host.Input.Move(pixel);
        host.Input.Scroll(new(0, 20));
        host.Run(frames: 30);
        Assert.Equal(steering.MinZoom, steering.Zoom);

        host.Input.Press(pixel - new Vector2(100, 0), finger: 1);
        host.Input.Press(pixel + new Vector2(100, 0), finger: 2);
        // This frame takes in the fingers at 200 pixels apart; closing them to 100 then doubles
        // the zoom value.
        host.Step();
        host.Input.Move(pixel - new Vector2(50, 0), finger: 1);
        host.Input.Move(pixel + new Vector2(50, 0), finger: 2);
        host.Step();

        Assert.Equal(2 * steering.MinZoom, steering.Zoom, 1e-3);
        Assert.Equal(0, Vector3.Distance(held, camera.ToWorld(pixel)), 1e-3);
    }

    [Theory]
    [InlineData("<Panel anchor='stretch'/>", false)]
    [InlineData("<Panel anchor='stretch'><WheelThrough/></Panel>", true)]
    [InlineData(
        "<Panel anchor='stretch'><WheelThrough/><ScrollRect anchor='stretch'><Panel size='2000'/></ScrollRect></Panel>",
        false
    )]
    public void TheWheelZoomsThroughADisplayButNotThroughItsLists(string display, bool zooms)
    {
        host.Load(Template.Parse($"<Canvas>{display}</Canvas>"));
        host.Input.Move(new(640, 360));
        host.Input.Scroll(new(0, 20));
        host.Run(frames: 30);

        // The wheel is turned far enough to reach the limit whenever it gets through.
        Assert.Equal(zooms, steering.Zoom == steering.MinZoom);
    }

    public void Dispose() => host.Dispose();
}
