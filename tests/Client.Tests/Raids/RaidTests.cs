/*
 * Takes a client through raids: preparing, dropping units, running out of time, returning home,
 * and asking for revenge. FindVillage does the common setup: it restarts the client with three
 * walkers and full wood, moves the camera, and opens the raid through the transition screen, so
 * its callers begin in the preparation phase. Drop then sends a spawn at a board position and lets
 * frames pass. The Raid and Walkers properties read from the current client at every use, which
 * matters because restarting assigns the client field again. The outpost and inbox tests do
 * without FindVillage and set up what they need themselves.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>From the map to a deserted village and back, without a window.</summary>
public sealed class RaidTests : IDisposable
{
    const int Army = 3;

    static readonly TemplateId walker = new("json/units/Unit_Zombie_Default");
    /// <summary>
    /// A place in the village where a drop is accepted once a unit is selected.
    /// </summary>
    static readonly Vector2 dark = new(3, 3);

    /// <summary>
    /// Not readonly, because the result of RestartWith is assigned back to it.
    /// </summary>
    TestClient client = TestClient.Start();
    /// <summary>
    /// Set by FindVillage just before it leaves home; meaningless in tests that do not call it.
    /// </summary>
    Rect leftView;

    CoreEntity Raid => client.Core.RaidEntity!;
    CoreEntity Walkers => client.Core.GetEntityWithSpawnableUnit(walker);

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheFirstDropInTheDarkStartsTheRaidOnce()
    {
        FindVillage();
        Assert.True(Raid is { Raid.IsShadowVillage: true, HasPrepareRaid: true });
        // The raider's stores are full of wood.
        var stakes = SceneObject.FindAll<RaidTargetUIBehaviour>().Single().LostViews.Value.resource;
        // The stakes must name the raid's full wood even though the raider has no room left for
        // it.
        Assert.Equal(Raid.TotalRaidResources.Value.wood, stakes.wood);

        // Nothing is selected yet, so a place that is otherwise valid is refused.
        Drop(dark);
        Assert.Equal("Choose who goes first.", Showing.Toast);
        client.Send(command => command.AddSelectCommand(Walkers.id));
        // Four units beside the main target is inside the village, not in the dark.
        Drop(client.Core.MainTargetEntity!.Transform.Value.Position + new Vector2(4, 0));
        Assert.Equal("They only come out of the dark.", Showing.Toast);
        Drop(new(-20, 3));
        Assert.Equal("That is too far away.", Showing.Toast);
        // None of the three refused drops may cost a unit or end the preparation.
        Assert.Equal((Army, true), (Walkers.CurrentAvailableCount.Value, Raid.HasPrepareRaid));

        // The log may already hold such lines, so only the increase is compared.
        var start = client.Log.Count(IsStart);
        // Counts 2, 1, 0: each drop takes one walker, and the preparation is over from the first
        // drop on.
        for (var left = Army - 1; left >= 0; left--)
        {
            Drop(dark);
            Assert.Equal((left, false), (Walkers.CurrentAvailableCount.Value, Raid.HasPrepareRaid));
        }
        // Three drops, but just one start is sent.
        Assert.Equal(start + 1, client.Log.Count(IsStart));
        // The same place was too far away before. With no units left, the lack of raiders is
        // reported first.
        Drop(new(-20, 3));
        Assert.Equal("All your raiders are out there.", Showing.Toast);

        static bool IsStart(string line) => line.Contains("SEND: StartPendingRaid", StringComparison.Ordinal);
    }

    [Fact]
    public void WhatTheGuardsOfTheVillageShootIsMadeBeforeTheFight()
    {
        // So many frames show one between the beginning of the raid and the arrival of its village.
        FindVillage(framesPerSecond: 144);

        // Every effect of the fight must have its template in the pool by the time the loading is
        // over, or it would have to be made during the fight.
        Assert.All(CombatViews.Of(client.Core, client.Meta).Circular.Keys, effect =>
            Assert.True(Singletons.SceneObjectPool.HasTemplate(effect), effect)
        );
    }

    [Fact]
    public void WithoutADropTheRaidStartsByItselfAndIsLostWhenItsTimeIsOver()
    {
        FindVillage();
        // Lets the preparation time run out without a drop; the frames that follow let the client
        // notice it.
        client.Skip(TimeSpan.FromSeconds(61));
        client.RunUntil(() => Raid.HasRaidStarted);

        client.Skip(TimeSpan.FromSeconds(client.Balance.GetRaid().raidDurationSeconds));
        client.RunUntil(() => Raid.HasRaidEnd);
        client.Wait(1);
        client.Play("tap HUD_Raid.Return_Button.button");

        client.RunUntil(() => client.Shows("HUD_Day"));
        // No walker was dropped, so the lost raid must leave all three in the army.
        Assert.Equal(Army, client.Meta.GetEntities(MetaMatcher.TrainedUnit).Sum(unit => unit.TrainedUnit.Amount));
    }

    [Fact]
    public void ARaidShowsTheWholeVillageAndTheWayHomeTheViewThatWasLeft()
    {
        FindVillage();
        var seen = Camera.Main!.VisibleArea;
        Assert.All(client.Core.GetGroup(CoreMatcher.PlayerBuildingGroup), building =>
        {
            var place = BoardSpace.ToWorld(building.Transform.Value.Position);
            // Board positions are converted to world space first, since the camera's visible area
            // is given there.
            Assert.True(seen.Contains(new(place.X, place.Y)));
        });

        client.Play("tap HUD_Raid.Home_Button.button\nwait HUD_Day\nwait gone TransitionScreen");
        // FindVillage has moved the camera from where it started, so returning to the starting
        // view instead of the remembered one would fail here.
        Assert.Equal(leftView, Camera.Main.VisibleArea);
    }

    [Fact]
    public void WhoStillLooksForAnotherVillageWhenTheRaidBeginsDoesNotEndIt()
    {
        FindVillage();
        client.Play("wait gone TransitionScreen");
        // The point is taken while the button can still be pressed. By the time of the tap the
        // raid has begun and the button for ending it is shown, so a late press must not be taken
        // for that one.
        var next = ControlIds.PressPoint(ControlIds.Find("HUD_Raid.Find_Another_Match_Button.button")!)!.Value;
        client.Skip(TimeSpan.FromSeconds(61));
        client.RunUntil(() => client.Shows("HUD_Raid.End_Raid_Button.button"));

        // PressPoint and the tap script count the height from opposite edges: on a screen 720
        // high, a point at Y 100 is tapped at 620.
        client.Play($"tap {next.X},{Screen.Height - next.Y}\nwait 1s");
        Assert.False(Raid.HasRaidEnd);
    }

    [Fact]
    public void RevengeWithoutRaidersLeadsFromTheInboxToTheirTraining()
    {
        client.Core.MainTargetEntity!.ReplaceLevel(2);
        client.Play("open InboxMenu\nwait 0.5s");

        // No raiders were trained, so the click cannot lead to a raid; it has to close the inbox
        // and ask for the unit shop.
        client.Stage<RaidSummaryView>().OnRevengeButtonClicked();
        client.Wait(1);

        Assert.Equal((true, false), (client.Contexts.Button.HasClickUnitShop, client.UI.IsInboxMenu));
    }

    [Fact]
    public void AnOutpostIsVisitedWhileItsUnitsRoamIt()
    {
        client = client.RestartWith(village =>
            village.building.buildings[new(1)].templateId = new("json/buildings/Building_MainBuilding_03")
        );
        var ferry = client.Meta.GetEntityWithSubVillage("ferry");
        Assert.Equal("json/units/Unit_Brute_Default", ferry.UnitUnlocks.Values.Single().id);

        client.Services.MenuService.OpenTransitionScreen(
            new TransitionScreenLoadSubVillageJob(ferry.SubVillageId.Value)
        );
        // Both conditions are needed: the first tells that the outpost is the current village, the
        // second that its loading has finished.
        client.RunUntil(() => client.Core.IsSubVillage && !client.UI.HasLoadingProcess);
        client.Wait(1);

        var brutes = SceneObject.FindAll<TrainedUnitPathfindingView>();
        Assert.NotEmpty(brutes);
        Assert.False(client.Core.IsStrangerVillage);
    }

    /// <summary>
    /// Revenge is offered only in the second row. The others each break one condition: the player
    /// was the attacker, the other belongs to his own clan, or the raid can no longer be revenged.
    /// The stars vary alongside to cover one, two and three.
    /// </summary>
    [Theory]
    [InlineData(true, true, 1, "owls", false)]
    [InlineData(false, true, 2, "owls", true)]
    [InlineData(false, true, 2, "wrens", false)] // his own clan
    [InlineData(false, false, 3, "owls", false)] // it was taken already
    public void WhoWasRaidedIsOfferedRevengeInTheInbox(
        bool wasAttack,
        bool canBeRevenged,
        int stars,
        string clan,
        bool isOffered
    )
    {
        var (self, other, id) = (client.Core.PlayerId.Value, new PlayerId("ben"), new RaidId("raid"));
        var (raid, mail) = (client.Meta.CreateEntity(), client.Meta.CreateEntity());
        raid.AddRaidId(id);
        // The attacker comes first and the defender second, so wasAttack decides on which side the
        // player stands.
        raid.AddRaidSummary(
            wasAttack ? self : other,
            wasAttack ? other : self,
            VillageId.Empty,
            0,
            new()
            {
                starsEarned = stars,
                replayData = new() { spawnedUnits = [] },
            },
            canBeRevenged
        );
        // The letter carries just the raid id; the row has to find the summary through it.
        mail.AddMailInfo(new() { type = MailBodyTypes.RaidSummaryMail, raidId = id });

        var row = client.Stage<SortedInboxItemUI>("<Use file='Templates/Social/Mail'/>");
        row.Setup(mail.id);
        client.Wait(0.5f);

        // The clans become known after the letters.
        client.Meta.LoadedPlayerEntity!.AddPublicClanMemberInfo(new("wrens"), ClanRole.Member, 0, new());
        // Ben's entity is not created by the test itself; the client must have made it by now. His
        // clan arrives after the row was set up, so the offer has to react to the change.
        client.Meta.GetEntityWithPlayerId(other).AddPublicClanMemberInfo(new(clan), ClanRole.Member, 0, new());
        client.Wait(0.2f);

        var summary = row.GetInChildren<RaidSummaryView>()!;
        Assert.Equal(client.Meta.GetEntityWithPlayerId(other).id, summary.Player.Value);
        // The first star is lit in every row, as the data has no raid without stars. Two stars
        // give (true, true, false).
        Assert.Equal(
            (true, stars > 1, stars > 2),
            (summary.FirstStarUnlocked.Value, summary.SecondStarUnlocked.Value, summary.ThirdStarUnlocked.Value)
        );
        Assert.Equal(isOffered, row.All<Button>().Any(button => button.Name == "Revenge_Button"));
    }

    /// <summary>
    /// Leaves the client in the preparation phase of a raid. The order matters: restart first, then
    /// frame rate and camera, and the view is recorded before the transition opens.
    /// </summary>
    void FindVillage(int framesPerSecond = 30)
    {
        var kind = client.Balance.GetUnit(walker).subUnitType;
        client = client.RestartWith(village =>
        {
            village.units.trainedUnits[kind] = new() { unitTemplateId = walker, availableCount = Army };
            // Wood is filled exactly to the storage limit, so nothing that is looted would fit.
            village.resource.wood = VillageRules.GetStorage(village, TestWorld.ReadBalance()).wood;
        });
        client.SetFrameRate(framesPerSecond);
        Camera.Main!.Transform.Position += new System.Numerics.Vector3(-8, 6, 0);
        // One frame lets the moved camera take effect before its visible area is read.
        client.Run();
        leftView = Camera.Main.VisibleArea;
        client.Services.MenuService.OpenTransitionScreen(new TransitionScreenRaidPlayerJob(reroll: false, false));
        // The HUD alone is not enough; the pools for the fight and the loading must be finished as
        // well.
        client.RunUntil(() => client.Shows("HUD_Raid") && client.UI.IsCombatPoolsReady && !client.UI.HasLoadingProcess);
    }

    /// <summary>
    /// Lets six frames pass, so that the toast, the unit count and the state of the raid can be
    /// read as soon as it returns.
    /// </summary>
    void Drop(Vector2 place)
    {
        ViewContexts.NewAction().AddSpawnRaidUnitAction(place);
        client.Run(6);
    }
}
