/*
 * Holds the view settings of weathers and seasons, keyed by template id, and shows the effects
 * that go with the game's present state. The callbacks mostly ignore their arguments: they lead to
 * CheckWeather or CheckDayNight, which read the core context afresh, so the order in which events
 * arrive matters little. Season, weather and time of day have a creator each, and Show swaps the
 * object of one without touching the others.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Tutorial;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public class WeatherViewSettings
{
    public Color VignetteColor = Color.Red;
    public float VignetteSharpness = 10;
    public float VignetteDarkness = 30;
    public AssetPath EffectDaySceneObject;
    public AssetPath EffectNightSceneObject;
    public AssetPath LUTDayTexture;
    public AssetPath LUTNightTexture;
}

[SceneData]
public class SeasonViewSettings
{
    public AssetPath SeasonEffectSceneObject;
    public AssetPath LUTDayTexture;
    public AssetPath LUTNightTexture;
}

/// <summary>
/// An entry that is its own value: the key lies beside the inherited settings instead of around
/// them. Reading Value therefore gives the entry itself, and a change made to that result is a
/// change to the entry. Assigning can't swap the object, so it goes through InlinePair.Copy.
/// </summary>
public sealed class WeatherViewSettingsPair
    : WeatherViewSettings,
        ISerializableKeyValuePair<string, WeatherViewSettings>
{
    public string Key { get; set; } = "";

    [SceneIgnore]
    public WeatherViewSettings Value
    {
        get => this;
        set => InlinePair.Copy(value, this);
    }
}

public sealed class WeatherViewSettingsDictionary : AnyTypeDictionary<WeatherViewSettings, WeatherViewSettingsPair>;

public sealed class SeasonViewSettingsPair : SeasonViewSettings, ISerializableKeyValuePair<string, SeasonViewSettings>
{
    public string Key { get; set; } = "";

    [SceneIgnore]
    public SeasonViewSettings Value
    {
        get => this;
        set => InlinePair.Copy(value, this);
    }
}

public sealed class SeasonViewSettingsDictionary : AnyTypeDictionary<SeasonViewSettings, SeasonViewSettingsPair>;

/// <summary>Keeps one object each for the season, the weather and the time of day, and sets the weather's vignette.</summary>
public sealed class WeatherEffectsUI
    : UIListenerBaseBehaviour,
        IActiveWeatherContextStateListener,
        IDayWeatherContextStateListener,
        INightWeatherContextStateListener,
        IWeatherStateListener,
        ISeasonContextStateListener,
        ITutorialContextStateListener,
        IDayContextStateListener,
        IEveningAnyStateListener
{
    /// <summary>
    /// Looked up by the weather's template id. The season's dictionary below is looked up by the
    /// season's.
    /// </summary>
    public WeatherViewSettingsDictionary WeatherSettingsDictionary = null!;
    public SeasonViewSettingsDictionary SeasonSettingsDictionary = null!;
    public string DayAssetPath = "";
    public string NightAssetPath = "";

    readonly SceneObjectCreator season = new();
    readonly SceneObjectCreator weather = new();
    readonly SceneObjectCreator dayNight = new();

    /// <summary>The vignette to set; by default that of the main camera.</summary>
    public Vignette? FastVignette
    {
        // The stored vignette is checked at each read, so one that has been destroyed gives way to
        // that of the present main camera. The result is null while there is no such camera or it
        // has no vignette, and CheckWeather then leaves the vignette out.
        get => field = Alive(field) ?? Camera.Main?.Get<Vignette>();
        set;
    }

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    public void IsActiveWeatherChanged(bool newValue)
    {
        // The weather listener has to move to the entity that is active now, or else
        // WeatherChanged would go on reporting the former one. The check after it brings the view
        // up to date with the new entity at once.
        listener.FollowWeather(Core.ActiveWeatherEntity, this);
        CheckWeather();
    }

    public void IsDayWeatherChanged(bool newValue) => CheckWeather();

    public void IsNightWeatherChanged(bool newValue) => CheckWeather();

    /// <summary>
    /// The tutorial counts here because CheckWeather shows the day effect throughout it.
    /// </summary>
    public void IsTutorialChanged(bool newValue) => CheckWeather();

    public void WeatherChanged(TemplateId newTemplateId) => CheckWeather();

    public void WeatherRemoved() => CheckWeather();

    public void SeasonChanged(TemplateId newSeasonTemplateId) =>
        Show(season, SeasonSettingsDictionary.GetObject(newSeasonTemplateId.value).SeasonEffectSceneObject.path);

    public void SeasonRemoved() => Show(season, null);

    public void IsDayChanged(bool newValue) => CheckDayNight();

    public void IsEveningChanged(CoreEntityId entityId, bool newValue) => CheckDayNight();

    /// <summary>
    /// Showing null also resets the path each creator remembers. The next setup thus sees a
    /// difference and builds its objects again, even for the same season and weather.
    /// </summary>
    public override void CleanUp()
    {
        base.CleanUp();
        Show(season, null);
        Show(weather, null);
        Show(dayNight, null);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddActiveWeatherContextStateListener(this);
        listener.AddDayWeatherContextStateListener(this);
        listener.AddNightWeatherContextStateListener(this);
        listener.AddSeasonContextStateListener(this);
        listener.AddTutorialContextStateListener(this);
        listener.AddDayContextStateListener(this);
        listener.AddEveningAnyStateListener(this);
    }

    /// <summary>
    /// The day object needs both the day flag and the absence of an evening entity. With IsDay true
    /// and an evening entity present, the night object is shown already.
    /// </summary>
    void CheckDayNight() =>
        Show(dayNight, Core is { IsDay: true, EveningEntity: null } ? DayAssetPath : NightAssetPath);

    void CheckWeather()
    {
        // Covers both no active weather and an active entity that has no weather component, which
        // would give no template id to look up.
        if (Core.ActiveWeatherEntity is not { HasWeather: true } active)
        {
            Show(weather, null);
            return;
        }

        var settings = WeatherSettingsDictionary.GetObject(active.Weather.TemplateId.value);
        if (FastVignette is { } vignette)
            (vignette.Color, vignette.Sharpness, vignette.Darkness) = (
                settings.VignetteColor,
                settings.VignetteSharpness,
                settings.VignetteDarkness
            );
        // The day test comes first, so the tutorial gets the day effect even if the active weather
        // is that of the night. Outside the tutorial, an active weather that is neither of the two
        // gets no object.
        Show(
            weather,
            active.IsDayWeather || DioramaContexts.SharedInstance.Tutorial.IsTutorial
                    ? settings.EffectDaySceneObject.path
                : active.IsNightWeather ? settings.EffectNightSceneObject.path
                : null
        );
    }

    void Show(SceneObjectCreator creator, string? path)
    {
        // Several events can lead to the same path. Returning here keeps the running effect from
        // being torn down and started anew.
        if (path == creator.UIAssetPath)
            return;

        // The old object is cleared before the path is replaced. The new path is stored even when
        // it is null, since the comparison above relies on it, but only a path with content is set
        // up.
        creator.Clear();
        (creator.UIAssetPath, creator.UseAsParent) = (path, Transform);
        if (!string.IsNullOrEmpty(path))
            creator.Setup();
    }
}
