/*
 * Works out a mission's success chance from its offer, its survivors and the player's bonuses, and
 * looks up results and reroll prices in the balance values. CalculateMissionSuccessChance adds up
 * one share for each survivor through CalculateSurvivorSuccessChance and applies the bonus last.
 * The service keeps no state, and the formulas for a survivor's share and the reroll choice are in
 * MissionRules.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IMissionService
{
    float CalculateMissionSuccessChance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity missionEntity,
        SurvivorId firstSurvivorId,
        SurvivorId secondSurvivorId,
        IBonusesService bonusService
    );

    MissionChanceBalanceValues GetMissionResultConfig(
        float chance,
        MissionChancesBalanceValues missionChancesBalanceValues
    );

    MissionSlotRerollConfig? GetRerollConfigForPlayerLevel(
        MetaContext metaContext,
        MissionsSlotSetupBalanceValues missionsSlotSetupBalanceValues
    );
}

public sealed class MissionService : IMissionService
{
    public float CalculateMissionSuccessChance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity missionEntity,
        SurvivorId firstSurvivorId,
        SurvivorId secondSurvivorId,
        IBonusesService bonusService
    )
    {
        // A survivor alone in the second place is treated as the first, so a lone survivor gets
        // the first survivor's values whichever place was filled.
        var (leader, companion) = firstSurvivorId.IsEmpty()
            ? (secondSurvivorId, SurvivorId.Empty)
            : (firstSurvivorId, secondSurvivorId);
        // With nobody assigned the chance is 0; neither the base chance nor the bonus counts.
        if (leader.IsEmpty())
            return 0;

        var offer = missionEntity.AvailableMission;
        var sum = ChanceOf(leader, offer.SuccessChanceForFirstSurvivor, offer.FirstSurvivorLevelBonusChance);
        if (!companion.IsEmpty())
            sum += ChanceOf(companion, offer.SuccessChanceForAdditionalSurvivor, offer.SecondSurvivorLevelBonusChance);
        // The bonus works on the whole sum, not on each share: shares of 0.3 and 0.2 with a base
        // of 0.1 hand 0.6 to ApplyBonus.
        return bonusService.ApplyBonus(metaContext, sum + offer.SuccessChanceBase, AllBonusTypes.MissionSuccess);

        float ChanceOf(SurvivorId survivor, float chance, float chancePerLevel) =>
            CalculateSurvivorSuccessChance(
                coreContext,
                metaContext,
                survivor,
                chance,
                chancePerLevel,
                offer.IntelligenceStatBonusChance
            );
    }

    /// <summary>
    /// Level and intelligence come from the account in the meta context, the mission bonus from the
    /// survivor in the core context. If either entity is missing, the bare survivorChance is
    /// returned, and a survivor without a mission bonus counts with 0.
    /// </summary>
    public static float CalculateSurvivorSuccessChance(
        CoreContext coreContext,
        MetaContext metaContext,
        SurvivorId assignedSurvivor,
        float survivorChance,
        float survivorLevelBonus,
        float intelligenceStatBonus
    ) =>
        coreContext.TryGetEntityWithSurvivor(assignedSurvivor) is { } survivor
        && metaContext.AccountOf(survivor) is { } account
            ? MissionRules.GetSurvivorChance(
                survivorChance,
                survivor.HasMissionSuccessBonus ? survivor.MissionSuccessBonus.Value : 0,
                account.Level.Value,
                survivorLevelBonus,
                account.SurvivorIntelligenceStat.Value,
                intelligenceStatBonus
            )
            : survivorChance;

    public MissionChanceBalanceValues GetMissionResultConfig(
        float chance,
        MissionChancesBalanceValues missionChancesBalanceValues
    ) => missionChancesBalanceValues.Get(chance);

    /// <summary>
    /// Needs a loaded player, as the level is read without a check. Callers must expect null, which
    /// DebitCostsForRushMissionSlotSystem takes as nothing to pay.
    /// </summary>
    public MissionSlotRerollConfig? GetRerollConfigForPlayerLevel(
        MetaContext metaContext,
        MissionsSlotSetupBalanceValues missionsSlotSetupBalanceValues
    ) => MissionRules.GetRerollConfig(missionsSlotSetupBalanceValues, metaContext.LoadedPlayerEntity!.Level.Value);
}
