namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. PlayerSettingComponentsLookup has them all.

[ComponentOrder(
    """
        Dependency
        Destroy
        IgnoreIndicatorInGroup
        Indicator
        NewQuestIndicator
        NewSurvivorIndicator
        PlayerSettingsBoolKey
        PlayerSettingsBoolSave
        PlayerSettingsBoolTemp
        PlayerSettingsDeleted
        PlayerSettingsDirty
        PlayerSettingsFloatKey
        PlayerSettingsFloatSave
        PlayerSettingsFloatTemp
        PlayerSettingsIntKey
        PlayerSettingsIntSave
        PlayerSettingsIntTemp
        PlayerSettingsLoaded
        PlayerSettingsStringKey
        PlayerSettingsStringSave
        PlayerSettingsStringTemp
        """
)]
public sealed partial class PlayerSettingAttribute;
