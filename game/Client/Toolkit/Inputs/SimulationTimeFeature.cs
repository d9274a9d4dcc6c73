/*
 * Derives the simulation's own clock from the client's. Modifier entities set the time scale, the
 * scale turns the client delta into the simulation delta, and that delta is added to the
 * simulation time. The systems depend on this order, because each reads what the one before has
 * written.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(InitializeSimulationTimeSystem),
    typeof(InitializeSimulationTimeScaleSystem),
    typeof(UpdateSimulationTimeScaleOnTimeModifierAddedOrRemoved),
    typeof(UpdateSimulationDeltaTimeSystem),
    typeof(UpdateSimulationTimeSystem)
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
    /// <summary>
    /// The scale is worked out from the whole group at each change, not from the changed entities
    /// alone, so a removed modifier leaves no trace.
    /// </summary>
    readonly IGroup<InputEntity> modifiers = input.GetGroup(InputMatcher.SimulationTimeModifier);

    protected override void Execute(List<InputEntity> entities)
    {
        // The neutral start values give a scale of 1 when there are no modifiers. Additive 0.5 and
        // 0.25 with a multiplier of 2 give (1 + 0.75) * 2 = 3.5.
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
        // A set value of 0 wins too, since only null falls back to the computed scale.
        input.ReplaceSimulationTimeScale(set ?? sum * product);
    }
}

public sealed class UpdateSimulationDeltaTimeSystem(InputContext input) : IExecuteSystem
{
    /// <summary>
    /// The client delta is already scaled and limited, so both scales apply: 0.1 at a simulation
    /// scale of 2 gives 0.2.
    /// </summary>
    public void Execute() =>
        input.ReplaceSimulationDeltaTime(input.ClientDeltaTime.Value * input.SimulationTimeScale.Value);
}

public sealed class UpdateSimulationTimeSystem(InputContext input) : IExecuteSystem
{
    public void Execute() => input.ReplaceSimulationTime(input.SimulationTime.Value + input.SimulationDeltaTime.Value);
}
