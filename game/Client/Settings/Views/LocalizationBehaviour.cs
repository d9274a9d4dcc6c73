/*
 * Shows the current language and sends requests to change it, and holds the buttons that answer
 * the notification question. Both classes only create action entities. The language view follows
 * the listener, so it changes once the state has.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the language, and goes on to the next that has texts.</summary>
public sealed class LocalizationBehaviour : UIListenerBaseBehaviour, ICurrentLanguageContextStateListener
{
    public StringViews currentLanguageViews = new();

    public void ChangeLanguage(string language) =>
        DioramaContexts.SharedInstance.Action.CreateEntity().AddChangeLocalizationLanguageAction(language);

    public void NextLanguage()
    {
        var all = Singletons.LocalizationService.AllLanguages;
        // Wraps around: with 3 languages, index 2 gives (2 + 1) % 3 = 0, the first. A shown
        // language that is not in the list has index -1 and also leads to the first. The list must
        // not be empty.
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
