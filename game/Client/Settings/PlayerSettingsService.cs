/*
 * Holds the account's settings as entities, one for each key and kind, and lets the game read,
 * change and delete them. A Kind bundles the component accessors of one value type, so loading,
 * reading and changing are each written once. Load must come first, as Get and Change throw
 * without it. Changes and deletions only mark entities and raise ChangePlayerSettingsAction;
 * ValidatePlayerSettingsActionSystem then compares and sends them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerSettingsService(PlayerSettingContext settings, ActionContext actions) : IPlayerSettingsService
{
    /// <summary>
    /// The device has no boolean of its own here: a stored integer of 0 reads as false, and any
    /// other as true.
    /// </summary>
    readonly Kind<bool> bools = new(
        settings.TryGetEntityWithPlayerSettingsBoolKey,
        (entity, key) => entity.AddPlayerSettingsBoolKey(key),
        entity => entity.PlayerSettingsBoolTemp.Value,
        (entity, value) => entity.ReplacePlayerSettingsBoolTemp(value),
        (entity, value) => entity.AddPlayerSettingsBoolSave(value),
        key => Preferences.GetInt(key) != 0
    );
    readonly Kind<int> ints = new(
        settings.TryGetEntityWithPlayerSettingsIntKey,
        (entity, key) => entity.AddPlayerSettingsIntKey(key),
        entity => entity.PlayerSettingsIntTemp.Value,
        (entity, value) => entity.ReplacePlayerSettingsIntTemp(value),
        (entity, value) => entity.AddPlayerSettingsIntSave(value),
        key => Preferences.GetInt(key)
    );
    readonly Kind<float> floats = new(
        settings.TryGetEntityWithPlayerSettingsFloatKey,
        (entity, key) => entity.AddPlayerSettingsFloatKey(key),
        entity => entity.PlayerSettingsFloatTemp.Value,
        (entity, value) => entity.ReplacePlayerSettingsFloatTemp(value),
        (entity, value) => entity.AddPlayerSettingsFloatSave(value),
        key => Preferences.GetFloat(key)
    );
    readonly Kind<string> strings = new(
        settings.TryGetEntityWithPlayerSettingsStringKey,
        (entity, key) => entity.AddPlayerSettingsStringKey(key),
        entity => entity.PlayerSettingsStringTemp.Value,
        (entity, value) => entity.ReplacePlayerSettingsStringTemp(value),
        (entity, value) => entity.AddPlayerSettingsStringSave(value),
        key => Preferences.GetString(key)
    );

    public void Load(PlayerViewSettings playerSettings)
    {
        Load(bools, playerSettings.bools);
        Load(floats, playerSettings.floats);
        Load(ints, playerSettings.ints);
        Load(strings, playerSettings.strings);
        // Raised last, so reading is allowed only once all four kinds are in place.
        settings.IsPlayerSettingsLoaded = true;
    }

    /// <summary>
    /// Looks at entities alone. A value still on the device counts as absent until Get has moved
    /// it.
    /// </summary>
    public bool Has(string key, PlayerSettingsValueType type) => Find(key, type) is { IsPlayerSettingsDeleted: false };

    public bool Get(string key, bool defaultValue) => Get(bools, key, defaultValue);

    public int Get(string key, int defaultValue) => Get(ints, key, defaultValue);

    public float Get(string key, float defaultValue) => Get(floats, key, defaultValue);

    public string Get(string key, string defaultValue) => Get(strings, key, defaultValue);

    public void Change(string key, bool value) => Change(bools, key, value);

    public void Change(string key, int value) => Change(ints, key, value);

    public void Change(string key, float value) => Change(floats, key, value);

    public void Change(string key, string value) => Change(strings, key, value);

    public void DeleteKey(string key)
    {
        // The same key may exist in several kinds, so each is looked up. The entities stay,
        // marked, until their keys have been put in the request.
        foreach (var type in Enum.GetValues<PlayerSettingsValueType>())
            Find(key, type)?.IsPlayerSettingsDeleted = true;
        // A copy left on the device would be taken up again by a later Get and return to the
        // account.
        Preferences.Delete(key);
        actions.IsChangePlayerSettingsAction = true;
    }

    PlayerSettingEntity? Find(string key, PlayerSettingsValueType type) =>
        type switch
        {
            PlayerSettingsValueType.Bool => bools.Find(key),
            PlayerSettingsValueType.Int => ints.Find(key),
            PlayerSettingsValueType.Float => floats.Find(key),
            PlayerSettingsValueType.String => strings.Find(key),
            _ => throw new ArgumentException(type.ToString()),
        };

    void Load<T>(Kind<T> kind, Dictionary<string, T> values)
    {
        foreach (var (key, value) in values)
        {
            // Makes a new entity without a lookup, so it relies on the key not being present yet
            // in this kind.
            var entity = Create(kind, key);
            kind.Set(entity, value);
            // With Temp and Save equal, loaded values show no difference and are not sent back.
            kind.SetSaved(entity, value);
        }
    }

    /// <summary>
    /// An entity that is not deleted wins, then a value on the device, then the default. If a
    /// deleted entity still exists, the device copy is dropped and the default returned, so reading
    /// does not bring the setting back.
    /// </summary>
    T Get<T>(Kind<T> kind, string key, T defaultValue)
    {
        RequireLoaded(key);
        var entity = kind.Find(key);
        if (entity is { IsPlayerSettingsDeleted: false })
            return kind.Get(entity);
        if (!Preferences.Has(key))
            return defaultValue;

        // Older builds kept these settings on the device. When one of them is first read, it moves to the account.
        var value = entity is null ? kind.ReadPreference(key) : defaultValue;
        // Goes through Change so that the moved value gets no Save component, counts as new and is
        // sent.
        if (entity is null)
            Change(kind, key, value);
        Preferences.Delete(key);
        return value;
    }

    void Change<T>(Kind<T> kind, string key, T value)
    {
        // Checked before anything is touched, so a call that comes too early leaves no entity or
        // action behind.
        RequireLoaded(key);
        // A flag rather than a queue: several changes before the action is handled lead to one
        // pass over the settings.
        actions.IsChangePlayerSettingsAction = true;
        var entity = kind.Find(key) ?? Create(kind, key);
        kind.Set(entity, value);
        // A change after DeleteKey takes the deletion back, so the key is treated as a value again
        // and not listed as deleted.
        entity.IsPlayerSettingsDeleted = false;
        entity.IsPlayerSettingsDirty = true;
    }

    /// <summary>
    /// Sets the key only; the caller has to add the value, or Get would find no Temp component to
    /// read.
    /// </summary>
    PlayerSettingEntity Create<T>(Kind<T> kind, string key)
    {
        var entity = settings.CreateEntity();
        kind.SetKey(entity, key);
        return entity;
    }

    void RequireLoaded(string key)
    {
        if (!settings.IsPlayerSettingsLoaded)
            throw new PlayerSettingsNotLoadedException(
                $"You are trying to access PlayerSettingsService via Get or Changed, before it's loaded. Key: {key}"
            );
    }

    /// <summary>The components that hold settings of one type.</summary>
    sealed record Kind<T>(
        Func<string, PlayerSettingEntity?> Find,
        Action<PlayerSettingEntity, string> SetKey,
        Func<PlayerSettingEntity, T> Get,
        Action<PlayerSettingEntity, T> Set,
        Action<PlayerSettingEntity, T> SetSaved,
        Func<string, T> ReadPreference
    );
}
