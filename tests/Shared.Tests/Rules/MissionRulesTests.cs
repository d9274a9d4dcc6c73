/*
 * Checks the mission rules one by one: durations and end times, the chance of success, the draw
 * for a slot and the wait before it is filled again. Times and chances are set by hand, while the
 * draw runs on the test balance with numbered seeds, so its results repeat.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class MissionRulesTests
{
    [Fact]
    public void AnOfferCanBeShorterThanItsKindAndAWholeDayEndsBeforeDusk()
    {
        var mission = new MissionBalanceValues { meta = new() { durationSeconds = 600 } };
        Assert.Equal(600, MissionRules.GetDurationSeconds(new(), mission));
        Assert.Equal(150, MissionRules.GetDurationSeconds(new() { durationMultiplier = 0.25f }, mission));

        var (start, duration, dusk) = (new GameTime(100), new GameTime(600), new GameTime(1000));
        Assert.Equal(new(700), MissionRules.GetEndTime(start, duration, endOfDayFinish: false, dusk));
        // Dusk at 1000 sets the end one second earlier, and the 600 seconds no longer matter.
        Assert.Equal(new(999), MissionRules.GetEndTime(start, duration, endOfDayFinish: true, dusk));
    }

    /// <summary>
    /// From 800, an offer of 300 seconds runs to 1100 unless it must end with the day, which cuts
    /// it to 1000. One that ends sooner, at 900, isn't stretched.
    /// </summary>
    [Theory]
    [InlineData(false, 300, 1100)]
    [InlineData(true, 300, 1000)]
    [InlineData(true, 100, 900)]
    public void AnOfferForTodayEndsAtDusk(bool endOfDayFinish, int seconds, int end)
    {
        var mission = new MissionBalanceValues { meta = new() { endOfDayFinish = endOfDayFinish } };

        Assert.Equal(new(end), MissionRules.GetOfferEnd(mission, new(800), seconds, endOfDay: new(1000)));
        // The end itself no longer belongs to the offer.
        Assert.False(MissionRules.IsOnOffer(new(end), new(end)));
    }

    [Fact]
    public void TheLeaderAndTheCompanionAddEachTheirOwn()
    {
        var player = TestWorld.ReadNewPlayer();
        // Stats are cleared and levels fixed at 2, so that only the values below make up the
        // chance.
        foreach (var survivor in player.survivor.survivors.Values)
            (survivor.stats, survivor.level.level) = (new(), 2);
        var difficulty = new MissionDifficultyBalanceValues
        {
            successChanceBase = 0.1f,
            successChanceFirstSurvivor = 0.3f,
            successChanceSecondSurvivor = 0.2f,
            firstSurvivorLevelBonusChance = 0.01f,
            secondSurvivorLevelBonusChance = 0.02f,
        };
        TemplateId[] party = [.. player.survivor.survivors.Keys.Take(2)];

        // The leader alone has 0.1 + 0.3 + 2 * 0.01 = 0.42; the companion adds 0.2 + 2 * 0.02 for
        // 0.66. The first in the party counts as the leader.
        Assert.Equal(0.42f, ChanceOf(party[0]), 0.001f);
        Assert.Equal(0.66f, ChanceOf(party), 0.001f);

        float ChanceOf(params TemplateId[] party) =>
            MissionRules.GetSuccessChance(player, party, difficulty, TestWorld.ReadBalance());
    }

    [Fact]
    public void ASlotOffersWhatNoOtherShowsAndNothingForTodayInTheEvening()
    {
        var (balance, slot) = (TestWorld.ReadBalance(), new TemplateId("json/missionSlots/MissionSlot_2"));
        var (day, evening) = (Drawn(isEvening: false), Drawn(isEvening: true));

        // The evening must lack exactly this one mission.
        Assert.Equal("json/missions/Mission_Rounds", Assert.Single(day.Except(evening)).value);
        // With all but one mission already shown, each draw has to give the one that is left.
        var rest = evening.Skip(1).ToHashSet();
        Assert.Equal(evening.First(), Assert.Single(Drawn(isEvening: true, rest)));
        // When all are shown, the exclusion is dropped and repeats are allowed, rather than
        // leaving the slot empty.
        Assert.Equal(evening, Drawn(isEvening: true, evening));

        // Two hundred seeds, each with a new generator, gather the set of missions the slot can
        // give.
        HashSet<TemplateId> Drawn(bool isEvening, HashSet<TemplateId>? shown = null) =>
            Enumerable
                .Range(1, 200)
                .Select(seed => new RandomNumberService(seed))
                .Select(dice => MissionRules.Draw(slot, 9, shown ?? [], !isEvening, balance, dice)!.mission)
                .ToHashSet();
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(4, 10)]
    [InlineData(5, 20)]
    [InlineData(9, 20)] // the row for 8 isn't active
    public void TheLevelSetsHowSoonASlotIsFilledAgain(int level, int seconds)
    {
        // The first row asks for no level, so it fits from 0 on. The last leaves active at its
        // default of false.
        var slot = new MissionsSlotSetupBalanceValues
        {
            rerollConfig =
            [
                new() { active = true, intervalUtcSeconds = 10 },
                new()
                {
                    active = true,
                    requiredMainBuildingLevel = 5,
                    intervalUtcSeconds = 20,
                },
                new() { requiredMainBuildingLevel = 8, intervalUtcSeconds = 30 },
            ],
        };

        Assert.Equal(seconds, MissionRules.GetRerollConfig(slot, level)!.intervalUtcSeconds);
    }
}
