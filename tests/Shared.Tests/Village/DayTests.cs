/*
 * Plays the village's daytime from the player's side: building, gathering, harvesting, upgrading,
 * trading time for gold and clearing ruins. Each test creates its own SmallVillage, often with a
 * changed save or balance, sends commands, moves the clock with WaitUntil and compares the wallet
 * as gold, wood and food. Unless the save says otherwise it starts at 50, 200 and 0. Jobs pass
 * through a start, a finished state and a finishing command or a rush, and many tests send a
 * command twice to prove that it takes effect once. Start gives the tests about interrupted jobs a
 * common beginning.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class DayTests
{
    [Fact]
    public void ADayFromMorningToEvening()
    {
        var village = new SmallVillage();
        var fir = village.Add("Fir_00", 26, 26);

        // Mara builds a field while Odell fells a tree.
        var field = village.Build("Plant_00", 23, 21, Mara);
        village.Send(command => command.AddStartGatherResourceCommand(Odell, fir, village.Now));
        Assert.Equal((50, 160, 0), village.Wallet);
        Assert.Equal(
            (SurvivorStatusType.Building, SurvivorStatusType.Gathering),
            (village.StatusOf(Mara), village.StatusOf(Odell))
        );
        // Both survivors are at work now, so no worker is left until the jobs are done.
        Assert.Equal(0, village.Core.RemainingVillageWorkers.Value);

        // The tree needs 50 seconds and the field 100, so at 60 the one is finished and the other
        // has 40 to go.
        village.WaitUntil(new GameTime(60));
        Assert.Equal(40, village[field].RemainingConstructionTime.Value.seconds);
        Assert.True(village[fir].IsGatherResourceFinished);
        // A finished job waits for this command before it pays: 160 + 70 gives the 230 wood.
        village.Send(command => command.AddFinishGatherResourceCommand(village[fir].id, village.Now, false));
        Assert.Equal((50, 230, 0), village.Wallet);

        village.WaitUntil(new GameTime(100));
        Assert.True(village[field].IsConstructionFinished);
        // The same holds for the field: it is a building, and Mara a free worker, only after this
        // command.
        village.Send(command => command.AddFinishConstructionCommand(village[field].id, village.Now, false));
        Assert.True(village[field] is { IsBuilding: true, IsSelected: true, GridPosition.Value: { x: 23, y: 21 } });
        Assert.Equal(2, village.Core.RemainingVillageWorkers.Value);

        // Two crops and a half have grown; the harvest takes no more than there is.
        village.WaitUntil(new GameTime(1400));
        Assert.Equal(Income.Food(12), village[field].AccumulatedStoredIncome.Value);
        // Asking for 99 yields the 12 that are stored, two crops of 6 each.
        village.Send(village.Harvest(field, food: 99));
        Assert.Equal((50, 230, 12), village.Wallet);

        // One more crop, then a rushed upgrade: it is kept, and counted once.
        village.WaitUntil(new GameTime(2000));
        // The upgrade takes 60 wood and the rush 7 gold, which turns 50 and 230 into 43 and 170.
        village.Send(village.Upgrade(field, Odell));
        village.Send(village.Rush(field, gold: 7));
        Assert.Equal((43, 170, 12), village.Wallet);
        Assert.Equal((1, SurvivorStatusType.Available), (village[field].Level.Value, village.StatusOf(Odell)));
        Assert.Equal(Income.Food(6), village[field].AccumulatedStoredIncome.Value);

        var lantern = village.PickFromShop("Lantern_00", 12, 12);
        // The lantern is bought and placed in one step without a builder, for 30 of the 170 wood.
        village.Send(command => command.AddConfirmInstantBuildingPurchaseCommand(lantern.id, village.Now));

        village.WaitUntil(new GameTime(10_000));
        village.Send(village.Harvest(field, food: 999));
        // The 12 food were taken in the first harvest, and the product is what the second one
        // brings. A stored crop counted twice during the upgrade would show up here.
        Assert.Equal((43, 140, 12 + 8 * 9), village.Wallet);
        Assert.Equal(4 + 5 + 5, village.World.Account.Experience.Value);
        Assert.NotNull(village.Core.EveningEntity);
    }

    [Theory]
    [InlineData(23, 21, 39)] // too poor
    [InlineData(17, 17, 200)] // on the main building
    [InlineData(28, 21, 200)] // over the edge
    public void APurchaseThatCannotBeMadeCostsNothingHoweverOftenItIsConfirmed(int x, int y, int wood)
    {
        var village = new SmallVillage((_, saved) => saved.resource.wood = wood);
        var prototype = village.PickFromShop("Plant_00", x, y);

        // The confirmations are sent separately, so the second one meets whatever the first
        // refusal left behind. Each has to leave its own line in the log.
        village.Send(village.Confirm(prototype, Mara));
        village.Send(village.Confirm(prototype, Mara));

        Assert.Equal((50, wood, 0), village.Wallet);
        Assert.Empty(village.Core.GetGroup(CoreMatcher.Construction));
        Assert.Equal(SurvivorStatusType.Available, village.StatusOf(Mara));
        Assert.Equal(2, village.World.Log.Lines.Count(line => line.StartsWith("Refused")));
    }

    [Fact]
    public void MissingWoodCanBeBoughtWithTheUpgrade()
    {
        // The upgrade costs 100 wood, which leaves 5 missing.
        var village = new SmallVillage((_, saved) => saved.resource.wood = 95);

        village.Send(village.Upgrade(Tower, Mara));
        Assert.False(village[Tower].HasUpgrade);

        // The order counts: the request tops the wood up to 100, and the same upgrade that was
        // refused before then takes it down to 0.
        village.Send(
            command => command.AddRequestResourcesForBuildingUpgradeCommand(Tower, Mara),
            village.Upgrade(Tower, Mara)
        );
        Assert.True(village[Tower].HasUpgrade);
        Assert.Equal(0, village.Wallet.Wood);
    }

    [Fact]
    public void AnInstantUpgradeIsPaidOnceAndTheFirstColliderItBringsBlocks()
    {
        // The field has no collider size at level 0 and gets one from the next template, so the
        // upgrade has to add the collider and not merely resize it.
        var village = new SmallVillage(tune: balance =>
        {
            balance.GetBuilding(Template("Plant_00")).session.boxColliderSize = default;
            balance.GetBuilding(Template("Plant_01")).session.boxColliderSize = new(1, 1);
        });
        var field = village.Build("Plant_00", 23, 21, Mara);
        village.Send(village.Rush(field, gold: 7));
        Assert.False(village[field].IsStaticCollider);

        // Both confirmations arrive in one tick, before any test code could notice that the first
        // has worked. A second payment would take another 60 wood, and a second upgrade would
        // raise the level to 2.
        village.Send(
            command => command.AddConfirmInstantBuildingUpgradeCommand(field, village.Now),
            command => command.AddConfirmInstantBuildingUpgradeCommand(field, village.Now)
        );

        Assert.Equal(200 - 40 - 60, village.Wallet.Wood);
        Assert.True(village[field] is { Level.Value: 1, HasCollider: true, IsStaticCollider: true });
    }

    [Fact]
    public void ABuildingFromTheServerIsPlacedOnceAndCostsNothing()
    {
        var village = new SmallVillage();
        var gift = new SpawnBuildingResponse
        {
            buildingId = new(40),
            buildingConfig = new() { templateId = Template("Plant_00"), position = new(23, 21) },
            newBuildingIndex = 41,
        };

        village.Send(command => command.AddSpawnBuildingResponseCommand(gift));
        // The repeated response finds id 40 taken and is refused, which accounts for the single
        // line in the log.
        village.Send(command => command.AddSpawnBuildingResponseCommand(gift));

        Assert.True(village[gift.buildingId] is { IsBuilding: true, GridPosition.Value: { x: 23, y: 21 } });
        Assert.Equal(new(41), village.World.Services.BuildingIndexService.GetNextUniqueBuildingId(village.Core));
        Assert.Equal((50, 200, 0), village.Wallet);
        Assert.Single(village.World.Log.Lines, line => line.StartsWith("Refused"));
    }

    [Fact]
    public void CommandsThatComeTwiceOrNameNothingPayOnce()
    {
        var village = new SmallVillage();
        var prototype = village.PickFromShop("Plant_00", 23, 21);
        // The id is read before the purchase, as it is the one the field will get. Placing another
        // building in between would make the rushes below name the wrong one.
        var field = village.World.Services.BuildingIndexService.GetNextUniqueBuildingId(village.Core);
        var (nobody, nothing) = (new CoreEntityId(99_999), new BuildingId(999));

        // Two survivors confirm the same prototype, yet only one field may be paid for: 200 - 40 =
        // 160.
        village.Send(village.Confirm(prototype, Mara), village.Confirm(prototype, Odell));
        // The first rush finishes the field. The second finds it done and the tower has no job at
        // all, so 7 gold are spent once.
        village.Send(village.Rush(field, gold: 7), village.Rush(field, gold: 7), village.Rush(Tower, gold: 7));
        // Each of these names an unknown building, survivor or entity, or asks to clear a tower
        // that still stands. They must pass without an exception and without touching the wallet.
        village.Send(
            village.Upgrade(nothing, Mara),
            village.Upgrade(Tower, new SurvivorId(999)),
            village.Harvest(nothing, food: 5),
            command => command.AddConfirmRushBuildingCommand(nobody, village.Now, Costs.Gold(7)),
            command => command.AddFinishConstructionCommand(nobody, village.Now, false),
            command => command.AddFinishBuildingUpgradeCommand(nobody, village.Now, false),
            command => command.AddFinishGatherResourceCommand(nobody, village.Now, false),
            command => command.AddDestroyRuinCommand(Tower, village.Now),
            command => command.AddRotateBuildingCommand(nobody)
        );

        Assert.Equal((43, 160, 0), village.Wallet);
        // These 5 points come from the one field; a construction finished twice would give more.
        Assert.Equal(5, village.World.Account.Experience.Value);
    }

    [Fact]
    public void ACraftsmanBuildsCheaperAndFasterByTheFiguresThatTheServerFinds()
    {
        var village = new SmallVillage(
            (player, _) => player.survivor.survivors[Person("Mara")].stats.crafting = 4,
            balance =>
                balance.GetSurvivorStats().survivorStats[SurvivorStatType.Crafting] = [
                    new() { survivorStatEffectType = SurvivorStatEffectType.BuildTimeReduction, value = 0.0625f },
                    new() { survivorStatEffectType = SurvivorStatEffectType.ResourceCostReduction, value = 0.025f },
                ]
        );

        village.Send(village.Upgrade(Tower, Mara));

        // The upgrade normally takes 100 wood and 300 seconds. Here it takes 90, which leaves 110,
        // and 225 seconds.
        Assert.Equal((110, 225), (village.Wallet.Wood, village[Tower].RemainingUpgradeTime.Value.seconds));
        var (data, stats) = (village.World.Balance, village.Account(Mara).GetStats());
        // SurvivorRules works from balance, template and stats alone, without a village entity. It
        // has to reach the same figures as the entity's components, or the two sides would
        // disagree about prices and times.
        Assert.Equal(village[Mara].BuildSpeed.Value, SurvivorRules.GetBuildSpeed(data, Person("Mara"), stats));
        Assert.Equal(
            village[Mara].BuildResourceEfficiency.Value,
            SurvivorRules.GetResourceEfficiency(data, Person("Mara"), stats)
        );
    }

    [Theory]
    [InlineData(PausableActivityType.Construction, 100)]
    [InlineData(PausableActivityType.Upgrade, 300)]
    [InlineData(PausableActivityType.GatherResource, 50)]
    public void AJobWaitsWithoutItsSurvivorAndGoesOnWithAnother(PausableActivityType kind, int seconds)
    {
        var village = new SmallVillage();
        var id = Start(village, kind);
        village.WaitUntil(new GameTime(20));
        // Mara leaves after 20 seconds of work, and from then on the job must stand still however
        // long the clock runs.
        village.Send(command => command.AddRemoveSurvivorCommand(village[Mara].id));

        village.WaitUntil(new GameTime(1000));
        Assert.False(Process().isFinished);

        village.Send(command =>
        {
            if (kind == PausableActivityType.Construction)
                command.AddAssignNewSurvivorToConstructionCommand(id, Odell, village.Now);
            else if (kind == PausableActivityType.Upgrade)
                command.AddAssignNewSurvivorToUpgradeCommand(id, Odell, village.Now);
            else
                command.AddAssignNewSurvivorToGatherResourceCommand(id, Odell, village.Now);
        });
        // The start is moved so that finished work still counts: 1000 - 20 = 980. A construction
        // of 100 seconds thus ends at 1080, 80 seconds after Odell takes over.
        Assert.Equal((980, 980 + seconds), (Process().startTime.seconds, Process().endTime.seconds));
        Assert.NotEqual(SurvivorStatusType.Available, village.StatusOf(Odell));

        village.WaitUntil(Process().endTime);
        Assert.True(Process().isFinished);

        // Looked up anew on each call, because the times change when Odell takes over.
        BuildingProcessInfo Process() => village.World.Services.BuildTimeService.GetProcessInfo(village[id]);
    }

    [Theory]
    [InlineData(PausableActivityType.Construction, 160)]
    [InlineData(PausableActivityType.Upgrade, 100)]
    [InlineData(PausableActivityType.GatherResource, 270)]
    public void AWaitingJobCanBeRushed(PausableActivityType kind, int wood)
    {
        var village = new SmallVillage();
        var id = Start(village, kind);
        // Without its survivor the job is paused, and the rush has to finish it from that state.
        village.Send(command => command.AddRemoveSurvivorCommand(village[Mara].id));

        village.Send(village.Rush(id, gold: 7));

        Assert.Equal((43, wood, 0), village.Wallet);
        Assert.True(village.World.Account.Experience.Value > 0);
    }

    [Theory]
    [InlineData(PausableActivityType.Construction)]
    [InlineData(PausableActivityType.Upgrade)]
    [InlineData(PausableActivityType.GatherResource)]
    public void AResetCallsTheJobOffAndFreesItsSurvivor(PausableActivityType kind)
    {
        var village = new SmallVillage();
        Start(village, kind);

        village.Send(command => command.AddResetVillageCommand(false));

        // AnyOf matches an entity that has even one of these components, so the empty group proves
        // that no trace of the job is left, on the building or on the tree.
        Assert.Empty(
            village.Core.GetGroup(
                CoreMatcher.AnyOf(
                    CoreMatcher.Construction,
                    CoreMatcher.Upgrade,
                    CoreMatcher.BeingGathered,
                    CoreMatcher.AssignedSurvivor
                )
            )
        );
        Assert.Equal(SurvivorStatusType.Available, village.StatusOf(Mara));
    }

    [Fact]
    public void TwoRuinsKeepTheirUnmannedUpgradesAndTheirCrops()
    {
        var village = new SmallVillage();
        var field = village.Add("Plant_00", 23, 21);
        // By now the field has stored one crop of 6 food, which must survive the upgrade, the
        // collapse and the repair.
        village.WaitUntil(new GameTime(500));
        village.Send(village.Upgrade(field, Mara), village.Upgrade(Tower, Odell));
        // The survivors go before the upgrades make progress, so the 200 and 300 seconds expected
        // below are still the full times.
        village.Send(
            command => command.AddRemoveSurvivorCommand(village[Mara].id),
            command => command.AddRemoveSurvivorCommand(village[Odell].id)
        );
        foreach (var building in new[] { village[field], village[Tower] })
        {
            // The collapse is triggered directly, without playing a night. The tick after the loop
            // turns both buildings into ruins, and the repair flag has to be set by hand.
            village.World.Services.RuinService.Collapse(building);
            building.IsDestroy = true;
        }
        village.Core.VillageEntity!.IsVillageNeedsRepair = true;
        village.World.Tick();
        Assert.True(village[field].IsRuin);

        village.Send(command => command.IsRepairVillageCommand = true);

        Assert.True(
            village[field] is { IsBuilding: true, IsUpgradePaused: true, RemainingUpgradeTime.Value.seconds: 200 }
        );
        Assert.True(
            village[Tower] is { IsBuilding: true, IsUpgradePaused: true, RemainingUpgradeTime.Value.seconds: 300 }
        );
        Assert.Equal(Income.Food(6), village[field].AccumulatedStoredIncome.Value);
        Assert.False(village.Core.IsVillageNeedsRepair);
    }

    [Fact]
    public void AClearedRuinPaysOnceAndFreesItsBuilder()
    {
        var village = new SmallVillage();
        var template = village.World.Balance.GetBuilding(village[Tower].BuildingTemplate.TemplateId);
        // A small income of its own makes the payment easy to tell apart: the upgrade leaves 100
        // wood, and one clearing makes 109, while two would make 118.
        template.meta.buildingParts.repairable.destroyRepairableIncome = Income.Wood(9);
        village.Send(village.Upgrade(Tower, Mara));
        var tower = village[Tower];
        tower.IsDead = true;
        village.World.TickUntil(() => village[Tower].IsRuin, limit: 300);
        Action<CommandEntity> clear = command => command.AddDestroyRuinCommand(Tower, village.Now);

        village.Send(clear, clear);

        Assert.Equal(109, village.Wallet.Wood);
        Assert.Null(village.Core.TryGetEntityWithBuildingTemplate(Tower));
        // The upgrade was still assigned to Mara when the tower fell, so clearing the ruin has to
        // release her.
        Assert.Equal(SurvivorStatusType.Available, village.StatusOf(Mara));
    }

    [Fact]
    public void ANewBankPaysWhenItsTimeHasComeAndOnlyOnce()
    {
        var village = new SmallVillage();
        var bank = village.Add("Bank_00", 23, 21);
        var terms = village[bank].RealTimeHarvestable;
        void Tap() => village.Send(command => command.AddConfirmRealTimeHarvestCommand(bank, village.Now));

        // A tap before the time has come pays nothing.
        Tap();
        Assert.Equal(50, village.Wallet.Gold);

        village.World.Wait(terms.RealtimeHarvestingDurationSeconds);
        Tap();
        // The first tap after the wait starts a new term, so this one comes too early again.
        Tap();
        Assert.Equal(50 + terms.RealtimeHarvestIncome.currency.gold, village.Wallet.Gold);
    }

    [Fact]
    public void StorageCountsFinishedBuildingsAndCutsTheStock()
    {
        var village = new SmallVillage((_, saved) => saved.resource.wood = 100_000);
        var before = village.Core.MaxVillageStorageIncome.Value.resource.wood;
        // The save holds far more wood than fits, and loading cuts it down to the capacity.
        Assert.Equal(before, village.Wallet.Wood);

        var warehouse = village.Build("Warehouse_00", 23, 21, Mara);
        // The limit is compared and not the stock, since building costs wood. A warehouse under
        // construction adds nothing until the rush completes it.
        Assert.Equal(before, village.Core.MaxVillageStorageIncome.Value.resource.wood);

        village.Send(village.Rush(warehouse, gold: 0));
        Assert.Equal(
            before + village[warehouse].Storage.Value.wood,
            village.Core.MaxVillageStorageIncome.Value.resource.wood
        );
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASkipEndsAtItsTarget(bool byEnergy)
    {
        // With a scaled clock a skip could easily run past its target, but it has to stop at
        // exactly 2000.
        var village = new SmallVillage(tune: balance => balance.GetGameTimeBalanceValues().timeScale = 4);
        var target = new GameTime(2000);
        // The price depends on the distance from now to the target, so it is asked before the
        // skip. Energy costs no gold.
        var price = byEnergy
            ? 0
            : village
                .World.Services.GameTimeService.GetCostsForTimeSkipTo(village.Now, target, village.World.Meta)
                .currency.gold;

        village.Send(
            byEnergy
                ? command => command.AddSkipTimeByEnergyCommand(village.Now, target)
                : command => command.AddSkipTimeCommand(target)
        );

        Assert.Equal((target, 50 - price), (village.Now, village.Wallet.Gold));
    }

    [Fact]
    public void NoChargesAreSoldToOneWhoHasTheMost()
    {
        // With plenty of gold and gems the purchase cannot fail for lack of money, only because
        // the charges are already at their maximum.
        var village = new SmallVillage((player, _) => player.currency = new() { gold = 5000, gem = 5000 });
        village.Core.ReplaceEnergyTimeSkip(village.World.Balance.GetTime().energyBalanceValues.maxAmount, 0);
        var before = village.World.Wallet.GetOwnPlayerIncome();

        village.Send(command => command.IsBuyTimeSkipEnergyCommand = true);

        Assert.Equal(before, village.World.Wallet.GetOwnPlayerIncome());
    }

    /// <summary>
    /// Puts Mara on a job of the given kind and returns the id of its target: a new field, the
    /// tower or a new tree. Trees have building ids too, so the callers can treat the three alike.
    /// </summary>
    static BuildingId Start(SmallVillage village, PausableActivityType kind)
    {
        if (kind == PausableActivityType.Construction)
            return village.Build("Plant_00", 23, 21, Mara);

        var id = kind == PausableActivityType.Upgrade ? Tower : village.Add("Fir_00", 26, 26);
        village.Send(
            kind == PausableActivityType.Upgrade
                ? village.Upgrade(id, Mara)
                : command => command.AddStartGatherResourceCommand(Mara, id, village.Now)
        );
        return id;
    }
}
