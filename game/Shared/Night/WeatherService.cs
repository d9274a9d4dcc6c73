/*
 * Creates weather entities and sets up a day's weather and forecast from its settings. The factory
 * attaches just the template; the caller adds the flag that gives the entity its role.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IWeatherFactory
{
    CoreEntity Create(TemplateId weatherTemplateId, CoreContext coreContext, MetaContext metaContext);
}

public sealed class WeatherFactory : IWeatherFactory
{
    public CoreEntity Create(TemplateId weatherTemplateId, CoreContext coreContext, MetaContext metaContext)
    {
        var weather = coreContext.CreateEntity();
        weather.AddWeather(weatherTemplateId);
        return weather;
    }
}

public interface IWeatherService
{
    void UpdateDayWeather(
        IWeatherFactory weatherFactory,
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig
    );
}

public sealed class WeatherService : IWeatherService
{
    public void UpdateDayWeather(
        IWeatherFactory weatherFactory,
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig
    )
    {
        // The old roles are cleared first, so that the entities created below take them over
        // alone. Night weather gets no successor here, since the start of a night creates it when
        // there is none.
        coreContext.IsDayWeather = coreContext.IsNightWeather = coreContext.IsForecastWeather = false;
        Create(dayConfig.weather).IsDayWeather = true;
        Create(dayConfig.forecastWeather).IsForecastWeather = true;

        CoreEntity Create(TemplateId templateId)
        {
            // The weather is destroyed together with its village, and its weapon with the weather.
            var weather = weatherFactory.Create(templateId, coreContext, metaContext);
            // Without a village the weather has no parent and is not destroyed along with one.
            if (coreContext.VillageEntity is { } village)
                weather.AddDependency(village.id);
            return weather;
        }
    }
}
