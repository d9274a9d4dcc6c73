/*
 * Buys an instant building from its template id alone, after checking the price against the
 * wallet. If the wallet falls short, a confirmed action first sends a request for the missing
 * resources, and an unconfirmed one sends nothing.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(PlaceInstantBuildingPurchaseSystem))]
public sealed partial class PlaceInstantBuildingPurchaseFeature : Feature;

/// <summary>Buys a building without a prototype; the simulation finds its place.</summary>
sealed class PlaceInstantBuildingPurchaseSystem(
    ActionContext actions,
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : ActionSystem(actions, ActionMatcher.PlaceInstantBuildingPurchase)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var templateId = action.PlaceInstantBuildingPurchase.TemplateId;
        if (!wallet.CanAfford(BuildRules.GetPrice(meta.Balance.GetBuilding(templateId))))
        {
            if (!action.IsConfirmedBuyResourcesAction)
                return;

            // Created ahead of the purchase, which needs what it brings. No worker takes part,
            // hence the empty survivor.
            commands.CreateEntity().AddRequestResourcesForBuildingCommand(templateId, SurvivorId.Empty);
        }
        commands.CreateEntity().AddPlaceInstantBuildingPurchase(templateId);
    }
}
