namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// What one simulation's systems can ask for by type and name in their constructors. Here is what comes from outside.
/// Each area's own services are in <c>Wiring/</c>; they are made on first use, unless the caller has set its own.
/// </summary>
public sealed partial record SimulationServices
{
    public Contexts Contexts { get; init; } = new();
    public CoreContext CoreContext => Contexts.core;
    public MetaContext MetaContext => Contexts.meta;
    public CommandContext CommandContext => Contexts.command;
    public StatContext StatContext => Contexts.stat;
    public StatisticsContext StatisticsContext => Contexts.statistics;
    public UpdateContext UpdateContext => Contexts.update;

    public required IUtcTimeService UtcTimeService { get; init; }
    public required ILog Log { get; init; }
    public required IAssert Assert { get; init; }
    public required IDependencyProvider<IBalanceValuesProvider> BalanceValuesProvider { get; init; }
    public required IRandomNumberService RandomNumberService { get; init; }
}
