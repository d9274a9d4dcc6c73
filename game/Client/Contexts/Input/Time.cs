/*
 * Holds the clocks of the Input context, each as a single value for the context. Client time has
 * its own scale and a maximum delta, and is kept apart from simulation time, which has a tick
 * count and a fixed time per tick. Modifiers of the simulation time are the exception, as they sit
 * on entities.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Input, ContextComponent] public sealed class ClientDeltaTimeComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class ClientTimeComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class ClientTimeScaleComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class MaxClientDeltaTimeComponent : IComponent { public float Value; }
/// <summary>
/// A cap on the ticks of one frame keeps a slow frame from being followed by an even slower one
/// that catches up.
/// </summary>
[Input, ContextComponent] public sealed class MaxTicksPerFrameComponent : IComponent { public int Value; }
[Input, ContextComponent] public sealed class RemainingSimulationTimeComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class TickCountComponent : IComponent { public int Count; }
[Input, ContextComponent] public sealed class TimePerTickComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class SimulationDeltaTimeComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class SimulationTimeComponent : IComponent { public float Value; }
/// <summary>
/// The index is not primary, so several modifiers of the same type can exist at once, each on its
/// own entity.
/// </summary>
[Input] public sealed class SimulationTimeModifierComponent : IComponent { [EntityIndex] public ModifierType Type; public float Value; }
[Input, ContextComponent, GenerateStateListener] public sealed class SimulationTimeScaleComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class DeltaTimeComponent : IComponent { public float Value; }
[Input, ContextComponent] public sealed class TimeComponent : IComponent { public float Value; }
/// <summary>
/// ComponentName drops the Input prefix to match the entry UTCSeconds in the order list. A long can
/// count past 2,147,483,647 seconds, where an int would overflow.
/// </summary>
[Input, ComponentName("UTCSeconds"), ContextComponent] public sealed class InputUTCSecondsComponent : IComponent { public long Value; }
