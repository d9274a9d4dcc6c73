/*
 * Tells the slots view, if present, before closing the menu.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MissionMenu : TitledMenu<MissionMenuArgs>
{
    public override void GoBack()
    {
        GetInChildren<MissionSlotsView>()?.OnCloseClick();
        CloseMenu();
    }
}
