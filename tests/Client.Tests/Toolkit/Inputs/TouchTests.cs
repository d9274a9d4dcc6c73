/*
 * Plays pointer input into a running client and checks what the game makes of it. The first test
 * presses, waits, moves and releases by hand to see how a touch is classified. The others tap and
 * drag on buildings, ground and survivors, either by script lines or by raw input, and check
 * selection, position and camera. Input takes effect in ticks, so runs follow the steps before
 * anything is read.
 */
using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TouchTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(0.1f, 0, "Tap")]
    [InlineData(0.1f, 10, "Tap")] // on the limit
    [InlineData(0.1f, 11, "Drag")]
    [InlineData(0.5f, 100, "Drag")] // a hand on a mouse takes its time
    [InlineData(0.85f, 0, "LongTap Tap")]
    [InlineData(0.85f, 100, "LongTap")] // held first, so never a drag
    [InlineData(1.2f, 0, "LongTap TapTimeout")]
    public void ATouchIsToldByTimeAndWay(float heldSeconds, float pixels, string expected)
    {
        var (start, end) = (new Pixel(640, 360), new Pixel(640 + pixels, 360));
        client.Host.Input.Press(start);
        // The pointer rests at its start for the whole hold and moves only afterwards, so time is
        // judged before distance.
        client.Wait(heldSeconds);
        client.Host.Input.Move(end);
        // Without this tick the move and the release would fall into the same one.
        client.Run();
        client.Host.Input.Release(end);
        client.Run();

        var touch = client.Contexts.Input.GetEntityWithTouch(0);
        (bool, string)[] flags =
        [
            (touch.IsDrag, "Drag"),
            (touch.IsLongTap, "LongTap"),
            (touch.IsTap, "Tap"),
            (touch.IsTapTimeout, "TapTimeout"),
        ];
        // The words follow the order of the flags array, so expected texts must list them in that
        // order.
        Assert.Equal(expected, string.Join(' ', flags.Where(flag => flag.Item1).Select(flag => flag.Item2)));
        // The touch can still be read in the tick of its release and is gone one tick later.
        client.Run();
        Assert.Null(client.Contexts.Input.TryGetEntityWithTouch(0));
    }

    [Fact]
    public void ATappedBuildingIsSelectedAndDraggedWhileTheCameraStays()
    {
        var tower = client.Building("Tower");
        var (from, to) = (tower.GridPosition.Value, new Int2(23, 21));
        client.Services.Camera.LerpToEntity(tower.id, 12);
        // Lets the camera come to rest before its position is noted; otherwise its own glide would
        // look like panning.
        client.Wait(4);
        var camera = client.Services.Camera.CameraPosition();

        client.Play($"tap cell:{from.x},{from.y}");
        client.Run(3);
        Assert.True(tower.IsSelected);

        // It is held by its far cell both times, first on the ground, then where it hangs over the farmhouse.
        var farmhouse = client.Building("MainBuilding").GridPosition.Value;
        client.Play($"drag cell:{from.x + 1},{from.y + 1} to cell:{farmhouse.x + 1},{farmhouse.y + 1} in 0.6");
        client.Run(10);
        // The farmhouse occupies these cells, so the tower cannot be set down and stays lifted,
        // ready for the second drag.
        Assert.True(tower.IsLifted);
        // Grip and goal are both shifted by one cell, so the pointer ends on 24,22 and the tower's
        // own position on 23,21.
        client.Play($"drag cell:{farmhouse.x + 1},{farmhouse.y + 1} to cell:{to.x + 1},{to.y + 1} in 0.6");
        client.Run(10);
        Assert.Equal((to, false), (tower.GridPosition.Value, tower.IsLifted));
        Assert.Equal(camera, client.Services.Camera.CameraPosition());
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void TheGroundDeselectsWhenTappedAndPansWhenDragged()
    {
        var main = client.Building("MainBuilding");
        client.Send(command => command.AddSelectCommand(main.id));
        // Noted before the tap and the drag, with the selection already made.
        var camera = client.Services.Camera.CameraPosition();

        client.Play("tap cell:23,21");
        client.Run(3);
        client.Play("drag cell:23,21 to cell:19,15 in 0.3");

        Assert.False(main.IsSelected);
        Assert.NotEqual(camera, client.Services.Camera.CameraPosition());
    }

    [Fact]
    public void ASurvivorIsDraggedOntoAnotherSpot()
    {
        var mara = client.Core.GetEntityWithSurvivor(Acting.Mara);
        var spot = client.Core.SpotsOf(client.Building("Tower")).First();
        var script = new PlayScript(client.Host);
        // Adds the client's own place names to the script; spot: is looked up this way. Index 0 is
        // the same spot as the first one taken above.
        ClientScript.Extend(script, client.Main);
        var target = script.Locate($"spot:{client.Building("Tower").BuildingTemplate.BuildingId.value},0");

        client.Host.Input.Press(new(640, 200));
        client.Run();
        // The drag is started by an action rather than a long press, but it belongs to touch 0, so
        // the pointer must already be down.
        client.Act(action => action.AddStartSurvivorDragAction(Acting.Mara, 0, new()));
        client.Host.Input.Move(target);
        client.Run(2);
        Assert.Equal(spot.id, client.UI.HoveredSurvivorSpot.CoreEntityId);

        client.Host.Input.Release(target);
        // The move to the spot takes a varying number of ticks; the one after it clears the drag
        // state.
        client.RunUntil(() => client.Core.SpotOf(mara) == spot);
        client.Run();
        Assert.Empty(client.Core.GetGroup(CoreMatcher.DraggedSurvivor));
    }
}
