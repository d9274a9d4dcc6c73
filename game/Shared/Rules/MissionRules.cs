namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Prices, times and chances of missions.</summary>
public static class MissionRules
{
    public static int GetDurationSeconds(MissionConfig offer, MissionBalanceValues mission) =>
        Maths.MultiplyInt(mission.meta.durationSeconds, offer.durationMultiplier ?? 1);

    public static Costs GetStartCosts(
        MissionConfig offer,
        MissionBalanceValues mission,
        MissionDifficultyBalanceValues difficulty
    ) => (mission.meta.costsBase + difficulty.costsAddition) * (offer.foodCostMultiplier ?? 1);

    /// <summary>A mission that takes the whole day is back in the day's last second.</summary>
    public static GameTime GetEndTime(GameTime start, GameTime duration, bool endOfDayFinish, GameTime endOfDay) =>
        endOfDayFinish ? endOfDay.AddSeconds(-1) : start + duration;

    public static float GetExperience(MissionBalanceValues mission, MissionDifficultyBalanceValues difficulty) =>
        mission.meta.experienceGain * difficulty.experienceGainMultiplier;

    /// <summary>What one survivor adds to the base chance. The leader and the companion have different rates.</summary>
    public static float GetSurvivorChance(
        float chance,
        float successBonus,
        int level,
        float chancePerLevel,
        int intelligence,
        float chancePerIntelligence
    ) => chance + successBonus + level * chancePerLevel + intelligence * chancePerIntelligence;

    /// <summary>
    /// The chance of a mission, from the saved account. The survivor who leads the party comes first.
    /// </summary>
    public static float GetSuccessChance(
        PlayerConfig player,
        IEnumerable<TemplateId> party,
        MissionDifficultyBalanceValues difficulty,
        IBalanceValuesProvider balance
    )
    {
        var sum = 0f;
        foreach (var (index, templateId) in party.Index())
        {
            var (survivor, leads) = (player.survivor.survivors[templateId], index == 0);
            sum += GetSurvivorChance(
                leads ? difficulty.successChanceFirstSurvivor : difficulty.successChanceSecondSurvivor,
                SurvivorRules.GetMissionSuccessBonus(balance, templateId, survivor.stats),
                survivor.level.level,
                leads ? difficulty.firstSurvivorLevelBonusChance : difficulty.secondSurvivorLevelBonusChance,
                survivor.stats.intelligence,
                difficulty.intelligenceStatBonusChance
            );
        }
        return sum + difficulty.successChanceBase;
    }

    /// <summary>What one speed-up takes off a mission of that length.</summary>
    public static int GetSpeedUpSeconds(GameTime duration, MissionSpeedUpBalanceValues values) =>
        (int)
            MathF.Min(
                MathF.Max(values.speedUpPercent * duration.seconds, values.minSpeedUpDurationSeconds),
                values.maxSpeedUpDurationSeconds
            );

    /// <summary>All speed-ups come back at once. Nothing when it isn't time yet or none was used.</summary>
    public static EnergyConfig? TryRefillSpeedUps(
        EnergyConfig energy,
        GameTime now,
        MissionSpeedUpBalanceValues values
    ) =>
        values.enabled && energy.amount < values.speedUpDailyCap && now >= energy.resetGameTime
            ? new()
            {
                rechargeStartTime = energy.rechargeStartTime,
                amount = values.speedUpDailyCap,
                resetGameTime = now.AddSeconds(values.rechargeDurationGameTimeSeconds),
            }
            : null;

    /// <summary>The last active row that the player's level has reached.</summary>
    public static MissionSlotRerollConfig? GetRerollConfig(MissionsSlotSetupBalanceValues slot, int playerLevel) =>
        Array.FindLast(slot.rerollConfig, row => row.active && row.requiredMainBuildingLevel <= playerLevel);

    /// <summary>
    /// A mission that ends at dusk is on offer until then. Whoever set out later would be back at once, with all its
    /// loot.
    /// </summary>
    public static GameTime GetOfferEnd(MissionBalanceValues mission, GameTime start, int seconds, GameTime endOfDay) =>
        mission.meta.endOfDayFinish
            ? GameTime.ClampMax(start.AddSeconds(seconds), endOfDay)
            : start.AddSeconds(seconds);

    /// <summary>Whether a party can still set out. An offer with a negative time has no end.</summary>
    public static bool IsOnOffer(GameTime availableUntil, GameTime now) =>
        availableUntil < GameTime.Zero || availableUntil > now;

    /// <summary>
    /// Draws a mission by weight from the slot's list for the player's level; null when there is none. One that is
    /// shown already comes only if there is no other.
    /// </summary>
    public static MissionsPerSlot? Draw(
        TemplateId slotTemplateId,
        int playerLevel,
        IReadOnlyCollection<TemplateId> shown,
        bool mayLastUntilDusk,
        IBalanceValuesProvider balance,
        IRandomNumberService random
    )
    {
        var setups = balance.GetMissionSlot(slotTemplateId).slotSetup.levelSetups;
        if (Array.Find(setups, row => row.minLevel <= playerLevel && playerLevel <= row.maxLevel) is not { } setup)
            return null;

        var offers = balance
            .GetDocument<MissionsPerSlotBalanceData>(setup.missionSlotTemplateId)
            .balanceValues.missionsPerSlot.Where(offer =>
                offer.weight > 0 && (mayLastUntilDusk || !balance.GetMission(offer.mission).meta.endOfDayFinish)
            )
            .ToList();
        if (offers.FindAll(offer => !shown.Contains(offer.mission)) is { Count: > 0 } others)
            offers = others;
        return random.TryDraw(offers, offer => offer.weight, out var drawn) ? drawn : null;
    }
}
