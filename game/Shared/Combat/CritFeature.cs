/*
 * Carries critical-hit chances, and the critical hits that come of them, through the stages of an
 * attack: projectile, projectile hit and damage. Each stage has three systems that bring it the
 * chances meant for the three stages, and one that rolls only the chance meant for the stage
 * itself. A roll that succeeds puts a CriticalHit with the multiplier on the entity, and the last
 * feature copies that to the next stage. The hand-down systems share HandDown, which gets the
 * earlier entity as source and the later one as heir.
 */
using static Wrenfield.Dunmarrow.DMShared.AttackStateType;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(CritOnProjectileFeature),
    typeof(CritOnProjectileHitFeature),
    typeof(CritApplyDamageFeature),
    typeof(CritCriticalHitFeature)
)]
public sealed partial class CritFeature : Feature;

/// <summary>
/// An attack rolls its chance of a critical hit at one of three stages (see <see cref="AttackStages"/>). This system
/// carries the chance there, and applies the weapon's own bonuses on the way.
/// </summary>
abstract class HandDownCritSystem(CoreContext core, AttackStateType to, AttackStateType rolledAt)
    : HandDownSystem(core, to)
{
    protected override void HandDown(CoreEntity source, CoreEntity heir)
    {
        // A chance that the heir already has is kept. The pattern fails on null, so past this line
        // both values are set, and the bonuses below can't create a chance where the source had
        // none.
        if (heir.CritAt(rolledAt) is not null || source.CritAt(rolledAt) is not var (chance, multiplier))
            return;

        // The chance bonus is added but the damage bonus multiplies: a chance of 0.1 with a bonus
        // of 0.05 gives 0.15, and a multiplier of 2 with a bonus of 1.5 gives 3. The bonuses
        // themselves aren't copied to the heir here.
        if (source.HasCritChance)
            chance += source.CritChance.Value;
        if (source.HasCritDamageBonus)
            multiplier *= source.CritDamageBonus.Value;
        // The chance is stored under the stage that will roll it, not the stage it has reached. So
        // a chance meant for OnApplyDamage can sit on a projectile without being rolled there.
        heir.SetCritAt(rolledAt, chance, multiplier);
    }
}

abstract class RollCritSystem(CoreContext core, IRandomNumberService random, AttackStateType stage)
    : AddedSystem(core, AttackStages.MatcherOf(stage))
{
    protected override void ExecuteOnEach(CoreEntity attack)
    {
        // The chance is looked up first, so nothing is rolled for an attack that has none for this
        // stage. Replace lets a successful roll overwrite a critical hit that is already there; a
        // failed roll leaves it alone.
        if (attack.CritAt(stage) is var (chance, multiplier) && random.Roll(chance))
            attack.ReplaceCriticalHit(multiplier);
    }
}

[Children(
    typeof(AddCritApplyDamageOnProjectileAddedSystem),
    typeof(AddCritProjectileOnProjectileAddedSystem),
    typeof(AddCritProjectileHitOnProjectileAddedSystem),
    typeof(CalculateCriticalHitOnCritProjectileAddedToProjectileEntitySystem)
)]
public sealed partial class CritOnProjectileFeature : Feature;

sealed class AddCritApplyDamageOnProjectileAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnProjectile, rolledAt: OnApplyDamage);

sealed class AddCritProjectileOnProjectileAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnProjectile, rolledAt: OnProjectile);

sealed class AddCritProjectileHitOnProjectileAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnProjectile, rolledAt: OnProjectileHit);

sealed class CalculateCriticalHitOnCritProjectileAddedToProjectileEntitySystem(
    CoreContext core,
    IRandomNumberService random
) : RollCritSystem(core, random, OnProjectile);

[Children(
    typeof(AddCritApplyDamageOnProjectileHitAddedSystem),
    typeof(AddCritProjectileOnProjectileHitAddedSystem),
    typeof(AddCritProjectileHitOnProjectileHitAddedSystem),
    typeof(CalculateCriticalHitOnCritProjectileHitAddedToProjectileHitEntitySystem)
)]
public sealed partial class CritOnProjectileHitFeature : Feature;

sealed class AddCritApplyDamageOnProjectileHitAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnProjectileHit, rolledAt: OnApplyDamage);

sealed class AddCritProjectileOnProjectileHitAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnProjectileHit, rolledAt: OnProjectile);

sealed class AddCritProjectileHitOnProjectileHitAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnProjectileHit, rolledAt: OnProjectileHit);

sealed class CalculateCriticalHitOnCritProjectileHitAddedToProjectileHitEntitySystem(
    CoreContext core,
    IRandomNumberService random
) : RollCritSystem(core, random, OnProjectileHit);

[Children(
    typeof(AddCritApplyDamageOnDamageAddedSystem),
    typeof(AddCritProjectileOnDamageAddedSystem),
    typeof(AddCritProjectileHitOnDamageAddedSystem),
    typeof(CalculateCriticalHitOnCritDamageAddedToDamageEntitySystem)
)]
public sealed partial class CritApplyDamageFeature : Feature;

sealed class AddCritApplyDamageOnDamageAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnApplyDamage, rolledAt: OnApplyDamage);

sealed class AddCritProjectileOnDamageAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnApplyDamage, rolledAt: OnProjectile);

sealed class AddCritProjectileHitOnDamageAddedSystem(CoreContext core)
    : HandDownCritSystem(core, to: OnApplyDamage, rolledAt: OnProjectileHit);

sealed class CalculateCriticalHitOnCritDamageAddedToDamageEntitySystem(CoreContext core, IRandomNumberService random)
    : RollCritSystem(core, random, OnApplyDamage);

[Children(
    typeof(AddCriticalHitToProjectileHitOnCriticalHitProjectileSystem),
    typeof(AddCriticalHitToDamageOnCriticalHitProjectileHitSystem)
)]
public sealed partial class CritCriticalHitFeature : Feature;

/// <summary>
/// Hands a critical hit down to the next stage of the attack, unless that stage already has one: crits don't stack.
/// </summary>
abstract class HandDownCriticalHitSystem(CoreContext core, AttackStateType to) : HandDownSystem(core, to)
{
    protected override void HandDown(CoreEntity source, CoreEntity heir)
    {
        // The multiplier is copied as it is. With 2 on the source and 3 on the heir, the heir
        // stays at 3.
        if (source.HasCriticalHit && !heir.HasCriticalHit)
            heir.AddCriticalHit(source.CriticalHit.Multiplier);
    }
}

/// <summary>
/// OnProjectile has no such system here, because in these features a projectile gets its critical
/// hit from its own roll.
/// </summary>
sealed class AddCriticalHitToProjectileHitOnCriticalHitProjectileSystem(CoreContext core)
    : HandDownCriticalHitSystem(core, to: OnProjectileHit);

sealed class AddCriticalHitToDamageOnCriticalHitProjectileHitSystem(CoreContext core)
    : HandDownCriticalHitSystem(core, to: OnApplyDamage);
