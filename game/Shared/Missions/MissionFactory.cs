/*
 * Builds a mission entity in the core context from a server config and the balance documents.
 * CreateMission serves both offers and missions already under way: each gets the offer and its
 * rewards, and one with a start time also gets its running state and its survivors.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IMissionFactory
{
    void CreateMission(
        CoreContext coreContext,
        MetaContext metaContext,
        MissionConfig missionConfig,
        bool isNewMission
    );
}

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
        // Everything that can stop the work is checked before the entity is created, so no
        // half-built mission is left behind. A missing document or a mission id already in use
        // ends the call without a word.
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
        // A start time of zero means the mission is still an offer, so it gets no ActiveMission,
        // no experience and no survivors.
        if (missionConfig.startTime == GameTime.Zero)
            return;

        // For a mission under way, end time, chance and experience come from the config as they
        // are. Only a start by command works them out.
        mission.AddActiveMission(missionConfig.startTime, missionConfig.endTime, missionConfig.successChance);
        mission.AddExperienceGain(missionConfig.experienceGain);
        // A null list counts as empty, and ids without a survivor are skipped. The status is set
        // whatever it was before, unlike on a start by command, where only Available survivors are
        // sent.
        foreach (var survivorId in missionConfig.assignedSurvivorIds ?? [])
        {
            if (coreContext.TryGetEntityWithSurvivor(survivorId) is not { } survivor)
                continue;

            survivor.ReplaceSurvivorStatus(SurvivorStatusType.Mission);
            survivor.ReplaceOnMission(missionConfig.missionId);
        }
    }

    static string[] AsStrings(List<TemplateId> ids) => [.. ids.Select(id => id.value)];
}
