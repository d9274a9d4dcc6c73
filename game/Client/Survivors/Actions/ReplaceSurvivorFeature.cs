namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(CreateReplaceSurvivorCommandActionSystem))]
public sealed partial class ReplaceSurvivorFeature : Feature;

/// <summary>
/// Applies the change of survivors in the simulation. By now the request has left or its refusal was reported, and this
/// side follows the same check.
/// </summary>
sealed class CreateReplaceSurvivorCommandActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    ICurrenciesAndResourcesService wallet,
    IActionService queue,
    IShopService shop
) : ActionSystem(actions, ActionMatcher.ReplaceSurvivorMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ActionFilterImplementations.FilterReplaceSurvivorMessageAction(action, out var error))
        {
            commands.CreateEntity().AddReplaceSurvivorCommand([.. action.ReplaceSurvivorMessageAction.survivor.Values]);
            return;
        }
        if (error.error != ActionFilterImplementations.CanNotAffordSurvivorReplace)
            return;

        shop.Redirect(Actions, action, queue, wallet, ui.ReplaceSurvivorCosts.Value);
        Actions.CreateEntity().IsCloseSurvivorDetailsAction = true;
    }
}
