namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The frame of the day's display. Its widgets are in the folder Hud.</summary>
public sealed class HUD_Day : UIMenu<HUD_DayArgs>
{
    const string ShowMigrationInfoKey = "ShowMigrationInfo";

    public override void Init(HUD_DayArgs args) { }

    public void OpenDebugPopUp() => Singletons.MenuService.OpenDebug_PopUp(asGlobalPopup: true);

    public void OpenNewsPopUp() => Singletons.MenuService.OpenNews_PopUp(asGlobalPopup: true);

    public void SetDontShowAgain() => Singletons.PlayerSettingsService.Change(ShowMigrationInfoKey, false);

    public void SetShowAgain() => Singletons.PlayerSettingsService.Change(ShowMigrationInfoKey, true);
}
