namespace Wrenfield.Dunmarrow.Diorama;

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
