/*
 * Checks what the player sees and hears of the running game: the looks of entities, taps, camera,
 * light, fog, weather and views made on demand. Tests change entities of the client's contexts or
 * send input, let frames pass and then search the scene for the result. ViewOf() leads from an
 * entity to its object in the scene, and Pictures() lists the sprites shown there.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class WorldViewTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    [Fact]
    public void EveryLookInTheVillageIsShownAndFencesJoin()
    {
        // Split into stretches between fences (true) and all other resources (false), because a
        // stretch is only a link and has pictures of its own.
        var shown = client.Core.GetGroup(CoreMatcher.Resource).ToLookup(entity => entity.HasConnectedFence, Pictures);

        // An empty group would pass this check; the search for a fence post in the same group
        // rules that out.
        Assert.All(shown[false], pictures => Assert.NotEmpty(pictures));
        Assert.Contains(shown[false], pictures => pictures.Contains("building/Fence/1/post"));
        Assert.Equal(
            ["building/Fence/1/x", "building/Fence/1/y"],
            shown[true].SelectMany(all => all).Distinct().Order()
        );
        // Comes last, so that warnings logged while the client started count as well.
        Assert.DoesNotContain(client.Host.Log.Entries, entry => entry.Level == LogLevel.Warning);
    }

    [Fact]
    public void ABuilderWalksToHisSiteAndWorksThere()
    {
        client.BuildField(new(23, 22), Acting.Mara);
        var site = client.Core.GetGroup(CoreMatcher.Construction).Single();
        var mara = client.Core.GetEntityWithSurvivor(Acting.Mara);

        client.RunUntil(() => Pictures(mara).Any(picture => picture.Contains("/build/")));

        Assert.Contains("building/construction/3", Pictures(site));
        // He stands next to the site, about two cells from its centre, and not on it.
        Assert.InRange(Vector2.Distance(mara.ViewPosition.Value, site.Transform.Value.Position), 1.5, 2.5);
    }

    [Theory]
    [InlineData(10_000, 2_500, false, 0.75f)]
    [InlineData(10_000, 2_500, true, 0)]
    [InlineData(0, 0, false, 1)] // nothing to divide by
    public void ASiteShowsItsProgressByDay(int duration, int remaining, bool atNight, float progress)
    {
        var site = client.Core.CreateEntity();
        var view = new SceneObject().Add<ConstructionViewBehaviour>();
        // Bound while the entity is still bare, so the view has to notice a construction that is
        // added later.
        view.Setup(site.id);
        client.Core.IsCombat = atNight;

        // The start lies duration - remaining seconds back: with 10,000 and 2,500 that is 7,500 of
        // 10,000 seconds, or 0.75. With 0 and 0 both times are the same, and the site counts as
        // finished.
        site.AddConstruction(client.Now.AddSeconds(remaining - duration), client.Now.AddSeconds(remaining));
        client.Run(3);

        Assert.Equal(progress, view.progressViews.Value, 0.01f);
    }

    [Fact]
    public void InTheEveningTheLightTurnsAndGuardsGoUpToTheirSpots()
    {
        var odell = client.Core.GetEntityWithSurvivor(Acting.Odell);
        var guard = ViewOf(odell).GetInChildren<SurvivorGuardView>()!;
        Assert.False(guard.isShownViews.Value);

        // Skips the rest of the day by a player's command, so the evening comes about as it does
        // in play.
        client.Send(command => command.AddSkipTimeByEnergyCommand(client.Now, client.Core.MaxGameTime.Value));
        client.RunUntil(() => guard.isShownViews.Value);
        client.Wait(3);

        // One picture only: the walker has to vanish when the guard appears, or he would be seen
        // twice.
        Assert.Single(Pictures(odell));
        Assert.Equal(client.Core.SpotOf(odell)!.Transform.Value.Position, odell.ViewPosition.Value);
        // The guard is drawn more than one unit above the ground point of his own place, as he
        // stands up on the building.
        Assert.True(guard.Transform.Position.Y > BoardSpace.ToWorld(odell.Transform.Value.Position).Y + 1);
        Assert.True(Camera.Main!.Get<Lighting>()!.Darkness > 0);
        Assert.Equal("music_evening", Audio.Music.Playing);

        client.Core.UnsetEvening();
        client.Run(2);
        // Two frames after the evening ends he has left the spot but isn't back at his own place,
        // which shows that he gets down near the building first.
        Assert.InRange(Vector2.Distance(odell.ViewPosition.Value, odell.Transform.Value.Position), 1, 2);
    }

    [Theory]
    [InlineData(2, 2.7f)] // the platform of the tower, with the fence behind it
    [InlineData(1, 4.5f)] // the ridge of the house
    public void ATapOnARoofSelectsItsBuilding(int buildingId, float height)
    {
        var building = client.Core.GetEntityWithBuildingTemplate(new BuildingId(buildingId));
        // The height lifts the point above the building's ground position before it is turned into
        // a place on the screen, so the tap lands on the picture of the roof and not on the cell
        // below.
        var roof = Camera.Main!.ToScreen(BoardSpace.ToWorld(building.Transform.Value.Position, height));

        new PlayScript(client.Host).Tap(roof);
        client.Run(6);

        Assert.True(building.IsSelected);
    }

    [Fact]
    public void AClickOnABuildingsViewCountsAsATap()
    {
        var tower = client.Building("Tower");

        // Goes straight to the view without a place on the screen, so this covers clicks that
        // don't pass through the search for what lies under a tap.
        ViewOf(tower).Get<BuildingViewBehaviour>()!.Click(new());
        client.Run(6);

        Assert.True(tower.IsSelected);
    }

    [Fact]
    public void AHurtBuildingHasABarOverItUntilItIsWholeAgain()
    {
        var tower = client.Building("Tower");

        // One point below the maximum is enough to bring up the bar.
        tower.ReplaceHealth(tower.MaxHealth.Value - 1);
        client.Wait(0.5f);
        var bar = One<HealthBarUI>();
        var over = Camera.Main!.ToScreen(BoardSpace.ToWorld(tower.Transform.Value.Position + tower.HealthBar.Offset));
        Assert.Equal(over.X, bar.Transform.Position.X, 1d);
        // The bar may float up to 16 pixels above the point given by the building's offset, but
        // not below it.
        Assert.InRange(bar.Transform.Position.Y - over.Y, 0, 16);
        Assert.Contains("Building", bar.Get<Mould>()!.AssetPath);

        // Full health has to remove the bar altogether, not just fill it.
        tower.ReplaceHealth(tower.MaxHealth.Value);
        client.Wait(0.5f);
        Assert.Empty(SceneObject.FindAll<HealthBarUI>());
    }

    [Fact]
    public void FloatingTextsComeFromARingOfTwentyThatOutlastsAClearing()
    {
        // Emptying the pool first shows that the texts don't depend on what it holds.
        Singletons.SceneObjectPool!.Clear();

        for (var i = 0; i < 25; i++)
            client.UI.CreateEntity().AddFloatingText($"{i}", "wood", new(20, 20, 0));

        // 25 texts go through 20 places, so 0 to 4 are overwritten and 5 to 24 remain. Both sides
        // are sorted as strings, since it doesn't matter which place holds which text.
        Assert.Equal(
            Enumerable.Range(5, 20).Select(i => $"{i}").Order(),
            SceneObject.FindAll<FloatingTextEntityStateView>().Select(text => text.textViews.Value).Order()
        );
    }

    [Fact]
    public void TheCameraStaysOverTheBoardAndTellsWhereItIs()
    {
        var bounds = client.UI.CameraBounds;

        // Far outside the board to the upper right, so the camera is pushed back until the edges
        // of its view meet the bounds. The edges are compared, not the centre, because the centre
        // stops half a view earlier.
        Camera.Main!.Transform.Position = new(500, 500, 0);
        client.Run(2);

        Assert.Equal(bounds.Right, Camera.Main.VisibleArea.XMax, 0.01);
        Assert.Equal(bounds.Top, Camera.Main.VisibleArea.YMax, 0.01);
        // The position told to the UI has to be the corrected one, not the 500 that was asked for.
        Assert.Equal(Camera.Main.Transform.Position, client.UI.CameraPosition.Position.Convert());
    }

    [Fact]
    public void TheBoardIsHeardLessFromAfar()
    {
        // The larger zoom number is the wider view. It is measured first, and the level there has
        // to be 3 to 6 lower than close by.
        Assert.InRange(LevelAt(zoom: 13) - LevelAt(zoom: 5), -6, -3);

        float LevelAt(int zoom)
        {
            // The second of waiting gives the zoom and the level time to settle before the mixer
            // is read.
            client.Play($"zoom {zoom}\nwait 1s");
            return DioramaEngine.AudioMixer.Current.GetFloat(Audio.Buses["board"].Parameter);
        }
    }

    [Fact]
    public void TheFogComesAndGoesByItsAction()
    {
        // Shown first and hidden second, so that the hiding starts from a fog that is there.
        foreach (var isShown in new[] { true, false })
        {
            client.Contexts.Action.CreateEntity().AddToggleFogOfWarAction(isShown);
            client.Wait(2);

            Assert.Equal(isShown, Murk.FogOfWar.current!.fogColor.A > 0);
        }
    }

    [Fact]
    public void TheVillagesLightClearsTheFogAroundItsHouse()
    {
        client.Wait(1);

        Assert.False(
            Murk.FogOfWar.current!.IsInPartialFog(
                BoardSpace.ToWorld(client.Core.MainTargetEntity!.Transform.Value.Position)
            )
        );
    }

    [Fact]
    public void RainFallsByDayAndDarkensTheCorners()
    {
        var vignette = Camera.Main!.Get<Vignette>()!;
        // Taken before the weather changes, as the darkness is only compared with what it was.
        var before = vignette.Darkness;
        // Never set up with an entity: the label has to find the active weather by itself.
        var label = new SceneObject().Add<WeatherViewBehaviour>();

        client.Core.ActiveWeatherEntity!.ReplaceWeather(new("json/weathers/Rain"));

        client.RunUntil(() =>
            SceneObject.FindAll<ParticleEffect>().Any(effect => effect.Sprite?.Name == "effect/rain")
        );
        Assert.True(vignette.Darkness > before);
        Assert.Equal("json/weathers/Rain", label.weatherTemplateIdViews.Value);
    }

    [Fact]
    public void RainHasColoursOfItsOwnAndSunnyDaysThoseOfTheSeason()
    {
        var grading = Camera.Main!.Get<ColorGrading>()!;
        // Both ends are null until their colours have loaded; values taken earlier would make the
        // later comparisons meaningless.
        client.RunUntil(() => grading is { From: not null, To: not null });
        var (ofSeason, ofNight) = (grading.From, grading.To);

        // From belongs to the weather of the day and To to the night, so a change of the day's
        // weather may move only the first.
        client.Core.DayWeatherEntity!.ReplaceWeather(new("json/weathers/Rain"));
        client.RunUntil(() => grading.From != ofSeason);
        var ofRain = grading.From;
        client.Core.DayWeatherEntity!.ReplaceWeather(new("json/weathers/Sunny"));
        client.RunUntil(() => grading.From != ofRain);

        Assert.Equal(ofNight, grading.To);
    }

    [Theory]
    [InlineData("Rain Sunny Rain", 1)] // given back while it loads
    [InlineData("Rain Rain Sunny Rain", 1)]
    [InlineData("Rain Rain Rain Sunny Sunny Sunny Rain", 1)] // its pool has gone meanwhile
    [InlineData("Rain Sunny", 0)]
    public void TheLastWeatherIsShownHoweverFastItChanges(string weathersOfEachFrame, int rains)
    {
        // Each word lasts a single frame, less than loading may take. Clearing and unloading the
        // pools in between takes away what an unfinished load would come back to.
        foreach (var weather in weathersOfEachFrame.Split(' '))
        {
            client.Core.ActiveWeatherEntity!.ReplaceWeather(new($"json/weathers/{weather}"));
            client.Run();
            Singletons.SceneObjectPool!.Clear();
            Singletons.SceneObjectPool.UnloadEmptyPools();
        }
        client.Wait(1);

        // Counted exactly: an effect that arrives late must neither come on top of the current
        // rain nor outlive a change to Sunny.
        Assert.Equal(
            rains,
            SceneObject.FindAll<ParticleEffect>().Count(effect => effect.Sprite?.Name == "effect/rain")
        );
    }

    [Fact]
    public void LootGetsItsViewOnceItIsCollected()
    {
        var spawner = client
            .Host.Load(Template.Parse("<CollectedLootView><item><ResourceView/></item></CollectedLootView>"))
            .Get<CollectedLootView>()!;
        var loot = client.Core.CreateEntity();
        loot.IsCollected = true;
        client.Run(3);
        Assert.Null(spawner.GetChild(loot.id));

        // Being collected isn't enough, as the null before shows; the view comes once the entity
        // is a loot drop too.
        loot.IsLootDrop = true;

        client.RunUntil(() => spawner.GetChild(loot.id) is not null, withinSeconds: 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // flights have the same component
    public void TheWayFromAWonNightToTheNextGetsItsView(bool isMarked)
    {
        var spawner = client.Stage<NightWonProgressAnimationView>(
            "<NightWonProgressAnimationView><item><NightProgressAnimationEntityStateView/></item></NightWonProgressAnimationView>"
        );
        client.UI.ReplaceNightProgressAnimation(3, 4, newWon: true);
        // The unmarked case uses a plain entity with the same component, so the spawner can't go
        // by the component alone.
        var way = isMarked ? client.UI.NightProgressAnimationEntity! : client.UI.CreateEntity();

        way.AddFromToAnimate(default, default);
        client.Run(2);
        // Without a view the null-conditional skips the rest of the chain and gives null; with
        // one, the 4 of the animation has to have reached it.
        Assert.Equal(
            isMarked ? 4 : null,
            spawner.GetChild(way.id)?.Get<NightProgressAnimationEntityStateView>()!.NextDayViews.Value
        );

        // Taking the component away has to remove the view, though the entity itself lives on.
        way.RemoveFromToAnimate();
        client.Run(2);
        Assert.Null(spawner.GetChild(way.id));
    }

    [Fact]
    public void AStateGraphLoadsAMenu()
    {
        var machine = client
            .Host.Load(
                Template.Parse(
                    """
                    <StateGraphFSM>
                      <Graph name="Trial" start="Loading">
                        <State name="Loading">
                          <LoadMenu assetPath="Menus/ApplicationQuit_PopUp" menuParent="ScreenSpace_Menus" doneEvent="Done"/>
                          <On event="Done" go="Open"/>
                        </State>
                        <State name="Open"/>
                      </Graph>
                    </StateGraphFSM>
                    """
                )
            )
            .Get<StateGraphFSM>()!;

        // Open can only be reached through the event that LoadMenu sends when it is done, so
        // arriving there shows that the load has ended.
        client.RunUntil(() => machine.State == "Open", withinSeconds: 2);

        Assert.Contains("End LoadMenuFSM for target asset: Menus/ApplicationQuit_PopUp", client.Log);
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Expects exactly one ResourcesView in the scene. An entity without a view gives null here,
    /// which fails in the caller.
    /// </summary>
    static SceneObject ViewOf(CoreEntity entity) =>
        SceneObject.FindAll<ResourcesView>(false).Single().GetChild(entity.id)!;

    /// <summary>
    /// Looks through the whole object for renderers. Those without a sprite give null, which OfType
    /// drops, so an empty list means that nothing is drawn.
    /// </summary>
    static List<string> Pictures(CoreEntity entity) =>
        [.. ViewOf(entity).Transform.All<SpriteRenderer>().Select(shown => shown.Sprite?.Name).OfType<string>()];
}
