/*
 * Foresees an upgrade being finished, or nearly so with a progress of 0.9, by raising the
 * building's level and crediting the quests. GainFor takes the level from the state before the
 * step.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

public class TransitionGameStateFinishUpgrade(BuildingId buildingId, float progress = 1) : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Buildings = new BuildingsGameState(ecs.Contexts.core, levels =>
            {
                // Trades half a level for the progress: 2.5 becomes 3 with a progress of 1, and
                // 2.9 with 0.9.
                if (levels.GetBuildingInfo(buildingId) is { IsBeingUpgraded: true } building)
                    levels.Replace(building.BuildingClass, building.Level, building.Level - 0.5f + progress);
            }), Quests = new QuestsGameState(ecs.Contexts, quest => GainFor(quest, state)) };

    float GainFor(QuestBalanceValues quest, IGameState state)
    {
        var (buildingClass, level) = state.GetBuildingInfo(buildingId);
        // A milestone gains only if one of the first quest.amount levels is no higher than this
        // building's. With an amount of 2 and levels 4, 3 and 2.5 in that order, raising the last
        // gains nothing.
        return quest.type == UpgradeCollect ? progress
            : quest.buildingClass != buildingClass ? 0
            : quest.type is UpgradeMilestone or UpgradeMilestoneProgress
            && state.Buildings.GetLevels(buildingClass).Take(quest.amount).Any(other => other <= level)
                ? progress
            : 0;
    }
}

public sealed class TransitionGameStateSkipTimeForUpgrade(BuildingId buildingId)
    : TransitionGameStateFinishUpgrade(buildingId, 0.9f);
