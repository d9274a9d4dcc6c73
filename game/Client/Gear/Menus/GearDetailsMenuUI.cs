/*
 * Closes the gear pop-up on request and lets its research button queue an action for the lab.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GearDetailsMenuUI : EmptyMenu<Gear_PopUpArgs>
{
    public void Close() => CloseMenu();

    public void DebugCloseMenu() => CloseMenu();

    public void OnMoreResearchClicked()
    {
        // Needs exactly one lab with IsBuilding set. With none or several it tries the shop, and
        // the menu stays open if that fails.
        if (Array.FindAll(Core.AllOfClass(BuildingClass.ResearchLab), building => building.IsBuilding) is not [var lab])
        {
            if (GearEntry.TryShowLabInShop())
                CloseMenu();
            return;
        }
        if (lab.HasUpgrade)
            NewAction().AddRushBuildingAction(lab.id);
        else
            NewAction().AddUpgradeBuildingAction(lab.id);
        CloseMenu();
    }
}
