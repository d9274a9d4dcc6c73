/*
 * Plays the calls that the server must refuse and checks that each one answers with the expected
 * refusal and leaves the stored state as it was. The cases stand in one table, and the theory runs
 * each on a server of its own: it sends the calls that lead up to the refusal, notes what is
 * stored, tries the last call and compares. The small methods at the end build further calls or
 * alter the player and the village before the first call. The other tests cover payloads that
 * can't be read, a fault inside the server, and whether the call table and the texts agree with
 * the server.
 */
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class RefusalTests
{
    /// <summary>
    /// Jumps from time zero to Evening, which is also the time that StartNight sends by default, so
    /// a night can follow at once. The case of a night at noon leaves this call out and is refused.
    /// Like the fields below, it has to stand above Cases: static initialisers run from top to
    /// bottom, and a field further down would still be unset when the table copies it.
    /// </summary>
    static readonly Call Dusk = Skip(Evening);
    /// <summary>
    /// The name without a number is the unit that a fresh camp trains in these cases;
    /// Zombie_Default_01 and Zombie_Default_03 further down are later levels of the same unit.
    /// </summary>
    static readonly TemplateId Walker = Unit("Zombie_Default");
    static readonly TemplateId Hound = Unit("Dog_Default");
    /// <summary>
    /// Serves the order of int.MaxValue units, where the number of places must count as too many
    /// for the camp and not wrap round to a small or negative number.
    /// </summary>
    static readonly TemplateId Bloater = Unit("Exploder_Default");
    /// <summary>
    /// Shared by two cases that differ in their change alone: with an empty purse the gold is
    /// missing, and with 10,000 of everything in store there is no room for the goods.
    /// </summary>
    static readonly Call ResourceCase = new(
        "BuyShopLootCase",
        new { shopLootCrateId = "json/shopLootCrates/Crate_Resource" }
    );
    /// <summary>
    /// The offer of the day is asked for by its day number, so the number is worked out from the
    /// second at which the test world starts and follows if that start is moved.
    /// </summary>
    static readonly int Today = UtcTimeService.GetDayForSeconds(TestWorld.StartUtcSeconds);
    /// <summary>
    /// Reports the night as lost, with the main building among the ruins. It needs a night that has
    /// been started, so it follows Dusk and StartNight. The cases build on it: AcceptDefeat
    /// succeeds after it, and then the village has to be repaired before anything is built.
    /// </summary>
    static readonly Call Lost = FinishNight(new() { won = false, lostBuildings = [Main] });

    /// <summary>A player's calls, of which all but the last succeed.</summary>
    sealed record Case(Refusal Refusal, Call[] Calls, Action<PlayerConfig, VillageConfig>? Change = null);

    /// <summary>
    /// The key names the case in the test's output and says what is wrong with the last call. A
    /// case should fail for one reason only, so its change and its earlier calls have to satisfy
    /// the other conditions: a purse is emptied to reach CanNotAfford, and a camp is set up before
    /// a training order can fail for lack of food. If the server tests its conditions in another
    /// order, a case with two faults would report another refusal.
    /// </summary>
    static readonly Dictionary<string, Case> Cases = new()
    {
        ["a call that the server doesn't know"] = new(Refusal.NotAvailable, [new("CreatePeace")]),
        ["a village that isn't there"] = new(
            Refusal.NotAvailable,
            [
                new(
                    "RequestVillage",
                    new
                    {
                        ownerPlayerId = "bea",
                        villageId = "far",
                        requestVillageType = 0,
                    }
                ),
            ]
        ),
        ["a name with a line break"] = new(
            Refusal.BadRequest,
            [new("ClaimPlayerDisplayName", new { name = "Ann\nBea" })]
        ),
        ["a portrait that nobody owns"] = new(
            Refusal.NotAllowed,
            [new("SetPlayerPortrait", new { portraitTemplateId = "json/portraits/Portrait_99" })]
        ),
        ["a like for no one's village"] = new(
            Refusal.NotAllowed,
            [new("LikeVillage", new { villageId = TestWorld.ReadNewVillage()._id })]
        ),
        ["a profile of nobody"] = new(
            Refusal.BadRequest,
            [new("GetPlayerProfile", new { requestedPlayerId = "nobody" })]
        ),
        ["a missing field"] = new(Refusal.BadRequest, [new("MoveBuilding", new { buildingId = 2, rotate = false })]),
        ["a field of the wrong kind"] = new(Refusal.BadRequest, [new("RotateBuilding", new { buildingId = "tower" })]),
        ["a flag that is none"] = new(
            Refusal.BadRequest,
            [
                new(
                    "MoveBuilding",
                    new
                    {
                        buildingId = 2,
                        targetPosition = FreeGround,
                        rotate = 7,
                    }
                ),
            ]
        ),
        ["a building that isn't there"] = new(Refusal.UnknownBuilding, [Rotate(new(999))]),
        ["a level that no shop has"] = new(Refusal.UnknownBuilding, [Build("Tower_03")]),
        ["a path for a template"] = new(Refusal.UnknownBuilding, [Build("/../../misc/Misc")]),
        ["on another building"] = new(Refusal.InvalidPosition, [Build("Plant_00", new(16, 16))]),
        ["far off the board"] = new(Refusal.InvalidPosition, [Move(Tower, new(int.MaxValue, int.MaxValue))]),
        ["an empty purse"] = new(Refusal.CanNotAfford, [Build("Plant_00")], Penniless),
        ["no gold for missing wood"] = new(
            Refusal.CanNotAfford,
            [
                new(
                    "RequestResourcesForBuilding",
                    new { buildingTemplateId = Template("Plant_00"), assignedSurvivorId = Mara }
                ),
            ],
            Penniless
        ),
        ["a second tower"] = new(Refusal.RequirementNotMet, [Build("Tower_00")]),
        ["beyond the main building"] = new(Refusal.RequirementNotMet, [Upgrade(Tower, Mara)]),
        ["buying what must be built"] = new(Refusal.NotAllowed, [Buy("Plant_00")]),
        ["an instant upgrade that takes time"] = new(
            Refusal.NotAllowed,
            [new("UpgradeInstantBuilding", new { upgradeStartGameTime = GameTime.Zero, buildingId = Main })],
            Rich
        ),
        ["an instant upgrade without wood"] = new(
            Refusal.CanNotAfford,
            [new("UpgradeInstantBuilding", new { upgradeStartGameTime = GameTime.Zero, buildingId = Fence })],
            (player, village) =>
            {
                // Takes the wood that the fence's upgrade would cost, and the currency with it.
                // Penniless touches no buildings, so the next line could come first as well.
                Penniless(player, village);
                // Raises the main building, because an upgrade beyond its level is refused with
                // RequirementNotMet, as the tower's is above. With this out of the way the missing
                // wood decides.
                village.building.buildings[Main].templateId = Template("MainBuilding_01");
            }
        ),
        ["moving a crate"] = new(Refusal.NotAllowed, [Move(Crate, FreeGround)]),
        ["a layout in which two buildings overlap"] = new(
            Refusal.InvalidPosition,
            [Arrange((Crate, FreeGround), (Tower, FreeGround))]
        ),
        ["a busy builder"] = new(Refusal.SurvivorNotAvailable, [Gather(Crate, Mara), Build("Plant_00")]),
        ["no worker left"] = new(Refusal.NoWorkerAvailable, [Gather(Crate, Odell), Build("Plant_00")], (_, village) =>
            village.workers.maxWorkers = 1
        ),
        ["a second upgrade"] = new(Refusal.AlreadyUpgrading, [Upgrade(Main, Mara), Upgrade(Main, Odell)], Rich),
        ["finishing at a time to come"] = new(Refusal.NotFinished, [Build("Plant_00"), Finish(FirstNew, Evening)]),
        ["gathering by finishing an upgrade"] = new(
            Refusal.NotFinished,
            [Gather(Crate, Mara), FinishUpgrade(Crate, rush: true)]
        ),
        ["felling for full stores"] = new(
            Refusal.StorageFull,
            [Gather(Crate, Mara), FinishGather(Crate, rush: true)],
            (_, village) => village.resource = ResourceConfig.All(10_000)
        ),
        ["harvesting a tower"] = new(Refusal.UnknownBuilding, [Harvest(Tower, Income.Gold(100))]),
        ["a spot that isn't there"] = new(
            Refusal.InvalidPosition,
            [
                new(
                    "RearrangeSurvivors",
                    new { fromSpotId = new SurvivorSpotId(0, Main), toSpotId = new SurvivorSpotId(0, Fence) }
                ),
            ]
        ),
        ["a skip without gold"] = new(Refusal.CanNotAfford, [Skip(Evening, id: "SkipTime")], Penniless),
        ["a skip without a charge"] = new(Refusal.CanNotAfford, [Dusk], (player, village) =>
            (player.energy.timeSkip.amount, village.day!.number) = (0, 20)
        ),
        ["a charge without gems"] = new(Refusal.CanNotAfford, [new("BuyTimeSkipEnergy")], Penniless),
        ["a charge too many"] = new(Refusal.NotAllowed, [new("BuyTimeSkipEnergy")], (player, _) =>
            player.energy.timeSkip.amount = 5
        ),
        ["a charge for no film"] = new(Refusal.NotAllowed, [new("RechargeTimeSkipEnergyByAd")]),
        ["a skip for no film"] = new(Refusal.NotAllowed, [new("SkipTimeByAd", new { gameTime = GameTime.Zero })]),
        ["clearing what stands"] = new(Refusal.NotAllowed, [Clear(Tower)]),
        ["clearing the home's ruin"] = new(
            Refusal.NotAllowed,
            [Dusk, StartNight(), Lost, new("AcceptDefeat"), Clear(Main)]
        ),
        ["a members' guard for others"] = new(
            Refusal.RequirementNotMet,
            [new("BuyMercenary", new { mercenaryTemplateId = "json/survivors/Survivor_Sabine" })]
        ),
        ["a hired guard without gold"] = new(
            Refusal.CanNotAfford,
            [new("BuyMercenary", new { mercenaryTemplateId = "json/survivors/Survivor_Vesna" })],
            Penniless
        ),
        ["gold without gems"] = new(
            Refusal.CanNotAfford,
            [new("BuyGoldPackage", new { goldPackageTemplateId = "json/goldPackages/Gold_Small" })],
            Penniless
        ),
        ["a loot case without gold"] = new(Refusal.CanNotAfford, [ResourceCase], Penniless),
        ["goods of the day without gold"] = new(
            Refusal.CanNotAfford,
            [new("BuyDailyOffer", new { slotIndex = 0, dailyOfferDayNumber = Today })],
            Penniless
        ),
        ["a promotion without gold"] = new(
            Refusal.CanNotAfford,
            [new("RequestAccount"), BuyPromotion(1)],
            (player, village) =>
            {
                // Empties the purse before the server starts, so RequestAccount, the call before
                // the purchase, has to succeed without any currency.
                Penniless(player, village);
                // On day 2 the promotion can be bought, as the next case shows by buying it once
                // with success. The empty purse is therefore what makes the difference here.
                village.day!.number = 2;
            }
        ),
        ["the same promotion twice"] = new(
            Refusal.OfferIsOver,
            [new("RequestAccount"), BuyPromotion(1), BuyPromotion(1)],
            (_, village) => village.day!.number = 2
        ),
        ["the same worker twice"] = new(Refusal.RequirementNotMet, [BuyWorker(3), BuyWorker(3)]),
        ["a worker without gold"] = new(Refusal.CanNotAfford, [BuyWorker(3)], Penniless),
        ["a night at noon"] = new(Refusal.CanNotStartNightYet, [StartNight()]),
        ["tomorrow's night"] = new(Refusal.NightNotUnlocked, [Dusk, StartNight(nightIndex: 1)]),
        ["a night before the first"] = new(Refusal.NightNotUnlocked, [Dusk, StartNight(nightIndex: -1)]),
        ["the second star first"] = new(Refusal.DifficultyNotUnlocked, [Dusk, StartNight(difficultyIndex: 1)]),
        ["a night without ammunition"] = new(Refusal.CanNotAfford, [Dusk, StartNight(buy: true)], Penniless),
        ["a film that nobody showed"] = new(Refusal.NotAllowed, [Dusk, StartNight(film: true)]),
        ["a night without a survivor"] = new(Refusal.NoSurvivorAssigned, [Dusk, StartNight(positions: [])]),
        ["a win before the enemies"] = new(
            Refusal.NotFinished,
            [Dusk, StartNight(), FinishNight(new() { won = true })]
        ),
        ["work dated into the skipped day"] = new(
            Refusal.NotFinished,
            [Dusk, Gather(Crate, Mara), FinishGather(Crate, Evening)]
        ),
        ["a stranger on the tower"] = new(
            Refusal.SurvivorNotAvailable,
            [Dusk, StartNight(positions: new() { [new(9)] = new(0, Tower) })]
        ),
        ["building at night"] = new(Refusal.NightInProgress, [Dusk, StartNight(), Build("Plant_00")]),
        ["a win without a night"] = new(Refusal.NoNightInProgress, [FinishNight(new() { won = true })]),
        ["a win after the defeat"] = new(
            Refusal.NoNightInProgress,
            [Dusk, StartNight(), Lost, FinishNight(new() { won = true })]
        ),
        ["giving up a running night"] = new(Refusal.NoNightInProgress, [Dusk, StartNight(), new("AcceptDefeat")]),
        ["repairing past the defeat"] = new(Refusal.NightInProgress, [Dusk, StartNight(), Lost, new("RepairVillage")]),
        ["building among ruins"] = new(
            Refusal.VillageNeedsRepair,
            [Dusk, StartNight(), Lost, new("AcceptDefeat"), Build("Plant_00")]
        ),
        ["one retry too many"] = new(
            Refusal.CanNotAffordNightRetry,
            [Dusk, StartNight(), Lost, new("RetryNight")],
            (player, _) => (player.currency, player.nightRetryCount) = (default, 9)
        ),
        ["a retry for a film where none are shown"] = new(
            Refusal.NotAllowed,
            [Dusk, StartNight(), Lost, new("RetryNight", new { adWatched = true })]
        ),
        ["starving a fed survivor"] = new(Refusal.NotAllowed, [new("ConfirmStarvation", new { survivorId = Mara })]),
        ["a shield that no shop has"] = new(Refusal.NotAllowed, [BuyShield("Shield_Forever")]),
        ["a shield without gems"] = new(Refusal.CanNotAfford, [BuyShield("Shield_1d")], Penniless),
        ["the same watch twice"] = new(Refusal.ShieldOnCooldown, [BuyShield("Guard_2h"), BuyShield("Guard_2h")]),
        ["goods for full stores"] = new(Refusal.StorageFull, [ResourceCase], (_, village) =>
            village.resource = ResourceConfig.All(10_000)
        ),
        ["a level without experience"] = new(Refusal.RequirementNotMet, [LevelUp("Mara")]),
        ["a level without gems"] = new(Refusal.CanNotAfford, [LevelUp("Mara", rush: true)], Penniless),
        ["a level for one who hasn't joined"] = new(Refusal.SurvivorNotAvailable, [LevelUp("Juno", rush: true)]),
        ["a recovery without gold"] = new(Refusal.CanNotAfford, [Recover("Mara")], (player, village) =>
        {
            // Without currency the price of the recovery can't be met, whatever it comes to.
            Penniless(player, village);
            // Recover sends time zero by default, so an end in the evening means that Mara is
            // still recovering and that there is something to pay for.
            player.survivor.survivors[Person("Mara")].recoveryEndTime = Evening;
        }),
        ["a stranger in Mara's place"] = new(Refusal.SurvivorNotAvailable, [Replace((Mara, "Juno"))]),
        ["Odell in two places"] = new(Refusal.SurvivorNotAvailable, [Replace((Mara, "Odell"), (Odell, "Odell"))]),
        ["replacing somebody at work"] = new(
            Refusal.SurvivorNotAvailable,
            [Gather(Crate, Mara), Replace((Mara, "Juno"))],
            Benched
        ),
        ["a successor without gold"] = new(Refusal.CanNotAfford, [Replace((Mara, "Juno"))], (player, village) =>
        {
            // Juno has to be unlocked first. Without this the call would end as
            // SurvivorNotAvailable, like the case of a stranger in Mara's place, and would not get
            // as far as the price.
            Benched(player, village);
            Penniless(player, village);
        }),
        ["a successor for one who is said to stay"] = new(
            Refusal.CanNotAfford,
            [Replace((Mara, "Juno"), (Mara, "Mara"))],
            (player, village) =>
            {
                // The call names Mara's place twice, once for Juno and once for Mara herself. The
                // refusal is still about gold, so saying that she stays doesn't make her successor
                // free.
                Benched(player, village);
                Penniless(player, village);
            }
        ),
        ["a newcomer without a bed"] = new(Refusal.RequirementNotMet, [Replace((default, "Juno"))], (player, village) =>
        {
            // Unlocks Juno, so that the lack of a bed is the reason and not that she is unknown to
            // the player.
            Benched(player, village);
            // Adds ten survivors, with the ids 10 to 19, to fill the beds. The ids keep clear of
            // Mara's 1 and Odell's 2, which would otherwise be overwritten and not added to.
            for (var id = 10; id < 20; id++)
                village.survivor.survivors[new(id)] = new() { templateId = Person("Odell") };
        }),
        ["sending everybody away"] = new(Refusal.NotAllowed, [Replace((Mara, ""), (Odell, ""))]),
        ["a device whose id could be guessed"] = new(
            Refusal.BadRequest,
            [new("DeviceConnect", new { deviceId = "device" })]
        ),
        ["a device whose id could never log in"] = new(
            Refusal.BadRequest,
            [new("DeviceConnect", new { deviceId = new string('d', 257) })]
        ),
        ["another's weapon"] = new(Refusal.InvalidWeaponId, [Dismantle(new(99))]),
        ["dismantling the only pistol"] = new(Refusal.NoReplacementWeaponAvailable, [Dismantle(Pistol)]),
        ["a shotgun for a pistol's hand"] = new(Refusal.NotAllowed, [Equip(Shotgun, "Mara")]),
        ["a weapon for a stranger"] = new(Refusal.SurvivorNotAvailable, [Equip(Pistol, "Ines")]),
        ["a weapon at its last level"] = new(Refusal.CanNotUpgradeWeapon, [UpgradeWeapon(Pistol)], (player, _) =>
            player.weapon.weapons[Pistol].upgradeLevel = 10
        ),
        ["a weapon's upgrade without parts"] = new(
            Refusal.CanNotAffordWeaponUpgrade,
            [UpgradeWeapon(Pistol)],
            Penniless
        ),
        ["gear in a slot that isn't there"] = new(Refusal.NotAllowed, [MoveGear(ConsumableClass.Flare, new(9))]),
        ["better gear than the farmhouse allows"] = new(
            Refusal.RequirementNotMet,
            [UpgradeGear(ConsumableClass.Grenade)]
        ),
        ["a locked mission slot"] = new(Refusal.RequirementNotMet, [ReRoll(rush: true)]),
        ["a slot that has to be earned"] = new(Refusal.NotAllowed, [BuySlot(MissionSlot)]),
        ["a slot without gems"] = new(Refusal.CanNotAfford, [BuySlot(PremiumSlot)], Penniless),
        ["the same slot twice"] = new(Refusal.NotAllowed, [BuySlot(PremiumSlot), BuySlot(PremiumSlot)], (player, _) =>
            player.currency.gem = 100
        ),
        ["a mission that isn't there"] = new(Refusal.BadRequest, [StartMission(default, Odell)]),
        ["a mission for nobody"] = new(Refusal.BadRequest, [StartMission()], OfferMission),
        ["a mission for one who counts twice"] = new(
            Refusal.BadRequest,
            [StartMission(default, Odell, Odell)],
            OfferMission
        ),
        ["a mission for a builder"] = new(
            Refusal.SurvivorNotAvailable,
            [Gather(Crate, Odell), StartMission(default, Mara, Odell)],
            OfferMission
        ),
        ["a building site for one on a mission"] = new(
            Refusal.SurvivorNotAvailable,
            [StartMission(default, Odell), Gather(Crate, Odell)],
            OfferMission
        ),
        ["the same mission twice"] = new(
            Refusal.NotAllowed,
            [StartMission(default, Odell), StartMission(default, Mara)],
            OfferMission
        ),
        ["the end of a mission that hasn't begun"] = new(
            Refusal.NotFinished,
            [FinishMission(rush: true)],
            OfferMission
        ),
        ["the end of a mission at a time to come"] = new(
            Refusal.NotFinished,
            [StartMission(default, Odell), FinishMission(Evening)],
            OfferMission
        ),
        ["a rushed mission without gold"] = new(
            Refusal.CanNotAfford,
            [StartMission(default, Odell), FinishMission(rush: true)],
            (player, village) =>
            {
                // Comes first because it creates the entry for Errand, whose template is then
                // exchanged.
                OfferMission(player, village);
                // The first mission is so short that its end is free.
                village.mission.missions[Errand].missionTemplateId = new("json/missions/Mission_Wood");
                // Takes the currency only. Penniless would empty the village's stores too, and
                // StartMission, which has to succeed here, would then run under other conditions
                // than in the cases around it.
                player.currency = default;
            }
        ),
        ["a mission's speed-up for no film"] = new(
            Refusal.NotAllowed,
            [StartMission(default, Odell), new("SpeedUpMission", new { gameTime = GameTime.Zero, missionId = Errand })],
            OfferMission
        ),
        ["training without a camp"] = new(Refusal.RequirementNotMet, [Train(Walker)]),
        ["training what no camp has"] = new(Refusal.UnitShopItemNotFound, [Train(Unit("Crow_Default"))], Garrison),
        ["training a level that isn't reached"] = new(
            Refusal.UnitShopItemNotFound,
            [Train(Unit("Zombie_Default_01"))],
            Garrison
        ),
        ["training less than nobody"] = new(Refusal.BadRequest, [Train(Walker, -1)], Garrison),
        ["more than the camp holds"] = new(Refusal.UnitStorageFull, [Train(Walker, 41)], Garrison),
        ["more than the camp has left"] = new(
            Refusal.UnitStorageFull,
            [Train(Walker, 20), Train(Walker, 21)],
            (player, village) =>
            {
                // Builds the camp, without which any training is refused with RequirementNotMet,
                // as in the first case about training.
                Garrison(player, village);
                // Food for both orders, so that room is the only limit. The case above shows that
                // 41 are too many at once; here 20 are already ordered and 21 more make the same
                // 41, so units still in training have to count as well.
                village.resource.food = 1000;
            }
        ),
        ["so many that their places overflow"] = new(Refusal.UnitStorageFull, [Train(Bloater, int.MaxValue)], Garrison),
        ["training without food"] = new(Refusal.CanNotAffordUnitTraining, [Train(Walker)], PoorGarrison),
        ["a sixth order"] = new(
            Refusal.UnitTrainingQueueFull,
            [Train(Walker), Train(Hound), Train(Walker), Train(Hound), Train(Walker), Train(Walker)],
            (player, village) =>
            {
                // Needs the camp for the orders, and leaves the stores alone, so the food can be
                // set before or after it.
                Garrison(player, village);
                // The first five orders have to succeed, so there must be food for them, and the
                // sixth has to fail because of the queue and not for want of food.
                village.resource.food = 120;
            }
        ),
        ["cancelling another's training"] = new(
            Refusal.TrainingQueueBroken,
            [Train(Walker), CancelTraining(Hound, 0)],
            Garrison
        ),
        ["an upgrade without food"] = new(Refusal.CanNotAffordUnitTraining, [Improve(Walker)], PoorGarrison),
        ["an upgrade of the best"] = new(
            Refusal.RequirementNotMet,
            [Improve(Unit("Zombie_Default_03"))],
            (player, village) =>
            {
                // Gives the laboratory as well as the camp, so the upgrade isn't refused merely
                // because there is no building for it.
                Garrison(player, village);
                // Enters the unit as already trained to Zombie_Default_03. The request then asks
                // to improve the very level that the village has, and no further one is to be had.
                village.units.trainedUnits[SubUnitTypes.ZombieDefault] = new()
                {
                    unitTemplateId = Unit("Zombie_Default_03"),
                };
            }
        ),
        ["rushing no upgrade"] = new(
            Refusal.NoUnitUpgradeInQueue,
            [new("RushUnitUpgrade", new { currentGameTime = GameTime.Zero })],
            Garrison
        ),
    };

    /// <summary>
    /// Hands only the names to xUnit. Strings can be written out and read back by the test runner,
    /// so each case appears and runs as a test of its own; the cases themselves hold delegates, for
    /// which that doesn't work.
    /// </summary>
    public static TheoryData<string> Names => [.. Cases.Keys];

    /// <summary>
    /// Runs one case from start to end. Comparing the stored state is as important as the refusal:
    /// a call that takes the price and then refuses would still report the right error, and only
    /// the second comparison would show it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public async Task ARefusedCallChangesNothing(string name)
    {
        // Looks the case up by its name and takes the record apart; change is null for a case that
        // plays in the untouched new village.
        var (refusal, calls, change) = Cases[name];
        // Each case gets a server of its own, so no case sees what another one has altered. The
        // change is passed to the start and is thus in force before the first call.
        await using var server = await TestServer.Start(change, configure: settings =>
            settings with
            {
                ChecksPace = true,
            }
        );
        // Sends every call but the last, then EnsureConsumableSlots. That call is sent again after
        // the refusal, so whatever it alters by itself must already be in the state that is noted
        // next. For a case with a single call the range is empty and only EnsureConsumableSlots
        // goes out.
        await server.Send([.. calls[..^1], new("EnsureConsumableSlots")]);
        // Has to be read after the preparing calls and before the refused one. Taken earlier, it
        // would count the preparation as a change.
        var before = server.Stored;

        // Try hands back the reply even if it is an error, and the error's name must be that of
        // the Refusal member, letter for letter. Send is for calls that have to succeed.
        Assert.Equal(refusal.ToString(), (await server.Try(calls[^1])).Error);

        // Whatever was left behind in memory would be written now.
        await server.Send(new Call("RequestServerTime"), new("EnsureConsumableSlots"));
        // A call that altered the player or the village in memory before it refused would be
        // caught here, since the calls above have had the state written again.
        Assert.Equal(before, server.Stored);
    }

    /// <summary>
    /// Each payload is broken in one way: empty, no object, cut short, without a request id, with
    /// an event key other than the call's, with half a surrogate pair, with a field given twice,
    /// nested too deeply, or too long. All of them have to end as the same ordinary refusal and not
    /// as an internal error.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("""{"eventKey":"RequestAccount","requestId":""")]
    [InlineData("""{"eventKey":"RequestAccount"}""")]
    [InlineData("""{"eventKey":"RetryNight","requestId":"1"}""")]
    [InlineData("""{"eventKey":"RequestAccount","requestId":"\ud800"}""")]
    [InlineData("""{"eventKey":"RequestAccount","requestId":"1","requestId":"2"}""")]
    [InlineData("""{"eventKey":"RequestAccount","requestId":"1","padding":DEEP}""")]
    [InlineData("""{"eventKey":"RequestAccount","requestId":"1","padding":"HUGE"}""")]
    public async Task ABrokenPayloadIsABadRequest(string payload)
    {
        await using var server = await TestServer.Start();
        // Fills in the two payloads that would be unwieldy in an attribute: 40 arrays inside each
        // other, and a string of 1 << 20, which is 1,048,576 characters. DEEP stands without
        // quotes and HUGE within them, so both stay well-formed JSON and are refused for depth and
        // size, not for syntax. Payloads without these words pass through unaltered.
        payload = payload.Replace("DEEP", new string('[', 40) + new string(']', 40)).Replace("HUGE", new('x', 1 << 20));

        // Goes to the server directly with the raw text, because Call.Payload would put a
        // well-formed object together. The call is named RequestAccount each time, which is what
        // makes the payload with RetryNight a contradiction.
        var answer = new Answer(await server.Server.Call(server.Tokens.Token, "RequestAccount", payload));

        Assert.Equal("BadRequest", answer.Error);
    }

    /// <summary>
    /// Provokes an exception inside a call and checks both sides of it: the player gets a number
    /// and no details, and the log has the same number next to the exception, so that a report from
    /// a player can be matched with its cause.
    /// </summary>
    [Fact]
    public async Task AFaultOfTheServerLeavesOnlyANumber()
    {
        await using var server = await TestServer.Start();
        // Breaks the balance data of this server's Plant_00. Building one then runs into the null
        // and throws a NullReferenceException, which no refusal covers.
        server.Balance.GetBuilding(Template("Plant_00")).meta = null!;

        var answer = await server.Try(Build("Plant_00"));

        // The reply has the form {"error":{"InternalError":"123"}}, with the number as a string.
        var number = (string)JsonNode.Parse(answer.Text)!["error"]!["InternalError"]!;
        // Digits from start to end, so neither a message nor a stack trace can have slipped into
        // the value.
        Assert.Matches("^[0-9]+$", number);
        // Both must stand in the same line; a number in one line and the exception in another
        // would not help to find the cause.
        Assert.Contains(server.Log, line => line.Contains(number) && line.Contains(nameof(NullReferenceException)));
        // A call that doesn't need the broken data must still succeed, which shows that the fault
        // hasn't left the server or the player's village stuck.
        await server.Send(Rotate(Tower));
    }

    /// <summary>
    /// Holds three lists against each other: the documented calls, the calls that the server has
    /// built in, and the texts for refusals. Whoever adds a call has to enter it in the table, and
    /// whoever adds a Refusal has to write an English text for it.
    /// </summary>
    [Fact]
    public void TheServerAnswersEachCallThatIsSentAndEachRefusalHasAText()
    {
        var table = JsonNode.Parse(
            File.ReadAllText(Path.Combine(ContentFolder.Root, "../docs/tables/server-calls.json"))
        )!;
        // ToDictionary throws when a key comes twice, so a call that is listed twice fails the
        // test here.
        var listed = table["calls"]!.AsArray().ToDictionary(call => (string)call!["id"]!);
        // Joins the calls of all families under their ids. Two families that claim the same id
        // fail here in the same way.
        var built = CallTable.Families.SelectMany(calls => calls).ToDictionary(call => call.Id);
        // The client knows these four as well, but nothing in it sends them.
        Assert.Equal(
            [
                "BuyResourcesForSurvivorLevelUp",
                "RequestResourcesForBuildingRepair",
                "SetStartSurvivorsAndRequestStats",
                "StartSurvivalNight",
            ],
            listed.Keys.Except(built.Keys).Order(StringComparer.Ordinal)
        );
        // The opposite direction: the server may answer no call that the table doesn't list.
        Assert.Empty(built.Keys.Except(listed.Keys));

        // The texts may be spread over any number of files, so they are joined and searched as one
        // string.
        var texts = string.Concat(
            Directory.GetFiles(Path.Combine(ContentFolder.Root, "Texts/en")).Select(File.ReadAllText)
        );
        // The quotation marks belong to the search. Without the closing one,
        // Error_CanNotAffordNightRetry would also pass for Error_CanNotAfford, and a missing text
        // would go unnoticed. The key is given as the message, so a failure names the refusal that
        // has no text.
        Assert.All(Enum.GetNames<Refusal>(), key => Assert.True(texts.Contains($"\"Error_{key}\""), key));
    }

    /// <summary>
    /// Takes the last part of the template's path, so Shield_1d becomes json/shields/Shield_1d. The
    /// name isn't checked here, which lets a case ask for a shield that doesn't exist.
    /// </summary>
    static Call BuyShield(string name) =>
        new("PurchaseVillageShield", new { villageShieldTemplateId = $"json/shields/{name}" });

    /// <summary>
    /// The number picks the item in the shop, 3 for Workers_3, and not how many workers are bought.
    /// </summary>
    static Call BuyWorker(int number) =>
        new("PurchaseVillageWorker", new { villageWorkerShopItemTemplateId = $"json/villageWorkers/Workers_{number}" });

    /// <summary>Promotions carry the number of times that they have run.</summary>
    static Call BuyPromotion(int run) => new("BuyPromotion", new { promotionId = $"Promotion_Settler-{run}" });

    /// <summary>
    /// Unlocks Juno for the player without giving her a place in the village, so she is free to
    /// succeed somebody. The level and the stats are filled with empty objects so that code that
    /// reads them finds no null.
    /// </summary>
    static void Benched(PlayerConfig player, VillageConfig village) =>
        player.survivor.survivors[Person("Juno")] = new()
        {
            unlocked = true,
            level = new() { levelsToClaimReward = [] },
            stats = new(),
        };

    /// <summary>
    /// Resets the player's currency and the village's resources as a whole. A case that needs some
    /// of either has to set it afterwards, or it is lost again.
    /// </summary>
    static void Penniless(PlayerConfig player, VillageConfig village) =>
        (player.currency, village.resource) = (default, default);

    /// <summary>
    /// A village that can train and improve units but can't pay for it. The two steps touch
    /// different parts, buildings here and stores there, so their order doesn't matter.
    /// </summary>
    static void PoorGarrison(PlayerConfig player, VillageConfig village)
    {
        Garrison(player, village);
        Penniless(player, village);
    }

    /// <summary>
    /// Wood alone is set, for the upgrades of the main building. Gold and gems stay as the new
    /// player has them.
    /// </summary>
    static void Rich(PlayerConfig player, VillageConfig village) => village.resource.wood = 300;
}
