using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Children(
    // What the server has pushed is applied before any rule reads it.
    typeof(Update.UpdateFeature),
    // The clock and the account come before the world.
    typeof(Meta.MetaFeatures),
    // The world moves by one step.
    typeof(Core.CoreFeatures),
    // Replies and wishes act on a finished world. What they create is first handled by Core in the next tick.
    typeof(Command.CommandFeatures),
    // The statistics record what the world and the commands did.
    typeof(Statistics.StatisticsFeatures),
    // Numbers with modifiers are recomputed for the next tick.
    typeof(Stat.StatContextFeatures)
)]
public sealed partial class DunmarrowSimulation : Feature
{
    public const int TicksPerSecond = 30;

    /// <summary>
    /// Builds a simulation from whose ticks no exception escapes: it is logged, and the tick goes on
    /// with the next entity or system. A tick that broke off would never clear its commands.
    /// </summary>
    public static DunmarrowSimulation Create(SimulationServices services)
    {
        var simulation = DunmarrowSimulationFactory.Create(services);
        simulation.OnFailure = (system, exception) =>
            services.Log.Exception(
                new DebugException($"{system.GetType().Name} failed: {exception.Message}", exception)
            );
        simulation.Flatten();
        return simulation;
    }

    public static DunmarrowSimulation Start(SimulationServices services)
    {
        var simulation = Create(services);
        simulation.Initialize();
        return simulation;
    }

    public void Tick()
    {
        Execute();
        Cleanup();
    }
}
