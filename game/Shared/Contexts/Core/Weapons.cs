/*
 * Carries an attack from the weapon through the shot and projectile to the hit and its damage.
 * WeaponComponent holds the settings, shot components record the firing, projectile and hit
 * components copy what they need to continue on their own, and DamageComponent names the entity to
 * be hurt. Accuracy and critical values have separate types for the projectile, hit and damage
 * stages. Delayed versions hold a start and end tick, so a system must compare them with the
 * current tick before moving the attack on.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener, GenerateEventListener] public sealed class AttackRangeComponent : IComponent { public Shape2D Shape; }
[Core] public sealed class CapableToAttackComponent : IComponent;
[Core] public sealed class LocalAttackRangeComponent : IComponent { public Shape2D Shape; }
[Core, GenerateStateListener] public sealed class CurrentCooldownComponent : IComponent { public int Value; }
/// <summary>
/// Nothing enforces Min &lt;= Max, so the code that fills in the range has to.
/// </summary>
[Core] public sealed class PerShotTotalCooldownRangeComponent : IComponent { public int Min; public int Max; }
/// <summary>
/// A float because it is a generated stat, while CurrentCooldownComponent is an int. A plain cast
/// drops the fraction, so 12.5 becomes 12.
/// </summary>
[Core, GenerateStateListener, GenerateStat] public sealed class TotalCooldownComponent : IComponent { public float Value; }

/// <summary>
/// The target index is non-primary, so several pending damage entries can exist for one entity and
/// each can be applied in turn. The instigator is not indexed and cannot be used for a quick
/// lookup.
/// </summary>
[Core]
public sealed class DamageComponent : IComponent
{
    public DamageInfo Value;
    [EntityIndex, GenerateTargetListener] public CoreEntityId TargetEntityId;
    public CoreEntityId InstigatorEntityId;
}

[Core] public sealed class DamageWeaknessNormalComponent : IComponent { public float Multiplier; }
[Core, GenerateStat] public sealed class AccuracyComponent : IComponent { public float Value; }
[Core] public sealed class AccuracyDamageComponent : IComponent { public float Value; }
/// <summary>
/// A copy for the projectile stage, separate from the AccuracyComponent stat, so a later change to
/// the stat does not alter a shot already in flight.
/// </summary>
[Core] public sealed class AccuracyProjectileComponent : IComponent { public float Value; }
[Core] public sealed class AccuracyProjectileHitComponent : IComponent { public float Value; }
[Core] public sealed class AimTargetComponent : IComponent { [EntityIndex] public CoreEntityId EntityId; }
[Core, GenerateStat] public sealed class CritChanceComponent : IComponent { public float Value; }
[Core, GenerateStat] public sealed class CritDamageBonusComponent : IComponent { public float Value; }
/// <summary>
/// Chance and Multiplier describe a critical hit that is still to be decided, whereas
/// CriticalHitComponent holds just a multiplier.
/// </summary>
[Core] public sealed class CritDamageComponent : IComponent { public float Chance; public float Multiplier; }
/// <summary>
/// With no chance field, its presence means the critical hit has been settled. A multiplier of 2
/// turns 20 damage into 40; a new instance starts at 0, which would cancel the damage, so it must
/// be set.
/// </summary>
[Core] public sealed class CriticalHitComponent : IComponent { public float Multiplier; }
[Core] public sealed class CritProjectileComponent : IComponent { public float Chance; public float Multiplier; }
[Core] public sealed class CritProjectileHitComponent : IComponent { public float Chance; public float Multiplier; }
[Core, GenerateStat] public sealed class DamageBonusComponent : IComponent { public float Value; }

/// <summary>
/// The wait is EndTick minus StartTick: 100 to 112 is 12 ticks. Target and instigator are stored so
/// the shot can be completed later without asking the weapon again.
/// </summary>
[Core, GenerateSingleGroupEventListener]
public sealed class DelayedShotFiredComponent : IComponent
{
    public int StartTick;
    public int EndTick;
    public CoreEntityId TargetEntityId;
    public CoreEntityId InstigatorEntityId;
}

/// <summary>
/// The wearer is a primary key, so two items cannot name the same wearer at once; unequip the old
/// item before equipping another.
/// </summary>
[Core] public sealed class EquippedByComponent : IComponent { [PrimaryEntityIndex, GenerateTargetListener] public CoreEntityId EntityId; }
/// <summary>
/// The type does not keep Ammo between 0 and Capacity. With a capacity of 8 and 3 rounds left, a
/// full reload adds 5.
/// </summary>
[Core] public sealed class MagazineComponent : IComponent { public int Capacity; public int Ammo; public int ReloadTime; }
[Core] public sealed class MissComponent : IComponent;
/// <summary>
/// The list is null until assigned, so a reader has to allow for that as well as for an empty list.
/// </summary>
[Core] public sealed class PerShotBuildingTargetComponent : IComponent { public List<BuildingClass> BuildingTargets; }
[Core] public sealed class PartOfProjectileComponent : IComponent { [EntityIndex] public CoreEntityId ProjectileId; }

/// <summary>
/// Repeats the range, angle, sniping and target settings of WeaponComponent, so the projectile can
/// carry on if the weapon changes or is removed. WeaponId here is an entity id, not the WeaponId
/// type used by SurvivorWeaponComponent.
/// </summary>
[Core, GenerateStateListener, GenerateEventListener]
public sealed class ProjectileComponent : IComponent
{
    public ProjectileInfo ProjectileInfo;
    public float Range;
    public float EffectAngle;
    public bool SnipeTarget;
    public DamageTargetType PossibleTargets;
    public CoreEntityId InstigatorEntityId;
    public CoreEntityId WeaponId;
}

/// <summary>
/// Still holds ProjectileInfo instead of DamageInfo, so the damage has to be worked out when the
/// delay ends. It has no weapon id, unlike ProjectileComponent.
/// </summary>
[Core, GenerateStateListener, GenerateEventListener]
public sealed class DelayedProjectileHitComponent : IComponent
{
    public ProjectileInfo ProjectileInfo;
    public int StartTick;
    public int EndTick;
    public CoreEntityId TargetEntityId;
    public CoreEntityId InstigatorEntityId;
    public DamageTargetType PossibleTargets;
}

[Core] public sealed class DestroyWhenProjectileHitRemovedComponent : IComponent;
[Core] public sealed class PartOfProjectileHitComponent : IComponent { [EntityIndex] public CoreEntityId ProjectileHitId; }

/// <summary>
/// Holds finished DamageInfo, with the projectile reduced to its template id, so handling the hit
/// does not need the projectile entity to exist still.
/// </summary>
[Core, GenerateGroupEventListener]
public sealed class ProjectileHitComponent : IComponent
{
    public float AreaOfEffect;
    public CoreEntityId TargetEntityId;
    public CoreEntityId InstigatorEntityId;
    public DamageInfo Damage;
    public DamageTargetType PossibleTargets;
    public TemplateId ProjectileTemplateId;
}

[Core, GenerateStateListener] public sealed class ProjectileHitHeightComponent : IComponent { public float Value; }

/// <summary>
/// Delay is the wait between hits. There is no end tick or hit count, so something else must decide
/// when the repetition stops.
/// </summary>
[Core]
public sealed class RepetitiveProjectileHitComponent : IComponent
{
    public ProjectileInfo ProjectileInfo;
    public int Delay;
    public CoreEntityId TargetEntityId;
    public CoreEntityId InstigatorEntityId;
    public DamageTargetType PossibleTargets;
}

[Core] public sealed class PulledWeaponTriggerByComponent : IComponent { public CoreEntityId EntityId; }
[Core, GenerateGroupEventListener]
public sealed class ShotFiredComponent : IComponent { public CoreEntityId TargetEntityId; public CoreEntityId InstigatorEntityId; }
/// <summary>
/// WeaponId is a primary key here and again in SurvivorWeaponPrototypeComponent, each with its own
/// index, so a weapon and its prototype can share an id.
/// </summary>
[Core] public sealed class SurvivorWeaponComponent : IComponent { [PrimaryEntityIndex] public WeaponId WeaponId; public TemplateId TemplateId; }
[Core] public sealed class SurvivorWeaponPrototypeComponent : IComponent { [PrimaryEntityIndex] public WeaponId WeaponId; public TemplateId WeaponTemplateId; }

/// <summary>
/// Settings rather than running state: Cooldown is the configured length, and the countdown belongs
/// in CurrentCooldownComponent. Changing a value here does not reach projectiles that have already
/// copied it.
/// </summary>
[Core]
public sealed class WeaponComponent : IComponent
{
    public WeaponType WeaponType;
    public ProjectileInfo ProjectileInfo;
    public float Range;
    public int Cooldown;
    public float EffectAngle;
    public int Delay;
    public bool SnipeTarget;
    public DamageTargetType PossibleTargets;
    public int Quality;
}
