namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    """
        InitializeSimulationTimeSystem
        InitializeSimulationTimeScaleSystem
        UpdateSimulationTimeScaleOnTimeModifierAddedOrRemoved
        UpdateSimulationDeltaTimeSystem
        UpdateSimulationTimeSystem
        """
)]
public sealed partial class SimulationTimeFeature : Feature;

public sealed class InitializeSimulationTimeSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.SetSimulationTime(0);
}

public sealed class InitializeSimulationTimeScaleSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.SetSimulationTimeScale(1);
}

/// <summary>The last modifier that sets the scale wins; without one, (1 + the added) times the multiplied.</summary>
public sealed class UpdateSimulationTimeScaleOnTimeModifierAddedOrRemoved(InputContext input)
    : ReactiveSystem<InputEntity>(input.CreateCollector(InputMatcher.SimulationTimeModifier.AddedOrRemoved()))
{
    readonly IGroup<InputEntity> modifiers = input.GetGroup(InputMatcher.SimulationTimeModifier);

    protected override void Execute(List<InputEntity> entities)
    {
        var (sum, product, set) = (1f, 1f, (float?)null);
        foreach (var entity in modifiers)
        {
            var modifier = entity.SimulationTimeModifier;
            if (modifier.Type == ModifierType.Additive)
                sum += modifier.Value;
            else if (modifier.Type == ModifierType.Multiply)
                product *= modifier.Value;
            else
                set = modifier.Value;
        }
        input.ReplaceSimulationTimeScale(set ?? sum * product);
    }
}

public sealed class UpdateSimulationDeltaTimeSystem(InputContext input) : IExecuteSystem
{
    public void Execute() =>
        input.ReplaceSimulationDeltaTime(input.ClientDeltaTime.Value * input.SimulationTimeScale.Value);
}

public sealed class UpdateSimulationTimeSystem(InputContext input) : IExecuteSystem
{
    public void Execute() => input.ReplaceSimulationTime(input.SimulationTime.Value + input.SimulationDeltaTime.Value);
}

[Children(
    """
        InitializeRemainingSimulationTimeSystem
        SetMaxTicksOnInitializeSystem
        SetTimePerTickOnInitializeSystem
        InitializeTickCountSystem
        UpdateRemainingSimulationTimeSystem
        TickCoreSystemsByRemainingSimulationTime
        UpdateTickCountSystem
        """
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
    readonly Feature tick = new(simulationSystems, debugSystems);

    public void Execute()
    {
        var budget = (int)MathF.Ceiling(input.SimulationTimeScale.Value * input.MaxTicksPerFrame.Value);
        var timePerTick = input.TimePerTick.Value;
        var ticks = 0;
        for (; ticks < budget && input.RemainingSimulationTime.Value >= timePerTick; ticks++)
        {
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
