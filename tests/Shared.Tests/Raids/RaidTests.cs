/*
 * Plays raids on a stranger's village and checks the rules around them: stars, the price of a
 * search and shields. A raid test calls Prepare, which swaps the player's village for the target,
 * then Start, then Deploy or a direct change of health, and ticks until the raid ends. The outcome
 * is read from the Raid entity and from Result. After Prepare, the village indexer finds the
 * stranger's buildings and guards, so anything needed from the player's own village must be read
 * before it.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class RaidTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no raid sees the state of another.
    /// </summary>
    readonly SmallVillage village = new();

    TestWorld World => village.World;
    /// <summary>
    /// Only valid between Prepare and the command that closes the raid.
    /// </summary>
    CoreEntity Raid => village.Core.RaidEntity!;
    RaidReplayData Result => World.Statistics.RaidResult.Value;
    SubUnitTypes Brutes => World.Balance.GetUnit(NightStage.Brute).subUnitType;

    static ResourceConfig Wood(int amount) => ResourceConfig.Of(ResourceType.Wood, amount);

    [Fact]
    public void RazingAVillageGivesThreeStarsAndAllItsLootAsFarAsTheStoresHoldIt()
    {
        Prepare();
        Assert.Equal(60, Raid.RemainingRaidPreparationSeconds.Value);
        Start();
        // This uses up all three brutes that Prepare makes available.
        for (var i = 0; i < 3; i++)
            Deploy(new(12, 20 + i));
        Assert.True(village.Core.AutoDefend.Enabled);

        World.TickUntil(() => Raid.HasRaidEnd);
        // Time must be left over, which proves that the destruction ended the raid and not the
        // clock.
        Assert.True(Raid.RemainingRaidSeconds.Value > 0);
        World.Tick(5);

        Assert.True(Raid is { RaidEnd.Successful: true, RaidStarsEarned.Value: 3, RaidVillageDestroyRate.Value: 1 });
        // The total counts all 100 taken, but the stores go from 200 only to their limit of 250,
        // so half of it doesn't fit.
        Assert.Equal(Wood(100), Raid.AttackingPlayerTotalCollectedResources.Value);
        Assert.Equal(Wood(250), Raid.AttackingPlayerCurrentResources.Value);
        // The building's entry holds its remaining health, so 0 means razed.
        Assert.Equal((3, 0), (Result.spawnedUnits[Brutes].spawnedAmount, Result.damagedOrDestroyedBuildings[Main]));
        Assert.False(village.Core.IsCombat);

        // The ended raid stays readable until this command, which also clears away the deployable
        // units.
        village.Send(command => command.IsCloseRaidCommand = true);
        Assert.False(village.Core.HasRaid);
        Assert.Empty(village.Core.GetGroup(CoreMatcher.SpawnableUnit));
    }

    [Fact]
    public void AStrangersGuardsShootBackAndFallWithTheirBuildingsAndHisTrapsAreHidden()
    {
        // Set before Prepare, so that it already holds when the stranger's village is loaded. The
        // template id comes from the player's own tower.
        World.Balance.GetBuilding(village[Tower].BuildingTemplate.TemplateId).view.hideBuildingFromStrangerPlayer =
            true;
        Prepare(isGuarded: true);
        Start();
        var guard = village[Odell];
        // The tower holds 20 wood in the reward, but while hidden it must not show a resource.
        Assert.True(village[Tower] is { IsHidden: true, HasResource: false } && guard.IsStrangerSurvivor);

        // The brute is set down along the direction in which the guard's range points, so that the
        // guard can hit it.
        Deploy(guard.Transform.Value.Position + guard.AttackRange.Shape.Direction * 3);
        var brute = village.Core.GetGroup(CoreMatcher.Unit).Single();
        World.TickUntil(() => Battlefield.IsHurt(brute), limit: 300);

        // Only the tower falls, and the result must then name one dead survivor, the guard Odell.
        village[Tower].ReplaceHealth(0);
        World.Tick(3);
        village.Send(command => command.IsEndRaidCommand = true);
        Assert.Equal([Person("Odell")], Result.killedSurvivors);
    }

    [Theory]
    [InlineData("time")]
    [InlineData("retreat")]
    [InlineData("all dead")]
    public void ARaidWithoutAStarFailsButKeepsItsLoot(string end)
    {
        Prepare();
        Start();
        // Half of the main building's health frees half of its 80 wood, hence the 40 below. No
        // building is destroyed, so there is no star.
        village[Main].ReplaceHealth(village[Main].MaxHealth.Value / 2);
        World.Tick();

        if (end == "time")
            World.Wait(World.Balance.GetRaid().raidDurationSeconds);
        else if (end == "retreat")
            village.Send(command => command.IsEndRaidCommand = true);
        else
        {
            // All the brutes are deployed, so none is left to send once these are killed.
            for (var i = 0; i < 3; i++)
                Deploy(new(5, 5 + i));
            // The stage is built around the raid's own world just to borrow its KillAll.
            new NightStage(World).KillAll();
        }
        World.Tick(5);

        Assert.False(Raid.RaidEnd.Successful);
        Assert.Equal(village[Main].MaxHealth.Value / 2, Result.damagedOrDestroyedBuildings[Main]);
        Assert.Equal(Wood(40), Raid.AttackingPlayerTotalCollectedResources.Value);
    }

    /// <summary>
    /// One star each is given for the main building, for at least half and for all. With 2 of 4
    /// standing the rate is 0.5, which is just enough for one; with 2 of 5 it is 0.6, and the main
    /// building makes it two.
    /// </summary>
    [Theory]
    [InlineData(4, 4, false, 0)]
    [InlineData(2, 4, false, 1)]
    [InlineData(2, 5, true, 2)]
    [InlineData(0, 4, true, 3)]
    [InlineData(0, 0, false, 0)] // nothing to destroy
    public void StarsAreForTheMainBuildingHalfAndAll(int standing, int total, bool mainDown, int stars) =>
        Assert.Equal(stars, RaidRules.GetStars(mainDown, RaidRules.GetDestroyRate(standing, total)));

    [Fact]
    public void ASearchIsPaidOrRefused()
    {
        var price = village.Core.MatchmakingCosts.Value;
        village.Send(command => command.AddFindMatchCommand(false, false));
        // The wallet can't cover the price, so the search must leave it untouched.
        Assert.Equal((50, 200, 0), village.Wallet);

        World.Wallet.Add(price);
        village.Send(command => command.AddFindMatchCommand(false, false));
        // With exactly the price added, a paid search brings the wallet back to the same amounts.
        Assert.Equal((50, 200, 0), village.Wallet);
        // With a free search both checks above would pass without proving anything.
        Assert.NotEqual(Costs.Empty, price);
    }

    [Fact]
    public void ABoughtShieldBeginsWhereTheGrantedOneEndsAndTheGuardFollows()
    {
        // A shield that is more than a guard is needed, as its duration is added below.
        var id = World.Balance.GetShieldShop().shopItems.First(each => !World.Balance.GetShield(each).onlyGuard);
        var shield = World.Balance.GetShield(id);
        World.Balance.GetRewardBag(shield.rewardBagTemplateId).costs = Costs.Gold(20);
        var granted = World.UtcSeconds + 1000;
        World.Updates.CreateEntity().AddShieldGrantedMessageUpdate(granted, 50);
        World.Tick();
        // The guard follows the granted shield, so it ends 50 seconds after it.
        Assert.Equal(granted + 50, World.Meta.VillageGuard.GuardEndUtcSeconds);

        village.Send(command => command.AddPurchaseVillageShieldCommand(id));

        var guard = World.Meta.VillageGuardEntity!.StartEndRealTime;
        // The starting 50 gold less the price of 20.
        Assert.Equal(30, village.Wallet.Gold);
        // The bought time is added to the end of the granted shield, not to the present moment,
        // and the guard moves behind it with the raid's usual length in place of the granted 50
        // seconds.
        Assert.Equal(granted + shield.shieldDurationSeconds, guard.StartUtcSeconds);
        Assert.Equal(World.Balance.GetRaid().villageGuardDurationSeconds, guard.EndUtcSeconds - guard.StartUtcSeconds);
    }

    /// <summary>Meets a village of a main building and a tower, with three brutes.</summary>
    void Prepare(bool isGuarded = false)
    {
        var (owner, target) = TestWorld.NewAccount();
        (target._id, target.ownerPlayerId) = ("theirs", new("stranger"));
        target.building.buildings = target
            .building.buildings.Where(each => each.Key == Main || each.Key == Tower)
            .ToDictionary();
        // Guards are built from these survivors, so clearing them gives an undefended village.
        if (!isGuarded)
            target.survivor.survivors.Clear();
        // Levels, stats and weapons come from the owner's account. First throws if a survivor has
        // no weapon equipped, so each guard needs one.
        var guards = target
            .survivor.survivors.Values.Select(guard => new StrangerSurvivorConfig
            {
                survivorTemplateId = guard.templateId,
                level = owner.survivor.survivors[guard.templateId].level,
                stats = owner.survivor.survivors[guard.templateId].stats,
                equippedWeapon = owner.weapon.weapons.Values.First(weapon =>
                    weapon.equippedBySurvivorTemplate == guard.templateId
                ),
            })
            .ToArray();
        // The maximum equals the sum of the two buildings' shares, 80 + 20.
        var reward = new RaidReward
        {
            maxReward = Wood(100),
            buildingsAndResources = new() { [Main] = Wood(80), [Tower] = Wood(20) },
        };
        var army = new Dictionary<SubUnitTypes, TrainedUnitConfig>
        {
            [Brutes] = new() { unitTemplateId = NightStage.Brute, availableCount = 3 },
        };

        // The order matters: the player's village is unloaded, the raid is prepared, and only then
        // does the target arrive as the loaded village. The raid starts with 200 wood in stores
        // that hold 250, and with 60 seconds to prepare.
        village.Send(command => command.IsUnloadVillageCommand = true);
        village.Send(command =>
            command.AddPrepareRaidCommand(target, guards, reward, Wood(200), Wood(250), true, new(), new(), army, 60)
        );
        village.Send(command =>
            command.AddLoadVillageResponseCommand(new() { village = target, survivorsConfig = guards })
        );
        Assert.True(village.Core is { IsStrangerVillage: true, IsCombat: true, IsDay: false });
    }

    void Start()
    {
        // The preparation is ended by hand instead of waiting out its 60 seconds.
        Raid.RemovePrepareRaid();
        village.Send(command => command.IsStartPendingRaidCommand = true);
    }

    void Deploy(Vector2 position)
    {
        var kind = village.Core.GetEntityWithSpawnableUnit(NightStage.Brute);
        // The count is lowered here, before the command is sent. Nothing checks that it stays
        // above zero, so call this at most three times in a raid.
        kind.ReplaceCurrentAvailableCount(kind.CurrentAvailableCount.Value - 1);
        village.Send(command =>
            command.AddSpawnRaidUnitCommand(new() { UnitToSpawn = NightStage.Brute, Position = position })
        );
    }
}
