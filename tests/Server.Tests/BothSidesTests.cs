/*
 * Plays the same actions in a simulated world and on a server, then checks that both hold the same
 * state. Play gives the world its command, sends the server the matching call and feeds the
 * records of the reply back into the world. Compare loads the server's records into a second world
 * and sets the lines that Describe yields for both side by side. World and server share one clock,
 * so waiting in the world also moves the server's time. Settle lines both up with the start of a
 * second, which the helpers rely on when a call and a command name the same moment.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>
/// The simulation applies each command at once, and the server does the same to its records. The village that was
/// played must then be the one that a fresh client loads.
/// </summary>
public sealed class BothSidesTests : IAsyncLifetime
{
    /// <summary>
    /// The setup puts these three records in by hand under fixed ids, so the tests can name them.
    /// The ids must not be in use in a new account or village.
    /// </summary>
    static readonly WeaponId Spare = new(10);
    static readonly WeaponId Better = new(11);
    static readonly BuildingId Bank = new(601);

    /// <summary>
    /// The world is made first because the server is started with its clock. xUnit builds a new
    /// instance for each test, so no test sees what another has played.
    /// </summary>
    readonly TestWorld world = new();
    /// <summary>
    /// This stays null until InitializeAsync has run, which xUnit awaits before the test itself.
    /// </summary>
    TestServer server = null!;

    CoreContext Core => world.Core;
    /// <summary>
    /// The value is read anew at each use. If time passes between a press and the call that reports
    /// it, the moment has to be kept in a local.
    /// </summary>
    GameTime Now => Core.GameTime.Value;

    public async ValueTask InitializeAsync()
    {
        server = await TestServer.Start(
            (player, village) =>
            {
                // Juno has joined the account, but doesn't live in the village.
                var survivors = player.survivor.survivors;
                // The experience lets Mara be levelled up in the tests. Juno's record is copied
                // after this line and therefore has it too.
                survivors[Person("Mara")].level.experience = 50;
                // She gets a copy of her own, because one shared object would make any later
                // change to Mara a change to Juno.
                survivors[Person("Juno")] = Json.Copy(survivors[Person("Mara")]);
                player.currency = new(2000, 100);
                player.weapon.weapons.Add(Spare, new() { templateId = new("json/weapons/pistol_1") });
                player.weapon.weapons.Add(Better, new() { templateId = new("json/weapons/pistol_2") });
                village.resource.weaponParts = 20;
                village.consumable.slots.TryAdd(new(2), new());
                // The turret is in stock but in no slot, which GearThatWaitsForANewSlot depends
                // on.
                village.consumable.consumables[ConsumableClass.Turret].amount = 1;
                player.level.levelsToClaimReward = [1];
                village.building.buildings[Bank] = new() { templateId = Template("Bank_00"), position = new(13, 17) };
                OfferMission(player, village);
                Garrison(player, village);
            },
            world.Clock
        );
        // The world is filled from what the server has stored and not from the setup values, so
        // both sides start from the same records.
        var (player, village, _) = await server.Load();
        world.Load(player, village);
    }

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task ADay()
    {
        // The plant is the first building that the test adds, and both sides must give it this id
        // without agreeing on it.
        var plant = FirstNew;
        await BuildPlant(Mara);
        await Play(Gather(Crate, Odell, Now), command => command.AddStartGatherResourceCommand(Odell, Crate, Now));
        await Compare();

        // Construction and gathering end at different times, so the wait goes to the later one and
        // both can be finished.
        WaitUntil(GameTime.Max(this[plant].Construction.BuildEndTime, this[Crate].BeingGathered.EndTime));
        await Play(Finish(plant, Now), command => command.AddFinishConstructionCommand(this[plant].id, Now, false));
        await Play(FinishGather(Crate, Now), command =>
            command.AddFinishGatherResourceCommand(this[Crate].id, Now, false)
        );
        await Play(CompleteQuest(new(1), Now), command => command.AddCompleteFinishedQuestCommand(new(1), Now));
        // The purchase command names the entity of the prototype, so the lantern has to be picked
        // before the call is built.
        var lantern = PickFromShop("Lantern_00", new(22, 15));
        await Play(Buy("Lantern_00", new(22, 15), Now), command =>
            command.AddConfirmInstantBuildingPurchaseCommand(lantern.id, Now)
        );
        // The call gets the cell (17, 23) and the command (18, 24) for the same move. Describe
        // lists the grid position, so the next comparison shows whether both mean the same place.
        await Play(Move(Tower, new(17, 23)), command =>
            command.AddMoveEntityCommand(this[Tower].id, new(18, 24), false)
        );
        var (fromSpotId, toSpotId) = (new SurvivorSpotId(0, Main), new SurvivorSpotId(0, Tower));
        await Play(new("RearrangeSurvivors", new { fromSpotId, toSpotId }), command =>
            command.AddSwapSurvivorsCommand(fromSpotId, toSpotId, false)
        );
        await Compare();

        await UpgradeWithGold(Main);
        await UpgradeWithGold(plant, growsMeanwhile: true);
        await Compare();

        WaitUntil(this[plant].GrowingState.EndTime);
        // The harvest is reported with the time and the amount at the press, but only after more
        // has grown. Both sides must pay the older amount and keep the newer growth.
        var (pressed, ripe) = (Now, this[plant].AccumulatedStoredIncome.Value);
        while (this[plant].AccumulatedStoredIncome.Value == ripe)
            world.Wait(1);
        await Play(Harvest(plant, ripe, pressed), command =>
            command.AddHarvestBuildingCommand(pressed, new() { [plant] = ripe })
        );
        await Compare();

        // Half an Evening is skipped to let the plant grow again before a harvest that leaves
        // something behind.
        var noon = Now.AddSeconds(Evening.seconds / 2);
        await Play(Skip(noon, Now, "SkipTime"), command => command.AddSkipTimeCommand(noon));
        // One food less than there is gets harvested, so both sides must agree on the remainder as
        // well. The check below keeps the test from passing with an empty harvest.
        var most = this[plant].AccumulatedStoredIncome.Value - Income.Food(1);
        Assert.True(most.resource.food > 0);
        await Play(Harvest(plant, most, Now), command =>
            command.AddHarvestBuildingCommand(Now, new() { [plant] = most })
        );
        await Compare();

        // Both hashes come from worlds freshly loaded at the same second, so the only thing
        // between them is the restart. A difference means that the server held something that it
        // hadn't stored.
        var before = (await LoadAfresh()).Services.Contexts.HashState();
        await server.Restart();
        Assert.Equal(before, (await LoadAfresh()).Services.Contexts.HashState());
    }

    [Fact]
    public async Task ACrewThatTrainsAndChangesPlaces()
    {
        var mara = world.Meta.GetEntityWithSurvivorTemplate(Person("Mara"));
        // The stats are added up before the level-up, because the test can then demand one point
        // more without knowing which stat receives it.
        var points = PointsOf(mara);

        await Play(LevelUp("Mara"), command => command.AddLevelUpSurvivorCommand(Person("Mara"), false, false));
        Assert.Equal((1, points + 1), (mara.Level.Value, PointsOf(mara)));
        await Compare();

        (SurvivorId Old, string New)[] places = [(Mara, "Odell"), (Odell, "Juno"), (default, "Mara")];
        // The moves form a chain: Odell takes Mara's place, Juno takes Odell's, and Mara is named
        // with no survivor to replace. They go out as one call, so neither side is compared
        // halfway through.
        await Play(Replace(places), command =>
            command.AddReplaceSurvivorCommand([
                .. places.Select(place => new ReplaceSurvivorConfig
                {
                    survivorId = place.Old,
                    templateId = Person(place.New),
                }),
            ])
        );
        await Compare();

        static int PointsOf(MetaEntity survivor) =>
            Enum.GetValues<SurvivorStatType>().Sum(stat => survivor.GetStats()[stat]);
    }

    [Fact]
    public async Task ANightThatIsWonAtAPrice()
    {
        // Between the start and the finish of this night lie a knocked-out survivor, a consumable
        // bought in battle, a building site and a unit in training, and the next day has to carry
        // all of them on.
        var walker = Unit("Zombie_Default");
        await Dusk(before: async () =>
        {
            // With a new level she can learn from the night.
            await Play(LevelUp("Mara"), command => command.AddLevelUpSurvivorCommand(Person("Mara"), false, false));
            await BuildPlant(Odell);
            await Play(Train(walker, 1, Now), command =>
                command.AddStartUnitTrainingCommand(walker, Now, 1, SubUnitTypes.ZombieDefault)
            );
        });
        // Odell was placed on the tower by StartTheNight, so its fall is what knocks him out. The
        // reply to the report is checked for that below.
        this[Tower].IsDead = true;
        world.TickUntil(() => Core.GetGroup(CoreMatcher.Unit).count > 0);
        for (var thrown = 0; thrown < 4; thrown++)
        {
            // The village has three grenades, so the fourth has to be bought.
            if (thrown == 3)
                world.Send(command => command.AddNightBuyConsumableCommand(ConsumableClass.Grenade));
            // The cooldown is set to zero so that the next grenade can be thrown without waiting.
            Core.GetEntityWithConsumable(ConsumableClass.Grenade).ReplaceCurrentCooldown(0);
            world.Send(command => command.AddSpawnConsumable(ConsumableClass.Grenade, new(2, 2)));
        }
        // The main target can't die from here on, because its death would lose the night before
        // all waves are through.
        Core.MainTargetEntity!.IsMortal = false;
        world.TickUntil(() =>
        {
            // New enemies keep appearing, so they are killed on each tick until the world declares
            // the win.
            KillAllEnemies();
            return Core.HasWin;
        });
        // The larder is full, but breakfast makes room for the food that the night brings.
        var larder = Core.MaxVillageStorageIncome.Value.resource.food;
        // The world is topped up by what is missing and the server is set to the limit directly,
        // so both begin the morning with a full larder.
        world.Wallet.Add(Costs.Food(larder - world.Wallet.GetOwnPlayerIncome().resource.food));
        await server.Edit((_, village) => village.resource.food = larder);

        var answer = await Report();
        Assert.Equal(Odell, answer.Get<SurvivorKnockoutResponse>().survivorId);
        await Proceed(answer.Get<FinishNightResponse>(), eats: true);
        Assert.Equal(1, Core.Date.Day);
        // Without the night's food, the stock would end at the larder less the consumption. The
        // lower bound is one above that, so some of the reward must have fitted in. With a larder
        // of 100 and a consumption of 20, the range would be 81 to 100.
        Assert.InRange(
            world.Wallet.GetOwnPlayerIncome().resource.food,
            larder - Core.FoodConsumption.Value + 1,
            larder
        );
        await Compare();

        var patient = AccountOf(world, Core.GetEntityWithSurvivor(Odell));
        // The command carries the price that the world worked out, while the call names none. The
        // server has to reach the same price by itself, or the purses differ in the comparison.
        var price = world.Wallet.GetRequiredCostForRushRecoverSurvivor(
            patient.RecoveryGameTimes.EndRecoveryGameTime,
            Now,
            world.Meta
        );
        await Play(Recover("Odell", Now), command =>
            command.AddRushRecoverSurvivorCommand(Now, price, Person("Odell"))
        );
        await Compare();

        // His site has waited all night, and Mara takes it over.
        await Play(
            new(
                "AssignNewSurvivor",
                new
                {
                    continueGameTime = Now,
                    buildingId = FirstNew,
                    survivorId = Mara,
                    pausableActivityType = 0,
                }
            ),
            command => command.AddAssignNewSurvivorToConstructionCommand(FirstNew, Mara, Now)
        );
        await Compare();
        // The day runs on to its last moment, so whatever ends on its own by then has to end alike
        // on both sides.
        WaitUntil(Core.MaxGameTime.Value);
        await Compare();
    }

    [Fact]
    public async Task ANightThatIsLostRetriedAndGivenUp()
    {
        // Only the server gets this value, so the world has to learn the outcome from the reply.
        server.Balance.GetMisc().gameOver.experienceForKilledUnit = 1;
        // Both survivors are busy at dusk: Mara with the plant and Odell with a mission.
        // StartTheNight leaves him out of the positions for that reason.
        await Dusk(before: async () =>
        {
            await BuildPlant(Mara);
            var mission = Core.GetEntityWithMission(Errand);
            await Play(StartMission(Now, Odell), command =>
                command.AddStartMissionCommand(mission.id, Odell, SurvivorId.Empty, Now, default, false)
            );
        });
        await Lose();
        // A client that is started after the defeat must still find it, so that the player can
        // choose between a retry and giving up.
        Assert.True((await LoadAfresh()).Core.HasNightDefeatResult);

        await Play(new("RetryNight"), command => command.AddRetryNightCommand(false));
        await Compare();

        // The retry leads into a second attempt at the same night, which has to begin like the
        // first before it can be lost again.
        await StartTheNight();
        this[Tower].IsDead = true;
        await Lose();
        var morning = (await Play(new("AcceptDefeat"))).Get<FinishNightResponse>();
        Assert.True(this[Tower].IsRuin);
        // Half a minute passes between giving up and the repair, so a start of the day taken from
        // the wrong moment would show.
        world.Wait(30);
        // The repair answers with a day start and an offset of its own. They replace those from
        // the accepted defeat before the morning is handed to the world.
        var repair = (
            await Play(new("RepairVillage"), command => command.IsRepairVillageCommand = true)
        ).Get<RepairVillageResponse>();
        (morning.dayStartUtcSeconds, morning.gameTimeOffset) = (repair.dayStartUtcSeconds, repair.gameTimeOffset);
        await Proceed(morning, eats: false);
        await Compare();
    }

    [Fact]
    public async Task WeaponsAndGear()
    {
        // The call names the weapon and the survivor's template, while the command needs the
        // entities of both, which exist in this world only.
        await Play(Equip(Better, "Mara"), command =>
            command.AddMoveWeaponCommand(Owned(Better).id, AccountOf(world, Core.GetEntityWithSurvivor(Mara)).id, true)
        );
        await Play(UpgradeWeapon(Better), command => command.AddUpgradeWeaponCommand(Owned(Better).id));

        // The rating has followed already, so loading the account doesn't change it.
        var trophies = server.Query("SELECT trophies FROM player");
        await Compare();
        Assert.Equal(trophies, server.Query("SELECT trophies FROM player"));

        // The better of the free ones, which is hers of old, takes the dismantled one's place.
        await Play(UpgradeWeapon(Pistol), command => command.AddUpgradeWeaponCommand(Owned(Pistol).id));
        // No call goes with this command. The server must choose the replacement by itself when
        // the other weapon is dismantled, and Describe's line on the bearer shows whether it
        // picked the same one.
        world.Send(command =>
            command.AddMoveWeaponCommand(Owned(Pistol).id, AccountOf(world, Core.GetEntityWithSurvivor(Mara)).id, false)
        );
        await Play(Dismantle(Better), command => command.AddRemoveDismantledWeaponCommand(Better));
        await Compare();

        await Play(MoveGear(ConsumableClass.Flare, new(1)), command =>
            command.AddMoveConsumableInSlotCommand(ConsumableClass.Flare, new(1))
        );
        await Play(MoveGear(ConsumableClass.Grenade, new(2)), command =>
            command.AddMoveConsumableInSlotCommand(ConsumableClass.Grenade, new(2))
        );
        // The upgrade borrows the requirement of the first slot in place of its own, so that the
        // account's level doesn't stand in the way.
        var noNeed = server.Balance.GetMisc().consumableSlots.slots[0].slotRequirement;
        server.Balance.GetConsumable(new("json/consumables/Grenade_00")).upgrade.requirement = noNeed;
        await Play(UpgradeGear(ConsumableClass.Grenade), command =>
            command.AddUpgradeConsumableCommand(ConsumableClass.Grenade)
        );
        await Compare();

        MetaEntity Owned(WeaponId id) => world.Meta.GetEntityWithWeapon(id);
    }

    [Fact]
    public async Task GearThatWaitsForANewSlot()
    {
        // Each side decides for itself which slots are open, so both balances have to change. The
        // third slot gets the requirement of the first.
        foreach (var balance in (IBalanceValuesProvider[])[server.Balance, world.Balance])
        {
            var slots = balance.GetMisc().consumableSlots.slots;
            slots[2].slotRequirement = slots[0].slotRequirement;
        }
        // The level keeps its value. Replacing it makes the world look at its slots again, because
        // the next step gives it no command.
        world.Account.ReplaceLevel(world.Account.Level.Value);
        await Play(new("EnsureConsumableSlots"));

        // The setup had put the turret in stock without a slot, so it can only have found one
        // through the slot that has just opened.
        Assert.True(Core.GetEntityWithConsumable(ConsumableClass.Turret).HasConsumableEquippedInSlot);
        await Compare();
    }

    [Fact]
    public async Task AnArmy()
    {
        var (walker, hound) = (Unit("Zombie_Default"), Unit("Dog_Default"));
        // With a price in gold alone, the upgrade doesn't depend on the stores of the village.
        // Both sides charge it, so both balances are changed.
        foreach (var balance in (IBalanceValuesProvider[])[server.Balance, world.Balance])
            balance.GetUnit(walker).upgradeConfig.upgradeCosts = Costs.Gold(10);

        await Play(Train(walker, 2, Now), command =>
            command.AddStartUnitTrainingCommand(walker, Now, 2, SubUnitTypes.ZombieDefault)
        );
        // Two walkers are in training and one is taken back, so exactly one can be finished later.
        // The dog then queues up behind it.
        await Play(CancelTraining(walker, 0, Now), command => command.AddCancelUnitTrainingCommand(walker, Now, 1, 0));
        await Play(Train(hound, 1, Now), command =>
            command.AddStartUnitTrainingCommand(hound, Now, 1, SubUnitTypes.DogDefault)
        );
        await Play(Improve(walker, Now), command =>
            command.AddStartUnitUpgradeCommand(walker, Now, SubUnitTypes.ZombieDefault)
        );
        await Compare();

        // The skip ends a minute after the first training time, which is enough for the walker,
        // while the dog is left for the rush.
        var noon = Now.AddSeconds(server.Balance.GetUnit(walker).trainingConfig.trainingTimeSeconds + 60);
        await Play(Skip(noon, Now, "SkipTime"), command => command.AddSkipTimeCommand(noon));
        await Compare();
        Assert.Equal(1, world.Meta.GetEntityWithUnitShopItem(SubUnitTypes.ZombieDefault).TrainedUnit.Amount);

        await Play(new("RushFinishUnitTraining", new { endTrainingGameTime = Now }), command =>
            command.AddRushFinishUnitTrainingCommand(Now)
        );
        await Play(new("RushUnitUpgrade", new { currentGameTime = Now }), command =>
            command.AddRushUnitUpgradeCommand(Now)
        );
        await Compare();
        // The upgrade is finished by the rush, so the walker's level has gone from 0 to 1.
        Assert.Equal(1, world.Meta.GetEntityWithUnitShopItem(SubUnitTypes.ZombieDefault).Level.Value);
    }

    [Fact]
    public async Task WhatWaitsToBeTaken()
    {
        await Play(new("ClaimDailyLoginReward"), command => command.IsClaimDailyLoginRewardCommand = true);
        // The world gets no command here and must learn of the reward from the reply. The setup
        // had marked level 1 as unclaimed.
        await Play(new("ClaimPlayerLevelReward", new { level = 1 }));
        await Compare();

        await Play(new("HarvestRealtimeBuilding", new { gameTime = Now, buildingId = Bank }), command =>
            command.AddConfirmRealTimeHarvestCommand(Bank, Now)
        );
        await Compare();

        await Play(ReRoll(rush: true, Now), command => command.AddReRollMissionForSlotCommand(MissionSlot, true, Now));
        await Play(BuySlot(PremiumSlot), command => command.AddBuyMissionSlotCommand(PremiumSlot, Now));
        await Compare();
    }

    [Fact]
    public async Task GoodsFromTheShop()
    {
        // The offers depend on the day, so the number comes from the clock that both sides share.
        var day = UtcTimeService.GetDayForSeconds(world.UtcSeconds);
        await Play(new("BuyDailyOffer", new { slotIndex = 0, dailyOfferDayNumber = day }), command =>
            command.AddBuyDailyOfferCommand(0, day)
        );
        await Compare();

        TemplateId shopLootCrateId = new("json/shopLootCrates/Crate_Weapon");
        // The command has to be told the reward tier, while the call names only the crate and the
        // server finds the reward itself.
        var reward = server.Balance.GetReward(server.Balance.GetShopLootCrate(shopLootCrateId).rewardTemplateId);
        await Play(new("BuyShopLootCase", new { shopLootCrateId }), command =>
            command.AddBuyShopLootCaseCommand(shopLootCrateId, reward.rewardTiers[0])
        );
        await Compare();

        await Play(new("BuyTimeSkipEnergy"), command => command.IsBuyTimeSkipEnergyCommand = true);
        await Compare();

        // Neither the shield nor the mercenary has a command, so what they bring must reach the
        // world through the records of the reply.
        await Play(new("PurchaseVillageShield", new { villageShieldTemplateId = "json/shields/Shield_1d" }));
        await Compare();

        await Play(new("BuyMercenary", new { mercenaryTemplateId = Person("Vesna") }));
        await Compare();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // with so little hope he comes home hurt
    public async Task AMission(bool succeeds)
    {
        var mission = Core.GetEntityWithMission(Errand);
        // The chance is set on both sides, since each works out its own. The values 1 and -1 go to
        // the ends of the scale, so that neither luck nor a small bonus on top decides the test.
        server.Balance.GetMissionDifficulty(mission.Mission.Difficulty).successChanceBase = mission
            .AvailableMission
            .SuccessChanceBase = succeeds ? 1 : -1;
        await Play(StartMission(Now, Odell), command =>
            command.AddStartMissionCommand(mission.id, Odell, SurvivorId.Empty, Now, default, false)
        );
        await Compare();

        WaitUntil(mission.ActiveMission.EndTime);
        var answer = await Play(FinishMission(Now), command => command.AddFinishMissionCommand(Errand, Now, false));
        var result = answer.Get<FinishMissionResponse>();
        Assert.Equal(succeeds, result.missionResult.successful);
        // Success and failure pay with different rewards, so the id of the loot also shows which
        // outcome the server has settled on.
        Assert.Equal(succeeds ? "json/rewards/Reward_Wood_1" : "json/rewards/Reward_Small", result.loots.Single().id);
        Assert.Equal(!succeeds, answer.All<SurvivorKnockoutResponse>().Any(hurt => hurt.survivorId == Odell));

        // The client takes the loot when the player has seen it.
        world.Send(command => command.AddRewardResponseCommand(new() { loots = result.loots }));
        world.Send(command => command.AddRemoveCompletedMissionCommand(Errand));
        await Compare();
    }

    /// <summary>The server has granted goods whose record is late, and the client buys the same ones meanwhile.</summary>
    [Theory]
    [InlineData(3)] // too few, so the server sells the rest
    [InlineData(30)] // enough, so it sells nothing
    public async Task MissingGoodsAreOnTheirWayWhenTheyAreBought(int late)
    {
        var scout = Core.GetEntityWithMission(Errand);
        // The price is 5 food on both sides, which lies between the two cases: 3 is too little and
        // 30 is enough.
        scout.AvailableMission.StartCosts = Costs.Food(5);
        server.Balance.GetMission(scout.Mission.MissionTemplateId).meta.costsBase = Costs.Food(5);
        // The match needs a trained unit to be sent with. Only the server is given one, since this
        // test compares what is owned and not the whole state.
        await server.Edit(
            (_, village) =>
                village.units.trainedUnits[SubUnitTypes.ZombieDefault] = new()
                {
                    unitTemplateId = Unit("Zombie_Default"),
                    availableCount = 1,
                }
        );

        await Buy(LevelUp("Mara"), command => command.AddLevelUpSurvivorCommand(Person("Mara"), false, true));
        await Buy(StartMission(Now, Odell), command =>
            command.AddStartMissionCommand(scout.id, Odell, SurvivorId.Empty, Now, default, true)
        );
        await Buy(new("FindMatch", new { reroll = 0 }), command => command.AddFindMatchCommand(false, true));
        WaitUntil(Evening);
        await Buy(StartNight(Now, positions: new() { [Mara] = new(0, Main) }), command =>
            command.AddStartNightCommand(world.Balance.TryGetDay(0)!.night, 0, true, false)
        );

        // The world starts with nothing and the server already has the late goods. With a price of
        // 5 and 3 on their way, the world misses 5 but the server only 2, and after the reply both
        // must own the same.
        async Task Buy(Call call, Action<CommandEntity> command)
        {
            await server.Edit((_, village) => village.resource = new() { food = late, ammo = late });
            // Only the resources are taken away; the currency stays, since the missing goods are
            // paid with it.
            world.Wallet.Subtract(world.Wallet.GetOwnPlayerIncome().resource);
            world.Send(command);
            RewardBag[] goods = [Bag(ResourceType.Food), Bag(ResourceType.Ammo)];
            // The late goods reach the world after its command, so it has already bought
            // everything by then.
            world.Send(to => to.AddRewardResponseCommand(new() { loots = [new() { rewardBags = goods }] }));
            // The command has been given above, so Play only sends the call, marked as a purchase,
            // and applies the reply.
            await Play(call.Buying());

            var (player, village, _) = await server.Load();
            Assert.Equal(WalletRules.Owned(player, village), world.Wallet.GetOwnPlayerIncome());
        }

        RewardBag Bag(ResourceType type) =>
            new()
            {
                itemId = new() { group = RewardBagItemGroup.Resource, type = (int)type },
                amount = late,
            };
    }

    /// <summary>
    /// Calls name a building by this id, while many commands want the entity's own id, hence
    /// this[id].id in the tests. The lookup is made anew each time and doesn't hold on to an entity
    /// that may be gone.
    /// </summary>
    CoreEntity this[BuildingId id] => Core.GetEntityWithBuildingTemplate(id);

    /// <summary>The request leaves with the command, and the records of its reply come back as commands.</summary>
    async Task<Answer> Play(Call call, Action<CommandEntity>? command = null)
    {
        // The command is made before anything else happens. The caller has just built the call,
        // and no tick lies between the two, so a Now in both means the same second.
        command?.Invoke(world.Commands.CreateEntity());
        var answer = await server.Send(call);
        // One tick lets the world carry out the command before the records of the reply arrive, as
        // it would happen in a client.
        world.Tick();

        // The records are applied in the order of these lines, not in the order of the reply. A
        // type that isn't listed here leaves the world untouched, so a new kind of record needs a
        // line of its own.
        Apply<BuyResourcesForBuildingResponse>((to, record) => to.AddBuyResourcesForBuildingResponseCommand(record));
        Apply<LevelUpSurvivorResponse>((to, record) => to.AddLevelUpSurvivorResponseCommand(record));
        Apply<SkipTimeByEnergyResponse>((to, record) => to.AddSkipTimeByEnergyResponseCommand(record));
        Apply<StartNightResponse>((to, record) => to.AddStartNightResponseCommand(record));
        Apply<ClaimPlayerLevelRewardResponse>((to, record) => to.AddClaimPlayerLevelRewardResponseCommand(record));
        Apply<LastHarvestedRealtimeResponse>((to, record) => to.AddHarvestRealtimeBuildingResponseCommand(record));
        Apply<ReRollMissionSlotResponse>(
            (to, record) => to.AddReRollMissionSlotCommand(record.mission, record.slotConfig, record.slotTemplateId)
        );
        Apply<CostsResponse>((to, record) => to.AddCostsResponseCommand(record));
        Apply<BuyShopLootCaseResponse>((to, record) => to.AddBuyShopLootCaseResponseCommand(record));
        Apply<NewMercenaryResponse>((to, record) => to.AddNewMercenaryResponseCommand(record));
        Apply<RewardResponse>((to, record) => to.AddRewardResponseCommand(record));
        Apply<TrophiesRatingResponse>((to, record) => to.AddTrophiesRatingResponseCommand(record));
        Apply<GameOverResponse>((to, record) => to.AddGameOverResponseCommand(record));
        Apply<FinishMissionResponse>((to, record) => to.AddFinishMissionResponseCommand(record));
        Apply<SpawnBuildingResponse>((to, record) => to.AddSpawnBuildingResponseCommand(record));
        Apply<ResetVillageResponse>((to, record) => to.AddResetVillageCommand(record.needsRepair));
        Apply<NewQuestResponse>(
            (to, record) => to.AddNewQuestCommand(record.quest, record.questSlot, record.questSlotId)
        );
        // Only the income of the night is passed on here; the other arguments are neutral. The
        // change to the next day follows later, in Proceed.
        Apply<FinishNightResponse>(
            (to, record) =>
                to.AddFinishNightCommand(default, default, default, record.rewardIncome, [], 0, 0, false, default)
        );
        // A knockout has no command, so its two times are written directly to the survivor's
        // account entity.
        foreach (var knockout in answer.All<SurvivorKnockoutResponse>())
            AccountOf(world, Core.GetEntityWithSurvivor(knockout.survivorId))
                .ReplaceRecoveryGameTimes(knockout.knockoutGameTime, knockout.recoverEndGameTime);
        Settle();
        return answer;

        void Apply<T>(Action<CommandEntity, T> add)
        {
            // A reply can hold several records of one type, and each gets its own command entity;
            // with none, nothing happens.
            foreach (var record in answer.All<T>())
                add(world.Commands.CreateEntity(), record);
        }
    }

    /// <summary>Runs to the start of the next second, so that a command is applied at the game time that it names.</summary>
    void Settle()
    {
        world.Tick(10);
        // The second is read after the ten ticks, because these may cross into a new one. The wait
        // then still ends right at a boundary, with the whole second ahead.
        var second = world.UtcSeconds;
        world.TickUntil(() => world.UtcSeconds > second);
    }

    void WaitUntil(GameTime time)
    {
        // The loop may end past the given time, and Settle adds up to a second more, so callers
        // report Now and not the time they waited for. If the time has already passed, only Settle
        // runs.
        while (Now < time)
            world.Wait(1);
        Settle();
    }

    CoreEntity PickFromShop(string building, Int2 cell)
    {
        world.Send(command => command.AddStartBuildingPurchaseCommand(Template(building), cell.ToVector2()));
        Settle();
        // Single throws if a second prototype exists, so an earlier purchase must be confirmed
        // before the next building is picked.
        return Core.GetGroup(CoreMatcher.BuildingPrototype).Single();
    }

    Task<Answer> BuildPlant(SurvivorId builder)
    {
        var prototype = PickFromShop("Plant_00", FreeGround);
        // The world needs the duration for its command, but the call doesn't carry it. The server
        // reckons it from the builder too, and the end of construction in Describe shows whether
        // both agree.
        var duration = world.Services.BuildTimeService.GetBuildTimeForBuildingAndSurvivor(
            Core,
            world.Meta,
            Template("Plant_00"),
            Core.GetEntityWithSurvivor(builder)
        );
        return Play(Build("Plant_00", FreeGround, builder, Now), command =>
            command.AddConfirmBuildingPurchaseCommand(prototype.id, builder, Now, duration)
        );
    }

    async Task UpgradeWithGold(BuildingId buildingId, bool growsMeanwhile = false)
    {
        // The plant has to be ripe before the upgrade begins, so that the upgrade starts with
        // income already stored in it.
        if (growsMeanwhile)
            WaitUntil(this[buildingId].GrowingState.EndTime);
        // This call goes around Play, which would apply the reply at once. The goods are held back
        // until the upgrade has been confirmed, so the world is tested with a late reply.
        var bought = (
            await server.Send(
                new Call("RequestResourcesForBuildingUpgrade", new { buildingId, assignedSurvivorId = Odell })
            )
        ).Get<BuyResourcesForBuildingResponse>();
        // If nothing had to be bought, the rest would no longer test a purchase, so the village
        // must be short of something here.
        Assert.NotEqual(Income.Empty, bought.income);
        world.Commands.CreateEntity().AddRequestResourcesForBuildingUpgradeCommand(buildingId, Odell);
        await Play(Upgrade(buildingId, Odell, Now), command =>
            command.AddConfirmBuildingUpgradeCommand(buildingId, Odell, Now)
        );
        world.Send(command => command.AddBuyResourcesForBuildingResponseCommand(bought));
        await Compare();

        if (growsMeanwhile)
        {
            WaitUntil(this[buildingId].Upgrade.EndUpgrade);
            // More can grow between the press and the tick in which it counts.
            var (pressed, held) = (Now, this[buildingId].AccumulatedStoredIncome.Value);
            while (this[buildingId].AccumulatedStoredIncome.Value == held)
                world.Wait(1);
            // The finish names the earlier press, so what has grown since then must be treated
            // alike on both sides.
            await Play(FinishUpgrade(buildingId, pressed), command =>
                command.AddFinishBuildingUpgradeCommand(this[buildingId].id, pressed, false)
            );
            return;
        }

        // Without the wait, the upgrade is rushed right away. The command gets the world's price,
        // the server finds its own, and the caller's next Compare checks the purses.
        var price = world.Wallet.GetRequiredCostForRushBuilding(this[buildingId].Upgrade.EndUpgrade, Now, world.Meta);
        await Play(FinishUpgrade(buildingId, Now, rush: true), command =>
            command.AddConfirmRushBuildingCommand(this[buildingId].id, Now, price)
        );
    }

    /// <summary>
    /// Goes to the evening after <paramref name="before"/> has begun something that isn't done by then.
    /// </summary>
    async Task Dusk(Func<Task> before)
    {
        // There are 1500 seconds left until Evening. What the callback begins has to take longer
        // than that, or it is over before the night.
        var late = Evening.AddSeconds(-1500);
        await Play(Skip(late, Now), command => command.AddSkipTimeByEnergyCommand(Now, late));
        await before();
        WaitUntil(Evening);
        await StartTheNight();
    }

    async Task StartTheNight()
    {
        // The rating is taken before the night begins, from the same state that the server will
        // judge. The assertion after the call compares it with the one that the night has been
        // given.
        var rating = world.Services.PowerRatingService.GetNightPlayerPowerRating(Core, world.Meta, world.Balance);
        var night = world.Balance.TryGetDay(0)!.night;
        var positions = new Dictionary<SurvivorId, SurvivorSpotId> { [Mara] = new(0, Main), [Odell] = new(0, Tower) };
        // A survivor on a mission can't be placed, so Odell's spot is dropped from the call.
        if (Core.GetEntityWithSurvivor(Odell).SurvivorStatus.Value == SurvivorStatusType.Mission)
            positions.Remove(Odell);
        await Play(StartNight(Now, positions: positions), command =>
            command.AddStartNightCommand(night, 0, false, false)
        );
        Assert.Equal(rating, Core.Night.PowerRating);
        // Enemies appear only after this command, so a test can wait for the first unit right
        // after the method returns.
        world.Send(command => command.IsStartNightSpawnCommand = true);
    }

    void KillAllEnemies()
    {
        // The list is a snapshot, since the loop changes the very property by which it selects.
        foreach (var unit in Core.GetGroup(CoreMatcher.Unit).Where(unit => !unit.IsDead).ToList())
        {
            // The killer is set before the death, so that whatever reacts to the death can already
            // credit Mara with it.
            unit.ReplaceKilledBy(Core.GetEntityWithSurvivor(Mara).id);
            unit.IsDead = true;
        }
    }

    async Task Lose()
    {
        // At least one enemy has to be there to be killed, so that the lost night still has a kill
        // to report.
        world.TickUntil(() => Core.GetGroup(CoreMatcher.Unit).count > 0);
        KillAllEnemies();
        Core.MainTargetEntity!.IsDead = true;
        // The world takes a few ticks to clear away the target and the night; the result is
        // reported after that.
        world.TickUntil(() => Core.MainTargetEntity is null && !Core.HasNight);
        // A lost night is answered with a reward record only. The morning comes later, when the
        // player accepts the defeat.
        Assert.Equal([nameof(RewardResponse)], (await Report()).Types);
    }

    Task<Answer> Report()
    {
        Settle();
        // Single demands exactly one result, so a report before the end of the night fails here.
        // The values go out as the world counted them, without a command, since the world has
        // ended its night already.
        var result = world.Statistics.GetGroup(StatisticsMatcher.NightResult).Single().NightResult;
        return Play(
            FinishNight(
                new()
                {
                    won = result.Won,
                    playerExperience = result.PlayerExperience,
                    survivorExperience = result.SurvivorExperience,
                    survivorPositions = result.SurvivorPositions,
                    usedConsumables = result.UsedConsumables,
                    killedUnits = result.KilledUnits,
                    lostSurvivors = result.LostSurvivorIds,
                    lostBuildings = result.LostBuildingIds,
                    discoveredUnits = result.DiscoveredUnits,
                }
            )
        );
    }

    async Task Proceed(FinishNightResponse morning, bool eats)
    {
        // The server and the world are told the same second as the start of the day, with no tick
        // in between. The reply is changed in place, so the caller's object has the new start as
        // well.
        morning.dayStartUtcSeconds = (int)world.UtcSeconds;
        await server.Send(BeginDay(world.UtcSeconds));
        world.Send(command => command.AddProceedWithDayCommand(morning, eats));
        Settle();
    }

    async Task<TestWorld> LoadAfresh()
    {
        var (player, village, _) = await server.Load();
        var fresh = new TestWorld();
        // The origin time must be set before the records are loaded, because the game time follows
        // from the clock and the stored start of the day.
        fresh.Services.UtcTimeService.SetOriginTime(world.UtcSeconds);
        fresh.Load(player, village).Tick(15);
        return fresh;
    }

    async Task Compare()
    {
        // Things that were gathered take a while to vanish.
        world.TickUntil(() => !Core.GetGroup(CoreMatcher.BuildingTemplate).Any(building => building.IsDead));
        Settle();
        // What ends with this second takes another tick.
        world.Tick(2);
        // Describe is lazy, so the lists fix both states at this moment. The played world isn't
        // ticked while the other one is loaded.
        var (played, loaded) = (Describe(world).ToList(), Describe(await LoadAfresh()).ToList());
        // Except works on sets and ignores how often a line occurs. If one side has two equal
        // lines and the other has one, the message stays empty, but the sorted comparison below
        // still fails.
        var differences = played
            .Except(loaded)
            .Select(line => "played: " + line)
            .Concat(loaded.Except(played).Select(line => "loaded: " + line));
        Assert.True(played.Order().SequenceEqual(loaded.Order()), string.Join('\n', differences));
    }

    /// <summary>
    /// A survivor has two entities, one in the village and one in the account. The first points to
    /// the second by id within the same world.
    /// </summary>
    static MetaEntity AccountOf(TestWorld world, CoreEntity survivor) =>
        world.Meta.GetEntityWithId(survivor.ActiveSurvivor.Value);

    /// <summary>
    /// What isn't listed here isn't compared, so new state needs a line of its own. Entity ids are
    /// left out or resolved to templates and slot ids, as they may differ between two worlds with
    /// the same content.
    /// </summary>
    static IEnumerable<string> Describe(TestWorld world)
    {
        var core = world.Core;
        yield return $"purse {world.Wallet.GetOwnPlayerIncome()}, {core.EnergyTimeSkip.Amount} charges, {core.NightRetryCount.Value} retries";
        yield return $"day {core.Date.Day} ({core.IsDay}) at {core.GameTime.Value} since {core.DayStartUtcSeconds.Value}, best {world.Player.PlayerLongestStreak.Day}";
        // Two decimals hide tiny rounding differences: 10.001 and 10.004 both become 10.00.
        yield return $"level {world.Account.Level.Value} + {world.Account.Experience.Value:F2}, {core.GetGroup(CoreMatcher.PendingPlayerLevelReward).count} rewards";
        yield return $"{world.Player.PlayerTrophiesRating.Trophies} trophies, next building {core.BuildingIndex.Value}";
        // A missing shield or guard is written as 0, so having none and having one with an end at
        // 0 look the same.
        yield return $"shield {(world.Meta.HasVillageShield ? world.Meta.VillageShield.ShieldEndUtcSeconds : 0)}, watch {(world.Meta.HasVillageGuard ? world.Meta.VillageGuard.GuardEndUtcSeconds : 0)}";
        foreach (var weapon in world.Meta.GetEntities(MetaMatcher.Weapon))
        {
            var bearer = weapon.HasEquippedBy ? world.Meta.GetEntityWithId(weapon.EquippedBy.Value) : null;
            yield return $"{weapon.Weapon.Value} {weapon.WeaponTemplate.Value} +{weapon.Level.Value} of {bearer?.SurvivorTemplate.TemplateId}";
        }
        foreach (var quest in world.Meta.GetEntities(MetaMatcher.Quest))
            yield return $"{quest.Quest.QuestId} {quest.QuestTemplateId.Value} at {quest.QuestProgress.CurrentAmount}";
        foreach (var unit in core.GetEntities(CoreMatcher.KnownUnitToPlayer))
            yield return $"knows {unit.KnownUnitToPlayer.Value}";
        foreach (var stock in core.GetEntities(CoreMatcher.ConsumableAmount))
        {
            // The stock refers to its slot by an entity id, so the slot's own id is looked up and
            // printed in its place.
            var slot = stock.HasConsumableEquippedInSlot
                ? core.GetEntityWithId(stock.ConsumableEquippedInSlot.Value).ConsumableSlot.Value
                : ConsumableSlotId.Empty;
            yield return $"{stock.ConsumableAmount.Value} of {stock.ConsumableTemplate.TemplateId} in {slot}";
        }
        foreach (var survivor in core.GetEntities(CoreMatcher.ActiveSurvivor))
        {
            var account = AccountOf(world, survivor);
            yield return $"{survivor.Survivor.SurvivorId} {account.SurvivorTemplate.TemplateId} {survivor.SurvivorStatus.Value} {account.AssignedToSurvivorSpot.SpotId}";
            yield return $"{account.SurvivorTemplate.TemplateId} level {account.Level.Value} + {account.Experience.Value:F2} {Json.SerializeCompact(account.GetStats())}";
        }
        foreach (var item in world.Meta.GetEntities(MetaMatcher.UnitShopItem))
            yield return $"{(item.HasTrainedUnit ? item.TrainedUnit.Amount : 0)} {item.UnitShopItem.TemplateId}";
        foreach (var entry in core.GetEntities(CoreMatcher.TrainingUnit))
            yield return $"trains {entry.TrainingUnit.Amount} {entry.TrainingUnit.UnitTemplateId} from {world.Meta.UnitTrainingQueue.ProductionStartGameTime}";
        // The entry names the unit, but the start time belongs to the queue, which is kept with
        // the account.
        foreach (var entry in core.GetEntities(CoreMatcher.UnitUpgrade))
            yield return $"improves {entry.UnitUpgrade.CurrentUnitTemplateId} from {world.Meta.UnitUpgradeQueue.UpgradeStartGameTime}";
        // A mission that is only on offer has no end and no chance yet, so it prints a blank and
        // zero in their place.
        foreach (var mission in core.GetEntities(CoreMatcher.Mission))
            yield return $"{mission.Mission.MissionId} {(mission.HasActiveMission ? mission.ActiveMission.EndTime : "")} {(mission.HasActiveMission ? mission.ActiveMission.SuccessChance : 0):F3}";
        foreach (var slot in world.Meta.GetEntities(MetaMatcher.MissionSlot))
            yield return $"{slot.MissionSlotTemplateId.Value} {slot.MissionSlot.MissionId} {slot.MissionSlot.Unlocked}";
        // Absent states are printed as blanks, so a site, an upgrade or a gathering on one side
        // only makes the lines differ. Stored income is listed only for buildings with a growing
        // state.
        foreach (var each in core.GetEntities(CoreMatcher.BuildingTemplate))
            yield return string.Join(
                ' ',
                each.BuildingTemplate.BuildingId,
                each.BuildingTemplate.TemplateId,
                each.GridPosition.Value,
                each.IsRuin ? "ruin" : "",
                each.HasAssignedSurvivor ? each.AssignedSurvivor.SurvivorId : "",
                each.HasConstruction
                    ? $"site {each.Construction.BuildEndTime} {each.RemainingConstructionTime.Value}"
                    : "",
                each.HasUpgrade ? $"upgrade {each.Upgrade.EndUpgrade}" : "",
                each.HasBeingGathered
                    ? $"gathering {each.BeingGathered.EndTime} {each.BeingGathered.GatherIncome}"
                    : "",
                each.HasGrowingState ? $"grows {each.GrowingState.StartTime} {each.AccumulatedStoredIncome.Value}" : ""
            );
    }
}
