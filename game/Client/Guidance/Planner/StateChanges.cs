/*
 * Models what each step of play would do to the game without touching the game. A step's Transform
 * calls its Create, which wraps the given state in a TransitionedGameState and sets only what
 * changes, while everything else is read through to the original. Building levels and quest
 * progress are replaced by objects that read the live entities and then apply a callback, whereas
 * missions, night, workers, weapons and survivors are changed on top of the original's answer.
 * Quest gains are given in units of the goal, and QuestsGameState divides them by the quest's
 * amount. Where time is skipped, the gain stays below 1 so that the finishing step still has
 * something to bring.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>A state of the game that differs from another only in what a step changes.</summary>
public class TransitionedGameState(IGameState original) : IGameState
{
    public IBuildingsGameState Buildings { get; init; } = original.Buildings;
    public IQuestsGameState Quests { get; init; } = original.Quests;
    public Action<Dictionary<TemplateId, MissionState>>? ChangeMissions { get; init; }
    /// <summary>
    /// Null keeps the original's night, and Empty means that no night is on.
    /// </summary>
    public TemplateId? Night { get; init; }
    public int MoreVillageWorkers { get; init; }
    public int MoreWeapons { get; init; }
    public TemplateId? RaisedSurvivor { get; init; }

    public Dictionary<TemplateId, MissionState> Missions
    {
        get
        {
            // The callback changes this dictionary in place. That relies on the original building
            // a new one for each read, as GameState does. An original that kept its dictionary
            // would have the step applied again with every read.
            var missions = original.Missions;
            ChangeMissions?.Invoke(missions);
            return missions;
        }
    }

    public virtual TemplateId ActiveNightTemplateId => Night ?? original.ActiveNightTemplateId;
    public virtual int MaxVillageWorkerCount => original.MaxVillageWorkerCount + MoreVillageWorkers;
    public int WeaponsCount => original.WeaponsCount + MoreWeapons;
    public virtual Dictionary<TemplateId, bool> SurvivorBetterWeaponAvailable => original.SurvivorBetterWeaponAvailable;

    public Dictionary<TemplateId, int> SurvivorUnlockedAndLevels
    {
        get
        {
            var levels = original.SurvivorUnlockedAndLevels;
            // A survivor who is not in the table is not added. A locked one stands at -1 and would
            // move to 0.
            if (RaisedSurvivor is { } survivor && levels.ContainsKey(survivor))
                levels[survivor]++;
            return levels;
        }
    }

    /// <summary>
    /// Answers with the building as it was before the step, even if Buildings has been replaced.
    /// </summary>
    public (BuildingClass BuildingClass, float Level) GetBuildingInfo(BuildingId buildingId) =>
        original.GetBuildingInfo(buildingId);
}

/// <summary>
/// A step's change of the state. It keeps the state that it made, as the search always asks with the same one.
/// </summary>
public abstract class AbstractTransitionStateChange : ITransitionStateChange
{
    IGameState? cachedResult;
    IGameState? cachedResultBase;

    public IGameState Transform(IECS ecs, IGameState state)
    {
        // The base is compared by reference and ecs is not compared at all, so an instance belongs
        // with one game. The search can ask repeatedly without building the wrappers again.
        if (cachedResult is null || !ReferenceEquals(state, cachedResultBase))
            (cachedResultBase, cachedResult) = (state, Create(ecs, state));
        return cachedResult;
    }

    protected abstract IGameState Create(IECS ecs, IGameState state);
}

/// <summary>The change of a step that only brings quests forward.</summary>
public abstract class QuestStepStateChange : AbstractTransitionStateChange
{
    protected abstract float GainFor(QuestBalanceValues quest);

    /// <summary>
    /// GainFor is passed as a callback and runs only once the quests are read, not here.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Quests = new QuestsGameState(ecs.Contexts, GainFor) };
}

public sealed class TransitionGameStateAddConstruction(BuildingClass buildingClass) : AbstractTransitionStateChange
{
    /// <summary>
    /// Add puts the site in its place in the descending order, which the comparison of two states
    /// by position depends on.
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
    /// Only one site moves, even if several stand at 0.5. With the default progress it reaches 1, a
    /// building of level 0, and a build quest for the same class gains one unit.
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

/// <summary>
/// Moves the site from 0.5 to 0.9, so finishing it properly still brings the state closer to a
/// target of 1.
/// </summary>
public sealed class TransitionGameStateSkipTimeForConstruction(BuildingClass buildingClass)
    : TransitionGameStateFinishConstruction(buildingClass, 0.9f);

public sealed class TransitionGameStateStartUpgrade(BuildingId buildingId) : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Buildings = new BuildingsGameState(ecs.Contexts.core, levels =>
            {
                // The old level comes from the same LevelOf that filled the list, so Replace finds
                // it by exact comparison.
                if (levels.GetBuildingInfo(buildingId) is { CanUpgrade: true } building)
                    levels.Replace(building.BuildingClass, building.Level, building.Level + 0.5f);
            }) };
}

public class TransitionGameStateFinishUpgrade(BuildingId buildingId, float progress = 1) : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Buildings = new BuildingsGameState(ecs.Contexts.core, levels =>
            {
                // Takes back the half step of the running upgrade before adding the progress. A
                // building of level 1 being raised stands at 2.5 and ends at 3, or at 2.9 when
                // time is only skipped.
                if (levels.GetBuildingInfo(buildingId) is { IsBeingUpgraded: true } building)
                    levels.Replace(building.BuildingClass, building.Level, building.Level - 0.5f + progress);
            }), Quests = new QuestsGameState(ecs.Contexts, quest => GainFor(quest, state)) };

    /// <summary>
    /// Uses the state from before the step. A milestone gains only if this building is among the
    /// highest ones that the quest counts: with levels 4, 2.5 and 1 and this one at 2.5, an amount
    /// of 2 takes in 4 and 2.5 and gains, while an amount of 1 sees only 4 and does not.
    /// </summary>
    float GainFor(QuestBalanceValues quest, IGameState state)
    {
        var (buildingClass, level) = state.GetBuildingInfo(buildingId);
        return quest.buildingClass != buildingClass ? 0
            : quest.type == UpgradeCollect ? progress
            : quest.type is UpgradeMilestone or UpgradeMilestoneProgress
            && state.Buildings.GetLevels(buildingClass).Take(quest.amount).Any(other => other <= level)
                ? progress
            : 0;
    }
}

public sealed class TransitionGameStateSkipTimeForUpgrade(BuildingId buildingId)
    : TransitionGameStateFinishUpgrade(buildingId, 0.9f);

public sealed class TransitionGameStateStartMission(TemplateId missionTemplateId) : AbstractTransitionStateChange
{
    /// <summary>
    /// Overwrites any entry for the mission and sets its speed-ups back to 0.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            ChangeMissions = missions => missions[missionTemplateId] = new(MissionInfo.Started, 0),
        };
}

public class TransitionGameStateFinishMission(
    TemplateId missionTemplateId,
    float progress = 1,
    bool speedUpUsed = false
) : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            ChangeMissions = missions =>
            {
                // A finished mission is removed rather than marked as completed, because
                // collecting it takes it away. Below 1 the mission stays, and a speed-up is
                // counted only if the table knows the mission.
                if (progress == 1)
                    missions.Remove(missionTemplateId);
                else if (speedUpUsed && missions.TryGetValue(missionTemplateId, out var mission))
                    missions[missionTemplateId] = mission with
                    {
                        SpeedUpsUsedForMission = mission.SpeedUpsUsedForMission + 1,
                    };
            },
            Quests = new QuestsGameState(ecs.Contexts, quest => GainFor(quest, ecs.Contexts.meta)),
        };

    /// <summary>
    /// Quests for speed-ups move only when one was used, so finishing a mission brings them
    /// nothing. The mission's balance is looked up only for quests that ask for a mission type.
    /// </summary>
    float GainFor(QuestBalanceValues quest, MetaContext meta) =>
        quest.type switch
        {
            MissionCollect when quest.objectiveId.IsEmpty() || quest.objectiveId == missionTemplateId => progress,
            SpeedUpMissionCollect when speedUpUsed => progress,
            MissionSpecificCollect
                when meta.Balance.GetMission(missionTemplateId).meta.missionType == quest.missionType => progress,
            _ => 0,
        };
}

/// <summary>
/// Counts one speed-up and brings quests 0.9 of a unit: with an amount of 2, a speed-up quest goes
/// from 0 to 0.45.
/// </summary>
public sealed class TransitionGameStateSpeedUpMission(TemplateId missionTemplateId)
    : TransitionGameStateFinishMission(missionTemplateId, 0.9f, speedUpUsed: true);

/// <summary>
/// Leaves the table of missions as it was, so only the progress of quests shows the step.
/// </summary>
public sealed class TransitionGameStateSkipTimeForMission(TemplateId missionTemplateId)
    : TransitionGameStateFinishMission(missionTemplateId, 0.9f);

public sealed class TransitionGameStateHarvestBuilding : QuestStepStateChange
{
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
    /// The missing hundredth keeps a quest for a single night from looking full before the night
    /// has been won.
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

public sealed class TransitionGameStateStartNight(TemplateId nightTemplateId, bool isSurvivalNight)
    : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            Night = nightTemplateId,
            Quests = new QuestsGameState(ecs.Contexts, quest => GainFor(quest, ecs.Contexts.meta)),
        };

    /// <summary>
    /// Gains above 1 are whole units. Starting the current night brings a kill quest with an amount
    /// of 100 forward by 0.2, and fills one with an amount of 20 or less, as the sum is capped at
    /// 1.
    /// </summary>
    float GainFor(QuestBalanceValues quest, MetaContext meta)
    {
        var isCurrent = nightTemplateId == QuestHelper.CurrentNightTemplateIdOrDefault(meta);
        // A night quest without an objective accepts only the current night, while one with an
        // objective accepts exactly that night. Trophies count only for a survival night that is
        // not the current one.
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

/// <summary>Wins the night that is on. If there is none, no quest is brought forward.</summary>
public sealed class TransitionGameStateWinNight : AbstractTransitionStateChange
{
    /// <summary>
    /// Asks the state from before the step which night is on, since the new state already has none.
    /// GainForNight checks for an empty night first; otherwise an empty night would match when
    /// there is no current day either.
    /// </summary>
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

public sealed class TransitionGameStateLoseNight : AbstractTransitionStateChange
{
    /// <summary>
    /// Ends the night but leaves the quests as the original has them, so a loss brings no progress.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Night = TemplateId.Empty };
}

public sealed class TransitionGameStateFinishQuest(QuestId questId) : AbstractTransitionStateChange
{
    /// <summary>
    /// Passes no gain, so the other quests keep the progress that their entities show.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state) { Quests = new QuestsGameState(ecs.Contexts, finished: questId) };
}

public sealed class TransitionGameStateAddVillageWorker : AbstractTransitionStateChange
{
    /// <summary>
    /// The count of workers and the quest move together. With an amount of 4, the quest gains 0.25.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            MoreVillageWorkers = 1,
            Quests = new QuestsGameState(ecs.Contexts, quest => quest.type == VillageWorkerMilestone ? 1 : 0),
        };
}

/// <summary>Gives a weapon to a survivor. That counts only for the best weapon that he can get.</summary>
public sealed class TransitionGameStateEquipWeapon(TemplateId survivorId, WeaponId weaponId)
    : AbstractTransitionStateChange
{
    /// <summary>
    /// The power ratings are compared last, only for a quest that names this survivor. The step
    /// shows in the quests alone, as the state's table of better weapons is not changed.
    /// </summary>
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            Quests = new QuestsGameState(ecs.Contexts, quest =>
                quest.type == EquipBestWeaponMilestone && quest.objectiveId == survivorId && IsBetter(ecs.Contexts.meta)
                    ? 1
                    : 0
            ),
        };

    /// <summary>
    /// A weapon that is missing or has no power rating, or a survivor who cannot be found, counts
    /// as no improvement.
    /// </summary>
    bool IsBetter(MetaContext meta)
    {
        if (
            meta.TryGetEntityWithWeapon(weaponId) is not { HasMetaPowerRating: true } weapon
            || meta.TryGetEntityWithSurvivorTemplate(survivorId) is not { } survivor
        )
            return false;

        var own = meta.TryGetEntityWithEquippedBy(survivor.id);
        // Compares only with the weapon that the survivor wears. An equal rating is not enough,
        // and empty hands count as 0.
        return weapon.MetaPowerRating.Value > (own is { HasMetaPowerRating: true } ? own.MetaPowerRating.Value : 0);
    }
}

public sealed class TransitionGameStateDismantleWeapon : AbstractTransitionStateChange
{
    /// <summary>
    /// Lowers the count of weapons by one whichever weapon it is, and gives dismantling quests one
    /// unit.
    /// </summary>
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
    /// The gain spreads one unit over the levels asked for: at level 4 and an amount of 1, each
    /// step adds 0.25. An empty objective accepts any survivor.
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
