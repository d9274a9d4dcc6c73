/*
 * Checks what stays in memory, first among released objects and pools while a game runs, then
 * after whole games have ended. The first test builds its own Memory over the client's pools, with
 * a device that reports a chosen size. The second plays two games and asks the garbage collector
 * for the earlier one.
 */
using System.Runtime.CompilerServices;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MemoryTests
{
    [Theory]
    [InlineData(1433, true)]
    [InlineData(1434, false)]
    public void PoolsAreOnlyClearedWhereMemoryIsShort(int megabytes, bool clearsPools)
    {
        // Switched off before the client starts, so that a released object outlives its release
        // and is left for ClearUnusedMemory to destroy.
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
        // Requiring it again after the release is the only difference between the two menus, so it
        // alone must survive the clearing.
        memory.RequireObject(wanted, new FakeObjectBundleHandle(Template.Parse("<Object/>")), this);
        Assert.False(waiting.IsDestroyed);

        memory.ClearUnusedMemory();
        client.Run();

        Assert.Equal((true, false), (waiting.IsDestroyed, wanted.IsDestroyed));
        Assert.Equal(clearsPools, !pools.HasTemplate("Test/Thing"));
    }

    /// <summary>The backend's package holds the sockets of a game for half a minute after its end.</summary>
    [Fact]
    public void AFinishedGameLeavesTheMemoryAtOnce()
    {
        // The collector can still find the game that ran last, by what the processor's registers hold.
        WeakReference[] games = [Play(), Play()];

        GC.Collect();

        Assert.False(games[0].IsAlive);

        // Without inlining, the client and its core live in a stack frame that is gone before the
        // collection, so no local of the test keeps them reachable.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Play()
        {
            using var client = TestClient.Start();
            return new(client.Core);
        }
    }

    sealed class Device(int megabytes) : DioramaDevice(60), IDevice
    {
        /// <summary>
        /// Implemented explicitly, so the chosen size is seen only through IDevice.
        /// </summary>
        int IDevice.MemorySize => megabytes;
    }
}
