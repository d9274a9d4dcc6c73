/*
 * Handles the request to finish a mission with two systems that react to the same action. The
 * first stores the party's experience and level in the UI context, and the second uses that record
 * as its permission to send the command. They have to run in this order, or the command system
 * would find no record.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateFinishMissionUIInfoOnFinishMissionActionSystem),
    typeof(CreateFinishMissionCommandOnFinishMissionActionSystem)
)]
public sealed partial class FinishMissionFeature : Feature;

/// <summary>Notes what the survivors were before the mission changes them, for the screen with its result.</summary>
sealed class CreateFinishMissionUIInfoOnFinishMissionActionSystem(
    ActionContext actions,
    CoreContext core,
    UIContext ui,
    MetaContext meta
) : ActionSystem(actions, ActionMatcher.FinishMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var missionId = action.FinishMissionAction.MissionId;
        // Leaves an existing record alone while a finish is under way, and makes none for a
        // mission that isn't active.
        if (ui.IsFinishingMission || core.TryGetEntityWithMission(missionId) is not { HasActiveMission: true })
            return;

        List<SurvivorMissionInfo> party = [];
        foreach (var survivor in core.GetEntitiesWithOnMission(missionId))
        {
            // Experience and level come from the account in the meta context, not from the
            // survivor on the mission.
            if (meta.AccountOf(survivor) is { } account)
                party.Add(
                    new()
                    {
                        SurvivorId = survivor.Survivor.SurvivorId,
                        ExperienceBeforeFinishMission = account.Experience.Value,
                        LevelBeforeFinishMission = account.Level.Value,
                    }
                );
        }
        ui.SetFinishMissionInfo(missionId, [.. party]);
    }
}

sealed class CreateFinishMissionCommandOnFinishMissionActionSystem(
    ActionContext actions,
    CommandContext commands,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.FinishMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // No record or one already in process ends it here, so repeated clicks lead to one
        // command.
        if (ui.FinishMissionInfoEntity is not { IsInProcessForFinishMission: false } info)
            return;

        info.IsInProcessForFinishMission = true;
        ui.IsPauseRankUpQueue = true;
        var finish = action.FinishMissionAction;
        commands.CreateEntity().AddFinishMissionCommand(finish.MissionId, finish.GameTime, finish.IsRushMission);
    }
}
