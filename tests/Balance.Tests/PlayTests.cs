namespace Balance.Tests;

public sealed class PlayTests
{
    [Fact]
    public void TheReferencePlayerWinsTheFirstNightsAndKeepsThePace()
    {
        var playthrough = new Playthrough(Shipped.Tree, Playthrough.FirstDays, seeds: 1);

        Assert.Empty(playthrough.Findings());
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

    [Fact]
    public void ReportsANightThatIsTooHard() =>
        AssertFinds(
            "json/nights/Night_002.json",
            "the reference player wins 0/1",
            Shipped.With<NightBalanceData>(Id.Night(2), night => night.unitModifierBase.healthMultiplier = 30)
        );

    [Fact]
    public void ReportsANightThatCannotBeLost() =>
        AssertFinds(
            "json/nights/Night_005.json",
            "without building anything",
            Shipped.With<NightBalanceData>(Id.Night(5), night =>
                night.waves = Shipped.Tree.Get<NightBalanceData>(Id.Night(1)).waves[..1]
            )
        );

    [Fact]
    public void ReportsANightThatEmptiesTheStores() =>
        AssertFinds(
            "json/nights/Night_003.json",
            "out of ammunition",
            Shipped.With<WeaponBalanceValues>(Id.Weapon("assault", 1), weapon => weapon.ammoPerDay = 1000)
        );

    [Fact]
    public void EveryRewardGivesSomething()
    {
        var balance = Shipped.Tree.Provider;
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

    static void AssertFinds(string file, string problem, BalanceTree tree) =>
        Assert.Contains(new Playthrough(tree, days: 5, seeds: 1).Findings(), finding =>
            finding.File == file && finding.Problem.Contains(problem, StringComparison.Ordinal)
        );
}
