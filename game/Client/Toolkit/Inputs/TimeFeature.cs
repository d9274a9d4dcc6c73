/*
 * Keeps the clocks that the rest of the game reads. The unscaled feature takes the frame's delta
 * and the UTC second from their services; the client feature scales and limits that delta; the
 * simulation features build on the result. Values pass between the systems through the input
 * context, so a system must come after the one whose value it reads.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(UnscaledTimeFeature),
    typeof(ClientTimeFeature),
    typeof(SimulationTimeFeature),
    typeof(SimulationTickFeature)
)]
public sealed partial class TimeFeature : Feature;

[Children(
    typeof(InitializeTimeSystem),
    typeof(InitializeUtcSecondsSystem),
    typeof(UpdateDeltaTimeSystem),
    typeof(IncreaseUtcSecondsSystem),
    typeof(IncreaseTimeByNewDeltaTimeSystem)
)]
public sealed partial class UnscaledTimeFeature : Feature;

public sealed class InitializeTimeSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.SetTime(0);
}

/// <summary>
/// Gives the context its first UTC second. Without it, IncreaseUtcSecondsSystem would do nothing.
/// </summary>
public sealed class InitializeUtcSecondsSystem(InputContext input, IUtcTimeService utcTimeService) : IInitializeSystem
{
    public void Initialize() => input.SetUTCSeconds(utcTimeService.NowInSeconds);
}

public sealed class UpdateDeltaTimeSystem(InputContext input, ITimeProvider timeProvider) : IExecuteSystem
{
    public void Execute() => input.ReplaceDeltaTime(timeProvider.DeltaTime);
}

public sealed class IncreaseUtcSecondsSystem(InputContext input, IUtcTimeService utcTimeService) : IExecuteSystem
{
    // Systems that work once a second wake on this replacement.
    public void Execute()
    {
        var now = utcTimeService.NowInSeconds;
        // Replaces only on a change, so that reactive systems do not wake in each frame. A jump
        // from 100 to 103 wakes them once, not three times, and a clock that is set back counts as
        // a change too.
        if (input.HasUTCSeconds && input.UTCSeconds.Value != now)
            input.ReplaceUTCSeconds(now);
    }
}

public sealed class IncreaseTimeByNewDeltaTimeSystem(InputContext input) : IExecuteSystem
{
    /// <summary>
    /// Adds the raw delta, so this time, unlike the client time, includes the full length of a
    /// stall.
    /// </summary>
    public void Execute() => input.ReplaceTime(input.Time.Value + input.DeltaTime.Value);
}

[Children(
    typeof(InitializeClientTimeSystem),
    typeof(InitializeClientTimeScaleSystem),
    typeof(InitializeMaxClientDeltaTimeSystem),
    typeof(UpdateClientDeltaTimeSystem),
    typeof(LimitClientDeltaTimeSystem),
    typeof(UpdateClientTimeSystem)
)]
public sealed partial class ClientTimeFeature : Feature;

public sealed class InitializeClientTimeSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.SetClientTime(0);
}

public sealed class InitializeClientTimeScaleSystem(InputContext input) : IInitializeSystem
{
    public void Initialize() => input.SetClientTimeScale(1);
}

public sealed class InitializeMaxClientDeltaTimeSystem(InputContext input, TickTimeConfig config) : IInitializeSystem
{
    public void Initialize() => input.SetMaxClientDeltaTime(config.maxClientDeltaTime);
}

/// <summary>
/// Must run before the limit, which then applies to the scaled delta: 0.3 at a scale of 2 is 0.6,
/// and a maximum of 0.5 cuts it to 0.5.
/// </summary>
public sealed class UpdateClientDeltaTimeSystem(InputContext input) : IExecuteSystem
{
    public void Execute()
    {
        // Stops with a message that names the missing component and gives the entity count, to
        // help find a context that was not initialized.
        if (!input.HasClientTimeScale)
            throw new InvalidOperationException(
                $"ClientTimeScale does not exist in Input Context, totalEntities: {input.count}"
            );

        input.ReplaceClientDeltaTime(input.DeltaTime.Value * input.ClientTimeScale.Value);
    }
}

/// <summary>A stall of any length counts as one long frame; the rest of it is lost.</summary>
public sealed class LimitClientDeltaTimeSystem(InputContext input) : IExecuteSystem
{
    public void Execute()
    {
        if (input.ClientDeltaTime.Value > input.MaxClientDeltaTime.Value)
            input.ReplaceClientDeltaTime(input.MaxClientDeltaTime.Value);
    }
}

/// <summary>
/// Runs after the limit, so the client time never grows by more than the maximum in one frame.
/// </summary>
public sealed class UpdateClientTimeSystem(InputContext input) : IExecuteSystem
{
    public void Execute() => input.ReplaceClientTime(input.ClientTime.Value + input.ClientDeltaTime.Value);
}
