/*
 * Plays the shipped balance data and checks that the game is winnable, never starves the player
 * and rewards him. Playthrough turns simulated days into findings, each with a file and a problem;
 * the shipped tree must give none, while trees spoiled on purpose through Shipped.With must give
 * the expected one. The remaining tests drive a single fight, roll rewards, play raids and read
 * the list of unused kinds.
 */
namespace Balance.Tests;

public sealed class PlayTests
{
    [Fact]
    public void TheReferencePlayerWinsTheFirstNightsAndKeepsThePace()
    {
        var playthrough = new Playthrough(Shipped.Tree, Playthrough.FirstDays, seeds: 1);

        Assert.Empty(playthrough.Findings());
        // Reaches gives null if the level is never reached, and reading Value then fails the test
        // too.
        Assert.InRange(playthrough.Reaches(mainLevel: 2)!.Value.Day, 4, 6);
        Assert.All(playthrough.Rows, row =>
            Assert.Equal(
                row.Rating,
                Shipped.Tree.Get<NightBalanceData>(row.Day.Night).powerRatingBase.powerRatingRequirementExpected
            )
        );
    }

    [Fact]
    public void TheReferencePlayerNeverLacksAnything() =>
        Assert.Empty(new ReferencePlayer(Shipped.Tree).PlayAllDays().SelectMany(day => day.Troubles));

    /// <summary>
    /// With thirtyfold health and damage the one seeded run is lost, hence 0/1.
    /// </summary>
    [Fact]
    public void ReportsANightThatIsTooHard() =>
        AssertFinds(
            "json/nights/Night_002.json",
            "the reference player wins 0/1",
            Shipped.With<NightBalanceData>(Id.Night(2), night =>
                (night.unitModifierBase.healthMultiplier, night.unitModifierBase.damageMultiplier) = (30, 30)
            )
        );

    /// <summary>
    /// Leaves night 5 with just the first wave of night 1, which is so weak that it is won without
    /// any building.
    /// </summary>
    [Fact]
    public void ReportsANightThatCannotBeLost() =>
        AssertFinds(
            "json/nights/Night_005.json",
            "without building anything",
            Shipped.With<NightBalanceData>(Id.Night(5), night =>
                night.waves = Shipped.Tree.Get<NightBalanceData>(Id.Night(1)).waves[..1]
            )
        );

    /// <summary>
    /// The weapon is what gets spoiled, yet the finding names the night on which the ammunition ran
    /// out.
    /// </summary>
    [Fact]
    public void ReportsANightThatEmptiesTheStores() =>
        AssertFinds(
            "json/nights/Night_003.json",
            "out of ammunition",
            Shipped.With<WeaponBalanceValues>(Id.Weapon("assault", 1), weapon => weapon.ammoPerDay = 1000)
        );

    /// <summary>A host refuses quicker wins, and must never refuse an honest one.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void NobodyWinsAnEasyNightSoonerThanAHostAllows(int night)
    {
        var (balance, veteran) = (Shipped.Tree.Provider, PreparedAccount.Make(["day 50"]));
        var world = new SteppedSimulation(balance, seed: 1);
        world.LogIn(veteran.Player, veteran.Village);
        var wavesToCome = world.Core.GetGroup(CoreMatcher.DelayedWaveSpawn);
        var fight = new NightDriver(world);
        // The night has to be announced and dusk begun before the attack, and waves exist only
        // once it runs.
        fight.Dusk(fight.Announce(night));
        fight.Attack(Effort.Full);

        // Calls the next wave after each tick while any is still to come, so the fight is as short
        // as a strong player can make it.
        var outcome = fight.Fight(Effort.Full, afterTick: () =>
        {
            if (wavesToCome.count > 0)
                world.Send(command => command.IsNextWaveCommand = true);
        });

        // Ticks become real seconds at the highest game speed, the least time in which anyone
        // could see this fight through.
        var quickest = outcome.Ticks / (NightRules.TopSpeed * DunmarrowSimulation.TicksPerSecond);
        Assert.True(outcome.Won);
        // The host's limit must stay at or below two thirds of that time. If the quickest win took
        // 30 seconds, a limit of up to 20 would pass. The lower bound of 1 keeps the limit from
        // being void.
        Assert.InRange(NightRules.GetShortestSeconds(balance, fight.Announce(night).id), 1, quickest / 1.5f);
    }

    /// <summary>The plain game sells no gems, and whoever hopes for a survivor mustn't wait for ever.</summary>
    [Fact]
    public void TenNightsEarnTheGemsForASurvivorChest()
    {
        var balance = Shipped.Tree.Provider;
        var chest = balance.GetReward(
            balance.GetShopLootCrate(Id.Of("shopLootCrates", "Crate_Survivor")).rewardTemplateId
        );

        // Ten nights lie behind a player on day 11.
        var (player, _) = PreparedAccount.Make(["day 11"]);

        // He must be able to pay for the chest's first tier, but not have piled up over 100 gems.
        Assert.InRange(player.currency.gem, chest.rewardTiers[0].costs.currency.gem, 100);
    }

    [Fact]
    public void EveryRewardGivesSomething()
    {
        var balance = Shipped.Tree.Provider;
        // The poorest case: level 0 and story night 0. A reward that holds something for him isn't
        // empty through conditions on progress.
        var newcomer = new RewardRecipient(
            Shipped.Tree.NewAccount.Player,
            MainBuildingLevel: 0,
            StoryNight: 0,
            IsMet: _ => true
        );

        Assert.All(Shipped.Tree.All<RewardBalanceData>(), reward =>
            Assert.Contains(
                RewardRules
                    .Roll(new TemplateId(reward.id), newcomer, balance, new RandomNumberService(1))
                    .SelectMany(rolled => rolled.rewardBags),
                bag => bag.amount > 0
            )
        );
    }

    [Fact]
    public void TwoThirdsOfACampBeatADesertedVillageOfItsLevelAndASingleRaiderNone() =>
        Assert.Empty(RaidChecks.Findings(RaidChecks.Play(Shipped.Tree)));

    [Fact]
    public void TheReportNamesTheKindsThatNoDocumentUses()
    {
        // Holds one dog and one slowing effect, so all other kinds of units and effects count as
        // unused. The test looks for two samples of each.
        var tree = new BalanceTree();
        tree.Add(new("json/units/Unit_Dog"), new UnitBalanceValues { unitType = UnitType.Dog });
        tree.Add(
            new("json/effects/Effect_Frost"),
            new EffectBalanceData { balanceValues = new() { slowDownDurationSeconds = 5 } }
        );

        var unused = UnusedRules.List(tree);

        Assert.Contains("Crow, Diva", unused, StringComparison.Ordinal);
        Assert.Contains("bait, stunned survivors", unused, StringComparison.Ordinal);
    }

    /// <summary>
    /// Plays 5 days with one seed, so a spoiled night must be among the first five. File and
    /// problem have to match in the same finding.
    /// </summary>
    static void AssertFinds(string file, string problem, BalanceTree tree) =>
        Assert.Contains(new Playthrough(tree, days: 5, seeds: 1).Findings(), finding =>
            finding.File == file && finding.Problem.Contains(problem, StringComparison.Ordinal)
        );
}
