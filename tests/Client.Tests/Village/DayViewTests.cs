/*
 * Sets state in the game's Core, Meta or UI, lets the client run and checks the values that a view
 * then holds, or calls a view's button method and checks which action it asks for. Some views are
 * taken from the running game, while others are placed with client.Stage or created directly. A
 * Run or Wait after a change gives the views time to catch up before they are read. Each test case
 * has its own client, so changed balance data, currencies or services do not reach the next case.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The counters, the offers to pay for time, and the small views that mirror one component.</summary>
public sealed class DayViewTests : IDisposable
{
    const string OfferTheEvening = "tap HUD_Day.TimeBar.Skip_To_End_Button.button\nwait 0.5s";

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Eating exactly what is stored is still no hunger. With 40 stored, 40 eaten gives no warning
    /// and 41 does.
    /// </summary>
    [Fact]
    public void HungerIsWarnedOfOnlyWhileMoreIsEatenThanStored()
    {
        var bar = One<VillageFoodUIBehaviour>();
        var stored = client.Owned.resource.food;
        Assert.Equal(stored, bar.foodViews.Value);

        client.Core.ReplaceFoodConsumption(stored);
        client.Run();
        Assert.False(bar.starvationWarning.Value);
        client.Core.ReplaceFoodConsumption(stored + 1);
        client.Run();
        Assert.True(bar.starvationWarning.Value);
        // Removed while the warning is on, to show that a missing component switches it off rather
        // than leaving the last value standing.
        client.Core.RemoveFoodConsumption();
        client.Run();
        Assert.False(bar.starvationWarning.Value);
    }

    [Fact]
    public void TheSunDraggedToTheEndIsAFreeSkipAndADayWithoutLengthHasNoProgress()
    {
        // The drag goes far enough to the right that the target becomes the end of the day itself,
        // which changes the skip's type to Free.
        client.Play("wait HUD_Day.TimeBar.SliderBack.Slider\ndrag 490,104 to 1000,104 in 0.3\nwait 0.5s");
        var skip = client.UI.TimeSkipPopup;
        Assert.Equal((client.Core.MaxGameTime.Value, SkipToTypes.Free), (skip.targetGameTime, skip.skipToType));
        Assert.Equal(skip.costs, One<TimeSkipPopup>().SkipTimeCostsViews.Value);

        var bar = One<TimeBarUIBehaviour>();
        // Ends the day at the bar's own first second, so its length is zero. The percentage must
        // then be 0 and not the outcome of a division by zero.
        client.Core.ReplaceMaxGameTime(client.Core.MaxGameTimeEntity!, new((int)bar.minSecondsViews.Value));
        client.Run();
        Assert.Equal(0, bar.restTimePercentage.Value);
    }

    [Fact]
    public void AnOfferToSkipShowsItsPriceAndAsksForEachAnswer()
    {
        var offer = client.Stage<SkipTimePopupBehaviour>();

        // 5000 gold is more than the player owns, so the price shows as not affordable.
        offer.TimeSkipInfoChanged(90, Costs.Gold(5000));

        Assert.Equal((90, false), (offer.SkipTimeAmountViews.Value.seconds, offer.CanAffordCostsViews.Value));
        // Skip has to ask for its action even though the price cannot be paid; this view does not
        // hold the request back.
        Assert.True(client.Asked(offer.Skip, action => action.IsSkipTimeByCurrencyAction));
        Assert.True(client.Asked(offer.WatchedAd, action => action.IsSkipTimeByAdAction));
        Assert.True(client.Asked(offer.Cancel, action => action.IsCancelSkipTimeAction));
    }

    [Fact]
    public void WithoutAFilmReadyTheSkipIsGranted()
    {
        client.Play(OfferTheEvening);
        var popUp = One<TimeSkipPopup>();

        // The list is empty and no film has been played, yet the action for a watched film must be
        // asked for.
        Assert.True(client.Asked(() => popUp.UpdateRequestNoAdsPurchased([]), action => action.IsSkipTimeByAdAction));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHintComesBeforeASkipOnlyIfThatIsPaidWithEnergy(bool withEnergy)
    {
        client.Play("guide");
        client.Meta.IsIgnoreAllTutorialQuests = true;
        client.Wait(1);
        var soon = client.Now.AddSeconds(60);
        // The popup is opened first, and it shares its target time with the energy action below,
        // so that the action answers this very offer.
        client.Act(action =>
            action.AddOpenTimeSkipPopupAction(soon, client.Now, SkipToTypes.Free, ActionEntityId.Empty)
        );

        client.Act(action =>
        {
            if (withEnergy)
                action.AddSkipTimeByEnergyAction(soon, ActionEntityId.Empty);
            else
                action.IsSkipTimeByCurrencyAction = true;
        });

        Assert.Equal(withEnergy, client.Services.MenuService.IsDynamicTutorialMenuOpen);
    }

    [Fact]
    public void WithoutAnAdvertisementServiceNoFilmIsOfferedForTime()
    {
        // An enabled offer and an empty store are the conditions for a refill, so the absent
        // service is what must keep the button hidden.
        client.Balance.GetMisc().energyTimeSkipChargesByAd.enabled = true;
        client.Core.ReplaceEnergyTimeSkip(0, client.Meta.UTCSeconds.Value);
        client.Play(OfferTheEvening);
        Assert.False(client.Shows("TimeSkipPopup/Refill_Ad_Button"));

        // The second way to a film, where the skip itself is paid by watching, must stay hidden
        // too.
        client.Meta.ReplaceTimeSkipBehaviour(TimeSkipBehaviours.Ad);
        client.Run();
        Assert.False(client.Shows("TimeSkipPopup/Ad_Button"));
    }

    [Fact]
    public void AChargeIsOnSaleWhenNoneIsLeft()
    {
        const string energy = "TimeSkipPopup.Pannel_Resize.Timeskip_Layout.TimeSkip_Energy";
        // Both numbers are read before the store is emptied, because the last check compares
        // against them.
        var (gems, charges) = (client.Owned.currency.gem, client.Core.EnergyTimeSkip.Amount);
        client.Core.ReplaceEnergyTimeSkip(0, client.Meta.UTCSeconds.Value);

        client.Play($"{OfferTheEvening}\ntap {energy}.Buy_Energy_Button.button\nwait 0.5s");
        Assert.Equal(1, client.Core.EnergyTimeSkip.Amount);
        client.Play($"tap {energy}.Skip_With_Energy_Button.button\nwait 1s");

        // The skip with energy has to land exactly on the end of the day.
        Assert.Equal(client.Core.MaxGameTime.Value, client.Now);
        // Tuple elements are evaluated from left to right, so Restart runs before the charges are
        // read and both values come from the restarted game. Expected are 5 gems fewer and one
        // charge more than at the beginning.
        Assert.Equal((gems - 5, charges + 1), (client.Restart().Owned.currency.gem, client.Core.EnergyTimeSkip.Amount));
    }

    /// <summary>
    /// Both conditions must hold: the offer is enabled and no charge is left. A single remaining
    /// charge is enough to refuse the film.
    /// </summary>
    [Theory]
    [InlineData(true, 0, true)]
    [InlineData(true, 1, false)]
    [InlineData(false, 0, false)]
    public void AFilmRefillsOnlyAnEmptyStore(bool isOnOffer, int charges, bool refills)
    {
        // The service is put in place before the popup opens.
        client.Services.Advertisement = new MediationAdvertisement(
            new LocalRewardedVideos(Singletons.Executor),
            client.Services.Build,
            client.Services.Tracking,
            client.Services.Analytics
        );
        client.Balance.GetMisc().energyTimeSkipChargesByAd.enabled = isOnOffer;
        client.Core.ReplaceEnergyTimeSkip(charges, client.Meta.UTCSeconds.Value);
        client.Play(OfferTheEvening);
        // Turns true only in the handler below, which is attached before the refill is requested
        // so that the action cannot be missed. The chained assignment disables the action and
        // notes it in one step.
        var asked = false;

        // The server has no films to offer, so it mustn't hear of this one.
        client.Actions.GetGroup(ActionMatcher.RechargeTimeSkipEnergyByAdAction).OnEntityAdded += (_, action, _, _) =>
            asked = action.IsDisabled = true;
        One<EnergySkipTimeBehaviourView>().RefillTimeSkipByAd();
        // Gives the film time to finish; without the wait, the rows that expect no refill would
        // pass too early.
        client.Wait(2);

        Assert.Equal(refills, asked);
    }

    [Fact]
    public void TheClanRushHidesTheChatWhileItsShopIsOpen()
    {
        var menus = client.Services.MenuService;
        // The chat is opened before the clan rush, so there is a menu for the shop to hide.
        menus.OpenClanChatMenu();
        client.Wait(0.5f);
        menus.OpenRushClanProjectBuildPhase_PopUp();
        client.Wait(0.5f);

        // The chat's entity stays while it is hidden and only carries a flag, which is why it can
        // be read again after the shop has closed.
        One<RushClanProjectBuildPhase_PopUp>().OpenShop();
        Assert.True(client.UI.HasShopMenu && client.UI.ClanChatMenuEntity!.IsUIMenuHideUntilActive);

        client.Services.MenuService.CloseShopMenu(force: true);
        client.Wait(1);
        Assert.False(client.UI.ClanChatMenuEntity!.IsUIMenuHideUntilActive);
    }

    [Fact]
    public void ATrainingHasAnIconThatSkipsToItsEnd()
    {
        // The training is put together by hand, with the same 9000 seconds in its component as
        // between now and its end.
        var (training, end) = (client.Core.CreateEntity(), client.Now.AddSeconds(9000));
        training.AddTrainingUnit(new("json/units/Unit_Dog_Default"), 1, 9000, default, 1, 0);
        training.AddTrainingUnitTotalTrainingFinishedGameTime(end);

        client.Play("tap TimeBarTrainingUnitIconUI.JobIcon.Skip_Button.button\nwait 0.5s");

        Assert.Equal(SkipToTypes.UnitTraining, client.UI.TimeSkipPopup.skipToType);
        // The target must be the end of the training, not the end of the day.
        Assert.Equal(training.TrainingUnitTotalTrainingFinishedGameTime.Value, client.UI.TimeSkipPopup.targetGameTime);
    }

    [Fact]
    public void TheFirstOffsetStaysPublishedAndMovesTheCamerasAimBesideTheQuests()
    {
        // The static field holds the offset that came first. A second one that is staged and
        // disabled must neither replace nor clear it.
        var (first, camera) = (QuestMenuOffset.questMenuOffset!, Singletons.Camera);
        client.Stage<QuestMenuOffset>("<QuestMenuOffset size='9'/>").Enabled = false;
        Assert.Same(first, QuestMenuOffset.questMenuOffset);
        // Asks whether the camera counts as near its own position, within 1. That holds without an
        // offset and fails once the open quest menu has moved the aim.
        Assert.True(camera.IsCameraNearPosition(camera.CameraPosition(), 1));

        client.Services.MenuService.OpenQuestMenu();
        Assert.False(camera.IsCameraNearPosition(camera.CameraPosition(), 1));

        // Only the offset that is published clears the field when it is disabled.
        first.Enabled = false;
        Assert.Null(QuestMenuOffset.questMenuOffset);
    }

    [Fact]
    public void TheClanRushFollowsThePlayersGold()
    {
        var gold = client.Owned.currency.gold;
        // The price equals the player's gold exactly, which must still be enough; one gold less
        // has to turn the view.
        client.UI.ReplaceCostsForRushClanProjectBuildPhaseInfo(Costs.Gold(gold));
        client.Services.MenuService.OpenRushClanProjectBuildPhase_PopUp();
        client.Wait(0.5f);
        var popUp = One<RushClanProjectBuildPhase_PopUp>();
        Assert.True(popUp.hasEnoughCurrencyViews.Value);

        // Paying would also write the gems anew.
        client.Core.PlayerCurrenciesEntity!.ReplaceGold(gold - 1);
        client.Wait(0.2f);

        Assert.False(popUp.hasEnoughCurrencyViews.Value);
    }

    [Fact]
    public void TheRushedLevelUpHasRealTextsAndItsButton()
    {
        var mara = client.Meta.AccountOf(client.Core.GetEntityWithSurvivor(Acting.Mara))!;

        client.Services.MenuService.OpenConfirmRushLevelUpSurvivorPopup(
            mara.id,
            mara.SurvivorTemplate.TemplateId,
            Costs.Gold(1)
        );
        // Waiting for the button proves that it is there, and the texts are read only after that.
        client.Play("wait ConfirmRushLevelUpSurvivorPopup.Panel_Resize.Rush_Button.button");

        var texts = ViewStage.TextsOf(One<ConfirmRushLevelUpSurvivorPopup>());
        Assert.Contains("Mara", texts);
        // Case is ignored, so a leftover text that names the popup is caught whether it is written
        // Popup or PopUp.
        Assert.DoesNotContain("Popup", texts, StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void TheInfoPopUpShowsTheOneGoodThatAFieldStores()
    {
        client.BuildField(new(23, 22), Acting.Mara);
        // The construction may be finished only after its end time, so the clock goes one second
        // beyond it. The next skip then gives the field time to store something.
        client.SkipTo(client.Building("Plant").Construction.BuildEndTime.AddSeconds(1));
        client.Act(action => action.AddFinishConstructionAction(client.Building("Plant").id, client.Now));
        client.SkipHalfOfWhatIsLeft();
        var field = client.Building("Plant");

        client.Services.MenuService.OpenBuildingInfo(field.id, true);
        client.Wait(0.5f);

        var popUp = One<BuildingInfo>();
        Assert.True(popUp.harvestReady.Value);
        // The popup shows a single amount, and for a field that must be the stored food.
        Assert.Equal(
            field.AccumulatedStoredIncome.Value.resource.food,
            popUp.currentIncome!.IncomeInfoView.IncomeAmountViews.Value
        );
    }

    /// <summary>
    /// The order is skip, build, upgrade. The first row has both a running extension and a storage
    /// on sale, and the running one wins.
    /// </summary>
    [Theory]
    [InlineData(true, true, "skip")]
    [InlineData(false, true, "build")]
    [InlineData(false, false, "upgrade")]
    public void TooSmallAStorageIsMendedByTheFirstWayThatIsOpen(bool isBusy, bool isOnSale, string way)
    {
        // The tower merely lends its id as the storage building; the popup is given the ids below
        // and needs no real warehouse.
        var tower = client.Building("Tower");
        client.Act(action => action.AddUpgradeBuildingAction(client.Building("MainBuilding").id));
        client.Wait(0.5f);
        var popUp = One<BuildingUpgrade_Popup>();
        // The building to upgrade is named in every row, while an empty id closes one of the other
        // two ways. Upgrading is therefore what remains when both are empty.
        client.UI.UpgradeBuildingUIEntity!.ReplaceStorageLimitExceeded(
            tower.id,
            isOnSale ? new("json/buildings/Building_Warehouse_00") : TemplateId.Empty,
            isBusy ? tower.id : CoreEntityId.Empty
        );
        client.Run();
        Assert.Equal(way == "skip", popUp.needsToSkipStorageImprovementViews.Value);

        client.Play("tap BuildingUpgrade_PopUp.Panel_Resize.Button_Storage.button\nwait 1s");

        // In the skip row both flags must be false: the button neither offers a new building nor
        // leaves an upgrade window open.
        Assert.Equal(
            (way == "build", way == "upgrade"),
            (client.UI.HasPurchaseBuildingInfo, client.UI.HasUpgradeBuildingUI)
        );
    }

    [Fact]
    public void TheHintForMoreStorageNamesTheLowestWarehouse()
    {
        // Two warehouses of different levels stand in the village, so that the hint has a choice
        // to make.
        client.RestartWith(village =>
        {
            village.Put("Warehouse_00", new(23, 21));
            village.Put("Warehouse_01", new(23, 16));
        });
        // With no storage room at all, the upgrade asked for next is bound to exceed the limit.
        client.Core.ReplaceMaxVillageStorageIncome(Income.Empty);

        client.Act(action => action.AddUpgradeBuildingAction(client.Building("MainBuilding").id));

        var hint = client.UI.StorageLimitExceeded;
        // Level 0 belongs to Warehouse_00, so the hint has passed over the higher one.
        Assert.Equal(0, client.Core.GetEntityWithId(hint.LowestRankUpgradableStorageEntityId).Level.Value);
        Assert.True(hint.BuildableStorageId.IsEmpty() && hint.InProgressStorageExtension.IsEmpty());
    }

    [Fact]
    public void WhatRipensByTheWallClockIsHarvestedFromItsBubble()
    {
        var tower = client.Building("Tower");
        var bubble = client.Stage<RealTimeHarvestableUI>();
        // The id ties the bubble to its building; any building will do, since the test sets the
        // ready flag itself.
        bubble.RawValue = tower.id;
        client.Run();
        Assert.True(bubble.isShownViews.Value && bubble.isTimerActiveViews.Value);

        tower.IsRealTimeHarvestReady = true;
        client.Run();

        Assert.True(bubble.realTimeHarvestableReadyViews.Value);
        Assert.Equal(
            tower.id,
            client.Asked(bubble.OnHarvestClick, asked => asked.HarvestRealTimeBuildingAction.BuildingEntityId)
        );
        // The click alone must take the ready state back, as the test clears the tower's flag only
        // further down.
        Assert.False(bubble.realTimeHarvestableReadyViews.Value);

        // In a stranger's village the bubble has to disappear altogether, timer included.
        client.Core.IsStrangerVillage = true;
        tower.IsRealTimeHarvestReady = false;
        client.Run();
        Assert.False(bubble.isShownViews.Value);
    }

    /// <summary>
    /// A mission that ends exactly at MaxGameTime still belongs to today and its icon opens the
    /// skip popup. One second later it does not, and the same click opens nothing.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void AJobsIconEndsTodayUpToTheLastSecond(int secondsLate, bool endsToday)
    {
        client
            .Core.CreateEntity()
            .AddActiveMission(client.Now, client.Core.MaxGameTime.Value.AddSeconds(secondsLate), 1);
        client.Run(3);
        var icon = One<TimebarMissionIconUI>();

        icon.SkipToThisTime();
        client.Run(6);

        // The progress is 1 in both rows: the last second is the full day, and a later end is held
        // at 1.
        Assert.Equal(
            (endsToday, endsToday, 1f),
            (icon.EndsTodayViews.Value, client.UI.HasTimeSkipPopup, icon.DayProgressViews.Value)
        );
    }

    [Fact]
    public void ComponentViewsClearOrShowZeroWhenTheirComponentGoes()
    {
        var entity = client.Core.CreateEntity();
        entity.AddLevel(3);
        entity.AddStatusEffectResource("fire");
        var (health, level, effect) = (
            new HealthComponentView(),
            new LevelComponentView(),
            new StatusEffectResourceView()
        );
        var (delay, meal) = (client.Stage<EntityMoveDelayView>(), client.Stage<FoodConsumptionView>());
        IListenerHandle? handle = null;
        // Take fills the handle through the ref, and the other two views register on the same one,
        // so a single Return at the end covers all three.
        health.SetUp(ListenerHandles.Take(ref handle), client.Building("Tower").id);
        level.SetUp(handle, entity.id);
        effect.SetUp(handle, entity.id);
        entity.AddMoveDelay(500);
        entity.AddFoodConsumed(2);
        // The assignment also yields its value, so both views get the same entity id.
        delay.SetTarget(meal.RawValue = entity.id);
        client.Run();
        Assert.Equal(client.Building("Tower").Health.Value, health.ValueViews.Value);
        Assert.Equal(
            (3, "fire", 2),
            (level.ValueViews.Value, effect.ValueViews.Value, meal.FoodConsumedCountViews.Value)
        );
        // A range, because the delay may already have run down a little while the client ran.
        Assert.InRange(delay.MoveDelayViews.Value, 1, 500);

        entity.RemoveLevel();
        entity.RemoveMoveDelay();
        // Removed through the view, unlike the other two, so this also checks that the view
        // reaches its entity.
        meal.RemoveFoodConsumed();
        client.Run();

        // A removed level or delay reads 0, whereas the meal reports its absence by a flag of its
        // own.
        Assert.Equal(
            (0, 0, false),
            (level.ValueViews.Value, delay.MoveDelayViews.Value, meal.HasFoodConsumedViews.Value)
        );
        ListenerHandles.Return(ref handle);
    }

    [Fact]
    public void SmallViewsMirrorTheStateOfTheGame()
    {
        // The views are staged before the state changes, so they have to follow the changes and
        // not just read a first value.
        var (fog, board) = (client.Stage<FogOfWarView>(), client.Stage<HideGameFieldView>());
        var (season, adFree) = (client.Stage<SeasonViewBehaviour>(), client.Stage<AdFreeModeInfoUI>());
        var (step, offer) = (client.Stage<NightProgressAnimationUI>(), client.Stage<StartEndRealTimeView>());
        // One entity serves two views: it is the running offer and also what unlocks the mode
        // without ads.
        var running = client.Meta.CreateEntity();
        running.IsStarted = true;
        running.AddRemainingTimeUntilEnd(60);
        offer.RawValue = running.id;
        client.UI.IsHideGameBoard = true;
        client.Meta.SetAdFreeModeUnlocked(running);
        client.UI.ReplaceNightProgressAnimation(1, 2, true);
        client.Run(2);

        Assert.True(fog.isDayViews.Value && board.HideGameFieldViews.Value && adFree.hasAdFreeModeUnlocked.Value);
        Assert.Equal(client.Core.Season.SeasonTemplateId.value, season.seasonTemplateIdViews.Value);
        Assert.Equal((1, 2, true), (step.FromDayViews.Value, step.ToDayViews.Value, step.WonViews.Value));
        Assert.Equal((true, 60), (offer.isStartedViews.Value, offer.remainingTimeUntilEndViews.Value));

        // At the last second of the day, evening and day must swap together.
        client.SkipTo(client.Core.MaxGameTime.Value);
        Assert.Equal((true, false), (fog.isEvening.Value, fog.isDayViews.Value));
    }

    /// <summary>
    /// Transparency counts through the parents: an outer alpha of 0 hides the target and 0.5 still
    /// shows it. In the third row the inner group ignores its parents, so its own alpha of 1
    /// decides.
    /// </summary>
    [Theory]
    [InlineData("alpha='0'", "", false)]
    [InlineData("alpha='0.5'", "", true)]
    [InlineData("alpha='0'", "alpha='1' ignoreParentGroups='true'", true)]
    public void AnEmptyTargetCountsWhileItCanBeSeen(string outer, string inner, bool isSeen)
    {
        IInteractableUI target = client.Stage<EmptyInteractableUI>(
            $"<Object size='9' {outer}><Object size='9' {inner}><EmptyInteractableUI handText='Here'/></Object></Object>"
        );

        Assert.Equal((isSeen, "Here"), (target.IsInteractable(), target.ClickHandText));
    }
}
