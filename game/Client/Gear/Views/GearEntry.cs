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
}
