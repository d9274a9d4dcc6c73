/*
 * Carries out the player's choices about notifications, menu frame rate and language, and keeps
 * the results. Notification and frame rate choices are stored in the client settings and mirrored
 * on the UI context as inverted "disabled" flags. The language goes through the player settings
 * service instead. Loading the account's settings applies the stored language without writing it
 * back, while a change by the player is applied, saved and then shown.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        ShowLocalNotificationPermissionPopupSystem
        LocalNotificationRegisterActionSystem
        """
)]
public sealed partial class LocalNotificationsFeature : Feature;

/// <summary>Asks once, when the player first starts something that will take a while.</summary>
sealed class ShowLocalNotificationPermissionPopupSystem(
    ActionContext actions,
    MetaContext meta,
    IClientSettings settings,
    IMenuService menus,
    ServiceFactory serviceFactory
) : ActionSystem(actions, ActionMatcher.ConfirmAssignSurvivorAction, ActionMatcher.StartMissionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Opening the popup does not mark the question as asked; the register action does that.
        // Until then, another survivor assignment or mission start can open it again, except while
        // it is already open or a tutorial quest is active.
        if (
            serviceFactory.HasLocalNotifications
            && !settings.GetBoolValue(settings.LocalNotificationsAskedKey)
            && !meta.IsActiveTutorialQuest
            && !menus.IsNotificationPermissionPopupOpen
        )
            menus.OpenNotificationPermissionPopup(asGlobalPopup: true);
    }
}

sealed class LocalNotificationRegisterActionSystem(
    ActionContext actions,
    UIContext ui,
    IClientSettings settings,
    ILocalNotificationService notifications
) : ActionSystem(actions, ActionMatcher.LocalNotificationRegisterAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var isWanted = action.LocalNotificationRegisterAction.Value;
        if (isWanted)
            notifications.Register();
        else
            notifications.Unregister();
        // The UI holds the opposite of the stored value: a wanted value of true gives disabled =
        // false here and enabled = true in the settings.
        ui.IsLocalNotificationsDisabled = !isWanted;
        settings.SetBoolValue(settings.LocalNotificationsEnabled, isWanted);
        // Written for a refusal as well as a consent, so either answer keeps the popup from
        // opening again.
        settings.SetBoolValue(settings.LocalNotificationsAskedKey, true);
    }
}

[Children("ToggleHighFpsMenusSystem")]
public sealed partial class FpsActionFeature : Feature;

sealed class ToggleHighFpsMenusSystem(ActionContext actions, UIContext ui, IClientSettings settings)
    : ActionSystem(actions, ActionMatcher.ToggleHighFpsMenusAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var isWanted = action.ToggleHighFpsMenusAction.Value;
        ui.IsHighFpsMenusDisabled = !isWanted;
        settings.SetBoolValue(settings.HighFpsMenusEnabled, isWanted);
    }
}

[Children(
    """
        SetLocalizationLanguageOnLoadPlayerSettingsSystem
        ChangeLocalizationLanguageSystem
        """
)]
public sealed partial class LocalizationFeature : Feature;

/// <summary>The language follows the account to another device.</summary>
sealed class SetLocalizationLanguageOnLoadPlayerSettingsSystem(
    ActionContext actions,
    UIContext ui,
    ILocalizationService localization
) : ActionSystem(actions, ActionMatcher.LoadPlayerSettingsAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var chosen = action.LoadPlayerSettingsAction.Value.strings.GetValueOrDefault(localization.LanguageKey);
        // A missing key yields null, so an account that has no stored language falls back to the
        // system's.
        var language = chosen ?? localization.SystemLanguage;
        // Covers both sources: if the stored or system language is not available, the service and
        // the UI keep the language they have.
        if (!localization.HasLanguage(language))
            return;

        localization.ChangeLanguage(language);
        ui.ReplaceCurrentLanguage(language);
    }
}

sealed class ChangeLocalizationLanguageSystem(
    ActionContext actions,
    UIContext ui,
    ILocalizationService localization,
    IPlayerSettingsService settings
) : ActionSystem(actions, ActionMatcher.ChangeLocalizationLanguageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var language = action.ChangeLocalizationLanguageAction.Value;
        localization.ChangeLanguage(language);
        // Throws until the account's settings are loaded, so this action has to come after
        // loading.
        settings.Change(localization.LanguageKey, language);
        ui.ReplaceCurrentLanguage(language);
    }
}
