namespace DioramaEngine.Tests.Picking;

public sealed class PhysicsTests
{
    // All rays go to the right. Every shape is twice its own size.
    [Theory]
    [InlineData(0, 0, 99, ~0, "circle", 4)]
    [InlineData(0, 0, 3, ~0, null, 0)] // too short
    [InlineData(0, 0, 99, 1 << 1, "box", 9)] // the circle is on another layer
    [InlineData(5, 0, 99, ~0, "circle", 0)] // from inside
    [InlineData(12, 0, 99, ~0, "wedge", 8)] // through a trigger
    [InlineData(12, 1.5f, 99, ~0, "wedge", 9.5f)]
    [InlineData(0, 3, 99, ~0, null, 0)]
    public void ARayFindsTheFirstColliderInItsWay(
        float x,
        float y,
        float length,
        int mask,
        string? name,
        float distance
    )
    {
        using var host = new EngineHost(HostOptions.Headless());
        Put("wedge", 20, new PolygonCollider { Points = { new(-1, -1), new(1, -1), new(1, 1) } });
        Put("circle", 5, new CircleCollider());
        Put("box", 10, new BoxCollider()).Layer = 1;
        Put("trigger", 15, new BoxCollider { IsTrigger = true });

        var hit = Physics.RayCast(new(x, y), new(3, 0), length, mask);

        Assert.Equal(name, hit?.Collider.Name);
        Assert.Equal(distance, hit?.Distance ?? 0, 1e-4);
    }

    static SceneObject Put(string name, float x, Collider collider)
    {
        var holder = new SceneObject(name);
        (holder.Transform.Position, holder.Transform.LocalScale) = (new(x, 0, 0), new(2));
        holder.Add(collider);
        return holder;
    }
}
