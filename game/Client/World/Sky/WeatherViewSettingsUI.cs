/*
 * Writes colour lookup textures for day and night, and the blend between them, into the grading
 * materials. Events about weathers or the season update three remembered ids. Only a real change
 * starts a load, and the HeldAsset of that time of day passes the texture to Apply.
 * SetLUTLerpAmount works apart from this and is called from outside to move the blend.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Colours the village by one table for the day and one for the night. Those of a weather go before those of the season.</summary>
public sealed class WeatherViewSettingsUI
    : UIListenerBaseBehaviour,
        IDayWeatherContextStateListener,
        INightWeatherContextStateListener,
        IWeatherAnyStateListener,
        ISeasonContextStateListener
{
    static readonly PropertyId dayTextureId = "_RgbTex";
    static readonly PropertyId nightTextureId = "_LerpRgbTex";
    static readonly PropertyId lerpAmountId = "_LerpAmount";
    static readonly PropertyId areValuesSetId = "_AreValuesSet";

    public WeatherViewSettingsDictionary WeatherSettingsDictionary = null!;
    public SeasonViewSettingsDictionary SeasonSettingsDictionary = null!;

    readonly HeldAsset<Texture> dayTexture;
    readonly HeldAsset<Texture> nightTexture;
    /// <summary>
    /// These three ids are the ones the textures were last chosen for, with Empty for none. They
    /// are what incoming events are compared with.
    /// </summary>
    TemplateId dayWeather;
    TemplateId nightWeather;
    TemplateId season;
    /// <summary>
    /// Lies outside the range from 0 to 1, so the first call is written even if it asks for 0.
    /// </summary>
    float lastLerpAmount = -1;

    public WeatherViewSettingsUI()
    {
        // Built in the constructor because the callbacks call an instance method, which a field
        // initializer may not refer to.
        dayTexture = new(texture => Apply(dayTextureId, texture));
        nightTexture = new(texture => Apply(nightTextureId, texture));
    }

    /// <summary>
    /// The materials to which the tables are written; by default that of the main camera's grading.
    /// </summary>
    [SceneIgnore]
    public Material[] TargetMaterials
    {
        // A found material is kept from then on. Without a camera or its grading the result is
        // null and nothing is kept, so the next read searches again. Callers must therefore allow
        // for null, as the loops here do.
        get => field ??= Camera.Main?.Get<ColorGrading>() is { } grading ? [grading.Material] : null!;
        set;
    }

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    /// <param name="lerpAmount">0 shows the day's colours, 1 those of the night.</param>
    public void SetLUTLerpAmount(float lerpAmount)
    {
        if (lerpAmount == lastLerpAmount)
            return;

        lastLerpAmount = lerpAmount;
        foreach (var material in TargetMaterials ?? [])
        {
            material.SetFloat(lerpAmountId, lerpAmount);
            material.SetInt(areValuesSetId, 1);
        }
    }

    public void IsDayWeatherChanged(bool newValue) => CheckWeathers();

    public void IsNightWeatherChanged(bool newValue) => CheckWeathers();

    /// <summary>
    /// Reports any entity with a weather, not just the two of interest. CheckWeathers reads those
    /// two itself, and Follow filters out events that change neither.
    /// </summary>
    public void WeatherChanged(CoreEntityId entityId, TemplateId newTemplateId) => CheckWeathers();

    public void WeatherRemoved(CoreEntityId entityId) => CheckWeathers();

    public void SeasonChanged(TemplateId newSeasonTemplateId)
    {
        if (season == newSeasonTemplateId)
            return;

        // The id must be stored before the checks, since SeasonNow reads it. Both times of day are
        // checked because either may be using the season's table.
        season = newSeasonTemplateId;
        CheckLUTDayChange();
        CheckLUTNightChange();
    }

    public void SeasonRemoved() => SeasonChanged(TemplateId.Empty);

    /// <summary>
    /// Emptying the ids makes the next weather or season count as new, so its tables are loaded
    /// again after the release.
    /// </summary>
    public override void CleanUp()
    {
        base.CleanUp();
        (dayWeather, nightWeather, season) = (TemplateId.Empty, TemplateId.Empty, TemplateId.Empty);
        dayTexture.Release();
        nightTexture.Release();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDayWeatherContextStateListener(this);
        listener.AddNightWeatherContextStateListener(this);
        listener.AddWeatherAnyStateListener(this);
        listener.AddSeasonContextStateListener(this);
    }

    void CheckWeathers()
    {
        // Two separate tests, as one event may find both weathers changed.
        if (Follow(ref dayWeather, Core.DayWeatherEntity))
            CheckLUTDayChange();
        if (Follow(ref nightWeather, Core.NightWeatherEntity))
            CheckLUTNightChange();
    }

    /// <summary>
    /// Compares and stores in one step: the result is true only if the id differs from the one
    /// shown, which is then overwritten. A missing entity and one without a weather both count as
    /// Empty.
    /// </summary>
    static bool Follow(ref TemplateId shown, CoreEntity? entity)
    {
        var weather = entity is { HasWeather: true } ? entity.Weather.TemplateId : TemplateId.Empty;
        if (weather == shown)
            return false;

        shown = weather;
        return true;
    }

    /// <summary>
    /// WeatherOf and SeasonNow give null for an empty id without asking the dictionary, so either
    /// side may be missing here.
    /// </summary>
    void CheckLUTDayChange() => Load(dayTexture, WeatherOf(dayWeather)?.LUTDayTexture, SeasonNow?.LUTDayTexture);

    void CheckLUTNightChange() =>
        Load(nightTexture, WeatherOf(nightWeather)?.LUTNightTexture, SeasonNow?.LUTNightTexture);

    WeatherViewSettings? WeatherOf(TemplateId weather) =>
        weather.IsEmpty() ? null : WeatherSettingsDictionary.GetObject(weather.value);

    SeasonViewSettings? SeasonNow => season.IsEmpty() ? null : SeasonSettingsDictionary.GetObject(season.value);

    // Loads the table of the weather or else that of the season. If there is neither, the last one stays.
    static void Load(HeldAsset<Texture> texture, AssetPath? ofWeather, AssetPath? ofSeason)
    {
        // A weather without a table of its own doesn't block the season's: if its path is empty,
        // the season's path is taken. With no season either, the default path is empty and nothing
        // is loaded.
        var path = ofWeather is { IsEmpty: false } own ? own : ofSeason ?? default;
        if (!path.IsEmpty)
            texture.Follow(Singletons.AssetLoaderService.GetAssetAsync<Texture>(path.path));
    }

    void Apply(PropertyId id, Texture? texture)
    {
        if (texture is null)
            return;

        foreach (var material in TargetMaterials ?? [])
        {
            material.SetTexture(id, texture);
            material.SetInt(areValuesSetId, 1);
        }
    }
}
