namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What follows a night for those who were in it: hunger, recovery, and the tally of a run that has ended.</summary>
public static class MorningRules
{
    /// <summary>Who eats from the village's stores. A survivor on a mission brings his own food.</summary>
    public static IEnumerable<SurvivorId> GetEaters(VillageConfig village) =>
        village
            .survivor.survivors.Where(each => each.Value.status != SurvivorStatusType.Mission)
            .Select(each => each.Key);

    public static int GetFoodNeeded(PlayerConfig player, VillageConfig village) =>
        GetEaters(village).Sum(id => player.survivor.survivors[village.survivor.survivors[id].templateId].stats.food);

    public static float GetStarvationChance(int missingFood, MiscBalanceValues misc) =>
        Math.Clamp(missingFood * misc.survivorStarving.chanceToStarvePerMissingFood, 0, 1);

    /// <summary>
    /// How long a survivor lies in bed: longer for a veteran, shorter with the village's best sickbay.
    /// </summary>
    public static int GetRecoverySeconds(int level, VillageConfig village, MiscBalanceValues misc)
    {
        var seconds = Array.FindLast(misc.recoverSurvivorTimes.recoverTimes, row => row.level <= level);
        var factor = misc
            .sickbayRecoveryBonus.sickbayBuildingLevelRecoveryBonus.Where(row =>
                village.building.buildings.Values.Any(building =>
                    building.templateId == row.buildingTemplateId && !VillageRules.IsSite(building)
                )
            )
            .Min(row => (float?)row.recoveryModifier);
        return Maths.MultiplyInt(seconds?.recoveryTimeInSeconds ?? 0, factor ?? 1);
    }

    public static int GetKillGoalLevel(int totalKills, KillGoalBalanceValues goals) =>
        goals.loot.Count(goal => goal.totalKillsRequired <= totalKills);

    /// <summary>A run lasts from one accepted defeat to the next.</summary>
    /// <param name="newNights">Those that the player had never won before.</param>
    public static GameOverResponse SumUpRun(int kills, int survivedDays, int newNights, MiscBalanceValues misc)
    {
        var values = misc.gameOver;
        var forKills = kills * values.experienceForKilledUnit;
        var forNights = newNights * values.experienceForFirstTimeNightSurvived;
        var multiplier = survivedDays > 0 ? values.survivedDaysMultiplier : 1;
        return new()
        {
            killGoalLootLevel = GetKillGoalLevel(kills, misc.killGoal),
            totalKilledUnits = kills,
            totalKilledUnitsExperience = forKills,
            firstNightExperience = forNights,
            survivedDays = survivedDays,
            survivedDaysMultiplier = multiplier,
            playerExperience = (forKills + forNights) * multiplier,
        };
    }

    /// <summary>The day on which a story with checkpoints goes on after a defeat.</summary>
    public static int GetCheckpoint(int day, NightMilestoneBalanceValues milestones) =>
        milestones.milestones.Select(milestone => milestone.nightIndex).Where(index => index < day).Append(0).Max();
}
