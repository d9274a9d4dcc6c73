/*
 * Supplies the services for the day and night cycle, units, weather, loot, automatic defence and
 * statistics. Defaults without arguments are made with the record; the three that need contexts or
 * other services are made on first read and then kept.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed partial record SimulationServices
{
    public IDayFactory DayFactory { get; init; } = new DayFactory();
    public INightWavesFactory NightWavesFactory { get; init; } = new NightWavesFactory();
    /// <summary>
    /// Provides NoNightSystemsProvider unless the caller sets another when creating the record.
    /// </summary>
    public INightSystemsProvider NightSystemsProvider { get; init; } = new NoNightSystemsProvider();
    public INightModifierService NightModifierService { get; init; } = new NightModifierService();
    public IUnitFactory UnitFactory
    {
        // Both stat services and the physics service are read at this moment, and the factory is
        // made only once, with the instances found then.
        get =>
            field ??= new UnitFactory(
                CoreContext,
                MetaContext,
                StatContext,
                WalkSpeedStatService,
                TotalCooldownStatService,
                PhysicsService
            );
        init;
    }
    public IUnitSpawnService UnitSpawnService { get; init; } = new UnitSpawnService();
    public IWeatherFactory WeatherFactory { get; init; } = new WeatherFactory();
    public IWeatherService WeatherService { get; init; } = new WeatherService();
    public IDefeatService DefeatService { get; init; } = new DefeatService();
    public ILootDropService LootDropService { get; init; } = new LootDropService();
    public IAutoDefendAIService AutoDefendAiService
    {
        // AttackRangeService is the same instance that the combat services expose, so a
        // replacement set by the caller applies here too.
        get =>
            field ??= new AutoDefendAIService(
                CoreContext,
                MetaContext,
                CommandContext,
                SurvivorSpotService,
                AttackRangeService,
                BonusesService,
                SurvivorSpotMovementService
            );
        init;
    }
    public IStatisticsService StatisticsService
    {
        // Receives three contexts of the same simulation, so it must not be shared with a record
        // that has other Contexts.
        get => field ??= new StatisticsService(StatisticsContext, CoreContext, MetaContext, SurvivorService);
        init;
    }
}
