/*
 * Gathers the pending player setting changes into a single save command.
 * ValidatePlayerSettingsActionSystem walks the entities of the context, sorts them into deletions
 * and changed values, and creates the command only if something was found. A change is the
 * difference between a setting's Temp value, which the game reads, and its Save value, which was
 * last loaded or sent.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(ChangePlayerSettingsActionFeature))]
public sealed partial class PlayerSettingsActionFeature : Feature;

[Children(typeof(ValidatePlayerSettingsActionSystem))]
public sealed partial class ChangePlayerSettingsActionFeature : Feature;

/// <summary>Sends all that differs from what the server has, and the keys that are gone, in one request.</summary>
sealed class ValidatePlayerSettingsActionSystem(
    ActionContext actions,
    PlayerSettingContext settings,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.ChangePlayerSettingsAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var changes = new PlayerViewSettings();
        List<string> deleted = [];
        foreach (var setting in settings.GetEntities())
        {
            // Badges live in the same context without a setting key, so a null key skips them.
            if (setting.IsDestroy || KeyOf(setting) is not { } key)
                continue;

            if (setting.IsPlayerSettingsDeleted)
            {
                deleted.Add(key);
                // The entity had to survive until now, because its key is needed for the request.
                setting.IsDestroy = true;
            }
            else
                TakeChange(setting, key, changes);
        }

        // When each value equals its saved copy and nothing is deleted, the sum is 0 and no
        // command is made.
        if (deleted.Count + changes.bools.Count + changes.strings.Count + changes.ints.Count + changes.floats.Count > 0)
            commands.CreateEntity().AddSavePlayerSettingsCommand(changes, [.. deleted]);
    }

    static string? KeyOf(PlayerSettingEntity entity) =>
        entity.HasPlayerSettingsBoolKey ? entity.PlayerSettingsBoolKey.Value
        : entity.HasPlayerSettingsStringKey ? entity.PlayerSettingsStringKey.Value
        : entity.HasPlayerSettingsIntKey ? entity.PlayerSettingsIntKey.Value
        : entity.HasPlayerSettingsFloatKey ? entity.PlayerSettingsFloatKey.Value
        : null;

    /// <summary>
    /// Each case writes the value both to the request and to the Save component, without waiting
    /// for an answer. With Save 3 and Temp 5, ints[key] and Save both become 5, and the next pass
    /// finds no difference. A setting without a Save value counts as changed.
    /// </summary>
    static void TakeChange(PlayerSettingEntity setting, string key, PlayerViewSettings changes)
    {
        switch (setting)
        {
            case { HasPlayerSettingsBoolTemp: true, PlayerSettingsBoolTemp.Value: var value }
                when !setting.HasPlayerSettingsBoolSave || setting.PlayerSettingsBoolSave.Value != value:
                setting.ReplacePlayerSettingsBoolSave(changes.bools[key] = value);
                break;
            case { HasPlayerSettingsStringTemp: true, PlayerSettingsStringTemp.Value: var value }
                when !setting.HasPlayerSettingsStringSave || setting.PlayerSettingsStringSave.Value != value:
                setting.ReplacePlayerSettingsStringSave(changes.strings[key] = value);
                break;
            case { HasPlayerSettingsIntTemp: true, PlayerSettingsIntTemp.Value: var value }
                when !setting.HasPlayerSettingsIntSave || setting.PlayerSettingsIntSave.Value != value:
                setting.ReplacePlayerSettingsIntSave(changes.ints[key] = value);
                break;
            case { HasPlayerSettingsFloatTemp: true, PlayerSettingsFloatTemp.Value: var value }
                when !setting.HasPlayerSettingsFloatSave || setting.PlayerSettingsFloatSave.Value != value:
                setting.ReplacePlayerSettingsFloatSave(changes.floats[key] = value);
                break;
            default:
                return;
        }
        // Reached only after a case took a change; the default returns first and leaves the flag
        // alone.
        setting.IsPlayerSettingsDirty = false;
    }
}
