namespace DioramaEngine.Tests.Picking;

public sealed class PhysicsTests
{
    // All rays go to the right. Every box is two units wide.
    [Theory]
    [InlineData(0, 0, 99, ~0, "near", 4)]
    [InlineData(0, 0, 3, ~0, null, 0)] // too short
    [InlineData(0, 0, 99, 1 << 1, "far", 9)] // the near one is on another layer
    [InlineData(5, 0, 99, ~0, "near", 0)] // from inside
    [InlineData(12, 0, 99, ~0, "turned", 6.5858f)] // through a trigger
    [InlineData(12, 1.2f, 99, ~0, "turned", 7.7858f)]
    [InlineData(12, 1.5f, 99, ~0, null, 0)] // above its highest corner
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
        Put("turned", 20, new BoxCollider()).Transform.LocalEulerAngles = new(0, 0, 45);
        Put("near", 5, new BoxCollider());
        Put("far", 10, new BoxCollider()).Layer = 1;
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
