/*
 * Stages single views of the night and day display beside a running test client and checks what
 * they show after the game changes. A test stages a view, sometimes from markup whose attributes
 * name the state graphs it is wired to, then changes core or UI entities and lets the client run
 * some steps so that the change reaches the view. It then reads the view's bound values, trigger
 * counts or graph states; some numbers are read from StateGraphGlobals and not from one graph's
 * variables. Hit, Attacker and AdviceAfterADefeat are shared by the tests about attacks on the
 * home and lost nights.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class NightHudTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void GraphsHearOfNightfallOfEachWaveAndOfWhereItComesFrom()
    {
        // The staged graph takes the name of the event it hears as its state, so reading the state
        // tells which event came last.
        var cycle = client.Stage<StateGraphFSM>(
            $"""<DayCycleUIBehaviour stateGraphFSM="."><StateGraphEventHandler stateMachine="Cycle"/>{GraphOf("Cycle", "StartNight")}</DayCycleUIBehaviour>"""
        );
        var waves = client.Stage<WavesDisplayUI>(
            $"""<WavesDisplayUI stateGraphFSMInitialize="All" stateGraphFSMUpdate="Each">{GraphOf("All", "initialize")}{GraphOf("Each", "update")}</WavesDisplayUI>"""
        );
        var (all, each) = (waves.stateGraphFSMInitialize!, waves.stateGraphFSMUpdate!);
        // Starts from a wrong value, so the 0 expected after nightfall must have been written by
        // the view and can't be an untouched default.
        each.Variables.Set("CurrentActiveWave", 5);

        client.StartNight();
        client.Run(3);
        var planned = client.Balance.TryGetNight(client.Core.Night.ID).waves;
        Assert.Equal(("StartNight", client.Core.Date.Day), (cycle.State, StateGraphGlobals.Get<int>("Current_Day")));
        Assert.Equal(("initialize", planned.Count), (all.State, all.Variables.Get<int>("Total_Wave_Count")));
        Assert.Equal(0, each.Variables.Get<int>("CurrentActiveWave"));

        var spawns = client
            .Stage<UnitGroupSpawnIndicatorUI>(
                $"""<UnitGroupSpawnIndicatorUI fsm="Spawn">{GraphOf("Spawn", "update")}</UnitGroupSpawnIndicatorUI>"""
            )
            .fsm;
        client.StartFight();
        client.RunUntil(() => spawns.State == "update");

        Assert.Equal(("update", 1), (each.State, each.Variables.Get<int>("CurrentActiveWave")));
        // Wave 1 is planned[0], so planned[1] is the one being waited for. Its delay counts
        // thirtieths of a second: 90 would read as 3 seconds. The float divisor keeps the
        // fraction.
        Assert.Equal(planned[1].spawnDelay / 30f, each.Variables.Get<float>("nextWaveInSeconds"));
        // Accepts one plain name: an empty text or a path with a slash in it fails.
        Assert.Matches("^[^/]+$", spawns.Variables.Get<string>("SpawnLocation"));
    }

    [Fact]
    public void MorningAndEachNewDayAreAnnouncedOnce()
    {
        var view = client.Stage<DayCycleUIBehaviour>(
            $"""<DayCycleUIBehaviour stateGraphFSM="."><StateGraphEventHandler stateMachine="Cycle"/>{GraphOf("Cycle", "StartMorning", "StartDayUI")}</DayCycleUIBehaviour>"""
        );
        // Each step below pairs a change with the state expected after it. "Listener" is the state
        // the loop sets before every step, so finding it again means that nothing was announced. A
        // repeated true or a repeated day 3 stays silent, but day 3 is announced again once it has
        // been removed in between.
        var graph = view.GetInChildren<StateGraphFSM>()!;
        (Action Change, string Heard)[] steps =
        [
            (() => view.IsDayPreparationUIChanged(true), "StartMorning"),
            (() => view.IsDayPreparationUIChanged(true), "Listener"),
            (() => client.UI.ReplaceStartDayUI(3), "StartDayUI"),
            (() => client.UI.ReplaceStartDayUI(3), "Listener"),
            (() => client.UI.RemoveStartDayUI(), "Listener"),
            (() => client.UI.ReplaceStartDayUI(3), "StartDayUI"),
        ];
        client.Run(2);

        // Each step builds on what the one before it left behind, so moving a row in the table
        // changes what the others must expect.
        Assert.All(steps, step =>
        {
            graph.SetState("Listener");
            step.Change();
            client.Run(2);
            Assert.Equal(step.Heard, graph.State);
        });
    }

    [Fact]
    public void TheWavesOfARetriedNightAreCountedFromTheStart()
    {
        // Staged once and kept through both tries, so its trigger count covers the lost night and
        // the retried one.
        var waves = client.Stage<WavesDisplayUI>();
        client.StartNight();
        client.StartFight();
        client.RunUntil(() => waves.currentWaveViews.Value == 1);
        client.LoseFight();
        client.Play("tap GameOverMenu.Panel_Resize.Retry_Button.button\nwait 3s");

        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        // The lost try had reached wave 1; the new one must stand at 0 before its first wave
        // comes.
        Assert.Equal(0, waves.currentWaveViews.Value);

        client.StartFight();
        client.RunUntil(() => waves.currentWaveViews.Value == 1);
        // One first wave in each try makes 2 triggers, although the wave number itself began again
        // at 0.
        Assert.Equal(2, waves.waveSpawnedViews.TriggerCount);
    }

    [Fact]
    public void TheHealthOfTheHomeReachesItsGraphs()
    {
        var view = client.Stage<MainBuildingHealthUIBehaviour>(
            $"""
            <MainBuildingHealthUIBehaviour stateGraphCurrentHP="Now" stateGraphMaxHP="Most" stateGraphHPBar="Bar">
              {GraphOf("Now", "InflictDamage")}{GraphOf("Most", "Set_Max_HP")}{GraphOf("Bar", "refresh")}
            </MainBuildingHealthUIBehaviour>
            """
        );
        client.StartNight();
        var home = client.Core.MainTargetEntity!;

        // This drop must fire the damage trigger exactly once and send each of the three graphs
        // its own event.
        home.ReplaceHealth(290);
        client.Run(2);

        Assert.Equal(
            (290, home.MaxHealth.Value),
            (StateGraphGlobals.Get<float>("MB_HP_Current"), StateGraphGlobals.Get<float>("MB_Max_HP"))
        );
        Assert.Equal(
            "InflictDamage Set_Max_HP refresh",
            $"{view.stateGraphCurrentHP!.State} {view.stateGraphMaxHP!.State} {view.stateGraphHPBar!.State}"
        );
        Assert.Equal((1, true), (view.damageTakenViews.TriggerCount, view.isInDangerViews.Value));
        // A second change to both values shows that the maximum is followed as well and not just
        // read once at the start.
        home.ReplaceMaxHealth(80);
        home.ReplaceHealth(50);
        client.Run(2);
        Assert.Equal(
            (50, 80),
            (StateGraphGlobals.Get<float>("MB_HP_Current"), StateGraphGlobals.Get<float>("MB_Max_HP"))
        );
    }

    [Fact]
    public void TheAlarmNamesTheAttackedSideAndADefeatTheMostDamagedOne()
    {
        var view = client.Stage<MainBuildingHealthUIBehaviour>();
        client.StartNight();
        // The offset is counted from the home. (4, 1) lies mostly along x and reads as east; (-1,
        // -4) lies mostly along negative y and reads as south.
        Hit(from: new(4, 1), damage: 5);
        // By then the first alarm has run out, so the next hit raises a new one that names its own
        // side.
        client.Wait(5);

        Hit(from: new(-1, -4), damage: 2);
        // Whoever only stands nearer isn't the one to fight.
        Attacker(at: new(-2, 0));

        // The alarm names the side of the latest hit, south with 2 damage, while the defeat names
        // the side with the most damage, east with 5. The unit standing in the west did none and
        // must not be named by either.
        Assert.Equal("Side_South", view.attackedSideViews.Value);
        Assert.Equal("Side_East", client.Stage<FallenSideUI>().sideViews.Value);
    }

    [Fact]
    public void AGuardIsAskedForOnlyWhereNoneStandsAndAPostIsFree()
    {
        var view = client.Stage<MainBuildingHealthUIBehaviour>();
        client.StartNight();
        var guard = client.Core.GetEntities(SurvivorSpotService.IdleSurvivors).First();
        // Leaves a single guard standing, so just one side is held and the opposite one is open.
        foreach (var other in client.Core.GetEntities(SurvivorSpotService.IdleSurvivors).Where(other => other != guard))
            other.IsKnockedout = true;
        var home = client.Core.MainTargetEntity!.Transform.Value.Position;
        // Points from the home to the guard's post. Times 4 it puts an attacker on the guarded
        // side, times -4 on the opposite one, whichever post the guard happens to have.
        var ahead = client.Core.SpotOf(guard)!.Transform.Value.Position - home;

        Hit(from: ahead * 4, damage: 1);
        Assert.False(view.isGuardFreeViews.Value);
        Assert.NotEqual(Localization.Translate("Advice_OpenSide"), AdviceAfterADefeat);

        client.Wait(5);
        // This hit does 2 damage against the 1 before it, so the open side becomes the most
        // damaged one and the defeat advice turns to it.
        Hit(from: ahead * -4, damage: 2);
        Assert.True(view.isGuardFreeViews.Value);
        Assert.Equal(Localization.Translate("Advice_OpenSide"), AdviceAfterADefeat);

        // With every post closed to movement nobody could be sent, so the same attack on the same
        // open side must no longer ask for a guard.
        foreach (var post in client.Core.GetGroup(CoreMatcher.SurvivorSpot))
            post.IsSurvivorCanMoveInSpot = false;
        client.Wait(5);
        Hit(from: ahead * -4, damage: 1);
        Assert.False(view.isGuardFreeViews.Value);
    }

    [Theory]
    [InlineData(SurvivorStatusType.Available, true)]
    [InlineData(SurvivorStatusType.Mission, false)] // he couldn't have stood guard
    public void ADefeatFirstAdvisesToWakeThoseWhoSlept(SurvivorStatusType status, bool isAdvised)
    {
        client.StartNight();
        var sleeper = client.Core.GetEntityWithSurvivor(Acting.Odell);
        // Unassigned in both rows, so the status alone decides whether he counts as someone who
        // could have been woken.
        sleeper.IsAssignedForNight = false;
        sleeper.ReplaceSurvivorStatus(status);

        // Compared as a bool so that one test serves both rows: where the advice isn't expected,
        // any other text or null will do.
        Assert.Equal(isAdvised, AdviceAfterADefeat == Localization.Translate("Advice_Sleepers"));
    }

    /// <summary>
    /// Each read stages a new view, so the advice is worked out from the game as it stands at that
    /// moment and not taken from an earlier view.
    /// </summary>
    string? AdviceAfterADefeat => client.Stage<DefeatAdviceUI>().adviceViews.Value;

    /// <summary>
    /// Strikes the home from an offset relative to it. The damage carries the attacker's id, so a
    /// real unit has to stand there for the side to be found. Two steps let the damage take effect
    /// before the unit is marked for removal; marking it first could leave the id pointing at
    /// nothing.
    /// </summary>
    void Hit(Vector2 from, float damage)
    {
        var attacker = Attacker(from);
        client.Core.CreateEntity().AddDamage(new() { damage = damage }, client.Core.MainTargetEntity!.id, attacker.id);
        client.Run(2);
        attacker.IsDestroy = true;
    }

    /// <summary>
    /// Puts a unit at the home's position plus the offset, so callers can think in directions from
    /// the home. Standing there deals no damage by itself; Hit adds that separately.
    /// </summary>
    CoreEntity Attacker(Vector2 at) =>
        client.Services.Simulation.UnitFactory.Create(
            new()
            {
                UnitToSpawn = new("json/units/Unit_Brute_Default"),
                Position = client.Core.MainTargetEntity!.Transform.Value.Position + at,
            }
        );

    [Fact]
    public void TheAlarmOfAWeakHomeEndsWithTheAttack()
    {
        var view = client.Stage<MainBuildingHealthUIBehaviour>();
        client.StartNight();

        // The low health is set directly, without an attacker, and the change alone must raise the
        // alarm.
        client.Core.MainTargetEntity!.ReplaceHealth(90);
        client.Run(2);
        Assert.True(view.isInDangerViews.Value);

        // Nothing here restores the health. The alarm ends because no further loss follows within
        // the 4 s.
        client.Wait(4);
        Assert.False(view.isInDangerViews.Value);
    }

    [Fact]
    public void AReadySkillIsAdvisedWhileItsGuardIsInTheFightAndThenAGrenade()
    {
        var help = client.Stage<ReadyHelpUI>();
        client.StartNight();
        client.Act(action => action.IsPauseAction = true);
        var guard = client.Core.GetGroup(CoreMatcher.AvailableForNight).First();

        guard.IsSurvivorSkillActivable = true;
        client.Run(2);
        // A ready skill isn't enough: this guard has no aim target yet and so isn't in the fight.
        Assert.False(help.isSkillReadyViews.Value);

        // The target puts the guard in the fight and is taken away again after two steps. The
        // advice must outlast it briefly: two steps later it still names the skill, but 2.5 s
        // later the grenade takes its place.
        guard.AddAimTarget(client.Core.MainTargetEntity!.id);
        client.Run(2);
        guard.RemoveAimTarget();
        client.Run(2);
        Assert.Equal((true, false), (help.isSkillReadyViews.Value, help.isGrenadeReadyViews.Value));

        client.Wait(2.5f);
        Assert.Equal((false, true), (help.isSkillReadyViews.Value, help.isGrenadeReadyViews.Value));

        // With the skill's advice gone and no grenade left, the view must say that nothing is
        // ready.
        client.Core.GetEntityWithConsumable(ConsumableClass.Grenade).ReplaceConsumableAmount(0);
        client.Run(2);
        Assert.True(help.isNothingReadyViews.Value);
    }

    [Fact]
    public void TheFirstReadySkillIsExplainedAndNoOtherAfterIt()
    {
        client.StartNight();
        var guard = client.Core.GetGroup(CoreMatcher.AvailableForNight).First();
        guard.IsSurvivorSkillActivable = true;
        guard.AddAimTarget(client.Core.MainTargetEntity!.id);

        var first = client.Stage<FirstSkillUI>();
        client.Run(2);
        Assert.True(first.isShownViews.Value);
        // The explanation must go as soon as the skill can no longer be used.
        guard.IsSurvivorSkillActivable = false;
        client.Run(2);
        Assert.False(first.isShownViews.Value);

        guard.IsSurvivorSkillActivable = true;
        // A second view meets the same ready skill, but the explanation was already given by the
        // first and must stay hidden.
        var next = client.Stage<FirstSkillUI>();
        client.Run(2);
        Assert.False(next.isShownViews.Value);
        // The mark has to outlive the session, or the explanation would come back after a restart.
        client.Restart();
        Assert.True(client.Services.PlayerSettingsService.Get(FirstSkillUI.ExplainedKey, false));
    }

    [Fact]
    public void ASideIsNamedWhereItsEnemiesAppearWhereverTheCameraLooks()
    {
        client.StartNight();
        client.Run(2);
        var east = SceneObject
            .FindAll<SpawnAreaMark>()
            .First(mark => mark.area.value.EndsWith("East", StringComparison.Ordinal));

        // The mark belongs to a place in the world and not to an edge of the screen. Seen from the
        // home it lies to the right and above, with x over 100 and y over 50; once the camera has
        // moved to cell 33,4 it must lie on the left, at negative x.
        client.Play("look building:MainBuilding\nwait 0.1s");
        var fromHome = east.RectTransform.AnchoredPosition;
        client.Play("look cell:33,4\nwait 0.1s");

        Assert.True(fromHome is { X: > 100, Y: > 50 }, $"{fromHome}");
        Assert.True(east.RectTransform.AnchoredPosition.X < 0, $"{east.RectTransform.AnchoredPosition}");
    }

    [Fact]
    public void AnIndicatorStaysForTwoSecondsOrUntilItsSpawnerGoes()
    {
        var spawner = client.Stage<EffectUIMessagesView>();

        Assert.Equal(new(4, 6, 0), Show().positionViews.Value);
        // Just past the two seconds an indicator may stay.
        client.Wait(2.1f);
        Assert.Null(spawner.GetInChildren<EffectUIMessageView>());

        Show();
        // Hiding the spawner must end the indicator before its time is up, and showing the spawner
        // again must not bring it back. A new message afterwards has to work as before.
        spawner.SceneObject.SetActive(false);
        client.Run();
        spawner.SceneObject.SetActive(true);
        Assert.Null(spawner.GetInChildren<EffectUIMessageView>());
        Assert.True(Show().showIndicatorViews.Value);

        // Sends one message for cell (4, 6) and returns the view made for it. The entity is
        // destroyed as soon as the view exists, so the view must keep its position and its time
        // without it.
        EffectUIMessageView Show()
        {
            var message = client.Core.CreateEntity();
            message.AddEffectCreatesUIMessage(new("Rage"), new(4, 6));
            client.RunUntil(() => spawner.GetInChildren<EffectUIMessageView>() is not null);
            message.Destroy();
            return spawner.GetInChildren<EffectUIMessageView>()!;
        }
    }

    [Fact]
    public void AReusedHealthBarDoesNotFlash()
    {
        var bar = client.Stage<HealthBarUI>("""<Use file="Templates/UI/HealthBarUI"/>""");
        var (home, tower) = (client.Building("MainBuilding"), client.Building("Tower"));
        // Makes the switch from home to tower look like a heavy loss of health. A bar that
        // compared the two buildings' values would fire its damage trigger; the count must stay 0.
        tower.ReplaceHealth(1);

        bar.Setup(home.id);
        client.Run();
        bar.Setup(tower.id);
        client.Run();

        Assert.Equal((1, 0), (bar.currentHealthViews.Value, bar.damageTakenViews.TriggerCount));
    }

    [Fact]
    public void SpotsShowByTheirRuleAgainWhenAConsumableIsPutBack()
    {
        var spot = client.Stage<SurvivorSpotUI>();
        spot.Setup(client.Core.GetGroup(CoreMatcher.SurvivorSpot).First().id);

        // The rows run in order on the same spot. It shows only while a survivor is being moved
        // and no consumable is selected, as in the third row alone. The second row puts the
        // consumable back while nobody is being moved, and the spot must stay hidden.
        foreach (
            var (moving, consumable, shown) in new[]
            {
                (false, true, false),
                (false, false, false),
                (true, false, true),
                (true, true, false),
            }
        )
        {
            (client.UI.IsInSurvivorMovementMode, client.UI.IsConsumableSelected) = (moving, consumable);
            client.Run(2);
            Assert.Equal(shown, spot.isShownViews.Value);
        }
    }

    [Fact]
    public void ACarriedConsumableIsThrownWhereThePointerLetsGo()
    {
        client.StartNight();
        var grenade = client.Core.GetEntityWithConsumable(ConsumableClass.Grenade);
        var (stock, drops) = (grenade.ConsumableAmount.Value, 0);
        var carried = client.Stage<DraggedConsumableUI>();
        // The callback only counts its calls, so the final check can tell one drop from none or
        // two.
        carried.SetUp(grenade.id, () => drops++);
        Assert.Equal(
            ("Grenade", grenade.Consumable.Radius),
            (carried.consumableTypeIdViews.Value, carried.radiusViews.Value)
        );

        client.Play("wait 1s\ntap cell:17,17\nwait 0.5s");

        // Letting go over the cell must do three things together: call back once, take one grenade
        // from the stock and remove the carried view.
        Assert.Equal((1, stock - 1, true), (drops, grenade.ConsumableAmount.Value, carried.IsDestroyed));
    }

    [Fact]
    public void GuidesAreShownOneAtATimeAndTheOldestFirst()
    {
        // The game's own guide would take the first text.
        SceneObject.FindAll<TutorialGuideUI>().Single().SceneObject.SetActive(false);
        // Both texts wait as active guides at the same time; "first" is created earlier and is
        // therefore the older.
        foreach (var text in new[] { "first", "second" })
        {
            var waiting = client.UI.CreateEntity();
            waiting.AddTutorialGuide(text, "");
            waiting.IsTutorialGuideActive = true;
        }
        var view = client.Stage<TutorialGuideUI>(
            $"""<TutorialGuideUI tutorialGuideFSM="Guide">{GraphOf("Guide", "Guide_Repeat")}</TutorialGuideUI>"""
        );
        var graph = view.TutorialGuideFSM;
        client.Run(3);
        // Guide_Continue tells whether another text is waiting: true while "second" is still to
        // come, false once it is shown itself.
        Assert.Equal(("Guide_Repeat", "first", true), Shown());

        // Moved out of Guide_Repeat by hand, so finding that state again proves that the second
        // guide sent its own event.
        graph.SetState("Listener");
        view.OnTutorialGuideDone();
        Assert.Equal(("Guide_Repeat", "second", false), Shown());

        view.Pause();
        // Two steps let the pause take hold before the tick is noted; five more must then leave it
        // unchanged.
        client.Run(2);
        var tick = client.Core.Tick.CurrentTick;
        client.Run(5);
        Assert.Equal(tick, client.Core.Tick.CurrentTick);
        view.Play();
        client.RunUntil(() => client.Core.Tick.CurrentTick > tick);

        (string, string?, bool) Shown() =>
            (graph.State, graph.Variables.Get<string>("Loca_String"), graph.Variables.Get<bool>("Guide_Continue"));
    }

    [Fact]
    public void TheDayIsStartedOnceHoweverOftenItWasAskedForDuringTheTutorial()
    {
        var view = client.Stage<StartDayUIBehaviour>();
        // While the tutorial runs, a request to start the day is held back, so the log must stay
        // free of the error for now.
        client.Contexts.Tutorial.IsTutorial = true;
        client.ExpectsErrors = true;
        view.StartDay();
        view.StartDay();
        client.Run(3);
        Assert.DoesNotContain("StartDayResponse is null", client.Log);

        // The end of the tutorial lets the held request through. Two calls must have left one
        // request, so the error is logged once and not twice.
        client.Contexts.Tutorial.IsTutorial = false;
        client.Run(3);

        // Without a night's result the click must not start anything.
        Assert.Single(client.Log, "StartDayResponse is null");
        Assert.Equal(0, view.ButtonClickedViews.TriggerCount);
    }

    [Fact]
    public void ThePowerRatingForgetsWhatIsGone()
    {
        var view = client.Stage<GenericPowerRatingRequirementUIBehaviour>();
        var village = client.Core.VillageEntity!;
        // The minimum is the current rating cut down to a whole number, so 120.7 would give 120
        // and count as reached, while 9999 stays out of reach.
        village.ReplaceNightPowerRatingRequirement(
            new() { powerRatingRequirementMin = (int)village.CorePowerRating.Value, powerRatingRequirementMax = 9999 }
        );
        client.Run(2);
        Assert.Equal(
            (true, false),
            (
                view.nightPowerRatingRequirementMinReachedViews.Value,
                view.nightPowerRatingRequirementMaxReachedViews.Value
            )
        );

        var rating = village.CorePowerRating.Value;
        // Without a rating, the minimum must no longer count as reached, although the requirement
        // is still there.
        village.RemoveCorePowerRating();
        client.Run();
        Assert.False(view.nightPowerRatingRequirementMinReachedViews.Value);

        // Now the requirement goes and the rating returns one higher than before. With nothing
        // left to reach, the flag must stay false however high the rating is, and the replacement
        // rating must vanish from view along with its component.
        client.UI.ReplaceReplaceSurvivorPowerRating(7);
        village.RemoveNightPowerRatingRequirement();
        client.Run(2);
        client.UI.RemoveReplaceSurvivorPowerRating();
        village.ReplaceCorePowerRating(rating + 1);
        client.Run(2);

        Assert.False(view.nightPowerRatingRequirementMinReachedViews.Value);
        Assert.False(view.showReplaceSurvivorPowerRating.Value);
    }

    [Fact]
    public void TheRaidDisplayFollowsTheRaid()
    {
        var view = client.Stage<HUDRaidUIBehaviour>();
        var raid = client.Core.CreateEntity();
        raid.AddRaidStarsEarned(2);
        raid.AddRemainingTotalRaidResources(new() { wood = 40 });

        raid.AddAttackingPlayerStartResources(new());
        // Added last, when stars and resources are already on the entity, so the view finds them
        // when the raid appears.
        raid.AddRaid(false);
        client.Run(2);

        // Two earned stars unlock the second star but not the third.
        Assert.Equal(
            (true, false, 40),
            (view.SecondStarUnlocked.Value, view.ThirdStarUnlocked.Value, view.AvailableWood.Value)
        );
        Assert.Equal(client.Balance.GetRaid().rerollMatchCosts, view.RerollCosts.Value);
    }
}
