/*
 * Predicts how a state of the game would look after one step, so that steps can be compared before
 * one is taken. Transform keeps the last result, and each subclass supplies Create, which wraps
 * the given state and replaces just the parts that its step touches. The replaced building levels
 * and quest progress are counted afresh from the entities when they are read in a new tick, and
 * the step's change is then laid on top. Gains are shares of one unit of work, such as 0.5 for
 * begun and 1 for done.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>
/// A step's change of the state. It keeps the state that it made, as the search always asks with the same one.
/// </summary>
public abstract class AbstractTransitionStateChange : ITransitionStateChange
{
    IGameState? cachedResult;
    /// <summary>
    /// The state that cachedResult was made from. Both fields change together, so a result is not
    /// handed out for another base.
    /// </summary>
    IGameState? cachedResultBase;

    public IGameState Transform(IECS ecs, IGameState state)
    {
        // Compares by reference, so an equal but separate state gets a new result. A kept result
        // can outlive a tick because its levels and quests refresh themselves when read.
        if (cachedResult is null || !ReferenceEquals(state, cachedResultBase))
            (cachedResultBase, cachedResult) = (state, Create(ecs, state));
        return cachedResult;
    }

    protected abstract IGameState Create(IECS ecs, IGameState state);
}

public sealed class TransitionGameStateAddConstruction(BuildingClass buildingClass) : AbstractTransitionStateChange
{
    /// <summary>
    /// The callback runs after the levels are filled from the entities, so levels 2 and 1 become 2,
    /// 1 and 0.5.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            Buildings = new BuildingsGameState(ecs.Contexts.core, levels => levels.Add(buildingClass, 0.5f)),
        };
}

/// <summary>
/// Finishes a site. When time is skipped, the site is left just short of finished: somebody must still accept the work.
/// </summary>
public class TransitionGameStateFinishConstruction(BuildingClass buildingClass, float progress = 1)
    : AbstractTransitionStateChange
{
    /// <summary>
    /// Replace needs a site at exactly 0.5 and otherwise leaves the levels alone. The quest's gain
    /// is later divided by its amount: for an amount of 2, finishing adds 0.5 and skipping time
    /// adds 0.45.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            Buildings = new BuildingsGameState(ecs.Contexts.core, levels =>
                levels.Replace(buildingClass, 0.5f, progress)
            ),
            Quests = new QuestsGameState(ecs.Contexts, quest =>
                quest.type == BuildMilestone && quest.buildingClass == buildingClass ? progress : 0
            ),
        };
}

public sealed class TransitionGameStateSkipTimeForConstruction(BuildingClass buildingClass)
    : TransitionGameStateFinishConstruction(buildingClass, 0.9f);

public sealed class TransitionGameStateStartUpgrade(BuildingId buildingId) : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Buildings = new BuildingsGameState(ecs.Contexts.core, levels =>
            {
                // A completed building of level 1 stands at 2 and moves to 2.5. The check keeps a
                // building that is already being raised from getting a second half step.
                if (levels.GetBuildingInfo(buildingId) is { CanUpgrade: true } building)
                    levels.Replace(building.BuildingClass, building.Level, building.Level + 0.5f);
            }), Quests = new QuestsGameState(ecs.Contexts, quest => quest.type == UpgradeCollect ? 0.5f : 0) };
}

public sealed class TransitionGameStateStartMission(TemplateId missionTemplateId) : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            ChangeMissions = missions => missions[missionTemplateId] = new(MissionInfo.Started, 0),
        };
}

public sealed class TransitionGameStateLoseNight : AbstractTransitionStateChange
{
    /// <summary>
    /// Empty means that no night is on, whereas null would let the original state's night through.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Night = TemplateId.Empty };
}

public sealed class TransitionGameStateFinishQuest(QuestId questId) : AbstractTransitionStateChange
{
    /// <summary>
    /// The quest is left out of the progress table, so HasQuest turns false and its target counts
    /// as reached.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Quests = new QuestsGameState(ecs.Contexts, finished: questId) };
}

public sealed class TransitionGameStateAddVillageWorker : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            MoreVillageWorkers = 1,
            Quests = new QuestsGameState(ecs.Contexts, quest => quest.type == VillageWorkerMilestone ? 1 : 0),
        };
}

public sealed class TransitionGameStateDismantleWeapon : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            MoreWeapons = -1,
            Quests = new QuestsGameState(ecs.Contexts, quest => quest.type == DismantleWeaponCollect ? 1 : 0),
        };
}

public sealed class TransitionGameStateLevelUpSurvivor(TemplateId survivorId) : AbstractTransitionStateChange
{
    /// <summary>
    /// A quest for level 5 gains a fifth of a unit per level. Math.Max keeps a quest with level 0
    /// from dividing by zero.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            RaisedSurvivor = survivorId,
            Quests = new QuestsGameState(ecs.Contexts, quest =>
                quest.type is SurvivorUpgradeCollect or SurvivorUpgradeMilestone or SurvivorsUpgradeMilestone
                && (quest.objectiveId.IsEmpty() || quest.objectiveId == survivorId)
                    ? 1f / Math.Max(1, quest.level)
                    : 0
            ),
        };
}
