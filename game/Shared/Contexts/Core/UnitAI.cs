/*
 * Gives units their kind, their special behaviours and the progress of those behaviours. Kinds
 * such as brute, crow or spitter are markers that systems can filter on, and phases such as
 * charging, charged, running or jump attacking are markers too. Timers sit in separate components,
 * and the dependency types link a stat modifier to the unit it acts on. Leaving a phase therefore
 * means removing its marker, its timer and any linked modifier.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core] public sealed class BanditComponent : IComponent;
[Core] public sealed class BruteComponent : IComponent;
/// <summary>
/// Holds the tick and the multipliers for a rage, while EnragedComponent marks the rage in effect.
/// The cooldown field is called AttackCooldownMultiplier here and WeaponCooldownMultiplier there,
/// so copying has to map the names.
/// </summary>
[Core, GenerateStateListener]
public sealed class EnrageComponent : IComponent { public long EnrageTick; public float WalkSpeedMultiplier; public float AttackCooldownMultiplier; }
/// <summary>
/// Multipliers start at 0 in a new instance, not 1, so both need setting. As factors, 1.5 turns a
/// speed of 2 into 3, and 0.5 turns a cooldown of 40 into 20.
/// </summary>
[Core, GenerateStateListener] public sealed class EnragedComponent : IComponent { public float WalkSpeedMultiplier; public float WeaponCooldownMultiplier; }
[Core] public sealed class CamoComponent : IComponent;
[Core, GenerateStateListener] public sealed class ChargedAttackComponent : IComponent;
/// <summary>
/// The primary key allows one charged modifier per unit, so remove the old one before adding
/// another.
/// </summary>
[Core, StatModifierEffect] public sealed class ChargedDependencyComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId EntityId; }
[Core, GenerateStateListener] public sealed class ChargedStateComponent : IComponent;
[Core] public sealed class ChargerComponent : IComponent;
/// <summary>
/// Charging and charged are separate markers rather than values of one enum, so a transition must
/// remove the first when it adds the second.
/// </summary>
[Core, GenerateStateListener] public sealed class ChargingStateComponent : IComponent;
/// <summary>
/// An amount left, which has to be counted down; JumpAttackEndTickComponent instead holds a tick to
/// compare with the current one.
/// </summary>
[Core] public sealed class RemainingChargeTimeComponent : IComponent { public long Value; }
[Core] public sealed class ResetChargerComponent : IComponent;
[Core] public sealed class RemainingAccelerationToMaxSpeedTimeComponent : IComponent { public long Value; }
[Core, GenerateStateListener] public sealed class RunningStateComponent : IComponent;
[Core, StatModifierEffect] public sealed class RunSpeedDependencyComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId EntityId; }
[Core] public sealed class CrowComponent : IComponent;
[Core] public sealed class DivaComponent : IComponent;
[Core] public sealed class DogComponent : IComponent;
[Core] public sealed class ExploderComponent : IComponent;
[Core, GenerateStateListener] public sealed class RollComponent : IComponent { public float WalkSpeedMultiplier; }
[Core] public sealed class FanaticComponent : IComponent;
[Core] public sealed class JumpAttackAvailableComponent : IComponent;
[Core, GenerateStateListener] public sealed class JumpAttackComponent : IComponent;
/// <summary>
/// Uses the non-primary index, unlike the charge and run-speed dependencies, so several modifiers
/// may point at the same unit.
/// </summary>
[Core, StatModifierEffect] public sealed class JumpAttackDependencyComponent : IComponent { [EntityIndex] public CoreEntityId EntityId; }
[Core] public sealed class JumpAttackEndTickComponent : IComponent { public long Value; }
[Core] public sealed class JumpAttackResetComponent : IComponent;
[Core] public sealed class JumpAttackTargetComponent : IComponent { [EntityIndex] public CoreEntityId Value; }
[Core] public sealed class SpitterComponent : IComponent;
[Core] public sealed class UnitComponent : IComponent;
[Core, GenerateStateListener] public sealed class AngryComponent : IComponent;
[Core] public sealed class ZombieComponent : IComponent;
