/*
 * Checks which pixels the area map lights around its units and what happens when more units come
 * than it can take. Both tests need the engine host of this class, which is made anew for each.
 */
using AreaMap;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class AreaMapTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless());

    public void Dispose() => host.Dispose();

    [Fact]
    public void TheMapShowsTheAreasAroundItsUnits()
    {
        var map = Showing.Load<AreaMapGenerator>("""<AreaMapGenerator textureDimensions="10,10" radiusScale="2"/>""");
        var unit = Showing.Load<BuildingAreaMapUnit>("""<BuildingAreaMapUnit offset="0,49"/>""");

        unit.UpdatePosition(new(49, 98));
        Assert.Equal(Vector2.One, unit.circleArea.position);
        unit.UpdatePosition(new(24.5f, 49));
        unit.UpdateRadius(0.15f);
        host.Run(1);
        // A row has 10 pixels, so these are columns 5, 7 and 9 of the last row. The circle stands
        // at half the width, and its radius of 0.15 times the scale 2 reaches three columns: 5 and
        // 7 lie within it, 9 does not.
        Assert.Equal((255, 255, 0), (map.Pixels[95], map.Pixels[97], map.Pixels[99]));

        unit.SceneObject.SetActive(false);
        host.Run(1);
        Assert.Equal(-1, map.Pixels.IndexOf((byte)255));
    }

    [Fact]
    public void OneUnitTooManyIsLeftOutUntilItComesAgain()
    {
        Showing.New<AreaMapGenerator>();
        var units = Enumerable
            .Range(0, AreaMapGenerator.MaxAreaMapUnits + 1)
            .Select(_ => Showing.New<BuildingAreaMapUnit>())
            .ToList();
        Assert.Single(host.Log.Entries, entry =>
            entry.Message.Contains("exceeded (400). This unit will not be rendered.Consider increasing")
        );

        // Frees one place, which the last unit, left out before, takes when it is switched on
        // again. A second warning would break the next assertion.
        units[0].SceneObject.SetActive(false);
        units[^1].SceneObject.SetActive(false);
        units[^1].SceneObject.SetActive(true);
        Assert.Single(host.Log.Entries, entry => entry.Message.Contains("area map units"));
    }
}
