/*
 * Holds the live training and upgrade queues against a saved UnitConfig that UnitRules moves
 * forward without a running world. Train gives an order to both sides, and AssertAlike brings the
 * saved side up to the village's present time before comparing queue, start time and trained
 * units. The constructor sets small round costs and times, from which the totals in the tests
 * follow. Both sides must be given the same moment for an order, or their start times drift apart.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>Each order goes to the simulation and, by the shared rules, to a saved army. Both must end alike.</summary>
public sealed class UnitQueueTests
{
    static readonly TemplateId Zombie = NightStage.Zombie;
    static readonly TemplateId Brute = NightStage.Brute;

    readonly SmallVillage village = new();
    /// <summary>
    /// Changed only through UnitRules and, in the upgrade test, by writing its upgrade queue
    /// directly.
    /// </summary>
    readonly UnitConfig saved = TestWorld.ReadNewVillage().units;

    // Units are read anew on each date, so they are changed after the village has loaded.
    public UnitQueueTests()
    {
        Balance.GetRaid().maxUnitUpgradeQueue = 2;
        // A zombie takes 10 seconds to train and 60 to upgrade, a brute 20 and 120. Each unit
        // costs 10 wood, 2 gold to rush and one place of storage; an upgrade costs 30 wood.
        foreach (var (id, seconds) in new[] { (Zombie, 10), (Brute, 20) })
        {
            var unit = Balance.GetUnit(id);
            (unit.trainingConfig.trainingCosts, unit.trainingConfig.trainingTimeSeconds) = (Costs.Wood(10), seconds);
            (unit.trainingConfig.rushTrainingCosts, unit.trainingConfig.supplyRating) = (Costs.Gold(2), 1);
            (unit.upgradeConfig.upgradeCosts, unit.upgradeConfig.upgradeTimeSeconds) = (Costs.Wood(30), seconds * 6);

            // As in the game's own data, all levels of a kind are trained alike.
            Balance.GetUnit(unit.upgradeConfig.upgradeTemplateId).trainingConfig = unit.trainingConfig;
        }
    }

    MetaContext Meta => village.World.Meta;
    IBalanceValuesProvider Balance => village.World.Balance;

    /// <summary>
    /// Entries come in the group's own order, unsorted; the test of cancelling checks that this
    /// agrees with their Index.
    /// </summary>
    TrainingUnitComponent[] Queue =>
        [.. village.Core.GetGroup(CoreMatcher.TrainingUnit).Select(entry => entry.TrainingUnit)];

    [Fact]
    public void UnitsArePaidEachAndTrainedInTurnAlsoWhileThePlayerIsAway()
    {
        var camp = village.Add("ArmyCamp_00", 23, 21);
        var start = village.Now;
        Train(Zombie, 1);
        Train(Zombie, 2);
        Train(Brute, 2);
        Train(Brute, 100); // too dear
        // Five units at 10 wood leave 150 of 200. Storage is taken when a unit is ordered, not
        // when it is ready.
        Assert.Equal((150, 5), (village.Wallet.Wood, Meta.CurrentUnitStorage.Value));
        Assert.True(Item(Zombie).IsUnlocked);

        // The zombies are done after 30 seconds and the first brute after 50; the second would
        // need until 70.
        village.WaitUntil(start.AddSeconds(55));
        for (var tick = 0; tick < 6; tick++)
        {
            village.World.Tick();
            // Units move from the queue to the trained ones over several ticks, and none may be
            // lost or counted twice on the way.
            Assert.Equal(5, Meta.CurrentUnitStorage.Value);
        }

        AssertAlike();
        Assert.Equal((3, 1), (Item(Zombie).TrainedUnit.Amount, Item(Brute).TrainedUnit.Amount));
        // The whole queue takes 3 * 10 + 2 * 20 = 70 seconds. The elapsed time is read from the
        // clock, because the ticks above have moved it past 55.
        Assert.Equal(
            70 - (village.Now - start).seconds,
            Meta.UnitTrainingQueueEntity!.TotalRemainingUnitTrainingSeconds.Value
        );
        // One brute is left to rush.
        Assert.Equal(Costs.Gold(2), Meta.UnitTrainingQueueEntity.UnitsTotalRushCosts.Value);

        village.Send(command => command.AddRushFinishUnitTrainingCommand(village.Now));
        Assert.Equal((48, 2), (village.Wallet.Gold, Item(Brute).TrainedUnit.Amount));
        // All five end up in the camp that was added at the start.
        Assert.Equal(5, village.Core.GetEntitiesWithStationedInArmyCamp(village[camp].id).Count);
        Assert.False(Meta.HasUnitTrainingQueue);
    }

    /// <summary>
    /// The queue is zombies 2, brutes 2, zombie 1, brute 1. A cancel must match both index and
    /// kind, or nothing changes. Removing the third entry leaves two brute entries side by side,
    /// and they aren't merged.
    /// </summary>
    [Theory]
    [InlineData(0, true, "1 2 1 1", true)]
    [InlineData(1, false, "2 1 1 1", false)]
    [InlineData(2, true, "2 2 1", false)] // a whole entry from the middle
    [InlineData(1, true, "2 2 1 1", false)] // another kind
    [InlineData(7, true, "2 2 1 1", false)]
    public void CancellingReturnsOneUnitAndRestartsOnlyTheOneInTraining(
        int index,
        bool zombie,
        string amounts,
        bool restarts
    )
    {
        var start = village.Now;
        foreach (var (unit, amount) in new[] { (Zombie, 2), (Brute, 2), (Zombie, 1), (Brute, 1) })
            Train(unit, amount);
        // Halfway through the first zombie, so a restart can be told from the old start time.
        village.WaitUntil(start.AddSeconds(5));
        // The moment is fixed once, so that both sides cancel at the same time.
        var (now, cancelled) = (village.Now, zombie ? Zombie : Brute);

        UnitRules.TryCancelTraining(saved.trainingQueue, index, cancelled, now);
        village.Send(command => command.AddCancelUnitTrainingCommand(cancelled, now, 1, index));

        AssertAlike();
        Assert.Equal(amounts, string.Join(' ', Queue.Select(entry => entry.Amount)));
        // After an entry is removed the rest are numbered again without a gap.
        Assert.Equal(Enumerable.Range(0, Queue.Length), Queue.Select(entry => entry.Index));
        // Wood is given back for exactly the units that left the queue: one cancelled of six
        // leaves 200 - 50 = 150.
        Assert.Equal(200 - 10 * Queue.Sum(entry => entry.Amount), village.Wallet.Wood);
        // Only a cancel at the head loses the five seconds already spent; any other leaves the
        // running unit alone.
        Assert.Equal(restarts ? now : start, Meta.UnitTrainingQueue.ProductionStartGameTime);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void UpgradesFollowEachOtherAndTakeTheTrainedUnitsAlong(bool rushed)
    {
        var start = village.Now;
        Train(Zombie, 1);
        village.WaitUntil(start.AddSeconds(10));
        AssertAlike();
        Train(Brute, 3);
        Train(Zombie, 1); // is improved before its turn comes
        // The second zombie is refused as a duplicate, and the dog because the queue of two is
        // already full.
        foreach (var unit in new[] { Zombie, Zombie, Brute, new("json/units/Unit_Dog_Default") })
            village.Send(command => command.AddStartUnitUpgradeCommand(unit, start, Balance.GetUnit(unit).subUnitType));
        Assert.Equal(200 - 5 * 10 - 2 * 30, village.Wallet.Wood); // not twice, and not beyond the queue's length

        // The saved side gets the two accepted upgrades directly, with the same start as the
        // commands.
        saved.upgrade.queue =
        [
            .. new[] { Zombie, Brute }.Select(unit => new UpgradeUnitConfig
            {
                currentUnitTemplateId = unit,
                subUnitType = Balance.GetUnit(unit).subUnitType,
            }),
        ];
        saved.upgrade.upgradeStartGameTime = start;

        // A rush ends the first upgrade at once; otherwise it runs its 60 seconds. The brute's
        // upgrade counts from this moment either way.
        var firstEnd = rushed ? village.Now : start.AddSeconds(60);
        if (rushed)
        {
            village.Send(command => command.AddRushUnitUpgradeCommand(firstEnd));
            UnitRules.FinishUpgrade(saved, firstEnd, Balance);
        }
        else
            village.WaitUntil(firstEnd);
        village.World.Tick(6); // one for each unit that is ready by then
        AssertAlike();
        // The zombie trained before the upgrade must have changed its template as well.
        Assert.Equal(Balance.GetUnit(Zombie).upgradeConfig.upgradeTemplateId, Item(Zombie).TrainedUnit.UnitTemplateId);

        // By now training is over, so this also compares the zombie that was ordered under the old
        // template and finished after the upgrade.
        village.WaitUntil(firstEnd.AddSeconds(100));
        village.World.Tick(6);
        AssertAlike();
        // One second short of the brute's 120, to pin the exact moment of the change.
        village.WaitUntil(firstEnd.AddSeconds(119));
        Assert.True(Item(Brute) is { IsUnitBeingUpgraded: true, Level.Value: 0 });
        village.WaitUntil(firstEnd.AddSeconds(120));
        village.World.Tick(6);
        Assert.True(Item(Brute) is { IsUnitBeingUpgraded: false, Level.Value: 1 });
        Assert.False(Meta.HasUnitUpgradeQueue);

        AssertAlike();
    }

    MetaEntity Item(TemplateId unit) => Meta.GetEntityWithUnitShopItem(Balance.GetUnit(unit).subUnitType);

    void Train(TemplateId id, int amount)
    {
        var unit = Balance.GetUnit(id);
        // The saved army has no wallet, so the price is checked here, before the command takes the
        // wood. The command is sent in any case, and the simulation has to refuse it by itself.
        if (village.World.Wallet.CanAfford(UnitRules.GetTrainingCosts(unit, amount)))
            UnitRules.EnqueueTraining(saved.trainingQueue, id, unit, amount, village.Now);
        village.Send(command => command.AddStartUnitTrainingCommand(id, village.Now, amount, unit.subUnitType));
    }

    void AssertAlike()
    {
        // This changes the saved side, so the check also moves it on to the present.
        UnitRules.CatchUp(saved, village.Now, Balance);
        Assert.Equal(
            saved.trainingQueue.queue.Select(entry => (entry.unitTemplateId, entry.amount)),
            Queue.Select(entry => (entry.UnitTemplateId, entry.Amount))
        );
        // An empty queue has no queue component in the simulation, and so no start time to
        // compare.
        if (Queue.Length > 0)
            Assert.Equal(saved.trainingQueue.productionStartGameTime, Meta.UnitTrainingQueue.ProductionStartGameTime);
        foreach (var (kind, trained) in saved.trainedUnits)
        {
            var item = Meta.GetEntityWithUnitShopItem(kind);
            Assert.Equal(trained.unitTemplateId, item.UnitShopItem.TemplateId);
            // A kind with no trained units may lack the component altogether, which counts as
            // zero.
            Assert.Equal(trained.availableCount, item.HasTrainedUnit ? item.TrainedUnit.Amount : 0);
        }
    }
}
