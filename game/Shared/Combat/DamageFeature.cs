/*
 * Hands a damage bonus down the stages of an attack, flags damage entities for destruction, and
 * offers a base class for systems that react to damage that landed. The bonus is copied unchanged
 * from source to heir, with one small system for each stage.
 */
using static Wrenfield.Dunmarrow.DMShared.AttackStateType;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(AddDamageBonusOnProjectileAddedSystem),
    typeof(AddDamageBonusOnProjectileHitAddedSystem),
    typeof(AddDamageBonusOnDamageAddedSystem)
)]
public sealed partial class DamageBonusFeature : Feature;

abstract class HandDownDamageBonusSystem(CoreContext core, AttackStateType to) : HandDownSystem(core, to)
{
    protected override void HandDown(CoreEntity source, CoreEntity heir)
    {
        // The heir's own bonus wins and the two aren't combined: 1.5 on the source and 2 on the
        // heir leaves 2.
        if (source.HasDamageBonus && !heir.HasDamageBonus)
            heir.AddDamageBonus(source.DamageBonus.Value);
    }
}

sealed class AddDamageBonusOnProjectileAddedSystem(CoreContext core)
    : HandDownDamageBonusSystem(core, to: OnProjectile);

sealed class AddDamageBonusOnProjectileHitAddedSystem(CoreContext core)
    : HandDownDamageBonusSystem(core, to: OnProjectileHit);

sealed class AddDamageBonusOnDamageAddedSystem(CoreContext core) : HandDownDamageBonusSystem(core, to: OnApplyDamage);

[Children(typeof(AddDestroyComponentOnDamageEntitiesSystem))]
public sealed partial class DamageFeature : Feature;

sealed class AddDestroyComponentOnDamageEntitiesSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Damage)
{
    protected override void ExecuteOnEach(CoreEntity damage) => damage.IsDestroy = true;
}

/// <summary>Works on each damage of this tick that didn't miss and whose victim still exists.</summary>
abstract class LandedDamageSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Damage)
{
    protected abstract void OnHit(CoreEntity victim, CoreEntity damage);

    /// <summary>
    /// Sealed, so that a derived system has to put its work into OnHit and can't skip the checks.
    /// OnHit can therefore rely on a victim that was found.
    /// </summary>
    protected sealed override void ExecuteOnEach(CoreEntity damage)
    {
        if (!damage.IsMiss && Core.TryGetEntityWithId(damage.Damage.TargetEntityId) is { } victim)
            OnHit(victim, damage);
    }
}
