using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>Wins the night that is on. If there is none, no quest is brought forward.</summary>
public sealed class TransitionGameStateWinNight : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            Night = TemplateId.Empty,
            Quests = new QuestsGameState(ecs.Contexts, quest =>
                quest.type is KillCollect or UseSpecificGearCollect && !state.ActiveNightTemplateId.IsEmpty()
                    ? 1
                    : GainForNight(quest, state.ActiveNightTemplateId, ecs.Contexts.meta)
            ),
        };

    /// <summary>Returns what the win of that night is worth to quests that ask for nights.</summary>
    public static float GainForNight(QuestBalanceValues quest, TemplateId night, MetaContext meta) =>
        quest.type switch
        {
            _ when night.IsEmpty() => 0,
            QuestTypes.NightMilestone when night == QuestHelper.CurrentNightTemplateIdOrDefault(meta) => 1,
            NightCollect when quest.objectiveId.IsEmpty() || quest.objectiveId == night => 1,
            _ => 0,
        };
}
