using static Wrenfield.Dunmarrow.DMShared.AttackStateType;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Gives each new entity of an attack's stage (see <see cref="AttackStages"/>) something of the entity that it came
/// from: the weapon, the projectile or the hit.
/// </summary>
abstract class HandDownSystem(CoreContext core, AttackStateType stage)
    : AddedSystem(core, AttackStages.MatcherOf(stage))
{
    protected abstract void HandDown(CoreEntity source, CoreEntity heir);

    protected sealed override void ExecuteOnEach(CoreEntity heir)
    {
        var sourceId = stage switch
        {
            OnProjectile => heir.Projectile.WeaponId,
            OnProjectileHit when heir.HasPartOfProjectile => heir.PartOfProjectile.ProjectileId,
            OnApplyDamage when heir.HasPartOfProjectileHit => heir.PartOfProjectileHit.ProjectileHitId,
            _ => CoreEntityId.Empty,
        };
        if (Core.TryGetEntityWithId(sourceId) is { } source)
            HandDown(source, heir);
    }
}
