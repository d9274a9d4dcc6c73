/*
 * Carries the steps of a raid, from match search through spawning units to finish and close, as
 * components without logic.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class CloseRaidCommandComponent : IComponent;
[Command] public sealed class EndRaidCommandComponent : IComponent;
[Command] public sealed class FindMatchCommandComponent : IComponent { public bool Reroll; public bool BuyResources; }
/// <summary>
/// Keyed by unit type, so a type can have just one entry; null until set.
/// </summary>
[Command] public sealed class FinishRaidCommandComponent : IComponent { public Dictionary<SubUnitTypes, SpawnedUnit> SpawnedUnits; }
[Command] public sealed class SpawnRaidUnitCommandComponent : IComponent { public SpawnInfo SpawnInfo; }
[Command] public sealed class StartPendingRaidCommandComponent : IComponent;
