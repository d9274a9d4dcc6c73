/*
 * Pays out finished quests and deals new ones for slots that repeat. Both handlers accept the
 * client's time first and make their checks before any reward is paid or any quest is dealt, so a
 * refusal comes ahead of those changes. Complete and DealDaily supply the quest that follows,
 * which goes into the reply.
 */
namespace Wrenfield.Dunmarrow.GameServer;

static class QuestHandlers
{
    public static readonly CallFamily Calls = new() { CompleteFinishedQuest, ReRollQuestForSlot };

    public static void CompleteFinishedQuest(CallContext call)
    {
        call.AcceptTime("gameTime");
        var id = call.Request.Get<QuestId>("questId");

        // Two presses may come before the next quest has taken this one's place.
        if (!call.Player.quest.quests.TryGetValue(id, out var quest))
            return;
        Refuse.Unless(
            string.IsNullOrEmpty(quest.parleyCampaignId),
            Refusal.NotAllowed,
            $"{id} is collected with its campaign's prize."
        );
        Refuse.Unless(
            Quests.IsFinished(quest),
            Refusal.NotFinished,
            $"{id} stands at {quest.currentAmount} of {quest.goalAmount}."
        );

        var values = Quests.ValuesOf(call, quest);
        call.Earn(new(values.rewardCurrency));
        call.EarnExperience(values.rewardXp);
        call.Score(scale => scale.questsScaleFactor);
        // Complete may have no successor to offer; the reply then gets nothing added.
        if (call.Complete(quest) is { } next)
            call.Reply.Add(next);
    }

    /// <summary>Exchanges a quest that repeats. One that was collected is followed by tomorrow's.</summary>
    public static void ReRollQuestForSlot(CallContext call)
    {
        var now = call.AcceptTime("rerollGameTime");
        var slotId = call.Request.Get<TemplateId>("slotTemplateId");
        // The empty id is ruled out before the lookup, and an unknown slot is refused in the same
        // way.
        if (slotId.IsEmpty() || !call.Player.quest.slots.TryGetValue(slotId, out var slot))
            throw Refusal.BadRequest.Because("slotTemplateId");
        Refuse.Unless(
            slot is { isRepeating: true, unlocked: true } && !call.Request.Flag("isRushSlot"),
            Refusal.NotAllowed,
            "The slot can't be rushed."
        );
        // A slot whose quest is gone is refused just like one whose quest is finished, so only an
        // open quest can be exchanged. The wait ends on the exact second: with an interval of
        // 3600, an exchange at 10:00 allows the next from 11:00 on.
        Refuse.Unless(
            call.Player.quest.quests.GetValueOrDefault(slot.questId) is { } quest
                && !Quests.IsFinished(quest)
                && slot.lastReRollGameTime.AddSeconds(slot.intervalUtcSeconds) <= now,
            Refusal.NotFinished,
            "It is too early for another quest."
        );
        call.Reply.Add(call.DealDaily(slotId));
    }
}
