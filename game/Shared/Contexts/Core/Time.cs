/*
 * Keeps several clocks side by side: simulation ticks, in-game time and real time in UTC seconds.
 * Context-level components hold the current tick, game time and date along with pause and freeze
 * flags, while entity-level ones hold start and end points for timers and scheduled events. Values
 * from different clocks must be converted before they are compared.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, ContextComponent, GenerateStateListener] public sealed class DateComponent : IComponent { public int Day; }
[Core, ContextComponent, GenerateStateListener] public sealed class DayComponent : IComponent;
[Core, Unique, GenerateAnyStateListener] public sealed class EveningComponent : IComponent;
[Core, Unique] public sealed class DayStartUtcSecondsComponent : IComponent { public int Value; }
[Core] public sealed class DayStoppedUtcSecondsComponent : IComponent { public int Value; }
[Core, ContextComponent, GenerateStateListener] public sealed class FreezeTimeComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class GameTimeComponent : IComponent { public GameTime Value; }
[Core, Unique, GenerateAnyStateListener] public sealed class GameTimeOffsetComponent : IComponent { public int Value; }
[Core, Unique, GenerateAnyStateListener] public sealed class MaxGameTimeComponent : IComponent { public GameTime Value; }
[Core] public sealed class EndedComponent : IComponent;
[Core, GenerateStateListener] public sealed class RemainingTimeUntilEndComponent : IComponent { public long UtcSeconds; }
[Core, GenerateStateListener] public sealed class RemainingTimeUntilStartComponent : IComponent { public long UtcSeconds; }
[Core, GenerateStateListener] public sealed class StartedComponent : IComponent;
/// <summary>
/// A real-time window, for things that go on while the simulation is not ticking;
/// StartEndTimeComponent is the tick-based counterpart.
/// </summary>
[Core, GenerateStateListener] public sealed class StartEndRealTimeComponent : IComponent { public long StartUtcSeconds; public long EndUtcSeconds; }
[Core, ContextComponent, GenerateStateListener] public sealed class PauseComponent : IComponent;
[Core, ContextComponent] public sealed class TickComponent : IComponent { public long CurrentTick; }
/// <summary>
/// Separate from FinishedTimeComponent, so a finished timer without this marker is not asking for
/// its entity to be destroyed.
/// </summary>
[Core] public sealed class DestroyOnTimerFinishedComponent : IComponent;
[Core] public sealed class FinishedTimeComponent : IComponent;
/// <summary>
/// Start 100 and end 160 span 60 ticks, not 60 seconds. Nothing here checks that the end follows
/// the start.
/// </summary>
[Core] public sealed class StartEndTimeComponent : IComponent { public long StartTick; public long EndTick; }
/// <summary>
/// Both fields change together: building a new instance just to alter Amount resets
/// RechargeStartTime to 0 unless it is copied.
/// </summary>
[Core, ContextComponent, GenerateStateListener] public sealed class EnergyTimeSkipComponent : IComponent { public int Amount; public long RechargeStartTime; }
