namespace Wrenfield.Dunmarrow.DMShared;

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
        if (!dayWeatherTemplateId.IsEmpty())
            coreContext.DayWeatherEntity?.ReplaceWeather(dayWeatherTemplateId);
        if (!forecastWeatherTemplateId.IsEmpty())
            coreContext.ForecastWeatherEntity?.ReplaceWeather(forecastWeatherTemplateId);

        BeginDay(coreContext);
        SetClock(coreContext, metaContext, dayStartUtcSeconds, gameTimeOffset, gameTimeService);
        coreContext.ActivateWeather(coreContext.DayWeatherEntity);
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
        coreContext.ReplaceGameTime(
            new(gameTimeService.CalculateGameTimeSeconds(coreContext, metaContext, utcTimeService))
        );
    }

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
        core.ReplaceMaxGameTime(village, time.GetMaxGameTime(core, meta));
    }
}

/// <summary>The steps between day and night that several commands share.</summary>
static class NightTransitions
{
    public static CoreEntity BeginNight(this CoreContext core, NightInfo night)
    {
        core.ReplaceNight(
            night.id,
            night.unitModifiers,
            night.survivorModifiers,
            night.spawnModifiers,
            night.powerRating,
            night.difficultyIndex,
            night.powerRatingRequirement,
            night.storyTemplateId,
            night.nightIndex,
            night.nightType
        );
        return core.NightEntity!;
    }

    public static void ForgetOutcome(this CoreContext core)
    {
        core.WinEntity?.IsDestroy = true;
        core.DefeatEntity?.IsDestroy = true;
    }

    public static void ActivateWeather(this CoreContext core, CoreEntity? weather)
    {
        core.ActiveWeatherEntity?.IsActiveWeather = false;
        weather?.IsActiveWeather = true;
    }

    /// <summary>
    /// Clears the board after a night. What nobody picked up is lost, and the light is worked out anew.
    /// </summary>
    public static void ClearBattlefield(this CoreContext core)
    {
        foreach (var loot in core.GetGroup(CoreMatcher.LootDrop))
            loot.IsDestroy = true;
        core.LightFieldEntity?.IsLightFieldDirty = true;
    }
}
