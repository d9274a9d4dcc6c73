/*
 * Checks the clickable trap in a fight: when it waits for a click, whom it hits and how it looks
 * when used up. Each test starts a night in a village with a coil, places enemies by their
 * distance from it, and taps the building in the scene.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TrapTests : IDisposable
{
    /// <summary>
    /// The middle of the tile (23, 16) on which the coil is put, half a tile further on both axes.
    /// </summary>
    static readonly Vector2 Coil = new(23.5f, 16.5f);

    readonly TestClient client = TestClient.Start().RestartWith(village => village.Put("TeslaCoil_00", new(23, 16)));

    public void Dispose() => client.Dispose();

    [Fact]
    public void AClickOnTheReadyCoilShocksTheEnemiesAroundIt()
    {
        var view = SceneObject
            .FindAll<TrapViewBehaviour>()
            .Single(trap => trap.RawValue == client.Building("TeslaCoil").id);
        client.StartNight();
        client.Run(2);
        Assert.False(view.awaitsClickViews.Value);

        client.StartFight();
        // One enemy inside the reach of the coil and one outside, so the shock must tell them
        // apart.
        var (near, far) = (Enemy(distance: 2), Enemy(distance: 7));
        client.Play("look building:TeslaCoil\nwait 0.1s");
        Assert.True(view.awaitsClickViews.Value);
        client.Play("tap building:TeslaCoil\nwait 0.3s");

        Assert.Equal("Shocked", near.StatusEffectResource.Value);
        Assert.False(far.HasStatusEffectResource);
        Assert.False(view.awaitsClickViews.Value);
        Assert.InRange(view.chargeViews.Value, 0.001f, 0.2f);
    }

    [Fact]
    public void AClickBetweenTheEnemiesAroundATrapSetsItOff()
    {
        client.StartNight();
        client.StartFight();
        // Places ten enemies from 0.5 left of the middle to 0.4 right of it, so the tap has to
        // reach the trap through the crowd.
        for (var i = 0; i < 10; i++)
            Enemy(distance: 0.1f * i - 0.5f);

        client.Play("look building:TeslaCoil\nwait 0.1s\ntap building:TeslaCoil\nwait 0.3s");

        Assert.False(client.Building("TeslaCoil").IsEffectTriggerReady);
    }

    [Fact]
    public void ATrapIsDarkAndWaitsForNoClickAfterItsLastUse()
    {
        var trap = client.Building("TeslaCoil");
        // Without endless uses the one tap below is the last.
        trap.IsTriggerableInfiniteAmount = false;
        var view = SceneObject.FindAll<TrapViewBehaviour>().Single(view => view.RawValue == trap.id);
        var body = view.All<SpriteRenderer>().First();
        client.StartNight();
        client.StartFight();
        client.Play("look building:TeslaCoil\nwait 0.1s");
        Assert.Equal((true, Color.White), (view.awaitsClickViews.Value, body.Color));

        client.Play("tap building:TeslaCoil\nwait 0.3s");

        Assert.False(view.awaitsClickViews.Value);
        Assert.NotEqual(Color.White, body.Color);
    }

    CoreEntity Enemy(float distance)
    {
        var enemy = client.Services.Simulation.UnitFactory.Create(
            new() { UnitToSpawn = new("json/units/Unit_Brute_Default"), Position = Coil + new Vector2(distance, 0) }
        );
        // Enough health for the enemy to outlive the shock, so that its status can still be read.
        enemy.ReplaceHealth(9999);
        return enemy;
    }
}
