using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        TickDelayedWaveSpawnWithoutDependencyOnWaveSystem
        AddWaveSpawnOnDelayedWaveTimerFinishedSystem
        IncreaseTotalWavesSpawnedOnWaveSpawnAddedSystem
        LoadUnitGroupsForWaveSystem
        CheckForWaveClearOnPartOfWaveDiedSystem
        DestroyDeadWaveSystem
        SetWaveToDeadIfAllEnemiesAreKilledSystem
        ReduceCooldownOfAllWavesWithoutDependencyAfterWaveDeathSystem
        RemoveDependencyOnDeadAddedSystem
        RemoveDependencyOnWaveOnWaveSpawnAddedSystem
        RemoveRemainingWaveSpawnComponentsOnWaveSpawnRemovedSystem
        """
)]
public sealed partial class WaveSpawnFeature : Feature;

[Children(
    """
        UpdateUnitGroupSpawnDelaysOnLastUnitFlaggedDeadSystem
        TickDelayedUnitGroupSystem
        AddUnitGroupOnDelayedUnitGroupTimerFinishedSystem
        LoadSpawnerForUnitGroupSystem
        """
)]
public sealed partial class UnitGroupFeature : Feature;

[Children(
    """
        TickDelayedSpawnsSystem
        SpawnSystem
        """
)]
public sealed partial class SpawnFeature : Feature;
