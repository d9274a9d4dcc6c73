namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The player's quests, and what counts towards them.</summary>
static class Quests
{
    extension(PlayerScope scope)
    {
        /// <summary>
        /// A handler says what has happened, as in <c>call.CountForQuests(QuestTypes.MissionCollect)</c>, and the client
        /// is told of the quests that it helps. Milestones are never counted: they follow from the saved records.
        /// </summary>
        /// <param name="isMeant">For the types whose quests ask for one kind of mission or gear.</param>
        public void CountForQuests(QuestTypes type, int amount = 1, Predicate<QuestBalanceValues>? isMeant = null)
        {
            foreach (var quest in scope.Player.quest.quests.Values)
            {
                var values = ValuesOf(scope, quest);
                if (
                    amount <= 0
                    || values.type != type
                    || quest.currentAmount >= quest.goalAmount
                    || isMeant?.Invoke(values) == false
                )
                    continue;

                quest.currentAmount = Math.Min(quest.currentAmount + amount, quest.goalAmount);
                scope.Push(
                    new CollectQuestProgressResponse
                    {
                        questId = quest.questId,
                        currentAmount = quest.currentAmount,
                        questSlotId = scope
                            .Player.quest.slots.FirstOrDefault(slot => slot.Value.questId == quest.questId)
                            .Key,
                    }
                );
            }
        }
    }

    static QuestBalanceValues ValuesOf(PlayerScope scope, QuestConfig quest) =>
        quest.questBalanceValues ?? scope.Balance.GetQuest(quest.currentQuest);
}
