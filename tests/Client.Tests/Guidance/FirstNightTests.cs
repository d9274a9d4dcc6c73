/*
 * Plays the guided first night from prepared account files, both with an obedient player and with
 * one who does something else. FollowUntil is the motor: it records the tutorial steps, lets a
 * minute pass at each and then does what the step asks, until the test's condition holds. From
 * there the tests play their own scripts and check guard, view, hand or health. The client is
 * replaced on a restart, so the properties ask the current one each time.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class FirstNightTests : IDisposable
{
    /// <summary>
    /// The step values in the order in which they must come; 9 is not among them.
    /// </summary>
    static readonly int[] Steps = [0, 1, 2, 3, 4, 5, 6, 7, 8, 10, 11, 12, 13, 14, 15];

    readonly List<int> steps = [];
    /// <summary>
    /// The account files must be in the data folder before the client loads them, hence the
    /// callback.
    /// </summary>
    TestClient client = TestClient.Start(() => BeginWithTheNight(EngineHost.Current.DataFolder));

    TutorialContext Tutorial => client.Contexts.Tutorial;

    /// <summary>Nobody is in a hurry, and one turns the game off in the middle.</summary>
    [Fact]
    public void TheNightWaitsForAPlayerWhoTakesAMinuteForEachStep()
    {
        FollowUntil(() => steps.Contains(10));
        // The first ten entries are 0 to 8 and then 10, the step at which the first run is broken
        // off.
        Assert.Equal(Steps[..10], steps);

        // The night isn't resumed in the middle: after the restart the whole list is expected
        // again, from step 0.
        steps.Clear();
        client = client.Restart();
        FollowUntil(() => client.Core.HasWin);

        Assert.Equal(Steps, steps);
        // Winning must leave no loot lying about, as the tutorial has ended and shows nobody where
        // to tap.
        Assert.Empty(client.Core.GetGroup(CoreMatcher.LootDrop));
        Assert.Equal(3, client.Core.TryGetEntityWithConsumable(ConsumableClass.Grenade)!.ConsumableAmount.Value);
        Assert.False(Tutorial.HasTutorialStep);

        client.RunUntil(() => client.UI.HasStartDayInfo);
        client.LeaveNightResult();
        client.Wait(2);
        AssertFirstMorning();
        // Hints and offers wait until no hand is left.
        Assert.Empty(client.UI.GetGroup(UIMatcher.TutorialDragHandTarget));
        var home = BoardSpace.ToWorld(client.Core.MainTargetEntity!.Transform.Value.Position);
        Assert.InRange((Camera.Main!.Transform.Position - home).Length(), 0, 1);
        // The same state must come out of the save.
        client = client.Restart();
        AssertFirstMorning();
    }

    [Fact]
    public void ADragThatMissesTheGuardLeavesTheViewWhereItIs()
    {
        FollowUntil(() => steps.Contains(1));
        client.Wait(2);
        var view = Camera.Main!.Transform.Position;

        // The drag begins on empty ground. Outside the lesson such a drag could move the view, so
        // the position is compared exactly.
        client.Play("drag 150,150 to 700,500 in 0.5\nwait 1s");

        Assert.Equal(view, Camera.Main.Transform.Position);
        Assert.Equal(1, (int)Tutorial.TutorialStep.Value);
    }

    [Fact]
    public void TheOnlyGuardGoesWhereThePlayerTapsThoughNobodyIsSelected()
    {
        FollowUntil(() => steps.Contains(1));
        // The tap on the tower only brings up the reminder. The next tap, on spot 3, must then
        // send Mara there without her being selected first.
        client.Play(
            """
            wait 1s
            tap building:Tower
            expect Toast_Text text First: Guard the side they come from
            wait 0.5s
            tap spot:MainBuilding,3
            wait 3s
            stands guard:Mara spot:MainBuilding,3
            """
        );
    }

    [Fact]
    public void AGrenadeThatIsThrownByAClickLeavesTheGuardOnHerTower()
    {
        FollowUntil(() => steps.Contains((int)TutorialStep.KillFourthWave));
        // Picks a free spot that a guard could take, so that the click which throws the grenade
        // could also be read as an order to move.
        var post = client
            .Core.GetGroup(CoreMatcher.SurvivorSpot)
            .First(spot => spot.IsSurvivorCanMoveInSpot && client.Core.OccupantOf(spot) is null);

        client.Play(
            $"""
            tap ConsumableUI.EventTrigger
            wait 0.5s
            hold 0.2 spot:MainBuilding,{post.SurvivorSpot.SpotId.spotIndex}
            wait 3s
            stands guard:Mara spot:Tower,0
            """
        );
    }

    /// <summary>Time stands still while she speaks, and nobody would hear the answer.</summary>
    [Fact]
    public void MaraWaitsUntilThePlayerHasSaidWhetherHeLeaves()
    {
        // Escape opens the question whether to quit; six seconds give Mara ample time to speak if
        // she didn't wait.
        client.Play("key Escape\nwait 6s");
        Assert.True(client.UI.HasApplicationQuit_PopUp);
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);

        client.Play("tap ApplicationQuit_PopUp.Panel_Resize.Stay_Button.button");
        client.RunUntil(() => client.UI.TutorialGuideDisplayedEntity is not null, 2);
        Assert.Equal(0, client.Contexts.Action.GetGroup(ActionMatcher.QuitApplicationAction).count);
    }

    [Fact]
    public void WhoDragsTheGuardAwayFromTheFightIsShownThePlaceAgain()
    {
        // By step 2 the guard stands at spot 3, so no hand is shown until she is dragged away.
        FollowUntil(() => steps.Contains(2));
        client.Run(2);
        Assert.Null(Asked);

        client.Play("drag spot:MainBuilding,3 to spot:MainBuilding,0 in 0.5");
        client.RunUntil(() => Asked is not null, 5);
        // Asked gives any core entity that the hand points to, here a spot instead of an enemy.
        Assert.Equal(3, client.Core.GetEntityWithId(Asked!.Value).SurvivorSpot.SpotId.spotIndex);
    }

    /// <summary>The house may be under attack elsewhere, but a hand that points off the screen helps nobody.</summary>
    [Fact]
    public void AGrenadeIsAskedForWhereThePlayerLooksAndThenTheViewIsLedToTheRest()
    {
        FollowUntil(() => steps.Contains(1));
        // Jumps straight to the grenade step, so that the test alone decides where enemies stand.
        Tutorial.CreateEntity().AddChangeTutorialStep(TutorialStep.KillFourthWave);
        var home = client.Core.MainTargetEntity!.Transform.Value.Position;
        // One enemy stands 5 cells from the house, the other 17 cells away on the opposite side.
        // The view then goes to the far one, which must be asked for although the other is nearer
        // to the house.
        Spawn(home + new Vector2(0, 5));
        var farOff = Spawn(home + new Vector2(0, -17));

        client.Play($"look cell:{(int)home.X},{(int)home.Y - 17}\nwait 0.5s");
        Assert.Equal(farOff.id, Asked);

        // With the far enemy dead, the hand must pass to another one, and the view must move until
        // that one is on the screen.
        farOff.ReplaceHealth(0);
        client.RunUntil(() => Asked is { } next && next != farOff.id && IsInView(client.Core.GetEntityWithId(next)), 5);

        CoreEntity Spawn(Vector2 place) =>
            client.Services.Simulation.UnitFactory.Create(
                new() { UnitToSpawn = new("json/units/Unit_Zombie_Default"), Position = place }
            );

        static bool IsInView(CoreEntity unit) =>
            Screen.SafeArea.Contains(Camera.Main!.ToScreen(BoardSpace.ToWorld(unit.Transform.Value.Position)));
    }

    [Fact]
    public void HousesAndFencesKeepAShareOfTheirHealth()
    {
        FollowUntil(() => steps.Contains(1));
        var buildings = client
            .Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Health, CoreMatcher.MaxHealth))
            .GetEntities();
        // Makes sure that fences are among the buildings, as the check below would pass without
        // them.
        Assert.Contains(buildings, building => building.BuildingTemplate.BuildingClass == BuildingClass.Fence);

        foreach (var building in buildings)
            building.ReplaceHealth(1);
        client.Run(2);

        // Health is lifted back to 30 percent of the maximum: a building with 200 would go from 1
        // to 60.
        Assert.All(buildings, building => Assert.Equal(building.MaxHealth.Value * 0.3f, building.Health.Value));
    }

    public void Dispose() => client.Dispose();

    /// <summary>The enemy at whom the hand shows to throw.</summary>
    CoreEntityId? Asked =>
        client.UI.GetGroup(UIMatcher.FromToAnimateIds).SingleOrDefault(hand => !hand.IsDestroy)
            is { FromToAnimateIds.ToEntityId: EntityInteractableUIId<CoreEntityId> enemy }
            ? enemy.entityId
            : null;

    /// <summary>Odell has come and stands on the tower, and the first night of the story is still to be won.</summary>
    void AssertFirstMorning()
    {
        var odell = client.Core.GetEntityWithSurvivor(Acting.Odell);
        Assert.Equal(
            BuildingClass.Tower,
            client.Core.BuildingOf(client.Core.SpotOf(odell))!.BuildingTemplate.BuildingClass
        );
        // The night just won counts for nothing in the story: it is still day 0, and tonight has
        // no star.
        Assert.Equal((0, 70), (client.Core.Date.Day, client.Owned.currency.gold));
        Assert.Equal(0, client.Meta.TryGetEntityWithDayTemplateId(client.Tonight)!.StarCount.Value);
    }

    /// <summary>
    /// Copies the prepared accounts over those in the data folder; files of the same name are
    /// replaced.
    /// </summary>
    static void BeginWithTheNight(string dataFolder)
    {
        var accounts = Directory.CreateDirectory(Path.Combine(dataFolder, "account")).FullName;
        foreach (
            var file in Directory.GetFiles(Path.Combine(ContentFolder.Balance, BalanceFolder.FirstNight, "account"))
        )
            File.Copy(file, Path.Combine(accounts, Path.GetFileName(file)), overwrite: true);
    }

    /// <summary>
    /// Call it once for each client, since the handler it adds stays and a second one would record
    /// each step twice. After 60 rounds it returns even if the condition doesn't hold, and the
    /// caller's checks have to notice.
    /// </summary>
    void FollowUntil(Func<bool> isOver)
    {
        // A frame has three ticks here, so that a minute passes sooner. Some steps last for one tick.
        client.SetFrameRate(10);
        // The event reports only later changes, so the present step is added by hand.
        steps.Add((int)Tutorial.TutorialStep.Value);
        Tutorial.GetGroup(TutorialMatcher.TutorialStep).OnEntityAdded += (_, _, _, step) =>
            steps.Add((int)((TutorialStepComponent)step).Value);

        for (var minutes = 0; !isOver() && minutes < 60; minutes++)
        {
            // At 10 frames a second, 600 frames are one minute. The condition is checked after
            // each frame, so the run stops at the step itself.
            for (var frame = 0; frame < 600 && !isOver(); frame++)
                client.Run();
            if (!isOver())
                client.Play("follow step");
        }
        // The scripts that follow run at 30 frames a second again.
        client.SetFrameRate(30);
    }
}
