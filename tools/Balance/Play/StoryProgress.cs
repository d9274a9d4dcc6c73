namespace Balance;

/// <summary>How far a player is in the story's quests. He collects each reward at once.</summary>
sealed class StoryProgress(BalanceTree tree, Account account)
{
    readonly List<TemplateId> quests = QuestsOf(tree);

    int place;
    int amount;

    public static List<TemplateId> QuestsOf(BalanceTree tree) =>
        tree.Get<QuestSlotCycleBalanceData>(
            new(tree.Get<QuestsPerSlotSetupBalanceData>(Quests.StorySlot).balanceValues.questSlotQuestCycle)
        ).balanceValues.templateIds;

    /// <summary>The default after the last one.</summary>
    public TemplateId Current => quests.ElementAtOrDefault(place);

    /// <summary>Something has happened that quests of this type count.</summary>
    public void Count(QuestTypes type, int times = 1, Predicate<QuestBalanceValues>? isMeant = null)
    {
        if (Values is not { } quest || quest.type != type || isMeant?.Invoke(quest) == false)
            return;

        amount += times;
        Refresh();
    }

    /// <summary>Goes on from all that are done by now.</summary>
    public void Refresh()
    {
        while (Values is { } quest && IsDone(quest))
            (place, amount) = (place + 1, 0);
    }

    public bool AsksFor(QuestTypes type) => Values?.type == type;

    QuestBalanceValues? Values => place < quests.Count ? tree.Get<QuestBalanceData>(quests[place]).balanceValues : null;

    bool IsDone(QuestBalanceValues quest)
    {
        var facts = new SavedFacts(account.Player, account.Village, tree.Provider);
        return amount >= quest.amount
            || QuestRules.IsReached(quest, quest.objectiveId, facts)
            || QuestRules.Count(quest, facts) >= quest.amount;
    }
}
