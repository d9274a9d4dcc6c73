namespace Wrenfield.Dunmarrow.Diorama;

public sealed class UpdateInformationMenu : EmptyMenu<UpdateInformationMenuArgs>
{
    public void SetDontShowAgain() =>
        Singletons.PlayerSettingsService.Change(Singletons.PlayerSettingsService.ShowUpdateInfoKey, false);
}
