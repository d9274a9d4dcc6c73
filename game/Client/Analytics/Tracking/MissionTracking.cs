/*
 * Reports missions and quests to tracking. A mission is followed from its start command to the
 * server's reply, which the success and fail systems both receive and split by the result, so one
 * reply leads to at most one of the two events. Rushing a mission comes from a player action
 * instead of a command. Survivors are reported by template, through the shared GetKnownTemplates
 * filter. Quest starts are read from a pushed message and quest ends from the completion command.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        RecordStartMissionSystem
        """
)]
public sealed partial class TrackingStartMissionFeature : Feature;

sealed class RecordStartMissionSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ISurvivorService survivors,
    ICurrenciesAndResourcesService wallet
) : TrackCommandSystem(commands, CommandMatcher.StartMissionCommand)
{
    protected override void Track(CommandEntity command)
    {
        var start = command.StartMissionCommand;
        // The start costs live on the AvailableMission component, so a mission that no longer has
        // it cannot be reported.
        if (
            core.TryGetEntityWithId(start.MissionEntityId)
            is not { HasMission: true, HasAvailableMission: true } mission
        )
            return;

        // Either place may be empty. GetKnownTemplates drops empty ones, so a mission with one
        // survivor reports one template.
        SurvivorId[] sent = [start.FirstAssignedSurvivor, start.SecondAssignedSurvivor];
        // When the player buys the missing resources, the event carries the price from the wallet
        // service instead of these costs.
        var costs = mission.AvailableMission.StartCosts;
        tracking.RecordStartMission(
            mission.Mission.MissionTemplateId,
            survivors.GetKnownTemplates(core, meta, sent),
            start.BuyResources,
            start.BuyResources ? wallet.GetBuyResourcesCosts(meta, costs) : costs
        );
    }
}

[Children(
    """
        RecordMissionSuccessSystem
        """
)]
public sealed partial class TrackingMissionSuccessFeature : Feature;

sealed class RecordMissionSuccessSystem(
    CommandContext commands,
    CoreContext core,
    ITracking tracking,
    IRewardLootService rewardLootService
) : TrackCommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var reply = command.FinishMissionResponseCommand.value;
        // The reply holds the mission's id but its template is on the entity, so a mission that is
        // already gone yields no event.
        if (reply.missionResult.successful && core.TryGetEntityWithMission(reply.missionId) is { } mission)
            tracking.RecordMissionSuccess(rewardLootService, mission.Mission.MissionTemplateId, reply.LootsDeprecated);
    }
}

[Children(
    """
        RecordMissionFailSystem
        """
)]
public sealed partial class TrackingMissionFailFeature : Feature;

/// <summary>
/// Handles the same reply as RecordMissionSuccessSystem, with the opposite test on the result.
/// </summary>
sealed class RecordMissionFailSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ISurvivorService survivors,
    IRewardLootService rewardLootService
) : TrackCommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var reply = command.FinishMissionResponseCommand.value;
        if (reply.missionResult.successful || core.TryGetEntityWithMission(reply.missionId) is not { } mission)
            return;

        // The survivors are found by their OnMission component, so this has to run while they are
        // still marked as being on the mission. The query is lazy and is carried out inside
        // GetKnownTemplates.
        var sent = core.GetEntitiesWithOnMission(reply.missionId).Select(survivor => survivor.Survivor.SurvivorId);
        tracking.RecordMissionFail(
            mission.Mission.MissionTemplateId,
            survivors.GetKnownTemplates(core, meta, sent),
            reply.missionResult.resultConfig.failRewardType,
            reply.LootsDeprecated,
            rewardLootService
        );
    }
}

[Children(
    """
        RecordRushMissionSystem
        """
)]
public sealed partial class TrackingRushMissionFeature : Feature;

/// <summary>
/// Requires an active mission, because the rush price is worked out from its end time.
/// </summary>
sealed class RecordRushMissionSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ICurrenciesAndResourcesService wallet
) : TrackAtOnceSystem<ActionEntity, ActionContext>(actions, ActionMatcher.ConfirmRushMissionAction)
{
    protected override void Track(ActionEntity action)
    {
        if (
            core.TryGetEntityWithMission(action.ConfirmRushMissionAction.MissionId)
            is not { HasActiveMission: true } mission
        )
            return;

        // Read once, so that the reported time and the price rest on the same moment.
        var now = core.GameTime.Value;
        tracking.RecordRushMission(
            mission.Mission.MissionTemplateId,
            now,
            wallet.GetRequiredCostForRushMission(mission.ActiveMission.EndTime, now, meta)
        );
    }
}

/// <summary>
/// Filters twice: empty ids go before the lookup, and empty templates go after it. Order is kept
/// and duplicates stay, so two survivors of the same template give that template twice.
/// </summary>
static class SurvivorTemplates
{
    /// <summary>The templates of those who were sent. An empty place and a survivor who is gone have none.</summary>
    public static TemplateId[] GetKnownTemplates(
        this ISurvivorService survivors,
        CoreContext core,
        MetaContext meta,
        IEnumerable<SurvivorId> ids
    ) =>
        [
            .. ids.Where(id => !id.IsEmpty())
                .Select(id => survivors.GetTemplateForId(core, meta, id))
                .Where(template => !template.IsEmpty()),
        ];
}

[Children(
    """
        RecordFinishQuestSystemInitializeSystem
        RecordNewQuestSystemInitializeSystem
        """
)]
public sealed partial class TrackingQuestsFeature : Feature;

sealed class RecordFinishQuestSystemInitializeSystem(MetaContext meta, CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.CompleteFinishedQuestCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.CompleteFinishedQuestCommand.QuestId;
        // The quest entity must still exist when the completion is tracked, or nothing is sent.
        if (meta.TryGetEntityWithQuest(id) is not { } quest)
            return;

        // A quest may have no slot. The null then fails the pattern below and TemplateId.Empty is
        // reported as the slot.
        var slot = meta.GetEntitiesWithQuestSlot(id).FirstOrDefault();
        tracking.RecordFinishQuest(
            id,
            quest.HasQuestTemplateId ? quest.QuestTemplateId.Value : TemplateId.Empty,
            slot is { HasQuestSlotTemplateId: true } ? slot.QuestSlotTemplateId.Value : TemplateId.Empty,
            quest is { HasQuestBalanceValues: true, QuestBalanceValues.Value.rewardType: QuestRewardType.Parley }
        );
    }
}

/// <summary>
/// Everything is taken from the message, so this does not depend on the quest entity having been
/// created. A quest counts as a parley quest when it has a parley reward, whereas the finish event
/// goes by the reward type.
/// </summary>
sealed class RecordNewQuestSystemInitializeSystem(EventMessageContext messages, ITracking tracking)
    : TrackAtOnceSystem<EventMessageEntity, EventMessageContext>(messages, EventMessageMatcher.NewQuestEventMessage)
{
    protected override void Track(EventMessageEntity message)
    {
        var pushed = message.NewQuestEventMessage;
        tracking.RecordStartQuest(
            pushed.quest.questId,
            pushed.quest.currentQuest,
            pushed.questSlotId,
            pushed.quest.parleyReward is not null
        );
    }
}
