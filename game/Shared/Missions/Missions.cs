/*
 * Turns mission configs into entities, fills the slots that offer them, and works out the chance
 * of success. MissionFactory builds a mission from its config and two balance documents, and marks
 * the survivors as away when the mission has already started. MissionSlotsFactory writes slots
 * through one helper, which keeps a slot and its roll times in step, and ties slot to mission by
 * mission id alone. MissionService stores nothing; it gathers values and leaves the formula to
 * MissionRules and the bonus service.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class MissionFactory : IMissionFactory
{
    public void CreateMission(
        CoreContext coreContext,
        MetaContext metaContext,
        MissionConfig missionConfig,
        bool isNewMission
    )
    {
        var balance = metaContext.Balance;
        // The checks come before CreateEntity, so a missing balance document or a mission id
        // already in use leaves the context untouched. A second call with the same id therefore
        // does nothing, even if the start time in the config has changed.
        if (
            balance.TryGetDocument<MissionDifficultyBalanceData>(missionConfig.difficulty)?.values is not { } difficulty
            || balance.TryGetDocument<MissionBalanceData>(missionConfig.missionTemplateId)?.balanceValues
                is not { } template
            || coreContext.TryGetEntityWithMission(missionConfig.missionId) is not null
        )
            return;

        var mission = coreContext.CreateEntity();
        mission.AddDependency(coreContext.VillageEntity!.id);
        mission.AddMission(missionConfig.missionId, missionConfig.missionTemplateId, missionConfig.difficulty);
        mission.IsNewMission = isNewMission;
        mission.AddAvailableMission(
            new(MissionRules.GetDurationSeconds(missionConfig, template)),
            template.meta.endOfDayFinish,
            MissionRules.GetStartCosts(missionConfig, template, difficulty),
            missionConfig.availableUntil,
            difficulty.type,
            difficulty.successChanceBase,
            difficulty.successChanceSecondSurvivor,
            difficulty.successChanceFirstSurvivor,
            difficulty.firstSurvivorLevelBonusChance,
            difficulty.secondSurvivorLevelBonusChance,
            difficulty.intelligenceStatBonusChance
        );
        mission.AddMissionReward(AsStrings(template.meta.rewardLootIds));
        mission.AddMissionSmallFailReward(AsStrings(template.meta.smallFailRewardLootIds));
        mission.AddMissionMediumFailReward(AsStrings(template.meta.mediumFailRewardLootIds));
        // A zero start time means the mission is on offer but has not begun; it ends up without
        // ActiveMission, ExperienceGain or assigned survivors.
        if (missionConfig.startTime == GameTime.Zero)
            return;

        mission.AddActiveMission(missionConfig.startTime, missionConfig.endTime, missionConfig.successChance);
        mission.AddExperienceGain(missionConfig.experienceGain);
        foreach (var survivorId in missionConfig.assignedSurvivorIds ?? [])
        {
            // A survivor without an entity is skipped, and the mission stays active for the
            // others.
            if (coreContext.TryGetEntityWithSurvivor(survivorId) is not { } survivor)
                continue;

            survivor.ReplaceSurvivorStatus(SurvivorStatusType.Mission);
            survivor.ReplaceOnMission(missionConfig.missionId);
        }
    }

    static string[] AsStrings(List<TemplateId> ids) => [.. ids.Select(id => id.value)];
}

public sealed class MissionSlotsFactory : IMissionSlotsFactory
{
    public void CreateMissionSlots(
        CoreContext coreContext,
        MetaContext metaContext,
        Dictionary<TemplateId, MissionSlotConfig> missionSlots
    )
    {
        foreach (var (order, (templateId, config)) in missionSlots.Index())
        {
            var slot = metaContext.CreateEntity();
            slot.AddCoreDependency(coreContext.VillageEntity!.id);
            slot.AddMissionSlotTemplateId(templateId);
            Fill(slot, config, order);
            // A last roll below one second stands for a slot that was never rolled. One such slot
            // is enough to raise the request, which is a flag on the whole meta context.
            if (config.lastRolledGameTime.seconds < 1)
                metaContext.IsRequestMissionForSlots = true;
        }
    }

    public void UpdateMissionSlot(
        MetaContext metaContext,
        CoreContext coreContext,
        MissionSlotConfig slotConfig,
        TemplateId slotTemplateId
    )
    {
        var slot = metaContext.GetEntityWithMissionSlotTemplateId(slotTemplateId);
        // Runs before Fill, which overwrites the old mission id. The old mission is marked for
        // destruction only when the id changes, so an update of the roll times or the lock keeps
        // the mission.
        if (slot.MissionSlot.MissionId != slotConfig.missionId)
            coreContext.TryGetEntityWithMission(slot.MissionSlot.MissionId)?.IsDestroy = true;
        if (slot.HasRemainingSeconds)
            slot.RemoveRemainingSeconds();
        // The config carries no order, so the slot's own is passed back in.
        Fill(slot, slotConfig, slot.MissionSlot.Order);
    }

    static void Fill(MetaEntity slot, MissionSlotConfig config, int order)
    {
        slot.ReplaceMissionSlot(
            config.missionId,
            config.lastRolledGameTime,
            config.nextRollGameTime,
            config.unlocked,
            config.requirement,
            order
        );
        slot.ReplaceStartEndGameTime(config.lastRolledGameTime, config.nextRollGameTime);
    }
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
        // A lone survivor in the second place is moved to the first, and so gets the first
        // survivor's chance and level bonus.
        var (leader, companion) = firstSurvivorId.IsEmpty()
            ? (secondSurvivorId, SurvivorId.Empty)
            : (firstSurvivorId, secondSurvivorId);
        // With nobody assigned the result is 0, without the mission's base chance or a bonus.
        if (leader.IsEmpty())
            return 0;

        var offer = missionEntity.AvailableMission;
        var sum = ChanceOf(leader, offer.SuccessChanceForFirstSurvivor, offer.FirstSurvivorLevelBonusChance);
        if (!companion.IsEmpty())
            sum += ChanceOf(companion, offer.SuccessChanceForAdditionalSurvivor, offer.SecondSurvivorLevelBonusChance);
        // The bonus applies to the whole sum: with 0.4 for the leader, 0.2 for the companion and a
        // base of 0.1, ApplyBonus receives 0.7. The sum is not limited here.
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
    /// Needs both the survivor's entity and its account; if either is missing, the plain
    /// survivorChance comes back without level, intelligence or personal bonus.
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
    /// The player must be loaded before this call, because the level comes from LoadedPlayerEntity.
    /// </summary>
    public MissionSlotRerollConfig? GetRerollConfigForPlayerLevel(
        MetaContext metaContext,
        MissionsSlotSetupBalanceValues missionsSlotSetupBalanceValues
    ) => MissionRules.GetRerollConfig(missionsSlotSetupBalanceValues, metaContext.LoadedPlayerEntity!.Level.Value);
}
