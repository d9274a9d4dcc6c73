/*
 * Models effects, the triggers that release them, and the status effects and weaknesses they leave
 * on targets, all as Core data. The parts are linked by entity ids: an effect refers to its
 * instigator and its trigger, a stat modifier to its effect, and a status effect to its target.
 * Flags without fields mark the stage a trigger is in, such as enabled, active, ready or released.
 * Timing is kept in ticks, not in GameTime.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateGroupEventListener] public sealed class EffectCreatesUIMessageComponent : IComponent { public TemplateId EffectId; public Vector2 Position; }
/// <summary>
/// An absolute tick at which the delay ends, whereas RemainingEffectDelayTicksComponent is a count
/// that shrinks as time passes. With an end of 120 at tick 100, 20 remain.
/// </summary>
[Core] public sealed class EffectDelayEndTickComponent : IComponent { public long Value; }
[Core] public sealed class EffectInstigatedByComponent : IComponent { public CoreEntityId InstigatorEntityId; }
[Core] public sealed class EffectPositionComponent : IComponent { public Transform2D Value; }
[Core, GenerateStateListener] public sealed class EffectReadyComponent : IComponent;
[Core] public sealed class EffectTemplateComponent : IComponent { public TemplateId Value; }
/// <summary>
/// Indexed by trigger, so the effects of one trigger can be found from its entity id. The
/// instigator above has no index.
/// </summary>
[Core] public sealed class EffectTriggeredByComponent : IComponent { [EntityIndex, GenerateTargetListener] public CoreEntityId TriggerEntityId; }
[Core, GenerateStateListener] public sealed class RemainingEffectDelayTicksComponent : IComponent { public long Value; }
[Core] public sealed class AttackSpeedSlowDownEffectComponent : IComponent { public float Value; }
[Core] public sealed class MovementSlowDownEffectComponent : IComponent { public float Value; }
/// <summary>
/// Links a stat modifier back to its effect. The index makes it possible to find an effect's
/// modifiers, for instance when the effect ends.
/// </summary>
[Core, StatModifierEffect] public sealed class StatModifierOfEffectComponent : IComponent { [EntityIndex] public CoreEntityId EffectEntityId; }
[Core] public sealed class SurvivorStunEffectComponent : IComponent;
/// <summary>
/// First of six components of the same shape, one per damage type, so an entity can hold modifiers
/// for several types side by side. Priority allows competing weaknesses to be ranked, and
/// WeaknessId tells which one supplied the value. A new damage type needs its own component here.
/// </summary>
[Core] public sealed class DamageWeaknessEffectAcidModifierComponent : IComponent { public float Value; public PriorityType Priority; public CoreEntityId WeaknessId; }
[Core] public sealed class DamageWeaknessEffectElectroModifierComponent : IComponent { public float Value; public PriorityType Priority; public CoreEntityId WeaknessId; }
[Core] public sealed class DamageWeaknessEffectExplosiveModifierComponent : IComponent { public float Value; public PriorityType Priority; public CoreEntityId WeaknessId; }
[Core] public sealed class DamageWeaknessEffectFireModifierComponent : IComponent { public float Value; public PriorityType Priority; public CoreEntityId WeaknessId; }
[Core] public sealed class DamageWeaknessEffectHailModifierComponent : IComponent { public float Value; public PriorityType Priority; public CoreEntityId WeaknessId; }
[Core] public sealed class DamageWeaknessEffectNormalModifierComponent : IComponent { public float Value; public PriorityType Priority; public CoreEntityId WeaknessId; }

[Core]
public sealed class WeaknessEffectComponent : IComponent
{
    public DamageTargetType WeaknessTargetType;
    /// <summary>
    /// One weakness can alter several damage types at once. The array is null in a new instance
    /// until set.
    /// </summary>
    public DamageTypeModificator[] DamageTypeModificators;
    public PriorityType Priority;
}

[Core] public sealed class WeaknessEffectInstigatedByComponent : IComponent { public CoreEntityId Value; }
[Core, GenerateStateListener] public sealed class EffectTriggerActiveComponent : IComponent;
[Core] public sealed class EffectTriggerComponent : IComponent;
/// <summary>
/// A length in ticks, while EffectTriggerEndTickComponent holds an absolute tick; the two must not
/// be compared directly.
/// </summary>
[Core] public sealed class EffectTriggerCooldownComponent : IComponent { public long Value; }
[Core] public sealed class EffectTriggerEnabledComponent : IComponent;
[Core] public sealed class EffectTriggerEndTickComponent : IComponent { public long Value; }
[Core, GenerateStateListener] public sealed class EffectTriggerReadyComponent : IComponent;
[Core] public sealed class EffectTriggerReleasedComponent : IComponent;
[Core] public sealed class PassiveEffectTriggerComponent : IComponent;
/// <summary>
/// Same field as ShapeEffectTriggerComponent, so the component type alone tells a local shape from
/// the other kind. Mixing them up compiles but puts the shape in the wrong space.
/// </summary>
[Core] public sealed class LocalShapeEffectTriggerComponent : IComponent { public Shape2D Shape; }
[Core] public sealed class ShapeEffectTriggerComponent : IComponent { public Shape2D Shape; }
[Core, GenerateStateListener] public sealed class TriggerableAmountComponent : IComponent { public int Value; }
/// <summary>
/// Unlimited use is a flag of its own and not a special number in TriggerableAmountComponent, so
/// check for it before reading or lowering the amount.
/// </summary>
[Core, GenerateStateListener] public sealed class TriggerableInfiniteAmountComponent : IComponent;
[Core] public sealed class TriggerableByInputComponent : IComponent;
[Core] public sealed class StatusEffectDurationComponent : IComponent { public long Value; }
[Core] public sealed class StatusEffectPriorityTypeComponent : IComponent { public PriorityType Value; }
[Core, GenerateStateListener] public sealed class StatusEffectResourceComponent : IComponent { public string Value; }
[Core] public sealed class StatusEffectTypeComponent : IComponent { public string Value; }
/// <summary>
/// The target is a primary index, meant for one status effect entity per target. The visualisation
/// below uses a plain index, so several visuals can share a target.
/// </summary>
[Core] public sealed class StatusEffectComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId Target; }
[Core] public sealed class StatusEffectVisualisationComponent : IComponent { [EntityIndex] public CoreEntityId TargetEntityId; public string EffectType; }
[Core, GenerateStateListener] public sealed class StunnedComponent : IComponent;
