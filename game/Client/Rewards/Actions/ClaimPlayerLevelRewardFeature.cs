namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ClaimPlayerLevelRewardActionSystem), typeof(FlyPlayerLevelRewardSystem))]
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

/// <summary>What the stores can take in of a claimed reward flies from the player's level to the counters.</summary>
sealed class FlyPlayerLevelRewardSystem(CommandContext commands, CoreContext core, ICollectibleResourceFactory flights)
    : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.ClaimPlayerLevelRewardResponseCommand;

    // The stores take the reward in with the next tick. The green star by which it was claimed goes with it, and after a
    // slow frame that would be before the flight begins.
    protected override void EntityAdded(CommandEntity reply)
    {
        var reward = reply
            .ClaimPlayerLevelRewardResponseCommand.value.loots.SelectMany(loot => loot.rewardBags)
            .Where(bag => bag.itemId.group is RewardBagItemGroup.Resource or RewardBagItemGroup.Currency)
            .Aggregate(Income.Empty, (sum, bag) => sum + RewardRules.IncomeOf(bag));
        flights.CreateCollectable(
            Income.Min(reward, core.FreeStorage()),
            new CollectableInteractableUIId(RewardObjectType.PlayerXP)
        );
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
