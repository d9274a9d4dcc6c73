namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Asks for a rating on one early day, and once more on a late one. Only a game from a store can be rated.</summary>
public sealed class OpenRateGameSystem(
    MetaContext meta,
    CoreContext core,
    IPlayerSettingsService settings,
    IMenuService menus,
    ServiceFactory serviceFactory,
    MenuTurns turns
) : UnaskedMenuSystem(turns, MenuTurn.Rating)
{
    public override bool IsWaiting =>
        serviceFactory.Configuration.testServices
        && core.HasDate
        && !core.IsStrangerVillage
        && Turns.IsVillageFree
        && DueKey is not null;

    string? DueKey
    {
        get
        {
            var (day, misc) = (core.Date.Day, meta.Balance.GetMisc());
            return day == misc.rateGamePopupDay && !settings.Get(RateGame_PopUp.GameRatedKey, false)
                    ? RateGame_PopUp.GameRatedKey
                : day >= misc.rateGamePopupAgainDay && !settings.Get(RateGame_PopUp.GameRatedAgainKey, false)
                    ? RateGame_PopUp.GameRatedAgainKey
                : null;
        }
    }

    protected override void Open()
    {
        settings.Change(DueKey!, true);
        menus.OpenRateGame_PopUpAsChildOf(menus.HUD_Day, OpenMenuWithChildFlags.None);
    }
}
