namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ClaimPlayerLevelRewardActionSystem))]
public sealed partial class ClaimPlayerLevelRewardFeature : Feature;

/// <summary>Claims one reward for a reached level, that of the lowest level first.</summary>
sealed class ClaimPlayerLevelRewardActionSystem(ActionContext actions, CommandContext commands, CoreContext core)
    : ActionSystem(actions, ActionMatcher.ClaimPlayerLevelRewardAction)
{
    readonly IGroup<CoreEntity> pending = core.GetGroup(CoreMatcher.PendingPlayerLevelReward);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (pending.MinBy(reward => reward.PendingPlayerLevelReward.Value) is { } next)
            commands.CreateEntity().AddClaimPlayerLevelRewardCommand(next.PendingPlayerLevelReward.Value);
    }
}

[Children(typeof(ClaimDailyLoginRewardSystem))]
public sealed partial class DailyLoginFeature : Feature;

sealed class ClaimDailyLoginRewardSystem(ActionContext actions, CommandContext commands, CoreContext core)
    : ActionSystem(actions, ActionMatcher.ClaimDailyLoginRewardAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (core.PlayerIdEntity is { IsOutstandingDailyLoginReward: true })
            commands.CreateEntity().IsClaimDailyLoginRewardCommand = true;
    }
}

[Children(typeof(CollectRewardDataSystem))]
public sealed partial class RewardFeature : Feature;

/// <summary>Removes the reward's entity, with which its pop-up closes.</summary>
sealed class CollectRewardDataSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CollectRewardDataAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.TryGetEntityWithId(action.CollectRewardDataAction.RewardDataEntityId)?.IsDestroy = true;
}
