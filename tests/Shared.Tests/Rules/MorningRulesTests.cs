/*
 * Checks the morning's settling of the night: how long a wounded survivor rests, and what a run
 * pays. Both tests write their own small balance tables, so the expected numbers follow from the
 * values beside them and not from the game's data.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class MorningRulesTests
{
    static readonly TemplateId Sickbay = new("json/buildings/Building_Sickbay_00");

    [Theory]
    [InlineData(2, false, 100)]
    [InlineData(3, false, 200)]
    [InlineData(3, true, 50)]
    public void VeteransStayInBedLongerAndASickbayHelps(int level, bool hasSickbay, int seconds)
    {
        var (misc, village) = (new MiscBalanceValues(), TestWorld.ReadNewVillage());
        // The first row names no level and serves those below 3, so level 2 rests 100 seconds and
        // level 3 rests 200.
        misc.recoverSurvivorTimes = new()
        {
            recoverTimes = [new() { recoveryTimeInSeconds = 100 }, new() { level = 3, recoveryTimeInSeconds = 200 }],
        };
        misc.sickbayRecoveryBonus = new()
        {
            sickbayBuildingLevelRecoveryBonus = [new() { buildingTemplateId = Sickbay, recoveryModifier = 0.25f }],
        };
        // The modifier is the share that remains, not the share saved: 200 * 0.25 = 50.
        if (hasSickbay)
            village.building.buildings[new(500)] = new() { templateId = Sickbay };

        Assert.Equal(seconds, MorningRules.GetRecoverySeconds(level, village, misc));
    }

    [Theory]
    [InlineData(9, 0, 0, 18)]
    [InlineData(10, 2, 1, 37.5f)] // (10 * 2 + 5) * 1.5
    public void ARunPaysForKillsAndNewNightsAndMoreAfterADayThatWasSurvived(
        int kills,
        int survivedDays,
        int goals,
        float experience
    )
    {
        var misc = new MiscBalanceValues
        {
            killGoal = new() { loot = [new() { totalKillsRequired = 10 }, new() { totalKillsRequired = 20 }] },
            gameOver = new()
            {
                experienceForKilledUnit = 2,
                experienceForFirstTimeNightSurvived = 5,
                survivedDaysMultiplier = 1.5f,
            },
        };

        // Nine kills give 9 * 2 = 18 with no goal reached and, without a survived day, no
        // multiplier.
        var tally = MorningRules.SumUpRun(kills, survivedDays, newNights: Math.Min(survivedDays, 1), misc);

        Assert.Equal((goals, experience), (tally.killGoalLootLevel, tally.playerExperience));
    }
}
