namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Menu_PopUp : EmptyMenu<Menu_PopUpArgs>
{
    public void OpenWiki() => Menus.OpenWikiAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);

    public void OpenBeaconNetwork() => Menus.OpenBeaconNetworkAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.None);

    public void OnBaseEditorClicked() =>
        Menus.OpenBaseEditorMenuAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);
}
