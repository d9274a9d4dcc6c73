/*
 * Carries out commands on missions, mission slots and quests, with each system reacting to one
 * command. A mission start passes through three systems in list order: the first checks and pays,
 * the second marks the survivors, the third stores the experience. A refused start loses its
 * command component in the first, and the other two rely on that instead of checking again.
 * Removing a completed mission both marks its entity and empties its slot. Rerolls and slot
 * purchases take the price in one step and get their new slot state from a server answer.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(StartMissionFeature),
    typeof(FinishMissionFeature),
    typeof(RemoveCompletedMissionFeature),
    typeof(MissionSlotsFeature)
)]
public sealed partial class MissionFeature : Feature;

[Children(
    typeof(StartMissionOnStartMissionCommandSystem),
    typeof(MarkSurvivorAsOnMissionOnStartMissionCommandSystem),
    typeof(CalculateExperienceForMissionOnStartMissionCommandSystem)
)]
public sealed partial class StartMissionFeature : Feature;

sealed class StartMissionOnStartMissionCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IMissionService missions,
    IBonusesService bonuses,
    ILog log
) : CommandSystem(commands, CommandMatcher.StartMissionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Taking the component off is how a refusal reaches the later systems for this command.
        // Without it they would send survivors away and store experience for a mission that never
        // began.
        if (!TryStart(command))
            command.RemoveStartMissionCommand();
    }

    bool TryStart(CommandEntity command)
    {
        var start = command.StartMissionCommand;
        // The pattern also fails on null, so an unknown entity id is refused here too. Asking for
        // no ActiveMission keeps a second start from being paid for and from adding the component
        // twice.
        if (
            !core.HasGameTime
            || core.TryGetEntityWithId(start.MissionEntityId)
                is not { HasAvailableMission: true, HasActiveMission: false, IsDestroy: false } mission
        )
        {
            log.Refused(command, "the mission isn't on offer");
            return false;
        }

        var offer = mission.AvailableMission;
        // The outcome of the purchase isn't read here; TryPay below decides whether the mission
        // may start.
        if (start.BuyResources)
            wallet.BuyMissing(meta, offer.StartCosts);
        // Payment comes after the checks and before the mission is touched, so a failed payment
        // leaves the offer unchanged.
        if (!wallet.TryPay(offer.StartCosts, command, log))
            return false;

        var now = core.GameTime.Value;
        // End time and success chance are worked out once and stored with the mission.
        // AvailableMission stays on the entity, so a running mission carries both components.
        mission.AddActiveMission(
            now,
            MissionRules.GetEndTime(now, offer.Duration, offer.EndOfDayFinish, core.MaxGameTime.Value),
            missions.CalculateMissionSuccessChance(
                core,
                meta,
                mission,
                start.FirstAssignedSurvivor,
                start.SecondAssignedSurvivor,
                bonuses
            )
        );
        return true;
    }
}

sealed class MarkSurvivorAsOnMissionOnStartMissionCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.StartMissionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var start = command.StartMissionCommand;
        // No null check is needed while TryStart runs first, since a start that names an unknown
        // entity has lost its command by now.
        var missionId = core.GetEntityWithId(start.MissionEntityId).Mission.MissionId;
        Send(start.FirstAssignedSurvivor, missionId);
        Send(start.SecondAssignedSurvivor, missionId);
    }

    void Send(SurvivorId survivorId, MissionId missionId)
    {
        // Only an Available survivor is sent. An id with no survivor behind it, or a survivor with
        // another status, is passed over.
        if (
            core.TryGetEntityWithSurvivor(survivorId)
            is not { HasSurvivorStatus: true, SurvivorStatus.Value: SurvivorStatusType.Available } survivor
        )
            return;

        survivor.ReplaceOnMission(missionId);
        survivor.ReplaceSurvivorStatus(SurvivorStatusType.Mission);
    }
}

sealed class CalculateExperienceForMissionOnStartMissionCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta
) : CommandSystem(commands, CommandMatcher.StartMissionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var mission = core.GetEntityWithId(command.StartMissionCommand.MissionEntityId);
        // The experience is fixed at the start from the template and the difficulty, and
        // AddExperienceToPlayerOnFinishMissionSystem reads it back when the mission ends.
        mission.ReplaceExperienceGain(
            MissionRules.GetExperience(
                meta.Balance.GetMission(mission.Mission.MissionTemplateId),
                meta.Balance.GetMissionDifficulty(mission.Mission.Difficulty)
            )
        );
    }
}

[Children(typeof(FlagMissionWithDestroyOnRemoveCompletedMissionCommandSystem))]
public sealed partial class RemoveCompletedMissionFeature : Feature;

sealed class FlagMissionWithDestroyOnRemoveCompletedMissionCommandSystem(
    CommandContext commands,
    CoreContext core,
    ILog log
) : CommandSystem(commands, CommandMatcher.RemoveCompletedMissionCommand)
{
    /// <summary>
    /// When the mission isn't found, the null-conditional assignment does nothing.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        log.Require(command, core.TryGetEntityWithMission(command.RemoveCompletedMissionCommand.MissionId))?.IsDestroy =
            true;
}

[Children(
    typeof(UpdateMissionSlotSystem),
    typeof(RerollMissionSlotsSystem),
    typeof(DebitCostsForRushMissionSlotSystem),
    typeof(DebitCostsForUnlockPremiumMissionSlotSystem)
)]
public sealed partial class MissionSlotsFeature : Feature;

sealed class UpdateMissionSlotSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.RemoveCompletedMissionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var entity in meta.GetEntitiesWithMissionSlot(command.RemoveCompletedMissionCommand.MissionId))
        {
            var slot = entity.MissionSlot;
            // The component is replaced whole, so all but the mission id are carried over. The
            // slot is left empty but keeps its roll times, its lock state and its place in the
            // order.
            entity.ReplaceMissionSlot(
                MissionId.Empty,
                slot.LastRolledGameTime,
                slot.NextRollGameTime,
                slot.Unlocked,
                slot.Requirement,
                slot.Order
            );
        }
    }
}

sealed class RerollMissionSlotsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IMissionSlotsFactory slots,
    IMissionFactory missions,
    ILog log
) : CommandSystem(commands, CommandMatcher.ReRollMissionSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.ReRollMissionSlotCommand;
        // A missing slot and one already marked for removal are both refused. UpdateMissionSlot
        // expects the slot to exist, so this check has to come before it.
        if (meta.TryGetEntityWithMissionSlotTemplateId(reply.slotTemplateId) is not { IsDestroy: false })
        {
            log.Refused(command, "the village that is shown has no such slot");
            return;
        }

        // The slot goes first: this call marks the mission it held for removal if the answer names
        // another one. The new mission is made after that, and an answer without a mission changes
        // only the slot.
        slots.UpdateMissionSlot(meta, core, reply.slotConfig, reply.slotTemplateId);
        if (reply.mission is not null)
            missions.CreateMission(core, meta, reply.mission, isNewMission: true);
    }
}

sealed class DebitCostsForRushMissionSlotSystem(
    CommandContext commands,
    MetaContext meta,
    IMissionService missions,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.ReRollMissionForSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reroll = command.ReRollMissionForSlotCommand;
        // A price is due only for a rush. GetRerollConfigForPlayerLevel picks it by the player's
        // level, and when there is no config for that level nothing is charged.
        if (
            log.Require(command, meta.TryGetEntityWithMissionSlotTemplateId(reroll.SlotTemplateId)) is not null
            && reroll.IsRushSlot
            && missions.GetRerollConfigForPlayerLevel(meta, meta.Balance.GetMissionSlot(reroll.SlotTemplateId))
                is { } config
        )
            wallet.TryPay(config.rerollCosts, command, log);
    }
}

sealed class DebitCostsForUnlockPremiumMissionSlotSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.BuyMissionSlotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var slotId = command.BuyMissionSlotCommand.SlotTemplateId;
        // This takes the price and leaves the slot itself alone. The unlocked flag is written by
        // MissionSlotsFactory from a slot config.
        if (log.Require(command, meta.TryGetEntityWithMissionSlotTemplateId(slotId)) is not null)
            wallet.TryPay(new Costs(meta.Balance.GetMissionSlot(slotId).requirement.premiumCosts), command, log);
    }
}

/// <summary>
/// The first deed of a day can deal a quest and count for it at once. The server tells both together, so new quests are
/// made first.
/// </summary>
[Children(typeof(NewQuestSystem), typeof(UpdateCollectQuestsSystem), typeof(CompleteFinishedQuestSystem))]
public sealed partial class QuestsFeature : Feature;

sealed class NewQuestSystem(CommandContext commands, MetaContext meta, IQuestFactory quests, IUtcTimeService time)
    : CommandSystem(commands, CommandMatcher.NewQuestCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.NewQuestCommand;

        // The slot of the daily quests only opens during play, so it may have to be made here.
        if (reply.questSlot is not null && meta.TryGetEntityWithQuestSlotTemplateId(reply.questSlotId) is null)
            quests.CreateQuestSlot(meta, reply.questSlot, reply.questSlotId);
        // Runs after the slot may have been made above, so a first daily quest has a slot to go
        // into.
        quests.UpdateQuestSlot(meta, reply.quest.questId, reply.questSlotId, reply.questSlot);
        // A quest that is already known isn't made again, so a repeated answer only refreshes the
        // slot.
        if (meta.TryGetEntityWithQuest(reply.quest.questId) is null)
            quests.CreateQuest(meta, reply.quest, time, hiddenQuest: false);
    }
}

sealed class UpdateCollectQuestsSystem(CommandContext commands, MetaContext meta, IQuestFactory quests, ILog log)
    : CommandSystem(commands, CommandMatcher.CollectQuestProgressCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var progress = command.CollectQuestProgressCommand;
        // Progress for a quest that isn't there is dropped. NewQuestSystem runs earlier in the
        // feature, so a quest dealt together with its first progress is found.
        if (log.Require(command, meta.TryGetEntityWithQuest(progress.questId)) is not null)
            quests.UpdateQuestProgress(meta, progress.questId, progress.currentAmount);
    }
}

sealed class CompleteFinishedQuestSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IExperienceService experience,
    ILog log
) : CommandSystem(commands, CommandMatcher.CompleteFinishedQuestCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Completed but not yet collected is the one state that pays. An unknown quest id fails
        // the pattern as well.
        if (
            meta.TryGetEntityWithQuest(command.CompleteFinishedQuestCommand.QuestId)
            is not { IsQuestCompleted: true, IsQuestCollected: false } quest
        )
        {
            log.Refused(command, "the quest has no reward waiting");
            return;
        }

        var values = quest.QuestBalanceValues.Value;
        // Set together with the payment, so that a second command for this quest fails the check
        // above and the reward is given once. The experience below needs a loaded player.
        quest.IsQuestCollected = true;
        wallet.Add(values.rewardCurrency);
        experience.GrantPlayerExperience(core, meta.Balance, meta.LoadedPlayerEntity!, values.rewardXp);
    }
}
