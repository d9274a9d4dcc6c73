/*
 * Builds the projectile entity for a shot by copying what later steps need from the weapon, so
 * that they can read it from the projectile itself.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IProjectileFactory
{
    CoreEntity Create(
        CoreContext coreContext,
        Vector2 position,
        float height,
        CoreEntityId target,
        CoreEntityId instigator,
        CoreEntity weaponEntity
    );
}

public sealed class ProjectileFactory : IProjectileFactory
{
    public CoreEntity Create(
        CoreContext coreContext,
        Vector2 position,
        float height,
        CoreEntityId target,
        CoreEntityId instigator,
        CoreEntity weaponEntity
    )
    {
        var weapon = weaponEntity.Weapon;
        // The shooter's own attack range goes before the weapon's: a bearer with 8 and a weapon
        // with 6 give 8. Without a bearer or its range, the weapon's 6 is used.
        var range = coreContext.TryGetEntityWithId(instigator) is { HasAttackRange: true } bearer
            ? bearer.AttackRange.Shape.Radius
            : weapon.Range;

        var projectile = coreContext.CreateEntity();
        // A combat entity must exist at this point, which is why
        // ShotsFiredCreatesProjectileEntitySystem checks IsCombat before it calls.
        projectile.AddDependency(coreContext.CombatEntity!.id);
        projectile.AddTransform(Transform2D.CreateTranslation(position));
        projectile.AddLocalHeight(height);
        projectile.AddTarget(target);
        projectile.AddProjectile(
            weapon.ProjectileInfo,
            range,
            weapon.EffectAngle,
            weapon.SnipeTarget,
            weapon.PossibleTargets,
            instigator,
            weaponEntity.id
        );
        return projectile;
    }
}
