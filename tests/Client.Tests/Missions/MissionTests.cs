/*
 * Plays missions from the offer to the reward on a running client: sending survivors, rushing,
 * finishing, opening cases and buying slots. Offer fills the slots by a restart, and Send then
 * goes through the preparation pop-up as a player would. The tests steer either by actions, which
 * Act creates, or by play scripts that tap controls. Several end with AssertSurvivesARestart, so
 * that what the client shows is also what was saved.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MissionTests : IDisposable
{
    const string OpenCase = "Mission_Completed.Open_Cases_Button.button";

    static readonly TemplateId firstSlot = new("json/missionSlots/MissionSlot_1");
    static readonly MissionId errand = new(1);
    static readonly MissionId second = new(2);

    /// <summary>
    /// Not readonly, because RestartWith returns the client to go on with.
    /// </summary>
    TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Looked up on each use, since a restart gives the mission a new entity. This getter expects
    /// the mission to exist, while the checks for one that is gone use TryGetEntityWithMission.
    /// </summary>
    CoreEntity Mission => client.Core.GetEntityWithMission(errand);
    bool IsFinishing => client.UI.HasFinishMissionInfo;

    [Fact]
    public void AMissionBringsItsLootOnceAndItsSurvivorHome()
    {
        Offer("Scout");
        Send(Acting.Odell);
        Assert.False(client.UI.HasMissionPreparationPopup);
        Assert.Equal(SurvivorStatusType.Mission, StatusOf(Acting.Odell));

        // One second past the end, so that the mission is surely over.
        client.SkipTo(Mission.ActiveMission.EndTime.AddSeconds(1));
        client.Act(action => action.AddFinishMissionAction(errand, client.Now, false));
        client.RunUntil(() => client.UI.Mission_CompletedEntity is { HasUIMenuReference: true });
        client.Wait(0.5f);
        // The loot has to be read before the tap below, because finishing removes the entity that
        // lists it.
        var (before, loot) = (client.Owned, Loot());
        Assert.NotEqual(Income.Empty, loot);
        Assert.Equal(SurvivorStatusType.Available, StatusOf(Acting.Odell));
        // This mission brings no case, so the button for opening one must not show.
        Assert.False(client.Shows(OpenCase));

        client.Play("tap Mission_Completed.Finish_Button.button");
        client.Wait(0.5f);

        // Exact equality shows that the loot came once: a second payment would add it again.
        Assert.Equal(before + loot, client.Owned);
        Assert.Null(client.Core.TryGetEntityWithMission(errand));
        Assert.False(IsFinishing || client.UI.IsMission_Completed);
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void ACaseFromAMissionIsOpenedAndLeadsBackToTheMissions()
    {
        client = client.RestartWith(village =>
        {
            village.Offer("Supplies");
            // The mission is written into the save as already over, from 1 to 2, and with a chance
            // of 1 it can't fail. The survivor's status has to match the mission he is assigned
            // to.
            var mission = village.mission.missions[errand];
            (mission.startTime, mission.endTime, mission.successChance) = (new(1), new(2), 1);
            mission.assignedSurvivorIds = [Acting.Odell];
            village.survivor.survivors[Acting.Odell].status = SurvivorStatusType.Mission;
        });
        var before = CountGear();
        client.Play($"open MissionMenu\nwait 1s\ntap MissionMenuItemUI.button\nwait {OpenCase}\nwait 0.5s");

        // The menu is asked for directly and then by a tap on the button, so the request comes
        // twice. Only one case may be opened.
        Showing.One<MissionCompletedUIBehaviour>().OpenLootCaseMenu();
        client.Play($"tap {OpenCase}\nwait 1s");
        Assert.Equal((true, false), (client.UI.IsLoot_Case_Menu, client.UI.IsMission_Completed));
        Assert.Equal("ValuableBag", Showing.One<LootCaseSteps>().rewards.lootTypeViews.Value);
        client.Play("tap LootCaseMenu.NextButton\nwait 1s\ntap LootCaseMenu.NextButton\nwait 1s");

        Assert.Equal((false, true), (client.UI.IsLoot_Case_Menu, client.UI.MissionMenuEntity!.IsUIMenuActive));
        Assert.Equal(before + 1, CountGear());
        client.AssertSurvivesARestart();

        // Sums the amounts instead of counting entities, so one more piece of a kind already owned
        // counts too.
        int CountGear() => client.Core.GetGroup(CoreMatcher.ConsumableAmount).Sum(gear => gear.ConsumableAmount.Value);
    }

    [Theory]
    [InlineData("Cancel", 12)]
    [InlineData("Buy", 2)]
    public void AnotherSlotIsPaidOnlyAfterAYes(string answer, int left)
    {
        client.RestartWith((player, _) => player.currency.gem = 12);

        client.Play("open MissionMenu\nwait 1s\ntap MissionSlotMenuItemUI.Slot_Locked.Buy_Button.button\nwait 0.5s");
        // Opening the question costs nothing. Only Buy takes the 10 gems, which leaves 2 of 12.
        Assert.Equal(12, client.Owned.currency.gem);
        Assert.Contains("One more slot", ViewStage.TextsOf(Showing.One<ConfirmBuyCurrenciesPopUp>()));

        client.Play($"tap BuyCurrency_PopUp.Pannel_Resize.{answer}_Button.button\nwait 1s");
        Assert.Equal(left, client.Owned.currency.gem);
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void OnlyOneMissionIsFinishedAtATimeAndARushIsPaidOnce()
    {
        Offer("Wood", "Scout");
        Send(Acting.Odell);
        Send(Acting.Mara, second);
        client.Act(action => action.AddRushMissionAction(errand));
        // Purse and price are noted before the confirmation, since the payment changes the one and
        // closes the pop-up that holds the other.
        var (before, price) = (client.Owned.currency, client.UI.CostsForRushMissionInfo.RemainingCosts.currency);
        Assert.NotEqual(default, price);

        // Both confirmations are waiting when the third is sent, so the same rush is asked for
        // twice at once. The price may be taken a single time.
        client.Actions.CreateEntity().AddConfirmRushMissionAction(errand);
        client.Actions.CreateEntity().AddConfirmRushMissionAction(errand);
        client.Act(action => action.AddConfirmRushMissionAction(second));
        client.Act(action => action.AddFinishMissionAction(second, client.Now, false));

        Assert.Equal(before - price, client.Owned.currency);
        // The second mission was both rushed and finished by action, yet the first keeps its place
        // until it is confirmed.
        Assert.Equal(errand, client.UI.FinishMissionInfo.MissionId);
        Assert.False(client.UI.HasRushMissionInfo || client.UI.IsRushMission_PopUp);

        // Confirming the first mission clears the way, and only then does a rush of the second
        // open its pop-up.
        client.Act(action => action.AddConfirmMissionCompletedAction(errand, []));
        client.Act(action => action.AddRushMissionAction(second));
        Assert.True(client.UI.HasRushMissionInfo);
        client.Play("key Escape");
        client.Run(6);
        Assert.False(client.UI.HasRushMissionInfo || client.UI.IsRushMission_PopUp);
    }

    [Fact]
    public void AtNightfallWithNobodyHomeAndNoGoldAPartyComesBack()
    {
        Offer("Survivor");
        client.SkipTo(client.Core.MaxGameTime.Value.AddSeconds(-200));
        // Food is set after the skip, so that the party can be sent just before nightfall.
        client = client.RestartWith(village => village.resource.food = 100);
        Send(Acting.Mara, errand, Acting.Odell);
        client.SkipTo(client.Core.MaxGameTime.Value);
        // Subtracting all that is owned leaves nothing, so the rush below can't be paid for.
        client.Services.CurrenciesAndResourcesService.Subtract(client.Owned.currency);

        client.Act(action => action.AddRushMissionAction(errand));
        client.Act(action => action.AddConfirmRushMissionAction(errand));
        client.Act(action => action.AddConfirmMissionCompletedAction(errand, []));

        // One of the two is enough: somebody has to be home for the night to start.
        Assert.Contains(SurvivorStatusType.Available, new[] { StatusOf(Acting.Mara), StatusOf(Acting.Odell) });
        client.StartNight();
    }

    [Fact]
    public void AnOfferThatRunsOutStaysUntilItsPopUpIsClosed()
    {
        Offer("Scout");
        var soon = client.Now.AddSeconds(600);
        // The slot's next roll is set to a moment that comes while the preparation is open. The
        // offer has to outlast it there, and go once the pop-up is closed.
        client = client.RestartWith(village => village.mission.slots[firstSlot].nextRollGameTime = soon);
        client.Act(action => action.AddOpenMissionPreparationAction(Mission.id));
        client.Wait(7);
        Assert.True(client.UI.HasMissionPreparationPopup);

        client.Act(action => action.AddCloseMissionPreparationAction(Mission.id));
        client.RunUntil(() => client.Core.TryGetEntityWithMission(errand) is null);
    }

    [Fact]
    public void ACardPromisesNoMoreTimeThanItsSlot()
    {
        Offer("Scout");
        var end = client.Now.AddSeconds(6000);
        client = client.RestartWith(village =>
        {
            village.mission.slots[firstSlot].nextRollGameTime = end;
            // The mission itself would last far longer than its slot, so the card must show the
            // slot's end, the earlier of the two.
            village.mission.missions[errand].availableUntil = new(90_000);
        });
        client.Play("open MissionMenu\nwait 1s");

        var card = SceneObject.FindAll<MissionMenuItemUI>().Single(card => card.MissionId == errand);
        Assert.Equal((end - client.Now).seconds, card.missionAvailabilityViews.Value);
    }

    /// <summary>No menu opens this pop-up. A scene may show it for one of its missions.</summary>
    [Fact]
    public void EachSurvivorRaisesTheChancesOfAMission()
    {
        Offer("Scout");
        var popUp = client.Stage<MissionInfoPopUpBehaviour>(
            """
            <MissionInfoPopUpBehaviour layout="Row" active="false" firstAssignedSurvivor="First" secondAssignedSurvivor="Second">
              <AssignableSurvivorController name="First"/>
              <AssignableSurvivorController name="Second"/>
            </MissionInfoPopUpBehaviour>
            """
        );
        // The pop-up is built inactive so that its mission is set before it wakes.
        popUp.MissionId = errand;
        popUp.SceneObject.SetActive(true);
        var places = client.UI.GetEntities(UIMatcher.AssignedSurvivorInfo);

        client.Act(action => action.AddChangeAssignedSurvivorInfoAction(places[0].id, Acting.Mara));
        var alone = popUp.successChanceViews.Value;
        client.Act(action => action.AddChangeAssignedSurvivorInfoAction(places[1].id, Acting.Odell));
        // Checks two things at once: one survivor gives a chance of at least 0.01, and the second
        // adds at least another 0.01.
        Assert.InRange(alone, 0.01f, popUp.successChanceViews.Value - 0.01f);

        popUp.SceneObject.SetActive(false);
        client.Run();
        // Hiding the pop-up has to remove the places it created, or they would be left behind
        // without a view.
        Assert.Empty(client.UI.GetEntities(UIMatcher.AssignedSurvivorInfo));
    }

    [Fact]
    public void ADeveloperCanFinishAMissionThatStillRuns()
    {
        Offer("Scout");
        Send(Acting.Odell);
        new SceneObject("Missions").Add(new StartMissionDebugUI());
        // The tool's buttons need two frames before they can be pressed. Refresh then has to come
        // first, because it lists the running missions.
        client.Run(2);

        client.Host.Press("Refresh.Refresh.button");
        client.Run(2);
        client.Host.Press("\"Finish 0.Finish 0.button\"");

        client.RunUntil(() => client.UI.Mission_CompletedEntity is { HasUIMenuReference: true });
        Assert.True(client.Main.IsPlaying);
    }

    SurvivorStatusType StatusOf(SurvivorId id) => client.Core.GetEntityWithSurvivor(id).SurvivorStatus.Value;

    /// <summary>
    /// Adds up the bags of the finished mission. A bag outside the Resource group is counted as
    /// gold, so the sum is right only for loot made of resources and gold.
    /// </summary>
    Income Loot() =>
        client
            .UI.FinishMissionInfoEntity!.FinishedMissionRewardInfo.Loots.SelectMany(loot => loot.rewardBags)
            .Aggregate(Income.Empty, (sum, bag) =>
                sum
                + (
                    bag.itemId.group == RewardBagItemGroup.Resource
                        ? new Income(ResourceConfig.Of((ResourceType)bag.itemId.type, bag.amount))
                        : Income.Gold(bag.amount)
                )
            );

    /// <summary>Fills the slots, which a new player has yet to open.</summary>
    void Offer(params string[] names) => client = client.RestartWith(village => village.Offer(names));

    /// <summary>
    /// Sends the leader through the real pop-up and its button, and fails if the mission hasn't
    /// started half a second later. Without a mission it takes errand, and without a companion the
    /// second place gets the default id, which means nobody.
    /// </summary>
    void Send(SurvivorId leader, MissionId? mission = null, SurvivorId companion = default)
    {
        // The entity is kept from before the start, so the last check asks the same one that was
        // offered.
        var offer = client.Core.GetEntityWithMission(mission ?? errand);
        client.Act(action => action.AddOpenMissionPreparationAction(offer.id));
        var places = client
            .UI.GetEntitiesWithDependency(client.UI.MissionPreparationPopupEntity!.id)
            .Where(entity => entity.HasAssignedSurvivorInfo)
            .ToList();
        Assert.Equal(2, places.Count);
        client.Act(action => action.AddChangeAssignedSurvivorInfoAction(places[0].id, leader));
        client.Act(action => action.AddChangeAssignedSurvivorInfoAction(places[1].id, companion));
        client.Play("tap AssignBuilder_PopUp.Panel_Resize.Assigned_Button_Build.button");
        client.Wait(0.5f);
        Assert.True(offer.HasActiveMission);
    }
}
