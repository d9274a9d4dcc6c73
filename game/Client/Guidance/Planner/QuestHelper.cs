/*
 * Finds the template of the current night and the balance values that apply to a quest, for the
 * code that weighs steps and targets.
 */
namespace Wrenfield.Dunmarrow.Diorama.Planner;

public static class QuestHelper
{
    public static bool HasCurrentNight(MetaContext meta) => meta.GetGroup(MetaMatcher.CurrentDay).count > 0;

    /// <summary>
    /// Throws if there is no current day. Callers that cannot rule that out use the OrDefault
    /// variant.
    /// </summary>
    public static TemplateId CurrentNightTemplateId(MetaContext meta) =>
        meta.GetGroup(MetaMatcher.CurrentDay).First().DayTemplateId.Value;

    public static TemplateId CurrentNightTemplateIdOrDefault(MetaContext meta) =>
        HasCurrentNight(meta) ? CurrentNightTemplateId(meta) : TemplateId.Empty;

    /// <summary>
    /// Returns the values of a quest, with the objective that it has in place of its template's.
    /// </summary>
    public static QuestBalanceValues ValuesOf(MetaEntity quest, MetaContext meta)
    {
        // The quest's own values win over its template's.
        var values =
            quest.HasQuestBalanceValues ? quest.QuestBalanceValues.Value
            : quest.HasQuestTemplateId ? meta.Balance.GetQuest(quest.QuestTemplateId.Value)
            : throw new InvalidOperationException($"Invalid quest: {quest.Quest.QuestId}");
        // The copy made by "with" leaves the shared balance values untouched.
        return quest.HasOverrideQuestObjective
            ? values with
            {
                objectiveId = quest.OverrideQuestObjective.OverriddenQuestObjective,
            }
            : values;
    }
}
