/*
 * Adds the services for days, night waves, units, weather, defeat and loot to SimulationServices.
 * They are init-only and have no default, so a run without night systems can leave them null.
 */
namespace Wrenfield.Dunmarrow.DMShared;

#pragma warning disable CS8618 // A service without a class yet stays empty.

public sealed partial record SimulationServices
{
    public IDayFactory DayFactory { get; init; }
    public INightWavesFactory NightWavesFactory { get; init; }
    public INightSystemsProvider NightSystemsProvider { get; init; }
    public INightModifierService NightModifierService { get; init; }
    public IUnitFactory UnitFactory { get; init; }
    public IUnitSpawnService UnitSpawnService { get; init; }
    public IWeatherFactory WeatherFactory { get; init; }
    public IWeatherService WeatherService { get; init; }
    public IDefeatService DefeatService { get; init; }
    public ILootDropService LootDropService { get; init; }
    /// <summary>
    /// The name uses Ai where the type uses AI.
    /// </summary>
    public IAutoDefendAIService AutoDefendAiService { get; init; }
    public IStatisticsService StatisticsService { get; init; }
}
