/*
 * Tells the player that no ad is available, notes whether the device runs Android, and can quit
 * the application.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NoAdAvailablePopup : UIMenu<NoAdAvailablePopupArgs>
{
    public BoolViews androidDevice = new();

    public override void Init(NoAdAvailablePopupArgs args) =>
        androidDevice.Value = Singletons.InitializationContext?.device.OSType == "ANDROID";

    public void QuitApp() => Singletons.Client?.ApplicationService.QuitApplication();
}
