using Wrenfield.Dunmarrow.Diorama.Interface;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The way to the gear from the menus, which leads over the research lab. It shows once the lab can be had, or stands.
/// </summary>
public sealed class GearEntry : DioramaBehaviour
{
    public static readonly TemplateId ResearchLab = new("json/buildings/Building_ResearchLab_00");

    public BoolViews isOnOfferViews = new();

    protected override void OnEnable() =>
        isOnOfferViews.Value =
            Core.AllOfClass(BuildingClass.ResearchLab).Length > 0
            || Singletons.BalanceValuesProvider.GetBuildingShop().shopItems.Contains(ResearchLab);

    /// <summary>
    /// Shows the lab in the shop and says what it is for. While the farmhouse is too small for one, it only says so.
    /// </summary>
    public static bool TryShowLabInShop()
    {
        var needed = BuildingObstacles.MainBuildingLevelFor(ResearchLab);
        if (BuildingObstacles.MainBuildingLevel < needed)
        {
            RefusalReason.Tell("LabNeedsMainBuilding", needed + 1);
            return false;
        }

        RefusalReason.Tell("GearNeedsLab");
        NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Buildings);
        UI.ReplaceScrollToShopTemplateIdItem(ResearchLab);
        return true;
    }
}
