/*
 * Checks the small views around the night by staging them one at a time on a running test client.
 * A test changes entities, sends actions or calls a click handler, lets frames run where the view
 * needs them, and then reads the values the view binds. For buttons, client.Asked makes the click
 * and reads the action it requested, while AssertAsksNothing covers clicks that must request none.
 * Restarts in the middle of a test show what survives closing the game.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The small views around the night that no screen has a place for yet.</summary>
public sealed class NightPanelTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test and each row of a theory, so entities
    /// changed by one case are gone in the next.
    /// </summary>
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Pairs the value a view binds with the setter of the UI flag behind it, so a new mirrored
    /// flag needs only one more row.
    /// </summary>
    [Fact]
    public void FlagsAreMirrored()
    {
        var ui = client.UI;
        (BoolViews Shown, Action<bool> Set)[] flags =
        [
            (client.Stage<StarvationUI>().isStarvationUI, on => ui.IsStarvationInfoUI = on),
            (client.Stage<LoadVillageUIBehaviour>().strangerVillageUIViews, on => ui.IsStrangerVillageUI = on),
            (client.Stage<SurvivorPanelActiveView>().isSurvivorPanelActiveViews, on => ui.IsSurvivorPanelActive = on),
            (client.Stage<NightCompletedUIBehaviour>().isSurvivorReward, on => ui.IsNewSurvivorRewardUI = on),
            (client.Stage<KillGoalProgressUIBehaviour>().hasKillGoalViews, on => ui.IsKillGoalWindow = on),
        ];

        Assert.All(flags, flag =>
        {
            // True comes first, so that false is then checked as a change back and not just as the
            // value the flag started with.
            foreach (var value in new[] { true, false })
            {
                flag.Set(value);
                client.Run();
                Assert.Equal(value, flag.Shown.Value);
            }
        });
    }

    /// <summary>
    /// Calls the handlers directly instead of tapping, so no button layout is needed. The last row
    /// reads the Reroll flag of the search, because an ordinary match search would not be enough
    /// for that button.
    /// </summary>
    [Fact]
    public void ButtonsAskForTheirActions()
    {
        var killGoal = client.Stage<KillGoalProgressUIMenu>();
        var raid = client.Stage<HUDRaidUIBehaviour>();
        (Action Click, Func<ActionEntity, bool> IsAsked)[] buttons =
        [
            (killGoal.CloseMenu, action => action.IsCloseKillGoalProgressWindowAction),
            (killGoal.CollectKillGoalReward, action => action.IsCollectKillGoalRewardAction),
            (client.Stage<DayPreparationUIBehaviour>().OnStartDayClick, action => action.IsConfirmDayPreparationAction),
            (raid.OnEndRaidClicked, action => action.IsEndRaidAction),
            (raid.OnFindAnotherMatchClicked, action => action.TryFindMatchAction.Reroll),
        ];

        Assert.All(buttons, button => Assert.True(client.Asked(button.Click, button.IsAsked)));
    }

    [Fact]
    public void TheKillGoalShowsItsChestAndPreviewsTheNext()
    {
        // The markup binds the state view into its parent, which then passes it the kill goal;
        // staged without the parent, the view would have nothing to feed it.
        var view = client.Stage<KillGoalStateView>(
            """<KillGoalInfoUIBehaviour><KillGoalStateView bind="killGoalStateViews"/></KillGoalInfoUIBehaviour>"""
        );
        // Must come first: the next lines use KillGoalInfoEntity as not null, and it is this flag
        // that brings the entity into being.
        client.UI.IsKillGoalInfo = true;
        client.UI.KillGoalInfoEntity!.ReplaceKillGoalChestLevel(3);
        client.UI.KillGoalInfoEntity.ReplaceKillGoalGoldReward(150);
        client.Run(2);
        Assert.Equal(
            (3, 150, true),
            (view.chestLevelViews.Value, view.goldRewardViews.Value, view.hasGoldRewardViews.Value)
        );

        Assert.True(client.Asked(view.GetNextKillGoalValues, action => action.IsIncrementKillGoalChestLevelAction));
        // The goal stood at chest level 3, so the preview of the next one shows 3 + 1 = 4.
        Assert.Equal(4, view.chestLevelViews.Value);
    }

    /// <summary>
    /// Stages all views in daylight and leads the same instances through preparation, fight and
    /// defeat, so they have to follow the changes and not only start out right.
    /// </summary>
    [Fact]
    public void TheViewsOfADayFollowItIntoALostNight()
    {
        var (phase, left) = (client.Stage<DayNightUIBehaviour>(), client.Stage<DayGameTimeUI>());
        var (power, day) = (
            client.Stage<VillageTotalPowerRatingUIBehaviour>(),
            client.Stage<NightPreparationDayBehaviour>()
        );
        var (defeat, repair) = (client.Stage<DefeatUIBehaviour>(), client.Stage<RepairVillageUI>());
        client.Run();
        Assert.Equal((true, false), (phase.isDayViews.Value, phase.isNightViews.Value));
        // Both sides are taken at the same game time, with no frame between them, so the remaining
        // time can be compared exactly.
        Assert.Equal(client.Core.MaxGameTime.Value - client.Now, left.GameTimeLeftViews.Value);
        // The cast drops the fraction of the rating, as the view shows whole numbers.
        Assert.Equal((int)client.Core.VillageEntity!.CorePowerRating.Value, power.totalPowerRatingViews.Value);

        // The day has to run out before the steps that follow, which go in order: preparation,
        // start of the night at difficulty index 0, then the fight.
        client.SkipTo(client.Core.MaxGameTime.Value);
        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        Assert.True(day.isPreparationViews.Value);
        client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        client.StartFight();
        Assert.Equal((false, true), (phase.isDayViews.Value, phase.isNightViews.Value));

        // The death of the main target is what loses the night. The defeat takes some frames to
        // reach the view, hence the wait on a condition instead of a fixed number of frames.
        client.Core.MainTargetEntity!.IsDead = true;
        client.RunUntil(() => defeat.isDefeatedViews.Value);
        Assert.Equal(1, defeat.defeatViews.TriggerCount);
        client.Play("tap GameOverMenu.Panel_Resize.Accept_Button.button");
        // Both values must be true in the same frame: the accepted defeat has been answered and
        // the repair of the village is on offer.
        client.RunUntil(() => defeat.receivedGameOverResponseViews.Value && repair.isRepairVillageViews.Value);
    }

    /// <summary>
    /// Walks one forecast view through all the offsets, so slots filled for one night are reused
    /// for the next.
    /// </summary>
    [Fact]
    public void AForecastShowsEveryKindOfEachNightAndHidesTheOtherSlots()
    {
        var forecast = client.Stage<NightForecastUIBehaviour>(
            """<NightForecastUIBehaviour><Use file="Templates/Night/Parts/ForecastEnemies"/></NightForecastUIBehaviour>"""
        );

        for (var offset = 0; offset < client.Balance.GetDays().days.Count; offset++)
        {
            forecast.SetForecastNightOffset(offset);
            // Comparing sequences checks order and length too, so a slot still showing from a
            // night with more kinds of enemy makes this fail.
            Assert.Equal(
                client
                    .Balance.TryGetNightByDayNumber(client.Core.Date.Day + offset)!
                    .nightDetails.unitTypeTemplateIds.Select(id => id.value),
                forecast.All<ForecastEnemyView>().Select(slot => slot.RawValue)
            );
        }
    }

    /// <summary>
    /// Compares what the result screen says was lost with what is really missing afterwards: a
    /// fallen fence, the unharvested plant and the stores.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the game is closed while it asks whether to accept the defeat
    public void TheResultOfALostNightNamesAllThatIsGone(bool isClosedInDefeat)
    {
        // The edit relies on the plant, put in just before, being the last of the buildings. Its
        // early production time gives it income to lose.
        client.RestartWith(village =>
        {
            village.Put("Plant_00", new(23, 16));
            village.building.buildings.Values.Last().lastProductionTime = new(1);
        });
        client.StartNight();
        // Read before the night is lost, since afterwards there is no harvest left to compare the
        // view with.
        var ripe = client.Building("Plant").AccumulatedStoredIncome.Value;
        client.Restart(); // the night begins anew

        // Killed only after the restart, so that the fence falls in the very night that is then
        // lost.
        client.Building("Fence").IsDead = true;
        client.LoseFight();
        if (isClosedInDefeat)
            client.Restart();
        // Staged after the possible restart, so that the view belongs to the session in which the
        // defeat is accepted.
        var losses = client.Stage<NightLossesUI>();
        // Has to be read before the tap, because accepting the defeat is what takes from the
        // stores.
        var owned = client.Owned;
        client.Play("tap GameOverMenu.Panel_Resize.Accept_Button.button");
        client.RunUntil(() => client.UI.HasStartDayInfo);

        Assert.Equal(("Fence", ripe), (losses.fallenViews.Value, losses.harvestViews.Value));
        var taken = losses.storesViews.Value;
        // Without this, a view that named no losses could match a village that lost nothing, and
        // the test would prove little.
        Assert.True(taken.resource.wood > 0);
        client.Restart();
        // Measured after another restart, so the loss shown is held against the stores as they are
        // loaded again. A resource that grew would give a negative difference, which must not
        // count as a loss.
        Assert.Equal(WalletRules.NotNegative(owned - client.Owned), taken);
    }

    /// <summary>
    /// With 280 wood in stores that hold 300 there is room for 20, so 50 looted wood lose 30. The
    /// 20 stone fit into empty stores, and the gold is a currency, to which these limits do not
    /// apply.
    /// </summary>
    [Fact]
    public void TheResultNamesTheLootThatTheStoresCannotHold()
    {
        RewardBag[] loot =
        [
            Bag(RewardBagItemGroup.Resource, (int)ResourceType.Wood, 50),
            Bag(RewardBagItemGroup.Resource, (int)ResourceType.Stone, 20),
            Bag(RewardBagItemGroup.Currency, (int)CurrencyType.Gold, 900),
        ];

        var lost = NightLootUI.FindLost(loot, Costs.Wood(280).resource, ResourceConfig.All(300));

        Assert.Equal(new Income(Costs.Wood(30)), lost);

        static RewardBag Bag(RewardBagItemGroup group, int type, int amount) =>
            new()
            {
                itemId = new() { group = group, type = type },
                amount = amount,
            };
    }

    /// <summary>
    /// Amount 0 must show the slot as bought in the night at 5 gold, and amount 1 as not bought at
    /// 6 gold. The price changes with the amount, so a view that keeps the old price fails.
    /// </summary>
    [Fact]
    public void GearTellsItsPriceBeforeTheNightWhileItIsUsedUp()
    {
        var grenade = client.Core.GetGroup(CoreMatcher.ConsumableEquippedInSlot).First();
        var entry = client.UI.CreateEntity();
        // The entry holds only the slot number of the grenade, so the view has to find the grenade
        // and its price through that slot.
        entry.AddNightPreparationConsumableActiveSlot(grenade.ConsumableEquippedInSlot.Value);
        var slot = client.Stage<NightPreparationConsumableSlotUI>();
        slot.RawValue = entry.id;

        foreach (var amount in (int[])[0, 1])
        {
            grenade.ReplaceConsumableAmount(amount);
            grenade.ReplaceCosts(Costs.Gold(5 + amount)); // as after an upgrade
            client.Run(2);
            Assert.Equal(
                (amount == 0, grenade.Costs.Value),
                (slot.isBoughtInNightViews.Value, slot.nightPriceViews.Value)
            );
        }
    }

    /// <summary>
    /// A click has two results to check: the action names the page of the shop, and a separate UI
    /// component names the building to scroll to.
    /// </summary>
    [Fact]
    public void WithoutTheirBuildingsTheUnitAndGearButtonsLeadToThemInTheShop()
    {
        (Action Click, string Family)[] buttons =
        [
            (client.Stage<HUDDayUIBehaviour>().OnUnitShopClick, "ArmyCamp"),
            (client.Stage<NightPreparationUIBehaviour>().OnGearMenuClick, "ResearchLab"),
        ];
        client.AssertAsksNothing(buttons[1].Click); // the farmhouse is too small for a lab
        // Level 5 lets the lab be built. Before this the gear button, second in the array, had
        // nothing in the shop to lead to.
        client.Core.MainTargetEntity!.ReplaceLevel(5);

        Assert.All(buttons, button =>
        {
            var page = client.Asked(button.Click, action => action.OpenShopMenuAction.Type);
            Assert.Equal(
                (ShopMenuCategoryItemType.Buildings, $"json/buildings/Building_{button.Family}_00"),
                (page, client.UI.ScrollToShopTemplateIdItem.TargetTemplateId.value)
            );
        });
    }

    /// <summary>
    /// Only the night is replaced: the difficulty index 1 still comes from the prepared night.
    /// </summary>
    [Fact]
    public void ATypedNightIsStartedInPlaceOfThePreparedOne()
    {
        // The attribute nightIdField names the input field in the markup; without that match the
        // field used below would be null.
        var view = client.Stage<StartNightUIBehaviour>(
            """<StartNightUIBehaviour nightIdField="Typed"><InputField name="Typed"/></StartNightUIBehaviour>"""
        );
        client.UI.CreateNightPreparationInfo(client.Tonight, 1);
        client.Run(2);
        view.nightIdField!.Text = "json/nights/Night_003";

        Assert.Equal(
            ("json/nights/Night_003", 1),
            client.Asked(view.OnButtonClicked, action =>
                (action.StartNightAction.nightTemplateId.value, action.StartNightAction.difficultyIndex)
            )
        );
    }

    /// <summary>
    /// The tuple stands for menu, campaign tab and raid tab. Closing clears all three flags, so the
    /// tab to reopen has to be remembered apart from them.
    /// </summary>
    [Fact]
    public void TheNightMenuOpensOnTheTabThatItWasClosedOn()
    {
        client.Act(action => action.IsOpenNightCampaignAction = true);
        Assert.Equal((true, true, false), Shown());
        client.Act(action => action.IsOpenRaidMenuAction = true);

        client.Play("close NightMenu\nwait 0.5s");
        Assert.Equal((false, false, false), Shown());
        client.Play("open NightMenu\nwait 0.5s");

        Assert.Equal((true, false, true), Shown());

        (bool, bool, bool) Shown() => (client.UI.IsNightMenu, client.UI.IsNightCampaignUI, client.UI.IsNightRaidUI);
    }

    [Fact]
    public void AFinishedRaidIsReportedToServerAndSimulation()
    {
        var statistics = client.Contexts.Contexts.statistics;
        // Fresh contexts hold nothing but what the system writes, which lets Single prove that
        // exactly one message and one command came out.
        var (messages, commands) = (new MessageContext(), new CommandContext());
        var system = new Interface.FinishRaidSystem(statistics, messages, commands, client.Services.Client);
        var replay = new RaidReplayData { spawnedUnits = [] };

        statistics.ReplaceRaidResult(replay);
        system.Execute();

        Assert.IsType<FinishRaidMessage>(messages.GetGroup(MessageMatcher.Message).Single().Message.Value);
        // Checks for the same list object, so the command must carry the replay's units themselves
        // and not a copy.
        Assert.Same(
            replay.spawnedUnits,
            commands.GetGroup(CommandMatcher.FinishRaidCommand).Single().FinishRaidCommand.SpawnedUnits
        );
    }

    /// <summary>
    /// The first click fails at once for want of units and the second starts a search.
    /// </summary>
    [Fact]
    public void ARaidSearchNeedsUnitsAndHearsOnlyOfItsOwnOutcome()
    {
        var view = client.Stage<RaidNightUIBehaviour>();
        view.OnFindMatchClicked();
        Assert.Equal(1, view.failedBecauseNoUnits.TriggerCount);

        client.Meta.ReplaceCurrentUnitStorage(3);
        view.OnFindMatchClicked();
        // A foreign action is confirmed while the view's own search is cancelled. A view that
        // listened to any action would count a success here.
        client.Actions.CreateEntity().IsConfirmed = true;
        client.Actions.GetEntities(ActionMatcher.TryFindMatchAction).Single().IsCancelled = true;

        Assert.Equal((0, 1), (view.success.TriggerCount, view.fail.TriggerCount));
    }

    /// <summary>
    /// There are no units and no camp here, so the click can only lead on to the unit shop, and
    /// only from level 2.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void OnlyAFarmhouseThatAllowsACampLeadsFromTheMapToTheRaiders(int level, bool leads)
    {
        client.Core.MainTargetEntity!.ReplaceLevel(level);
        client.Stage<RaidNightUIBehaviour>().OnFindMatchClicked();
        Assert.Equal(leads, client.Contexts.Button.HasClickUnitShop);
    }

    /// <summary>
    /// The call with false must leave the trigger alone, so two calls add up to a count of 1.
    /// </summary>
    [Fact]
    public void TheSurvivalPageIsSetOffOnlyWhenItShows()
    {
        var view = client.Stage<SurvivalNightUIBehaviour>();
        view.IsNightSurvivalUIChanged(false);
        view.IsNightSurvivalUIChanged(true);
        Assert.Equal(1, view.SurvivalUITriggered.TriggerCount);
    }

    /// <summary>
    /// The view learns its step through the entity id given to Setup, and marks that same entity as
    /// played when the animation ends.
    /// </summary>
    [Fact]
    public void TheStepToTheNextNightIsShownAndReportedAsPlayed()
    {
        var view = client.Stage<NightProgressAnimationEntityStateView>();
        client.UI.ReplaceNightProgressAnimation(2, 3, true);
        var step = client.UI.NightProgressAnimationEntity!;
        view.Setup(step.id);

        view.PlayedAnimation();

        Assert.Equal(
            (2, 3, true),
            (view.LastDayViews.Value, view.NextDayViews.Value, step.IsNightProgressAnimationPlayed)
        );
    }

    [Fact]
    public void AMissionListsOnlyItsOwnSlots()
    {
        var list = client.Stage<MissionPreparationAssignableSurvivorsGroupView>(
            """
            <MissionPreparationAssignableSurvivorsGroupView><item>
              <AssignableSurvivorView assignableSurvivorController="."><AssignableSurvivorController/></AssignableSurvivorView>
            </item></MissionPreparationAssignableSurvivorsGroupView>
            """
        );
        // This entry has survivor info but lacks the flag that ties it to the mission, so the list
        // must leave it out.
        client.UI.CreateEntity().AddAssignedSurvivorInfo(SurvivorId.Empty);
        var slot = client.UI.CreateEntity();
        slot.IsMissionPreparationAssignable = true;
        slot.AddAssignedSurvivorInfo(Acting.Mara);
        client.Run(3);

        Assert.Equal(Acting.Mara, Assert.Single(list.All<AssignableSurvivorController>()).SurvivorId);
    }

    /// <summary>
    /// The weapon being dragged is the one that survivor 2 carries, so it differs from that of
    /// survivor 1 and is the same as his own.
    /// </summary>
    [Fact]
    public void ADraggedWeaponIsComparedWithTheCarriedOneAndGoesWithTheFinger()
    {
        var (mara, odell) = (AccountOf(1), AccountOf(2));
        var (view, drops) = (client.Stage<DraggedWeaponUI>(), 0);
        var (dragged, carried) = (
            client.Meta.TryGetEntityWithEquippedBy(odell)!,
            client.Meta.TryGetEntityWithEquippedBy(mara)!
        );
        view.SetUp(dragged.id, () => drops++);

        // The difference is dragged minus carried, so it is negative when the dragged weapon is
        // the weaker one.
        view.EnableContextCompareForSurvivor(mara);
        Assert.Equal(
            (false, DamageOf(dragged) - DamageOf(carried)),
            (view.sameWeaponViews.Value, view.damageDifferenceViews.Value)
        );
        // The first comparison is ended before the next begins, as when the finger moves from one
        // survivor to another.
        view.DisableContextCompareForSurvivor(mara);
        view.EnableContextCompareForSurvivor(odell);
        Assert.Equal((true, 0), (view.sameWeaponViews.Value, view.damageDifferenceViews.Value));

        // The test holds no finger down, so the drag ends in these frames: the callback runs once
        // and the view is destroyed.
        client.Run(2);
        Assert.Equal((1, true), (drops, view.IsDestroyed));

        MetaEntityId AccountOf(int survivor) => client.Core.GetEntityWithSurvivor(new(survivor)).ActiveSurvivor.Value;
        float DamageOf(MetaEntity weapon) => client.Balance.GetWeapon(weapon.WeaponTemplate.Value).damage;
    }

    [Theory]
    [InlineData("ArmyCamp", "The camp isn't finished yet.")]
    [InlineData("ResearchLab", "still being built")]
    public void WhileTheirBuildingIsASiteTheUnitAndGearButtonsSaySo(string family, string reason)
    {
        // High enough for a lab, so the unfinished site is what stops the click and not the level
        // of the farmhouse.
        client.Core.MainTargetEntity!.ReplaceLevel(5);
        // The build takes 60 seconds from now and the test waits only half a second, so the site
        // is still unfinished when the message is read.
        client.Services.Simulation.BuildingSites.CreateSite(
            new(900),
            new($"json/buildings/Building_{family}_00"),
            new(23, 22),
            rotated: false,
            BuildRules.CreateAction(BuildActionType.Build, client.Now, client.Now.AddSeconds(60), Acting.Mara),
            experience: 0
        );

        client.AssertAsksNothing(
            family == "ArmyCamp"
                ? client.Stage<HUDDayUIBehaviour>().OnUnitShopClick
                : client.Stage<NightPreparationUIBehaviour>().OnGearMenuClick
        );

        client.Wait(0.5f);
        Assert.Contains(reason, Toast);
    }

    [Fact]
    public void MoreResearchUpgradesTheLabIfThereIsOne()
    {
        Singletons.MenuService.OpenGear_PopUp();
        client.Wait(1);
        var menu = One<GearDetailsMenuUI>();
        client.AssertAsksNothing(menu.OnMoreResearchClicked);

        // Puts up a finished lab without a building site, since the button needs a lab that can be
        // upgraded.
        client.Services.Simulation.BuildingSites.CreateBuilding(
            new(900),
            new("json/buildings/Building_ResearchLab_00"),
            new(23, 22),
            rotated: false
        );

        Assert.Equal(
            client.Building("ResearchLab").id,
            client.Asked(menu.OnMoreResearchClicked, action => action.UpgradeBuildingAction.CoreEntityId)
        );
    }
}
