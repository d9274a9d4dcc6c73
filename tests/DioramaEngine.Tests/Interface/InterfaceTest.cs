namespace DioramaEngine.Tests;

/// <summary>A host for each test, which must end without an error in its log unless the test has taken them.</summary>
public abstract class InterfaceTest : IDisposable
{
    protected EngineHost Host { get; } = new(HostOptions.Headless());
    protected bool ExpectsErrors { get; set; }

    public void Dispose()
    {
        var errors = Host.Log.Errors;
        Host.Dispose();
        GC.SuppressFinalize(this);
        if (!ExpectsErrors)
            Assert.Empty(errors);
    }

    protected SceneObject Load(string xml) => Host.Load(Template.Parse(xml));

    protected static T Find<T>(string name)
        where T : class => SceneObject.All(includeInactive: true).Single(found => found.Name == name).Get<T>()!;

    protected static Rect PlaceOf(string name) => Find<RectTransform>(name).ScreenRect();

    /// <summary>Presses at the first point, moves through the others and lets go, one frame for each.</summary>
    protected void Swipe(params Vector2[] points)
    {
        Host.Input.Press(points[0]);
        Host.Step();
        foreach (var point in points.Skip(1))
        {
            Host.Input.Move(point);
            Host.Step();
        }
        Host.Input.Release(points[^1]);
        Host.Step();
    }

    protected void Tap(string id) => Swipe(ControlIds.PressPoint(ControlIds.Find(id)!)!.Value);
}
