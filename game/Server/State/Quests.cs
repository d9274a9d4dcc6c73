namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The player's quests: what counts towards them, and which comes next.</summary>
static class Quests
{
    /// <summary>The story ended with it before the server noted which quest each player finished last.</summary>
    static readonly TemplateId lastOfFirstStory = new("json/quests/Quest_Night_10");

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
                if (amount <= 0 || values.type != type || IsFinished(quest) || isMeant?.Invoke(values) == false)
                    continue;

                quest.currentAmount = Math.Min(quest.currentAmount + amount, quest.goalAmount);
                scope.Push(
                    new CollectQuestProgressResponse
                    {
                        questId = quest.questId,
                        currentAmount = quest.currentAmount,
                        questSlotId = SlotOf(scope, quest.questId),
                    }
                );
            }
        }

        /// <summary>
        /// Notes which milestones the player has reached. The client calls one reached for good, also when the building
        /// that reached it falls before the reward is collected, so this runs after each call.
        /// </summary>
        public void NoteMilestones()
        {
            var (player, village) = (scope.State.Account.Peek, scope.State.Village.Peek);
            foreach (var quest in player.quest.quests.Values)
            {
                if (IsFinished(quest))
                    continue;

                var (values, facts) = (ValuesOf(scope, quest), new SavedFacts(player, village, scope.Balance));
                var amount = QuestRules.IsReached(values, values.objectiveId, facts)
                    ? quest.goalAmount
                    : Math.Min(QuestRules.Count(values, facts), quest.goalAmount);
                if (amount > quest.currentAmount)
                    scope.Player.quest.quests[quest.questId].currentAmount = amount;
            }
        }

        /// <summary>Whether the player still has a lesson to finish.</summary>
        public bool HasLesson =>
            scope.State.Account.Peek.quest.quests.Values.Any(quest => ValuesOf(scope, quest).tutorial);

        /// <summary>Each day brings new quests to the slots that repeat, once the tutorial's are done.</summary>
        public void DealDailyQuests()
        {
            var today = UtcTimeService.GetDayForSeconds(scope.UtcSeconds);
            if (scope.State.Private.Peek.questDay == today || scope.HasLesson)
                return;

            scope.Private.questDay = today;
            foreach (var slotId in scope.Balance.GetQuestSlots().slotTemplateIds)
            {
                if (scope.Balance.GetQuestsPerSlot(slotId).isRepeatingSlot)
                    scope.Push(scope.DealDaily(slotId));
            }
        }

        public NewQuestResponse DealDaily(TemplateId slotId)
        {
            var setup = scope.Balance.GetQuestsPerSlot(slotId);
            var factories = CycleOf(scope, slotId);
            var values = Generate(scope, factories[scope.Random.GetRandomInteger(0, factories.Count)]);
            var tomorrow = UtcTimeService.GetDayForSeconds(scope.UtcSeconds) + 1;
            scope.Player.quest.slots[slotId] = new()
            {
                questId = scope.Player.quest.slots.GetValueOrDefault(slotId)?.questId ?? QuestId.Empty,
                unlocked = scope.Meets(setup.requirement),
                requirement = Json.Copy(setup.requirement),
                isRepeating = true,
                intervalUtcSeconds = setup.intervalUtcSeconds,
                lastReRollGameTime = Calendar.Stamp(scope.Now),
            };
            return Deal(
                scope,
                slotId,
                new()
                {
                    questBalanceValues = values,
                    goalAmount = values.amount,
                    endTimeUtcSeconds = tomorrow * UtcTimeService.SecondsPerDay,
                }
            );
        }

        /// <summary>Takes a finished quest away. The story then goes on with the next of its cycle, up to the last.</summary>
        public NewQuestResponse? Complete(QuestConfig quest)
        {
            var (quests, slotId) = (scope.Player.quest, SlotOf(scope, quest.questId));
            quests.quests.Remove(quest.questId);
            if (slotId.IsEmpty())
                return null;

            quests.slots[slotId].questId = QuestId.Empty;
            if (quest.currentQuest.IsEmpty())
                return null;
            scope.Private.lastQuest = quest.currentQuest;
            return DealNext(scope, slotId);
        }

        /// <summary>Whoever had finished the story gets what has been added to it since.</summary>
        public void GoOnWithStory()
        {
            foreach (var (slotId, slot) in scope.State.Account.Peek.quest.slots.ToList())
            {
                if (!slot.isRepeating && slot.questId == QuestId.Empty)
                    DealNext(scope, slotId);
            }
        }
    }

    public static bool IsFinished(QuestConfig quest) => quest.currentAmount >= quest.goalAmount;

    public static QuestBalanceValues ValuesOf(PlayerScope scope, QuestConfig quest) =>
        quest.questBalanceValues ?? scope.Balance.GetQuest(quest.currentQuest);

    static NewQuestResponse? DealNext(PlayerScope scope, TemplateId slotId)
    {
        var last = scope.State.Private.Peek.lastQuest;
        var cycle = CycleOf(scope, slotId);
        var next = cycle.IndexOf(last.IsEmpty() ? lastOfFirstStory : last) + 1;
        return next == cycle.Count
            ? null
            : Deal(
                scope,
                slotId,
                new() { currentQuest = cycle[next], goalAmount = scope.Balance.GetQuest(cycle[next]).amount }
            );
    }

    static NewQuestResponse Deal(PlayerScope scope, TemplateId slotId, QuestConfig quest)
    {
        var (quests, slot) = (scope.Player.quest, scope.Player.quest.slots[slotId]);
        quests.quests.Remove(slot.questId);
        slot.questId = quest.questId = new(quests.index++);
        quests.quests.Add(quest.questId, quest);
        return new()
        {
            quest = quest,
            questSlot = slot,
            questSlotId = slotId,
        };
    }

    static QuestBalanceValues Generate(PlayerScope scope, TemplateId factoryId)
    {
        var factory = scope.Balance.TryGetDocument<QuestFactoryBalanceData>(factoryId)!.balanceValues;
        var rewards = scope
            .Balance.TryGetDocument<QuestGeneratorRewardsSetupBalanceData>(FixedIds.QuestRewards)!
            .balanceValues.questGeneratorRewardsPerMainBuildingLevel;
        var reward = rewards[Math.Min(scope.MainBuildingLevel, rewards.Length - 1)];
        return new()
        {
            type = QuestRules.TypeOf(factory.type),
            amount = scope.Random.GetRandomInteger(factory.minAmount, factory.maxAmount + 1),
            rewardXp = reward.rewardXp,
            rewardCurrency = reward.rewardCurrency,
            titleLocaId = "Label_DailyQuest",
            objectiveLocaId = factoryId.value,
            objectiveUIString = factoryId.value,
        };
    }

    static List<TemplateId> CycleOf(PlayerScope scope, TemplateId slotId) =>
        scope
            .Balance.TryGetDocument<QuestSlotCycleBalanceData>(
                new(scope.Balance.GetQuestsPerSlot(slotId).questSlotQuestCycle)
            )!
            .balanceValues.templateIds;

    static TemplateId SlotOf(PlayerScope scope, QuestId quest) =>
        scope.Player.quest.slots.FirstOrDefault(slot => slot.Value.questId == quest).Key;
}
