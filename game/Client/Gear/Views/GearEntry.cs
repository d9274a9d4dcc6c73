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
    /// Shows the lab in the shop and says what it is for. While one is being built, or the farmhouse is too small for it,
    /// this only says so.
    /// </summary>
    public static bool TryShowLabInShop()
    {
        if (Core.AllOfClass(BuildingClass.ResearchLab).Length > 0)
        {
            RefusalReason.Tell("LabIsBeingBuilt");
            return false;
        }

        var needed = BuildingObstacles.MainBuildingLevelFor(ResearchLab);
        if (BuildingObstacles.MainBuildingLevel < needed)
        {
            RefusalReason.Tell("LabNeedsMainBuilding", FirstLevelOfLab(), needed + 1);
            return false;
        }

        RefusalReason.Tell("GearNeedsLab", FirstLevelOfLab());
        NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Buildings);
        UI.ReplaceScrollToShopTemplateIdItem(ResearchLab);
        return true;
    }

    /// <summary>Returns the first level of gear, counted from 1, that takes a lab.</summary>
    static int FirstLevelOfLab() =>
        Core.GetGroup(CoreMatcher.Consumable)
            .SelectMany(gear => GearLevels.Of(gear, Meta))
            .Where(level => level.Below.upgrade.requirement.buildingClass == BuildingClass.ResearchLab)
            .Min(level => level.Below.upgrade.level + 2);
}
