/*
 * Turns an action the player can't pay for into a visit to the shop: Redirect queues an open-shop
 * action for a page picked from the costs, then cancels the unpaid action.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IShopService
{
    /// <summary>Cancels an action that the player can't pay for, and opens the shop where the missing things are sold.</summary>
    void Redirect(
        ActionContext actionContext,
        ActionEntity actionEntity,
        IActionService actionService,
        ICurrenciesAndResourcesService currenciesAndResourcesService,
        Costs costs
    );
}

public sealed class ShopService : IShopService
{
    public void Redirect(
        ActionContext actionContext,
        ActionEntity actionEntity,
        IActionService actionService,
        ICurrenciesAndResourcesService currenciesAndResourcesService,
        Costs costs
    )
    {
        // Currency decides first: a player short of both currency and resources lands on Treasure,
        // and LootCases opens only when the currency part is affordable.
        var lacksCurrency = costs.IsCurrencyOnly || !currenciesAndResourcesService.CanAfford(costs.currency);
        actionContext
            .CreateEntity()
            .AddOpenShopMenuAction(
                lacksCurrency ? ShopMenuCategoryItemType.Treasure : ShopMenuCategoryItemType.LootCases
            );
        actionService.Cancel(actionEntity);
    }
}
