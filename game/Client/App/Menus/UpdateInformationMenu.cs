namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What is new in the version that was just installed.</summary>
public sealed class UpdateInformationMenu : EmptyMenu<UpdateInformationMenuArgs>
{
    public StringViews versionViews = new();

    public override void Init(UpdateInformationMenuArgs args) => versionViews.Value = EngineApplication.Version;

    public void SetDontShowAgain() =>
        Singletons.PlayerSettingsService.Change(Singletons.PlayerSettingsService.ShowUpdateInfoKey, false);
}
