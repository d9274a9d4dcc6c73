/*
 * Passes the template id of one chosen weather on to string views. Initialize listens for the one
 * context flag that matches the target. When that flag changes, FollowWeather ties the weather
 * listener to the entity now in that role, and its WeatherChanged and WeatherRemoved then write
 * the views. The extension at the end is shared with WeatherEffectsUI.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public enum WeatherViewTarget
{
    ActiveWeather,
    DayWeather,
    NightWeather,
    ForecastWeather,
}

/// <summary>Tells its views the template id of one of the weathers.</summary>
public sealed class WeatherViewBehaviour
    : UIListenerBaseBehaviour,
        IActiveWeatherContextStateListener,
        IDayWeatherContextStateListener,
        INightWeatherContextStateListener,
        IForecastWeatherContextStateListener,
        IWeatherStateListener
{
    public StringViews weatherTemplateIdViews = new();
    public WeatherViewTarget weatherViewTarget;

    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;

    /// <summary>
    /// The flag's new value isn't needed: the context is asked for the entity, and null means that
    /// the role is vacant.
    /// </summary>
    public void IsActiveWeatherChanged(bool newValue) => listener.FollowWeather(Core.ActiveWeatherEntity, this);

    public void IsDayWeatherChanged(bool newValue) => listener.FollowWeather(Core.DayWeatherEntity, this);

    public void IsNightWeatherChanged(bool newValue) => listener.FollowWeather(Core.NightWeatherEntity, this);

    public void IsForecastWeatherChanged(bool newValue) => listener.FollowWeather(Core.ForecastWeatherEntity, this);

    public void WeatherChanged(TemplateId newTemplateId) => weatherTemplateIdViews.Value = newTemplateId.value;

    public void WeatherRemoved() => weatherTemplateIdViews.Value = "";

    protected override void BeforeInitialize() => weatherTemplateIdViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        // Only one registration is made, so of the four flag callbacks just the matching one is
        // subscribed. The target is read here alone, and a later change to it has no effect until
        // Initialize runs again.
        if (weatherViewTarget == WeatherViewTarget.ActiveWeather)
            listener.AddActiveWeatherContextStateListener(this);
        else if (weatherViewTarget == WeatherViewTarget.DayWeather)
            listener.AddDayWeatherContextStateListener(this);
        else if (weatherViewTarget == WeatherViewTarget.NightWeather)
            listener.AddNightWeatherContextStateListener(this);
        else
            listener.AddForecastWeatherContextStateListener(this);
    }
}

static class WeatherListening
{
    /// <summary>
    /// Being an extension on a nullable handle, it may be called without a listener and then does
    /// nothing. A null weather drops the listener instead of leaving it on the former entity.
    /// </summary>
    public static void FollowWeather(this IListenerHandle? handle, CoreEntity? weather, IWeatherStateListener view)
    {
        if (weather is null)
            handle?.TryRemoveWeatherStateListener();
        else
            handle?.ReplaceWeatherStateListener(weather.id, view);
    }
}
