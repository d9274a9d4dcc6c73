/*
 * Holds the progress of quests, either as it is or as it would be after a step. Readers go through
 * AllProgressions, which refreshes the table at most once in a tick. Update then reads the quest
 * entities, leaves out the finished one and adds the step's gain to those that are not yet full.
 */
namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>The progress of quests, as a share of each one's goal.</summary>
public interface IQuestsGameState
{
    IReadOnlyDictionary<QuestId, float> AllProgressions { get; }
    QuestBalanceValues GetBalanceValuesForQuest(QuestId questId);
    bool HasQuest(QuestId questId);
    float GetProgression(QuestId questId);
    float GetProgressionOrDefault(QuestId questId, float defaultValue);
}

/// <param name="gain">How much of one unit of a quest's goal a step would bring.</param>
/// <param name="finished">The quest that a step would remove.</param>
public sealed class QuestsGameState(
    Contexts contexts,
    Func<QuestBalanceValues, float>? gain = null,
    QuestId? finished = null
) : TickCache(contexts.core), IQuestsGameState
{
    readonly MetaContext meta = contexts.meta;
    readonly IGroup<MetaEntity> quests = contexts.meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestProgress)
    );
    readonly Dictionary<QuestId, float> progressions = [];

    /// <summary>
    /// Hands out the table itself and not a copy, so its contents change with a later refresh.
    /// </summary>
    public IReadOnlyDictionary<QuestId, float> AllProgressions
    {
        get
        {
            Refresh();
            return progressions;
        }
    }

    public QuestBalanceValues GetBalanceValuesForQuest(QuestId questId) =>
        QuestHelper.ValuesOf(meta.GetEntityWithQuest(questId), meta);

    public bool HasQuest(QuestId questId) => AllProgressions.ContainsKey(questId);

    /// <summary>
    /// A missing quest also gives 0. HasQuest tells the two apart.
    /// </summary>
    public float GetProgression(QuestId questId) => GetProgressionOrDefault(questId, 0);

    public float GetProgressionOrDefault(QuestId questId, float defaultValue) =>
        AllProgressions.GetValueOrDefault(questId, defaultValue);

    protected override void Update()
    {
        progressions.Clear();
        foreach (var quest in quests)
        {
            var id = quest.Quest.QuestId;
            if (id == finished)
                continue;

            // Max guards against a goal of 0. Progress beyond the goal is kept, so 12 of 10 gives
            // 1.2.
            var progress = (float)quest.QuestProgress.CurrentAmount / Math.Max(1, quest.QuestProgress.GoalAmount);
            // With 3 of 10 done, a gain of 1 and an amount of 10, the progress becomes 0.3 + 0.1 =
            // 0.4. Full quests are skipped, so the cap cannot lower them.
            if (progress < 1 && gain is not null && QuestHelper.ValuesOf(quest, meta) is var values)
                progress = Math.Min(1, progress + gain(values) / Math.Max(1, values.amount));
            progressions[id] = progress;
        }
    }
}
