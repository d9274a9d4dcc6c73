/*
 * Marks the entity of a reward for destruction when a CollectRewardDataAction names it; if no
 * entity has that id any more, the action does nothing.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children("CollectRewardDataSystem")]
public sealed partial class RewardFeature : Feature;

/// <summary>The pop-up of the reward closes with its entity.</summary>
sealed class CollectRewardDataSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CollectRewardDataAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.TryGetEntityWithId(action.CollectRewardDataAction.RewardDataEntityId)?.IsDestroy = true;
}
