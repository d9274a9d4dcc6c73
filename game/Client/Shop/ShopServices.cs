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
        var lacksCurrency = costs.IsCurrencyOnly || !currenciesAndResourcesService.CanAfford(costs.currency);
        actionContext
            .CreateEntity()
            .AddOpenShopMenuAction(
                lacksCurrency ? ShopMenuCategoryItemType.Treasure : ShopMenuCategoryItemType.LootCases
            );
        actionService.Cancel(actionEntity);
    }
}

public enum UnitShopCategory
{
    CategoryTrainUnits,
    CategoryTrainedArmy,
    CategoryUnitUpgrades,
}

public interface IUnitShopUIService
{
    /// <summary>Opens a tab of the unit shop. Does nothing while the shop is closed.</summary>
    void SetUnitUnitShopCategory(UnitShopCategory category);
}

public sealed class UnitShopUIService(UIContext ui) : IUnitShopUIService
{
    public void SetUnitUnitShopCategory(UnitShopCategory category)
    {
        if (ui.BuyUnitsPopupEntity is { } popUp)
            ui.ReplaceUnitShopCategory(popUp, category.ToString());
    }
}
