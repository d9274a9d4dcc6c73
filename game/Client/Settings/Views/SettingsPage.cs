using Wrenfield.Dunmarrow.Diorama.Listener.UI;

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
        if (Singletons.Client is not { } client)
            return;

        hasNotificationsViews.Value = client.ServiceFactory.HasLocalNotifications;
        hasStoreViews.Value = client.IAPHandler.CanMakePurchases;
        hasVideosViews.Value = client.VideoPlatformService.IsSetUp;
        hasFacebookViews.Value = client.Facebook is not NoIdentityProviders;
        hasLanguagesViews.Value = client.LocalizationService.AllLanguages.Length > 1;
    }
}

/// <summary>Shows the language, and goes on to the next that has texts.</summary>
public sealed class LocalizationBehaviour : UIListenerBaseBehaviour, ICurrentLanguageContextStateListener
{
    public StringViews currentLanguageViews = new();

    public void ChangeLanguage(string language) =>
        DioramaContexts.SharedInstance.Action.CreateEntity().AddChangeLocalizationLanguageAction(language);

    public void NextLanguage()
    {
        var all = Singletons.LocalizationService.AllLanguages;
        ChangeLanguage(all[(Array.IndexOf(all, currentLanguageViews.Value) + 1) % all.Length]);
    }

    public void CurrentLanguageChanged(string newValue) => currentLanguageViews.Value = newValue;

    public void CurrentLanguageRemoved() => currentLanguageViews.Clear();

    public override void CleanUp() => currentLanguageViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddCurrentLanguageContextStateListener(this);
}

/// <summary>The answer to whether the game may send notifications.</summary>
public sealed class LocalNotificationsUI : DioramaBehaviour
{
    public void Allow() => Register(true);

    public void Refuse() => Register(false);

    public void Register(bool register) =>
        DioramaContexts.SharedInstance.Action.CreateEntity().AddLocalNotificationRegisterAction(register);
}

/// <summary>Links the account to Facebook, or asks whether to part from it.</summary>
public sealed class FacebookConnectUI : UIListenerBaseBehaviour, IFacebookConnectedContextStateListener
{
    public BoolViews FacebookConnectedViews = new();

    public void FacebookConnect() =>
        DioramaContexts.SharedInstance.Action.CreateEntity().IsManageFacebookConnectAction = true;

    public void IsFacebookConnectedChanged(bool newValue) => FacebookConnectedViews.Value = newValue;

    public override void CleanUp() => FacebookConnectedViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddFacebookConnectedContextStateListener(this);
}
