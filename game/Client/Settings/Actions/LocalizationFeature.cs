/*
 * Applies the menu frame rate toggle and the language, and keeps the UI context in step with both.
 * The frame rate choice stays in the client settings, while the language is saved under a player
 * settings key. That same key is read when player settings are loaded, which is how a choice made
 * earlier comes back.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ToggleHighFpsMenusSystem))]
public sealed partial class FpsActionFeature : Feature;

sealed class ToggleHighFpsMenusSystem(ActionContext actions, UIContext ui, IClientSettings settings)
    : ActionSystem(actions, ActionMatcher.ToggleHighFpsMenusAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var isWanted = action.ToggleHighFpsMenusAction.Value;
        // Inverted for the UI only; the setting below stores the wanted value itself.
        ui.IsHighFpsMenusDisabled = !isWanted;
        settings.SetBoolValue(settings.HighFpsMenusEnabled, isWanted);
    }
}

[Children(typeof(SetLocalizationLanguageOnLoadPlayerSettingsSystem), typeof(ChangeLocalizationLanguageSystem))]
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
        // Gives null when the account has no entry, which lets the next line choose the system
        // language.
        var chosen = action.LoadPlayerSettingsAction.Value.strings.GetValueOrDefault(localization.LanguageKey);
        var language = chosen ?? localization.SystemLanguage;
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
        // Needs loaded player settings, since the service throws before that.
        settings.Change(localization.LanguageKey, language);
        ui.ReplaceCurrentLanguage(language);
    }
}
