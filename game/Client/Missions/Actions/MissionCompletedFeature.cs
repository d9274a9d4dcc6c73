/*
 * Handles the confirmation of a finished mission and the request to speed one up. Three systems
 * answer the confirmation: one removes the mission, one passes on the loot, and one marks the
 * result screen for destruction. The mark also shows that the loot has been passed on, so it has
 * to be set last.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateRemoveCompletedMissionCommandOnConfirmMissionCompletedActionSystem),
    typeof(CreateRewardResponseCommandOnConfirmMissionCompletedActionSystem),
    typeof(FlagMissionCompletedUIWithDestroyOnConfirmMissionCompletedActionSystem)
)]
public sealed partial class MissionCompletedFeature : Feature;

sealed class CreateRemoveCompletedMissionCommandOnConfirmMissionCompletedActionSystem(
    ActionContext actions,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.ConfirmMissionCompletedAction)
{
    /// <summary>
    /// Depends only on the id in the action, so it works without a result screen.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddRemoveCompletedMissionCommand(action.ConfirmMissionCompletedAction.MissionId);
}

/// <summary>
/// Adds a mission's loot to the village once the player has seen it. The server has granted it already.
/// </summary>
sealed class CreateRewardResponseCommandOnConfirmMissionCompletedActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.ConfirmMissionCompletedAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Needs a screen that has rewards and isn't marked yet. On a double click the second
        // confirmation finds the mark and adds no loot again.
        if (ui.MissionCompletedUIEntity is { HasFinishedMissionRewardInfo: true, IsDestroy: false } result)
            commands.CreateEntity().AddRewardResponseCommand(new() { loots = result.FinishedMissionRewardInfo.Loots });
    }
}

sealed class FlagMissionCompletedUIWithDestroyOnConfirmMissionCompletedActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmMissionCompletedAction)
{
    /// <summary>
    /// Skipped when no result screen is there.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.MissionCompletedUIEntity?.IsDestroy = true;
}

[Children(typeof(CreateSpeedUpMissionCommandSystem))]
public sealed partial class MissionSpeedUpActionFeature : Feature;

sealed class CreateSpeedUpMissionCommandSystem(ActionContext actions, CommandContext commands, CoreContext core)
    : ActionSystem(actions, ActionMatcher.SpeedUpMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Needs an energy amount above 0 and a known game time; otherwise the action passes
        // without effect. Nothing is deducted here.
        if (core is { HasEnergyMissionSpeedUp: true, EnergyMissionSpeedUp.Value.amount: > 0, HasGameTime: true })
            commands
                .CreateEntity()
                .AddSpeedUpMissionCommand(action.SpeedUpMissionAction.MissionId, core.GameTime.Value);
    }
}
