/*
 * Checks a fog-of-war component by drawing units into a 32 by 32 byte map and reading cells back,
 * 0 being clear and 255 full fog. xUnit builds a new instance for each case, so the constructor
 * gives a test its own headless host and fog. Unit() adds a unit and runs one frame, which draws
 * it; a wall or the kind of physics therefore has to be set before that call. Other tests cover
 * the queues of waiting units, the blur, the pictures on cameras, watchers and small integer
 * vectors.
 */
using Murk;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class FogTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless(step: 1f / 30));
    readonly FogOfWar fog;

    /// <summary>
    /// The map lays 32 cells over 32 units around the origin, so a cell is one unit wide and column
    /// 0 starts at x = -16. The expected numbers in the tests count on this.
    /// </summary>
    public FogTests() =>
        fog = host.Load(
                Template.Parse(
                    "<FogOfWar mapResolution='32,32' mapSize='32' plane='XY' physics='Physics2D' perspectiveScale='1'/>"
                )
            )
            .Get<FogOfWar>()!;

    /// <summary>
    /// The default radius acts as 5: with innerRadius 0 the fog grows as 255 * distance / radius,
    /// so two units out it is 255 * 2 / 5 = 102. IsometricCircle squares the fraction, 255 * 0.16 =
    /// 40.8, hence 41. An angle of 90 reaches 45 degrees to either side, which puts (3,3) on its
    /// edge. The texture 1,0,1,0 clears the left half and leaves the right one fogged.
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
        // The wall covers y from -2.5 to -1.5, between the unit at the origin and (0,-4). It has
        // to stand before the unit is drawn.
        Template.Parse("<BoxCollider at='0,-2' size='6,1'/>", "Wall").Instantiate(null);
        Unit(settings);

        Assert.Equal(expected, fog.GetFogValue(new(x, y, 0)), tolerance: 1d);
    }

    [Theory]
    [InlineData(FogOfWarPhysics.None, false, false)]
    [InlineData(FogOfWarPhysics.None, true, false)]
    [InlineData(FogOfWarPhysics.Physics3D, false, true)]
    [InlineData(FogOfWarPhysics.Physics3D, true, false)] // it says that it can't
    public void AWallBlocksTheSightByTheKindOfPhysics(FogOfWarPhysics physics, bool cellBased, bool isBlocked)
    {
        // Set before Unit(), because the frame in there already works out what the unit sees.
        fog.physics = physics;
        Template.Parse("<BoxCollider at='0,-2' size='6,1'/>", "Wall").Instantiate(null);

        Unit($"lineOfSightMask='1' cellBased='{cellBased}'");

        Assert.Equal(isBlocked, fog.IsInCompleteFog(new(0, -4, 0)));
        // The message belongs to Physics3D with cells alone; the sight then passes the wall as it
        // does without physics.
        Assert.Equal(
            physics == FogOfWarPhysics.Physics3D && cellBased,
            host.Log.Entries.Any(entry => entry.Message == "Physics3D is not supported with cells!")
        );
    }

    [Theory]
    [InlineData(-2, 2, 0)]
    [InlineData(1, 9, 0.625f)]
    [InlineData(8, 30, 1)] // partly off the map
    public void AnAreaHasTheMeanOfItsCells(float left, float right, float expected)
    {
        // Columns 0 to 19 are clear, so the fog begins at x = 4. The area from 1 to 9 has three
        // clear and five fogged columns, 5 / 8 = 0.625: the result grows with the fog. From 8 to
        // 30 the cells on the map are all fogged, and the part past its edge at 16 doesn't lower
        // the mean.
        fog.fogValues = [.. Enumerable.Range(0, 32 * 32).Select(cell => (byte)(cell % 32 < 20 ? 0 : 255))];
        host.Run(frames: 1);

        Assert.Equal(expected, fog.VisibilityOfArea(Rect.FromMinMax(left, -2, right, 2)));
    }

    [Fact]
    public void ACellHasTheLeastValueOfTheUnitsThatAreLeft()
    {
        // A unit leaves 255 * (1 - brightness): 51 for 0.8 and 153 for 0.4. Both reach the origin,
        // where the lower value wins.
        var (bright, dim) = (Unit("brightness='0.8'"), Unit("brightness='0.4' at='2,0'"));
        List<int> values = [fog.GetFogValue(default)];
        // The brighter unit goes first, otherwise the value of the dim one would never show at the
        // origin.
        foreach (var unit in new[] { bright, dim })
        {
            unit.SetActive(false);
            host.Run(frames: 1);
            values.Add(fog.GetFogValue(default));
        }

        Assert.Equal([51, 153, 255], values, (a, b) => Math.Abs(a - b) <= 1);
    }

    /// <summary>
    /// The first two numbers are the place on the plane, the third is the part that stands off it:
    /// (1,2,3) on XZ becomes 1, 3 and a height of 2.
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

    /// <summary>
    /// Unit() has already drawn the unit, so switching it off queues a removal, and switching it on
    /// before the next frame turns that into an update. Once a frame has taken the removal,
    /// switching on queues an addition, and switching off again just cancels it.
    /// </summary>
    [Theory]
    [InlineData("off on", "update", 0)]
    [InlineData("off moved", "remove", 255)]
    [InlineData("off on off", "remove", 255)]
    [InlineData("off frame on moved", "add", 0)]
    [InlineData("off frame on off", "", 255)] // never drawn
    public void AUnitWaitsInOneSetAtMost(string steps, string set, int expected)
    {
        var unit = Unit("").Get<FogOfWarUnit>()!;

        foreach (var step in steps.Split(' '))
        {
            if (step == "frame")
                host.Run(frames: 1);
            else if (step == "moved")
                unit.UpdateUnit();
            else
                unit.Enabled = step == "on";
        }

        // The sets are read before the next frame works them off; the fog value after that frame
        // shows the outcome.
        Assert.Equal(
            (set == "add", set == "remove", set == "update"),
            (FogOfWar.ToAdd.Contains(unit), FogOfWar.ToRemove.Contains(unit), FogOfWar.ToUpdate.Contains(unit))
        );
        host.Run(frames: 1);
        Assert.Equal(expected, fog.GetFogValue(default));
    }

    [Fact]
    public void AManualFogWaitsToBeAskedAndANewSizeKeepsItsUnits()
    {
        Unit("radius='2'");
        fog.manualUpdateMode = true;

        // In manual mode the frame alone changes nothing. Once manualUpdatePending is set, the 100
        // also covers the cell that the unit had cleared.
        fog.SetAll(100);
        host.Run(frames: 1);
        Assert.Equal(0, fog.GetFogValue(default));
        fog.manualUpdatePending = true;
        host.Run(frames: 1);
        Assert.Equal(100, fog.GetFogValue(default));

        // Reinitialize brings the unit back on the new map without a further request. The 100 is
        // gone: nine units away, beyond radius 2, the value is 255.
        fog.mapResolution = new(64, 64);
        fog.Reinitialize();
        host.Run(frames: 1);
        Assert.Equal((0, 255, 64), (fog.GetFogValue(default), fog.GetFogValue(new(9, 0, 0)), fog.fogTexture!.Width));
    }

    /// <summary>
    /// Gaussian3 weighs cells by 1/4, 1/2, 1/4, so 160 becomes 40, 80, 40, and a second iteration
    /// makes 10, 40, 60, 40, 10. The amount is the distance to the neighbours: 2 puts the 40s two
    /// cells away. With 0 for either number the input stays as it is.
    /// </summary>
    [Theory]
    [InlineData(FogOfWarBlurType.Gaussian3, 0, 1, new byte[] { 0, 0, 160, 0, 0 })]
    [InlineData(FogOfWarBlurType.Gaussian3, 1, 0, new byte[] { 0, 0, 160, 0, 0 })]
    [InlineData(FogOfWarBlurType.Gaussian3, 1, 1, new byte[] { 0, 40, 80, 40, 0 })]
    [InlineData(FogOfWarBlurType.Gaussian3, 2, 1, new byte[] { 40, 0, 80, 0, 40 })]
    [InlineData(FogOfWarBlurType.Gaussian3, 1, 2, new byte[] { 10, 40, 60, 40, 10 })]
    [InlineData(FogOfWarBlurType.Gaussian5, 1, 1, new byte[] { 10, 40, 60, 40, 10 })]
    [InlineData(FogOfWarBlurType.Antialias, 1, 1, new byte[] { 0, 20, 120, 20, 0 })]
    public void TheBlurSpreadsACellBothWays(FogOfWarBlurType type, int amount, int iterations, byte[] expected)
    {
        var blur = new FogOfWarBlur();

        // One row, then one column. Blurring across the side that is a single cell wide has to
        // keep the values, so no weight may get lost at the border.
        foreach (var size in new Vector2i[] { new(5, 1), new(1, 5) })
            Assert.Equal(expected, blur.Apply([0, 0, 160, 0, 0], size, amount, iterations, type).ToArray());
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("<FogOfWarSecondary/>", 2)]
    public void AFurtherCameraShowsTheFogOnlyIfItAsks(string onCamera, int pictures)
    {
        host.Load(Template.Parse($"<Object><Camera tag='MainCamera'/><Camera>{onCamera}</Camera></Object>"));

        host.Run(frames: 2);

        Assert.Equal(pictures, Stage.Current.List.Calls.ToArray().Count(call => call.Texture == fog.fogTexture));
    }

    [Theory]
    [InlineData(FogOfWarPlane.XY, false, true, "FogOfWarShader ClearFogShader")]
    [InlineData(FogOfWarPlane.XZ, true, false, "FogOfWarShader")]
    [InlineData(FogOfWarPlane.XZ, false, false, "")] // the camera looks along this plane
    public void TheSettingsChooseWhatCoversThePicture(FogOfWarPlane plane, bool farPlane, bool clear, string shaders)
    {
        host.Load(Template.Parse("<Camera tag='MainCamera'/>"));
        (fog.plane, fog.fogFarPlane, fog.clearFog) = (plane, farPlane, clear);
        fog.Reinitialize();

        host.Run(frames: 2);
        Assert.Equal(
            shaders,
            string.Join(' ', Stage.Current.List.Calls.ToArray().Select(call => call.Material?.Shader))
        );

        // Whichever way the case began, the scene's own camera has to be the only one left once
        // clearFog is off.
        fog.clearFog = false;
        host.Run(frames: 2);
        Assert.Single(SceneObject.FindAll<Camera>());
    }

    [Fact]
    public void WatchersFollowTheFogAndHearOfEachCrossingOnce()
    {
        var watcher = host.Load(Template.Parse("<SpriteRenderer><HideInFog/><FogOfWarEvents/></SpriteRenderer>"));
        List<string> seen = [];
        watcher.Get<FogOfWarEvents>()!.onFogEnter.Add(() => seen.Add("enter"));
        watcher.Get<FogOfWarEvents>()!.onFogExit.Add(() => seen.Add("exit"));

        // The border lies between these values: 52 hides the sprite and 51 shows it. Three frames
        // pass at each, so an event raised in every frame would stand in the list more than once.
        foreach (var value in new byte[] { 52, 51 })
        {
            fog.SetAll(value);
            host.Run(frames: 3);
            seen.Add(watcher.Get<SpriteRenderer>()!.Enabled ? "shown" : "hidden");
        }

        Assert.Equal(["enter", "hidden", "exit", "shown"], seen);
    }

    [Fact]
    public void TheSpawnerOfATrialSceneStopsAtItsLimit()
    {
        var template = Template.Parse("<FogOfWarUnit/>");
        var spawner = new SceneObject().Add(new FogOfWarTestNeutralSpawner { template = template, maxSpawns = 2 });

        // 120 frames of 1/30 second make four seconds, in which the spawner has to reach two units
        // and stay there.
        host.Run(frames: 120);

        Assert.Equal((2, 0), (spawner.Transform.Children.Count, fog.GetFogValue(default)));
    }

    [Fact]
    public void IntegerVectorsRoundHalvesToEvenAndTakeAnyOtherIndexForTheirLastPart()
    {
        // Halves go to the even neighbour, so deep starts as (0, 2, -2).
        var (flat, deep) = (new Vector2i(3, -4), new Vector3i(new(0.5f, 1.5f, -2.5f)));
        Assert.Equal((5f, 7, new Vector2i(-4, 3), -4), (flat.magnitude, flat.manhattanMagnitude, flat.perp, flat[5]));

        (flat[-1], deep[1]) = (9, deep[1] + deep[7]);

        // Index -1 wrote the 9 to the y of flat. Index 7 read the z of deep, so its y became 2 +
        // -2 = 0.
        Assert.Equal("(3, 9) (0, 0, -2)", $"{flat} {deep}");
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The settings become attributes of the tag, and the check for errors stops a case whose
    /// settings don't parse.
    /// </summary>
    SceneObject Unit(string settings)
    {
        var template = Template.Parse($"<FogOfWarUnit {settings}/>", "Unit");
        Assert.Empty(template.Errors);
        var unit = template.Instantiate(null);
        host.Run(frames: 1);
        return unit;
    }

    [Fact]
    public void AUnitHeadsForItsOwnPlaceAtFirst()
    {
        // Setting the position moves the transform at once and leaves the destination at its
        // default.
        var unit = new FOWUnit(new SceneObject().Add<FogOfWarUnit>()) { position = new(1, 2, 0) };

        Assert.Equal((default, new(1, 2, 0)), (unit.destination, unit.transform.Position));
    }
}
