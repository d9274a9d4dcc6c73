/*
 * Shows a night's result, loads the loot case's backdrop on opening, and leads on to that menu.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightResultMenu : EmptyMenu<NightResultMenuArgs>
{
    public override void Init(NightResultMenuArgs args) => Loot_Case_Menu.LoadBackdrop();

    public void OpenLootCaseMenu() =>
        Menus.OpenLoot_Case_MenuAsChildOf(
            GetMenuConfigForThisMenu(),
            OpenMenuWithChildFlags.CloseParentWhenParentActive
        );
}
