namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Asks for a rating on one early day, and once more on a late one. Only a game from a store can be rated.</summary>
public sealed class OpenRateGameSystem(
    UIContext ui,
    MetaContext meta,
    CoreContext core,
    IPlayerSettingsService settings,
    IMenuService menus,
    ServiceFactory serviceFactory
) : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.HUD_Day, UIMatcher.UIMenuActive))
{
    protected override void ExecuteOnEach(UIEntity hud)
    {
        if (!serviceFactory.Configuration.testServices || !core.HasDate || core.IsStrangerVillage)
            return;

        var (day, misc) = (core.Date.Day, meta.Balance.GetMisc());
        var key =
            day == misc.rateGamePopupDay && !settings.Get(RateGame_PopUp.GameRatedKey, false)
                ? RateGame_PopUp.GameRatedKey
            : day >= misc.rateGamePopupAgainDay && !settings.Get(RateGame_PopUp.GameRatedAgainKey, false)
                ? RateGame_PopUp.GameRatedAgainKey
            : null;
        if (key is null)
            return;

        menus.OpenRateGame_PopUpAsChildOf(menus.HUD_Day, OpenMenuWithChildFlags.None);
        settings.Change(key, true);
    }
}
