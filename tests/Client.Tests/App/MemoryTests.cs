namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MemoryTests
{
    [Theory]
    [InlineData(1433, true)]
    [InlineData(1434, false)]
    public void PoolsAreOnlyClearedWhereMemoryIsShort(int megabytes, bool clearsPools)
    {
        using var client = TestClient.Start(() =>
            Preferences.SetString("DN_MEMORY_CLEAR_UNUSED_GAME_OBJECTS_INSTANTLY", "False")
        );
        var pools = Singletons.SceneObjectPool;
        pools.AddTemplate("Test/Thing", new FakeObjectBundleHandle(Template.Parse("<Object/>")));
        pools.Prepare("Test/Thing", 1);
        var memory = new Memory(client.Services.ClientSettings, pools, new Device(megabytes), client.Services.Build);
        var (waiting, wanted) = (new SceneObject("Waiting"), new SceneObject("Wanted"));
        foreach (var menu in (SceneObject[])[waiting, wanted])
        {
            memory.RequireObject(menu, new FakeObjectBundleHandle(Template.Parse("<Object/>")), this);
            memory.ReleaseObject(menu);
        }
        memory.RequireObject(wanted, new FakeObjectBundleHandle(Template.Parse("<Object/>")), this);
        Assert.False(waiting.IsDestroyed);

        memory.ClearUnusedMemory();
        client.Run();

        Assert.Equal((true, false), (waiting.IsDestroyed, wanted.IsDestroyed));
        Assert.Equal(clearsPools, !pools.HasTemplate("Test/Thing"));
    }

    sealed class Device(int megabytes) : DioramaDevice(60), IDevice
    {
        int IDevice.MemorySize => megabytes;
    }
}
