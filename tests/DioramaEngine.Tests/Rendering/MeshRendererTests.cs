namespace DioramaEngine.Tests.Rendering;

public sealed class MeshRendererTests
{
    /// <summary>A triangle of 2 x 2 units. At size 5 a unit is 72 pixels, and the middle of the screen is at 640,360.</summary>
    [Theory]
    [InlineData(0, 0, "568,288 568,432 712,432")]
    [InlineData(60, 0, "604,288 604,432 676,432")]
    [InlineData(0, 60, "604,288 604,432 676,432")] // the camera is turned instead
    [InlineData(180, 0, "")] // seen from behind
    public void AMeshIsDrawnAsItsCameraIsTurned(float turn, float cameraTurn, string corners)
    {
        using var host = new EngineHost(HostOptions.Headless());
        var camera = new SceneObject().Add<Camera>();
        camera.Transform.EulerAngles = new(0, cameraTurn, 0);
        var thing = new SceneObject();
        thing.Transform.EulerAngles = new(0, turn, 0);
        thing.Add(new MeshRenderer { Material = new() });
        thing.Add(new MeshFilter { Mesh = Triangle() });
        var witness = thing.Add(new Witness());

        host.Step();

        var list = Stage.Current.List;
        Assert.Equal(
            corners,
            string.Join(" ", list.Vertices.ToArray().Take(3).Select(v => $"{v.Position.X:0},{v.Position.Y:0}"))
        );
        Assert.Equal([camera], witness.Cameras);
    }

    [Theory]
    [InlineData(0, 0, 4f)] // onto the face
    [InlineData(-1.6f, 0, 4.2f)] // past the face, against an edge
    [InlineData(-2.5f, 0, null)]
    [InlineData(0.4f, -0.4f, 4.18f)] // beyond the long side
    public void AThrownSphereStopsAtTheFirstMesh(float x, float y, float? distance)
    {
        using var host = new EngineHost(HostOptions.Headless());
        foreach (var z in (float[])[0.5f, 5, 9])
        {
            var wall = new SceneObject($"{z}");
            wall.Transform.Position = new(0, 0, z);
            wall.Add(new MeshCollider { Mesh = Triangle() });
        }

        var hit = Physics.SphereCast(new(x, y, 0), 1, new(0, 0, 2));

        // The sphere touches the first wall before it flies.
        Assert.Equal(distance is null ? null : "5", hit?.Collider.Name);
        if (distance is not null)
            Assert.Equal(distance.Value, hit!.Value.Distance, 0.05f);
    }

    static Mesh Triangle() =>
        new() { Vertices = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0)], SubMeshes = { new[] { 0, 1, 2 } } };

    sealed class Witness : DioramaBehaviour, IWillRender
    {
        public List<Camera> Cameras { get; } = [];

        public void OnWillRender(Camera camera) => Cameras.Add(camera);
    }
}
