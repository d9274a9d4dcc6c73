/*
 * Covers three ways to gain resources in the Core context: gathering by a survivor, crops that
 * grow, and harvests bound to real time. Gathering and growing run on GameTime, while real-time
 * harvests count seconds. Progress, pause and completion are separate components that do not
 * update each other.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener, GenerateEventListener]
public sealed class BeingGatheredComponent : IComponent { public GameTime StartTime; public GameTime EndTime; public Income GatherIncome; }
[Core] public sealed class GatherableResourceComponent : IComponent;
[Core, GenerateStateListener] public sealed class GatherResourceFinishedComponent : IComponent;
[Core, GenerateStateListener, GenerateEventListener] public sealed class GatherResourcePausedComponent : IComponent;
[Core, GenerateStateListener] public sealed class RemainingGatherResourceTimeComponent : IComponent { public GameTime Value; }
/// <summary>
/// Sits on the survivor and points to the building; the primary index leads back from a building to
/// its gatherer.
/// </summary>
[Core, GenerateStateListener] public sealed class SurvivorIsGatheringComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId BuildingEntityId; }
[Core, GenerateStateListener] public sealed class AccumulatedStoredIncomeComponent : IComponent { public Income Value; }
[Core, GenerateStateListener] public sealed class EnergyHarvestableComponent : IComponent;
[Core, GenerateStateListener] public sealed class GrowingFinishedComponent : IComponent;
/// <summary>
/// Growth has a start and an end, while the grown and finished states are separate flags, so
/// passing EndTime changes nothing until some code adds them.
/// </summary>
[Core, GenerateStateListener] public sealed class GrowingStateComponent : IComponent { public GameTime StartTime; public GameTime EndTime; }
[Core, GenerateStateListener] public sealed class GrownStateComponent : IComponent;
[Core, GenerateStateListener, GenerateEventListener] public sealed class HarvestableComponent : IComponent;
[Core, GenerateStateListener] public sealed class MaxIncomeCapReachedComponent : IComponent;
/// <summary>
/// A moment in UTC seconds, not a GameTime, so freezing or skipping game time does not move it.
/// RemainingRealTimeSecondsComponent is a length in the same unit.
/// </summary>
[Core] public sealed class LastRealTimeHarvestedUtcSecondsComponent : IComponent { public long Value; }
[Core, GenerateStateListener, GenerateEventListener]
public sealed class RealTimeHarvestableComponent : IComponent { public int RealtimeHarvestingDurationSeconds; public Income RealtimeHarvestIncome; }
[Core, GenerateStateListener] public sealed class RealTimeHarvestReadyComponent : IComponent;
[Core, GenerateStateListener] public sealed class RemainingRealTimeSecondsComponent : IComponent { public long Value; }
[Core] public sealed class StoredIncomeComponent : IComponent { public Income Value; }
