/*
 * Switches parts of the settings page on or off by asking the client's services what they support,
 * each time the page is enabled.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Which settings there are in this build: those of services that it lacks are not shown.</summary>
public sealed class SettingsPage : DioramaBehaviour
{
    public BoolViews hasNotificationsViews = new();
    public BoolViews hasStoreViews = new();
    public BoolViews hasLanguagesViews = new();
    public BoolViews hasVideosViews = new();
    public BoolViews hasFacebookViews = new();

    protected override void OnEnable()
    {
        // Without a client the views keep the values they have.
        if (Singletons.Client is not { } client)
            return;

        hasNotificationsViews.Value = client.ServiceFactory.HasLocalNotifications;
        hasStoreViews.Value = client.IAPHandler.CanMakePurchases;
        hasVideosViews.Value = client.VideoPlatformService.IsSetUp;
        hasFacebookViews.Value = client.Facebook is not NoIdentityProviders;
        // A single language leaves nothing to choose.
        hasLanguagesViews.Value = client.LocalizationService.AllLanguages.Length > 1;
    }
}
