/*
 * Checks the fog map through the values it gives for places: 0 is clear and 255 is full fog. Each
 * test gets a fresh host and a 32 by 32 map over 32 units of world, so a cell is one unit wide.
 * Units come from small templates made by Unit, which also runs the frame that has to pass before
 * the fog is read. The conversion test needs no units.
 */
using Murk;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class FogTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless(step: 1f / 30));
    readonly FogOfWar fog;

    /// <summary>
    /// The host exists by now, because field initializers run before the constructor body.
    /// </summary>
    public FogTests() => fog = new SceneObject().Add(new FogOfWar { mapResolution = new(32, 32), mapSize = 32 });

    /// <summary>
    /// The rows fit a default radius of 5. With innerRadius 0 the fog grows from the centre: at
    /// distance 2 it is 255 * 2/5 = 102, and for IsometricCircle 255 * (2/5)² = 40.8, hence 41. A
    /// cone of 90 degrees reaches 45 to each side, so (3,3) lies on its edge and gets half. The box
    /// clears (4,4), which is about 5.7 away and outside a circle.
    /// </summary>
    [Theory]
    [InlineData("", 0, 4, 0)]
    [InlineData("", 0, 6, 255)] // beyond the radius
    [InlineData("brightness='0'", 0, 0, 255)]
    [InlineData("innerRadius='0'", 0, 2, 102)]
    [InlineData("angle='90'", 1, 4, 0)]
    [InlineData("angle='90'", 3, 3, 127)] // on the edge of the cone
    [InlineData("angle='90'", 4, 1, 255)]
    [InlineData("angle='90' direction='90'", 4, 1, 0)]
    [InlineData("shapeType='Box'", 4, 4, 0)]
    [InlineData("shapeType='Texture'", 0, 0, 255)] // it has none
    [InlineData("shapeType='Texture' texture.values='1,0,1,0'", -4, 0, 0)]
    [InlineData("shapeType='Texture' texture.values='1,0,1,0'", 4, 0, 255)]
    [InlineData("at='15,15'", 40, 40, 0)] // off the map the nearest cell counts
    [InlineData("lineOfSightMask='1'", 0, -4, 255)] // behind the wall
    [InlineData("lineOfSightMask='1'", 0, 4, 0)]
    [InlineData("lineOfSightMask='1' cellBased='true'", 0, -4, 255)]
    [InlineData("lineOfSightMask='1' cellBased='true'", 0, 3, 0)]
    [InlineData("radius='2' offset='0,6'", 0, 6, 0)]
    [InlineData("shapeType='IsometricCircle' innerRadius='0'", 0, 2, 41)] // by the square of the distance
    [InlineData("shapeType='Texture' texture.values='1,0,1,0' rotateToForward='true'", -4, 0, 0)]
    public void AUnitClearsItsShape(string settings, int x, int y, int expected)
    {
        // Stands between the unit at the origin and (0,-4), and is placed before the unit so that
        // the unit's first frame already finds it.
        Template.Parse("<BoxCollider at='0,-2' size='6,1'/>", "Wall").Instantiate(null);
        Unit(settings);

        Assert.Equal(expected, fog.GetFogValue(new(x, y, 0)), tolerance: 1d);
    }

    /// <summary>
    /// Both units reach the origin. Brightness 0.8 leaves 255 * 0.2 = 51 and 0.4 leaves 153. The
    /// bright one goes first, as the value would otherwise stay at 51 until the last step.
    /// </summary>
    [Fact]
    public void ACellHasTheLeastValueOfTheUnitsThatAreLeft()
    {
        var (bright, dim) = (Unit("brightness='0.8'"), Unit("brightness='0.4' at='2,0'"));
        List<int> values = [fog.GetFogValue(default)];
        foreach (var unit in new[] { bright, dim })
        {
            unit.SetActive(false);
            host.Run(frames: 1);
            values.Add(fog.GetFogValue(default));
        }

        Assert.Equal([51, 153, 255], values, (a, b) => Math.Abs(a - b) <= 1);
    }

    /// <summary>
    /// The axis that the plane lacks is carried as height, so the way back loses nothing: on YZ,
    /// (1,2,3) becomes (2,3) with height 1.
    /// </summary>
    [Theory]
    [InlineData(FogOfWarPlane.XY, 1, 2, 3)]
    [InlineData(FogOfWarPlane.YZ, 2, 3, 1)]
    [InlineData(FogOfWarPlane.XZ, 1, 3, 2)]
    public void APlaceGoesToThePlaneAndBack(FogOfWarPlane plane, float x, float y, float height)
    {
        Assert.Equal(new(x, y, height), FogOfWarConversion.WorldToFogPlane3(new(1, 2, 3), plane));
        Assert.Equal(new(1, 2, 3), FogOfWarConversion.FogPlaneToWorld(x, y, height, plane));
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Checks the parse errors first, so that a bad setting fails here and not as a puzzling fog
    /// value.
    /// </summary>
    SceneObject Unit(string settings)
    {
        var template = Template.Parse($"<FogOfWarUnit {settings}/>", "Unit");
        Assert.Empty(template.Errors);
        var unit = template.Instantiate(null);
        host.Run(frames: 1);
        return unit;
    }
}
