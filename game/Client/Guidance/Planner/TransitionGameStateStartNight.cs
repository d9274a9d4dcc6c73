/*
 * Foresees a night being started: it becomes the active one, and GainFor credits quests by whether
 * it is the current night and a survival night. The 0.5 for nights is half of what
 * TransitionGameStateWinNight gives for the win.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

public sealed class TransitionGameStateStartNight(TemplateId nightTemplateId, bool isSurvivalNight)
    : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            Night = nightTemplateId,
            Quests = new QuestsGameState(ecs.Contexts, quest => GainFor(quest, ecs.Contexts.meta)),
        };

    float GainFor(QuestBalanceValues quest, MetaContext meta)
    {
        var isCurrent = nightTemplateId == QuestHelper.CurrentNightTemplateIdOrDefault(meta);
        // An empty objective stands for the current night alone, so starting another one brings
        // such a NightCollect quest nothing.
        return quest.type switch
        {
            NightCollect when quest.objectiveId == nightTemplateId || (quest.objectiveId.IsEmpty() && isCurrent) =>
                0.5f,
            KillCollect or UseSpecificGearCollect when isCurrent => 20,
            QuestTypes.NightMilestone when isCurrent && !isSurvivalNight => 0.5f,
            TrophiesCollect when !isCurrent && isSurvivalNight => 5,
            _ => 0,
        };
    }
}
