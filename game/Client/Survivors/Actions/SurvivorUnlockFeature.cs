/*
 * When the unlock is confirmed, marks the reward screen's entity for destruction; without such an
 * entity, the action has no effect.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(FlagNewSurvivorRewardUIWithDestroyOnConfirmSurvivorUnlockActionSystem))]
public sealed partial class SurvivorUnlockFeature : Feature;

sealed class FlagNewSurvivorRewardUIWithDestroyOnConfirmSurvivorUnlockActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmSurvivorUnlockAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.NewSurvivorRewardUIEntity?.IsDestroy = true;
}
