/*
 * Reports quests that start and quests that are completed. A start comes from a pushed message
 * that holds all the data needed, a finish from a command that holds only the quest's id, so the
 * rest is looked up in meta.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordFinishQuestSystemInitializeSystem), typeof(RecordNewQuestSystemInitializeSystem))]
public sealed partial class TrackingQuestsFeature : Feature;

sealed class RecordFinishQuestSystemInitializeSystem(MetaContext meta, CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.CompleteFinishedQuestCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.CompleteFinishedQuestCommand.QuestId;
        if (meta.TryGetEntityWithQuest(id) is not { } quest)
            return;

        var slot = meta.GetEntitiesWithQuestSlot(id).FirstOrDefault();
        // A missing quest or slot template is sent as TemplateId.Empty, so the finish is still
        // reported. Only a missing quest entity stops it.
        tracking.RecordFinishQuest(
            id,
            quest.HasQuestTemplateId ? quest.QuestTemplateId.Value : TemplateId.Empty,
            slot is { HasQuestSlotTemplateId: true } ? slot.QuestSlotTemplateId.Value : TemplateId.Empty,
            quest is { HasQuestBalanceValues: true, QuestBalanceValues.Value.rewardType: QuestRewardType.Parley }
        );
    }
}

sealed class RecordNewQuestSystemInitializeSystem(EventMessageContext messages, ITracking tracking)
    : TrackAtOnceSystem<EventMessageEntity, EventMessageContext>(messages, EventMessageMatcher.NewQuestEventMessage)
{
    protected override void Track(EventMessageEntity message)
    {
        var pushed = message.NewQuestEventMessage;
        // Here a parley quest is known by its parleyReward, while a finished one is known by the
        // reward type in its balance values.
        tracking.RecordStartQuest(
            pushed.quest.questId,
            pushed.quest.currentQuest,
            pushed.questSlotId,
            pushed.quest.parleyReward is not null
        );
    }
}
