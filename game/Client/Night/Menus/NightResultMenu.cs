namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightResultMenu : EmptyMenu<NightResultMenuArgs>
{
    public void OpenLootCaseMenu() =>
        Menus.OpenLoot_Case_MenuAsChildOf(
            GetMenuConfigForThisMenu(),
            OpenMenuWithChildFlags.CloseParentWhenParentActive
        );
}
