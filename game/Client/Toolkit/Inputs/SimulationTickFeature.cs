/*
 * Turns the simulation time of each frame into whole ticks of the core systems. The initializing
 * systems set the leftover time, the tick limit, the tick length and the frame count. Each frame
 * then adds the simulation delta to the leftover time, and the tick system spends it; this order
 * lets a frame's time be used in the same frame.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(InitializeRemainingSimulationTimeSystem),
    typeof(SetMaxTicksOnInitializeSystem),
    typeof(SetTimePerTickOnInitializeSystem),
    typeof(InitializeTickCountSystem),
    typeof(UpdateRemainingSimulationTimeSystem),
    typeof(TickCoreSystemsByRemainingSimulationTime),
    typeof(UpdateTickCountSystem)
)]
public sealed partial class SimulationTickFeature : Feature;

public sealed class InitializeRemainingSimulationTimeSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.SetRemainingSimulationTime(0);
}

public sealed class SetMaxTicksOnInitializeSystem(InputContext input, TickTimeConfig config) : IInitializeSystem
{
    public void Initialize() => input.SetMaxTicksPerFrame(config.maxTicks);
}

public sealed class SetTimePerTickOnInitializeSystem(InputContext input, TickTimeConfig config) : IInitializeSystem
{
    public void Initialize() => input.SetTimePerTick(config.timePerTick);
}

public sealed class InitializeTickCountSystem(InputContext input) : IInitializeSystem
{
    public void Initialize()
    {
        // A count that is already there is kept, so initializing again does not start it over.
        if (!input.HasTickCount)
            input.SetTickCount(0);
    }
}

public sealed class UpdateRemainingSimulationTimeSystem(InputContext input) : IExecuteSystem
{
    public void Execute() =>
        input.ReplaceRemainingSimulationTime(input.RemainingSimulationTime.Value + input.SimulationDeltaTime.Value);
}

/// <summary>
/// Spends simulation time in whole ticks. A frame that uses up its budget drops what is left, so a slow machine falls
/// behind instead of piling up ticks.
/// </summary>
public sealed class TickCoreSystemsByRemainingSimulationTime(
    InputContext input,
    ISystem simulationSystems,
    ISystem debugSystems
) : IExecuteSystem
{
    /// <summary>
    /// Groups both systems, so that in each tick they execute together before their cleanup.
    /// </summary>
    readonly Feature tick = new(simulationSystems, debugSystems);

    public void Execute()
    {
        // Rounded up, so any scale above 0 allows at least one tick if the maximum is positive:
        // 1.5 times 3 gives 5. A scale of 0 gives no ticks, and the leftover time is then cleared
        // below.
        var budget = (int)MathF.Ceiling(input.SimulationTimeScale.Value * input.MaxTicksPerFrame.Value);
        var timePerTick = input.TimePerTick.Value;
        var ticks = 0;
        // With 0.625 seconds left, 0.25 per tick and budget to spare, two ticks run and 0.125 is
        // carried into the next frame.
        for (; ticks < budget && input.RemainingSimulationTime.Value >= timePerTick; ticks++)
        {
            // Paid before the tick runs, so the systems inside it see the time that remains after
            // them.
            input.ReplaceRemainingSimulationTime(input.RemainingSimulationTime.Value - timePerTick);
            tick.Execute();
            tick.Cleanup();
        }
        if (ticks >= budget)
            input.ReplaceRemainingSimulationTime(0);
    }
}

/// <summary>Counts frames; the simulation counts its own ticks.</summary>
public sealed class UpdateTickCountSystem(InputContext input) : IExecuteSystem
{
    public void Execute() => input.ReplaceTickCount(input.HasTickCount ? input.TickCount.Count + 1 : 0);
}
