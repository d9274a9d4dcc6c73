/*
 * Tests what survives, and what must not, when the loaded village is swapped for another one. Home
 * and Strangers make the saved records, which a test alters before GoTo unloads the current
 * village and loads the record in its place. The meta state lives on across the swap, so shields,
 * recoveries, armies and story progress are checked there. A record from Home is a plain new
 * account: it lacks the trimming that SmallVillage does to the village it starts with.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>Going from one village to another and back.</summary>
public sealed class SwitchTests
{
    [Fact]
    public void AShieldThatIsGrantedDuringAVisitDoesNotStopTheWayHome()
    {
        var village = new SmallVillage();
        var world = village.World;
        var home = Home();
        // The record and the message below carry the same end time, so the shield reaches the game
        // twice, once during the visit and once on the way home.
        home.shield.shieldEndUtcSeconds = world.UtcSeconds + 1000;
        GoTo(village, Strangers());

        world.Updates.CreateEntity().AddShieldGrantedMessageUpdate(home.shield.shieldEndUtcSeconds, 50);
        GoTo(village, home);

        Assert.Equal(home.shield.shieldEndUtcSeconds, world.Meta.VillageShield.ShieldEndUtcSeconds);
        GoTo(village, Strangers());
        // The player's own shield must not show on the stranger's village.
        Assert.False(world.Meta.HasVillageShield || world.Meta.HasVillageGuard);
    }

    [Fact]
    public void AStrangersClockHealsNobody()
    {
        var village = new SmallVillage();
        var patient = village.Account(Mara);
        patient.ReplaceRecoveryGameTimes(village.Now, village.Now.AddSeconds(500));
        var older = Strangers();
        // The offset is far past the 500 seconds of recovery, so the patient would be healed if
        // this clock were used.
        older.day!.gameTimeOffset = 1_000_000;

        GoTo(village, older);
        village.World.Wait(1);
        GoTo(village, Home());

        Assert.True(patient.IsRecovering);
        Assert.Equal(SurvivorStatusType.Recovering, village.StatusOf(Mara));
    }

    /// <summary>
    /// The perished village keeps its repairable building as a ruin and loses the other one. The
    /// day decides just whether there is a season.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APerishedVillageIsRuinsWhetherOrNotItHasADay(bool hasDay)
    {
        var village = new SmallVillage();
        var perished = Strangers();
        (perished.perishedOwnerPlayerId, perished.ownerPlayerId) = (perished.ownerPlayerId, PlayerId.Empty);
        // The tuple above reads both owners before it writes, so the old owner is kept as the
        // perished one while the owner becomes empty.
        perished.building.buildings[Main].repairable = true;
        perished.building.buildings[Tower].repairable = false;
        if (!hasDay)
            perished.day = null;

        GoTo(village, perished);

        Assert.True(village.Core is { IsPerishedVillage: true, IsStrangerVillage: true });
        Assert.Equal(hasDay, village.Core.HasSeason);
        Assert.True(village[Main].IsRuin);
        // The Try form is used because the tower is expected to be missing.
        Assert.Null(village.Core.TryGetEntityWithBuildingTemplate(Tower));
    }

    [Fact]
    public void AVisitorSeesNoTrapsAndSelectsNothing()
    {
        var village = new SmallVillage();
        // Changes the template after the player's own village was loaded; the visit below creates
        // its tower from the changed one.
        village
            .World.Balance.GetBuilding(village[Tower].BuildingTemplate.TemplateId)
            .view.hideBuildingFromStrangerPlayer = true;

        GoTo(village, Strangers());

        Assert.True(village[Tower] is { IsHidden: true, HasResource: false });
        Assert.True(village[Main] is { IsHidden: false, IsSelectable: false });
        Assert.Empty(village.World.Meta.GetGroup(MetaMatcher.MissionSlot));
    }

    [Fact]
    public void ASavedArmyComesBackOnceAndItsQueuesGoOn()
    {
        var village = new SmallVillage();
        var meta = village.World.Meta;
        var unit = village.World.Balance.GetUnit(NightStage.Zombie);
        var (kind, supply) = (unit.subUnitType, unit.trainingConfig.supplyRating);
        var home = Home();
        home.units.trainedUnits[kind] = new() { unitTemplateId = NightStage.Zombie, availableCount = 2 };
        // Three units are queued beside the two that are trained.
        UnitRules.EnqueueTraining(home.units.trainingQueue, NightStage.Zombie, unit, 3, village.Now);
        home.units.upgrade.queue = [new() { currentUnitTemplateId = NightStage.Zombie, subUnitType = kind }];

        GoTo(village, home);
        // Loading the same record twice must not double the army or its queue.
        GoTo(village, home);
        var item = meta.GetEntityWithUnitShopItem(kind);
        // Storage counts the queued units as well: 2 trained + 3 in training = 5.
        Assert.Equal((2, 5 * supply), (item.TrainedUnit.Amount, meta.CurrentUnitStorage.Value));
        Assert.True(item.IsUnitBeingUpgraded);

        village.World.Wait(unit.trainingConfig.trainingTimeSeconds);
        village.World.Tick(3);
        // One training time later a unit has moved from the queue to the trained ones, 2 + 1 = 3,
        // and the storage used is unchanged.
        Assert.Equal((3, 5 * supply), (item.TrainedUnit.Amount, meta.CurrentUnitStorage.Value));
    }

    [Fact]
    public void ACheckpointLocksTheLaterDaysAlsoBetweenTwoVillages()
    {
        var village = new SmallVillage(
            (_, saved) => saved.day!.number = 5,
            balance => balance.GetStory(Home().days).storyType = StoryType.Checkpoint
        );
        var meta = village.World.Meta;
        // The progress arrives empty, so the unlocked days have to come from the saved day, which
        // is 5.
        village.World.Updates.CreateEntity().AddGetStoryProgressUpdate(Home().days, []);
        village.World.Tick();
        Assert.Equal((5, 5), Progress());

        village.Send(command => command.AddCheckpointResetCommand(3));
        Assert.Equal((3, (3, 3)), (village.Core.Date.Day, Progress()));

        // This reset comes while no village is loaded, so it has to act on the meta state and hold
        // when the next village arrives. GoTo unloads once more, which does no harm here.
        village.Send(command => command.IsUnloadVillageCommand = true);
        village.Send(command => command.AddCheckpointResetCommand(0));
        GoTo(village, Home());
        Assert.Equal((0, (0, 0)), (village.Core.Date.Day, Progress()));

        (int LastUnlocked, int Current) Progress() =>
            (
                meta.GetGroup(MetaMatcher.DayUnlocked).Max(day => day.DayOfStory.Index),
                meta.GetGroup(MetaMatcher.CurrentDay).Single().DayOfStory.Index
            );
    }

    /// <summary>
    /// The saved field was destroyed with 12 food in store and an upgrade under way. A village that
    /// needs repair shows it as a ruin; otherwise it stands again right after loading.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // a lost village, which only the player repairs
    public void ASavedRuinKeepsItsCropAndItsUpgrade(bool needsRepair)
    {
        var field = new BuildingId(900);
        var village = new SmallVillage(
            (_, saved) =>
            {
                saved.needsRepair = needsRepair;
                saved.building.buildings[field] = new()
                {
                    templateId = Template("Plant_00"),
                    position = new(23, 21),
                    destroyTime = new(1),
                    storedIncome = Income.Food(12),
                    buildAction = new()
                    {
                        actionType = BuildActionType.Upgrade,
                        endTime = new(200),
                        remainingSeconds = 150,
                    },
                };
            }
        );
        Assert.Equal((needsRepair, !needsRepair), (village[field].IsRuin, village[field].IsBuilding));

        // Sent in both cases, so it must also leave a field that already stands as it is.
        village.Send(command => command.IsRepairVillageCommand = true);

        // The upgrade comes back paused with the saved 150 seconds left.
        Assert.True(
            village[field] is { IsBuilding: true, IsUpgradePaused: true, RemainingUpgradeTime.Value.seconds: 150 }
        );
        Assert.Equal(Income.Food(12), village[field].AccumulatedStoredIncome.Value);
    }

    /// <summary>
    /// Each call asks for a new account, so a test can alter its record freely.
    /// </summary>
    static VillageConfig Home() => TestWorld.NewAccount().Village;

    /// <summary>
    /// A new account under another id and owner, and without survivors.
    /// </summary>
    static VillageConfig Strangers()
    {
        var record = Home();
        (record._id, record.ownerPlayerId) = ("theirs", new("stranger"));
        record.survivor.survivors.Clear();
        return record;
    }

    static void GoTo(SmallVillage village, VillageConfig record)
    {
        // Unload and load go in separate sends, so the old village has five ticks to go before the
        // new one arrives.
        village.Send(command => command.IsUnloadVillageCommand = true);
        village.Send(command => command.AddLoadVillageResponseCommand(new() { village = record }));
    }
}
