namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Menu_PopUp : EmptyMenu<Menu_PopUpArgs>
{
    /// <summary>Whether the village can be laid out anew. That is so at home and by day.</summary>
    public BoolViews canArrangeViews = new();

    public override void Init(Menu_PopUpArgs args) =>
        canArrangeViews.Value =
            HUDDayUIBehaviour.IsAtHome
            && ViewContexts.Core is { IsDay: true, HasNight: false }
            && !ViewContexts.UI.HasPurchaseBuildingInfo;

    public void OpenWiki() => Menus.OpenWikiAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);

    public void OpenBeaconNetwork() => Menus.OpenBeaconNetworkAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.None);

    public void OnBaseEditorClicked() =>
        Menus.OpenBaseEditorMenuAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);
}
