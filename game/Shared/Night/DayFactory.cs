/*
 * Puts the village's date, clock and phase in place. CreateDay builds a date from a config and
 * then opens a night, a day or neither, while StartDay moves an existing village on to its day.
 * Both go through BeginDay and SetClock, and both need a village entity, because date, day and
 * night are tied to it by dependencies.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Sets date and time of the village.</summary>
public interface IDayFactory
{
    void CreateDay(
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    );

    void StartDay(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId dayWeatherTemplateId,
        TemplateId forecastWeatherTemplateId,
        int dayStartUtcSeconds,
        int gameTimeOffset,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    );

    void CreateDateWithoutDay(
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    );
}

public sealed class DayFactory : IDayFactory
{
    public void CreateDay(
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    )
    {
        CreateDateWithoutDay(coreContext, metaContext, dayConfig, gameTimeService, utcTimeService);
        // A config with night info resumes that night. Without it, a village that needs repair
        // gets a date but no day, so neither phase is running afterwards.
        if (dayConfig.nightInfo is { } night)
            coreContext.BeginNight(night).ReplaceDependency(coreContext.VillageEntity!.id);
        else if (!coreContext.VillageEntity!.IsVillageNeedsRepair)
            BeginDay(coreContext);
    }

    public void StartDay(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId dayWeatherTemplateId,
        TemplateId forecastWeatherTemplateId,
        int dayStartUtcSeconds,
        int gameTimeOffset,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    )
    {
        var village = coreContext.VillageEntity!;
        coreContext.ForgetOutcome();
        // An empty template id means "leave the weather as it is". RetryNightSystem passes two
        // empty ids for that reason. A missing weather entity is skipped too.
        if (!dayWeatherTemplateId.IsEmpty())
            coreContext.DayWeatherEntity?.ReplaceWeather(dayWeatherTemplateId);
        if (!forecastWeatherTemplateId.IsEmpty())
            coreContext.ForecastWeatherEntity?.ReplaceWeather(forecastWeatherTemplateId);

        BeginDay(coreContext);
        if (village.HasDayStoppedUtcSeconds)
            village.RemoveDayStoppedUtcSeconds();
        SetClock(coreContext, metaContext, dayStartUtcSeconds, gameTimeOffset, gameTimeService);
        coreContext.ActivateWeather(coreContext.DayWeatherEntity);
        // A date that already has a dependency keeps it; only an unattached one is tied to the
        // village here.
        if (coreContext.DateEntity is { HasDependency: false } date)
            date.AddDependency(village.id);
    }

    public void CreateDateWithoutDay(
        CoreContext coreContext,
        MetaContext metaContext,
        DayConfig dayConfig,
        IGameTimeService gameTimeService,
        IUtcTimeService utcTimeService
    )
    {
        coreContext.SetDate(dayConfig.number).AddDependency(coreContext.VillageEntity!.id);
        SetClock(coreContext, metaContext, dayConfig.dayStartUtcSeconds, dayConfig.gameTimeOffset, gameTimeService);
        // The game time is worked out from the context, so it comes after SetClock has stored the
        // day's start, offset and maximum.
        coreContext.ReplaceGameTime(
            new(gameTimeService.CalculateGameTimeSeconds(coreContext, metaContext, utcTimeService))
        );
    }

    /// <summary>
    /// Setting the flag makes DayEntity available, so it must come before the dependency.
    /// </summary>
    static void BeginDay(CoreContext core)
    {
        core.IsDay = true;
        core.DayEntity!.ReplaceDependency(core.VillageEntity!.id);
    }

    static void SetClock(CoreContext core, MetaContext meta, int startUtcSeconds, int offset, IGameTimeService time)
    {
        var village = core.VillageEntity!;
        core.ReplaceDayStartUtcSeconds(village, startUtcSeconds);
        core.ReplaceGameTimeOffset(village, offset);
        // Comes last because GetMaxGameTime is handed the context, which by now holds the new
        // start and offset.
        core.ReplaceMaxGameTime(village, time.GetMaxGameTime(core, meta));
    }
}
