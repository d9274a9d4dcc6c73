/*
 * Describes enemy spawning from waves down to unit groups and single spawns, and the nodes where
 * they appear. Delayed versions carry a wait, and the versions without one describe the spawn
 * itself. Waves can depend on other waves, and kill counters record progress towards finishing
 * one.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core] public sealed class DelayedSpawnComponent : IComponent { public SpawnTimingInfo SpawnTimingInfo; }
[Core, GenerateStateListener, GenerateAnyStateListener]
public sealed class SpawnableUnitComponent : IComponent { [PrimaryEntityIndex] public TemplateId UnitToSpawn; public SubUnitTypes SubUnitType; }
[Core] public sealed class SpawnComponent : IComponent { public SpawnInfo SpawnInfo; }
[Core] public sealed class SpawnNodeComponent : IComponent { public Vector2 Position; public float Angle; public float DistanceToCenter; }
[Core] public sealed class SpawnNodeIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
/// <summary>
/// Has the same ids as UnitGroupComponent plus the wait, so both ids must be carried over when the
/// group is released.
/// </summary>
[Core] public sealed class DelayedUnitGroupComponent : IComponent { public UnitGroupId ID; public SpawnAreaId SpawnAreaId; public long SpawnDelay; }
[Core, GenerateEventListener] public sealed class UnitGroupComponent : IComponent { public UnitGroupId ID; public SpawnAreaId SpawnAreaId; }
[Core] public sealed class DelayedWaveSpawnComponent : IComponent { public WaveId ID; public int SpawnDelay; }
/// <summary>
/// Indexed without being primary, so several entries can wait on one wave and be found from it;
/// PartOfWaveComponent has no index for that search.
/// </summary>
[Core] public sealed class DependencyOnWaveComponent : IComponent { [EntityIndex] public CoreEntityId Value; }
[Core] public sealed class PartOfWaveComponent : IComponent { public CoreEntityId Value; }
[Core] public sealed class SpawnAfterDeathOfWaveComponent : IComponent;
[Core] public sealed class SpawnWithWaveComponent : IComponent;
[Core] public sealed class TotalWavesSpawnedComponent : IComponent { public int Count; }
/// <summary>
/// With Value at 7 and MaxEnemiesToKill at 10, 3 kills remain. The type does not cap Value.
/// </summary>
[Core] public sealed class WaveKilledCounterComponent : IComponent { public int Value; public int MaxEnemiesToKill; }
[Core, GenerateEventListener] public sealed class WaveSpawnComponent : IComponent { public WaveId ID; }
