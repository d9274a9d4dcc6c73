using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Player_Profile_PopUp : TitledMenu<Player_Profile_PopUpArgs>
{
    public void OpenVillageReactionsMenu()
    {
        NewAction().AddSetVillageReactionsModeAction(true);
        CloseMenu();
    }
}
