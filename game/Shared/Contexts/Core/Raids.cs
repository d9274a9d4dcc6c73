/*
 * Stores the state of a raid from matchmaking and preparation through the running attack to its
 * result. Deadlines are kept as absolute UTC seconds, with the remaining seconds in separate
 * components that a system has to refresh. Resource figures for the start, the present and the
 * totals also sit in separate components, so moving loot means updating each affected figure.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener] public sealed class AvailableCountComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class CurrentAvailableCountComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class AttackingPlayerCurrentResourcesComponent : IComponent { public ResourceConfig Value; }
/// <summary>
/// Separate from AttackingPlayerCurrentResourcesComponent so the starting figure can stay fixed
/// while the current one moves. If ResourceConfig is a class, giving both the same instance would
/// defeat that.
/// </summary>
[Core] public sealed class AttackingPlayerStartResourcesComponent : IComponent { public ResourceConfig Value; }
[Core, GenerateStateListener] public sealed class AttackingPlayerStorageComponent : IComponent { public ResourceConfig Value; }
[Core, GenerateStateListener] public sealed class AttackingPlayerTotalCollectedResourcesComponent : IComponent { public ResourceConfig Value; }
[Core, GenerateStateListener] public sealed class AvailableRaidResourcesComponent : IComponent { public ResourceConfig Value; }
[Core] public sealed class AvailableStartRaidResourcesComponent : IComponent { public ResourceConfig Value; }
[Core, ContextComponent, GenerateStateListener] public sealed class MatchmakingCostsComponent : IComponent { public Costs Value; }
/// <summary>
/// A moment, not a duration: with an end of 1000 and a clock at 970, 30 seconds remain.
/// </summary>
[Core, GenerateStateListener] public sealed class PrepareRaidComponent : IComponent { public long PreparationEndUtcSeconds; }
/// <summary>
/// The dictionary is null until assigned, and reading a missing building through the indexer
/// throws, so use TryGetValue where a building may have no entry.
/// </summary>
[Core] public sealed class RaidAvailableRaidResourcesForBuildingsComponent : IComponent { public Dictionary<BuildingId, ResourceConfig> BuildingsAndResources; }
[Core, ContextComponent, GenerateAnyStateListener] public sealed class RaidComponent : IComponent { public bool IsShadowVillage; }
/// <summary>
/// Test for the component before reading Successful: false is the result of an ended raid, while a
/// raid still running has no component at all.
/// </summary>
[Core, GenerateStateListener] public sealed class RaidEndComponent : IComponent { public bool Successful; }
[Core, GenerateStateListener] public sealed class RaidStarsEarnedComponent : IComponent { public int Value; }
/// <summary>
/// The two fields use different clocks, UTC seconds for the end and ticks for the start, so
/// subtracting one from the other does not give the raid's length.
/// </summary>
[Core, GenerateStateListener] public sealed class RaidStartedComponent : IComponent { public long RaidEndUtcSeconds; public long RaidStartedTick; }
/// <summary>
/// A stored number, so adding or removing a RaidWinConditionBuildingComponent marker does not
/// change it.
/// </summary>
[Core] public sealed class RaidTotalWinConditionBuildingsComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class RaidTrophiesRatingComponent : IComponent { public RaidTrophiesRating Value; }
[Core] public sealed class RaidUnitModifierComponent : IComponent { public UnitModifier Value; }
[Core, GenerateStateListener] public sealed class RaidVillageDestroyRateComponent : IComponent { public float Value; }
[Core] public sealed class RaidWinConditionBuildingComponent : IComponent;
[Core, GenerateStateListener] public sealed class RemainingRaidPreparationSecondsComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class RemainingRaidSecondsComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class RemainingTotalRaidResourcesComponent : IComponent { public ResourceConfig Value; }
[Core] public sealed class TotalRaidResourcesComponent : IComponent { public ResourceConfig Value; }
[Core] public sealed class TotalRaidUnitsComponent : IComponent { public int Value; }
