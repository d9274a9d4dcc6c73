/*
 * Turns the player's mission actions into commands for finishing a mission, confirming its result
 * and speeding it up. Finishing takes two systems on one action: the first records the party's
 * state, and the second sends the command if that record exists and isn't in process yet.
 * Confirming removes the mission, hands over the loot and marks the result screen for destruction.
 * Both sequences depend on their systems running in the order in which the features list them.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        CreateFinishMissionUIInfoOnFinishMissionActionSystem
        CreateFinishMissionCommandOnFinishMissionActionSystem
        """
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
        // Without an active mission, or while a finish is under way, nothing is recorded. A
        // repeated action therefore can't replace the earlier figures with later ones.
        if (ui.IsFinishingMission || core.TryGetEntityWithMission(missionId) is not { HasActiveMission: true })
            return;

        List<SurvivorMissionInfo> party = [];
        foreach (var survivor in core.GetEntitiesWithOnMission(missionId))
        {
            // A survivor without an account is left out, so the list can be shorter than the
            // party.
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
        // Set even for an empty list, because the command system does nothing without this record.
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
        // Fails for a missing record as well as for one in process, so a second action sends no
        // second command.
        if (ui.FinishMissionInfoEntity is not { IsInProcessForFinishMission: false } info)
            return;

        // Marks the record as taken; this is what the check above finds the next time.
        info.IsInProcessForFinishMission = true;
        ui.IsPauseRankUpQueue = true;
        var finish = action.FinishMissionAction;
        commands.CreateEntity().AddFinishMissionCommand(finish.MissionId, finish.GameTime, finish.IsRushMission);
    }
}

[Children(
    """
        CreateRemoveCompletedMissionCommandOnConfirmMissionCompletedActionSystem
        CreateRewardResponseCommandOnConfirmMissionCompletedActionSystem
        FlagMissionCompletedUIWithDestroyOnConfirmMissionCompletedActionSystem
        """
)]
public sealed partial class MissionCompletedFeature : Feature;

sealed class CreateRemoveCompletedMissionCommandOnConfirmMissionCompletedActionSystem(
    ActionContext actions,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.ConfirmMissionCompletedAction)
{
    /// <summary>
    /// Doesn't look at the result screen, so the command is created for each confirmation, even
    /// when no screen is there.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddRemoveCompletedMissionCommand(action.ConfirmMissionCompletedAction.MissionId);
}

/// <summary>The server has granted the loot already. The village gets it when the player has seen it.</summary>
sealed class CreateRewardResponseCommandOnConfirmMissionCompletedActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.ConfirmMissionCompletedAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The loot is handed over once: the next system sets IsDestroy, and a second confirmation
        // then fails this check. Were the flag set first, the loot would not be handed over at
        // all.
        if (ui.MissionCompletedUIEntity is { HasFinishedMissionRewardInfo: true, IsDestroy: false } result)
            commands.CreateEntity().AddRewardResponseCommand(new() { loots = result.FinishedMissionRewardInfo.Loots });
    }
}

sealed class FlagMissionCompletedUIWithDestroyOnConfirmMissionCompletedActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmMissionCompletedAction)
{
    /// <summary>
    /// Does nothing when there is no result screen.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.MissionCompletedUIEntity?.IsDestroy = true;
}

[Children("CreateSpeedUpMissionCommandSystem")]
public sealed partial class MissionSpeedUpActionFeature : Feature;

sealed class CreateSpeedUpMissionCommandSystem(ActionContext actions, CommandContext commands, CoreContext core)
    : ActionSystem(actions, ActionMatcher.SpeedUpMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // An amount of 1 passes, while 0 drops the action without a message. The energy is only
        // checked here, not deducted. The game time must exist because the command carries it.
        if (core is { HasEnergyMissionSpeedUp: true, EnergyMissionSpeedUp.Value.amount: > 0, HasGameTime: true })
            commands
                .CreateEntity()
                .AddSpeedUpMissionCommand(action.SpeedUpMissionAction.MissionId, core.GameTime.Value);
    }
}
