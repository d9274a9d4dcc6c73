/*
 * Describes steps whose whole effect is progress on quests. Create hands GainFor to a
 * QuestsGameState, which calls it for each unfinished quest when the progress is worked out,
 * divides the gain by the quest's amount and caps the sum at 1. The rest of the state is read from
 * the original.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>The change of a step that only brings quests forward.</summary>
public abstract class QuestStepStateChange : AbstractTransitionStateChange
{
    protected abstract float GainFor(QuestBalanceValues quest);

    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Quests = new QuestsGameState(ecs.Contexts, GainFor) };
}

public sealed class TransitionGameStateHarvestBuilding : QuestStepStateChange
{
    /// <summary>
    /// One unit for each harvest: a quest with an amount of 4 moves from 0.25 to 0.5.
    /// </summary>
    protected override float GainFor(QuestBalanceValues quest) => quest.type == HarvestCollect ? 1 : 0;
}

public sealed class TransitionGameStateStartGatherBuilding : QuestStepStateChange
{
    protected override float GainFor(QuestBalanceValues quest) => quest.type == GatherCollect ? 0.5f : 0;
}

public sealed class TransitionGameStateFinishGatherBuilding : QuestStepStateChange
{
    protected override float GainFor(QuestBalanceValues quest) => quest.type == GatherCollect ? 1 : 0;
}

public sealed class TransitionGameStateSkipTimeForNight : QuestStepStateChange
{
    /// <summary>
    /// Stays below a whole unit, so a quest with an amount of 1 goes from 0 to 0.99 and still needs
    /// the night to be finished.
    /// </summary>
    protected override float GainFor(QuestBalanceValues quest) =>
        quest.type
            is KillCollect
                or NightCollect
                or QuestTypes.NightMilestone
                or TrophiesCollect
                or UseSpecificGearCollect
            ? 0.99f
            : 0;
}

/// <summary>No quest asks for better weapons. The guide leads to them before a night.</summary>
public sealed class TransitionGameStateUpgradeWeapon : QuestStepStateChange
{
    protected override float GainFor(QuestBalanceValues quest) => 0;
}
