/*
 * Splits survivor stats into final values, flat integer effects and links from an effect to the
 * survivor it acts on. The types marked GenerateStat hold the resulting floats, while those marked
 * StatModifierEffect tie a weapon to its target so that the weapon can alter one of those stats.
 * The remaining effect links carry just a target. No arithmetic happens here; the order in which
 * effects are applied is up to the systems that read them.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStat] public sealed class BuildResourceEfficiencyComponent : IComponent { public float Value; }
[Core, GenerateStat] public sealed class BuildSpeedComponent : IComponent { public float Value; }
/// <summary>
/// The list is null until assigned, and nothing in this type drops an id when its entity is
/// destroyed, so readers must allow for ids that no longer resolve.
/// </summary>
[Core] public sealed class EntitiesAffectedByEffectComponent : IComponent { public List<CoreEntityId> Values; }
[Core] public sealed class SurvivorEyesightStatEffectComponent : IComponent { public int Value; }
[Core] public sealed class SurvivorMoraleStatEffectComponent : IComponent { public int Value; }
[Core] public sealed class SurvivorSpeedStatEffectComponent : IComponent { public int Value; }
[Core] public sealed class SurvivorStatEffectModifierValueComponent : IComponent { public int Value; }
[Core] public sealed class SurvivorWeaponStatEffectComponent : IComponent { public int Value; }
/// <summary>
/// This type and its siblings for eyesight, food, intelligence, morale, speed and weapons have the
/// same layout. Being separate types gives each stat its own lookup by Target, and the non-primary
/// index lets several effects act on one survivor.
/// </summary>
[Core] public sealed class CraftingStatEffectComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
[Core] public sealed class EyesightStatEffectComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
[Core] public sealed class FoodStatEffectComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
[Core] public sealed class IntelligenceStatEffectComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
[Core] public sealed class MoraleStatEffectComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
[Core] public sealed class SpeedStatEffectComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
[Core, GenerateStat] public sealed class SurvivorAccuracyComponent : IComponent { public float Value; }
/// <summary>
/// Target is a primary key, so a survivor has at most one accuracy effect; changing weapons must
/// replace or remove the old effect before adding the new one.
/// </summary>
[Core, StatModifierEffect]
public sealed class SurvivorAccuracyEffectComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId Target; public CoreEntityId WeaponEntityId; }
[Core, GenerateStat] public sealed class SurvivorCritChanceComponent : IComponent { public float Value; }
/// <summary>
/// Indexed independently of the accuracy effect, so one target can hold both kinds at once but not
/// two of this kind.
/// </summary>
[Core, StatModifierEffect]
public sealed class SurvivorCritChanceEffectComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId Target; public CoreEntityId WeaponEntityId; }
[Core, GenerateStat] public sealed class SurvivorCritDamageBonusComponent : IComponent { public float Value; }
/// <summary>
/// WeaponEntityId is not indexed, so cleaning up after a weapon starts from the survivor in Target.
/// </summary>
[Core, StatModifierEffect]
public sealed class SurvivorCritDamageBonusEffectComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId Target; public CoreEntityId WeaponEntityId; }
[Core, GenerateStat] public sealed class SurvivorDamageBonusComponent : IComponent { public float Value; }
[Core, StatModifierEffect]
public sealed class SurvivorDamageBonusEffectComponent : IComponent { [PrimaryEntityIndex] public CoreEntityId Target; public CoreEntityId WeaponEntityId; }
[Core] public sealed class WeaponsStatEffectComponent : IComponent { [EntityIndex] public CoreEntityId Target; }
