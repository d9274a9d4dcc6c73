/*
 * Gives a Stat entity its kind and its owner. The component type says which stat it is, and the
 * primary index on target leads from an owner to its one entity of that kind. The numbers are kept
 * in other components of the same context. A class name without its Component ending is the name
 * used in the order list on StatAttribute, so renaming a class means renaming its entry there.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Stat] public sealed class AccuracyStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class AdrenalineActiveGainStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class AdrenalinePassiveGainStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class AdrenalineRecoveryRateStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class BuildResourceEfficiencyStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class BuildSpeedStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class CorePowerRatingStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class CritChanceStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class CritDamageBonusStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
/// <summary>
/// The target need not be a character: the charger's damage bonus is requested for its weapon.
/// </summary>
[Stat] public sealed class DamageBonusStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
/// <summary>
/// The one kind whose target is a Meta entity, so its id must not be looked up in the core context.
/// </summary>
[Stat] public sealed class MetaPowerRatingStatComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId target; }
[Stat] public sealed class MissionSuccessBonusStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class MoveSpeedStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class SurvivorAccuracyStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class SurvivorCritChanceStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class SurvivorCritDamageBonusStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class SurvivorDamageBonusStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class SurvivorWalkSpeedStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
/// <summary>
/// An enraged brute changes this for its weapon, not for itself.
/// </summary>
[Stat] public sealed class TotalCooldownStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
[Stat] public sealed class WalkSpeedStatComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId target; }
