using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Player_Profile_PopUp : TitledMenu<Player_Profile_PopUpArgs>
{
    /// <summary>Closes the clan's form that lies over the profile, or else the profile.</summary>
    public override void GoBack()
    {
        if ((UI.ClanCreationInfoUIEntity ?? UI.ClanUpdateInfoUIEntity) is { } form)
            form.IsDestroy = true;
        else
            base.GoBack();
    }

    public void OpenVillageReactionsMenu()
    {
        NewAction().AddSetVillageReactionsModeAction(true);
        CloseMenu();
    }
}
