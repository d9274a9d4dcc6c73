/*
 * Answers whether an attack can hit a victim, by flying, by kind and by overlap of shapes; a
 * missing weapon, hitbox or attack range counts as no.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Whom an attack can reach.</summary>
static class Victims
{
    public static bool CanHurt(this DamageInfo damage, CoreEntity victim) => damage.canDamageFlying || !victim.IsFlying;

    public static bool CanHurt(this CoreEntity weapon, CoreEntity victim) =>
        weapon.HasWeapon && weapon.Weapon.ProjectileInfo.damageInfo.CanHurt(victim);

    /// <summary>
    /// The kinds are bit flags: with Unit and Building both set either will do, and with neither
    /// set nothing matches.
    /// </summary>
    public static bool Includes(this DamageTargetType kinds, CoreEntity victim) =>
        ((kinds & DamageTargetType.Unit) != 0 && victim.IsUnit)
        || ((kinds & DamageTargetType.Building) != 0 && victim.IsBuilding);

    public static bool IsInside(this CoreEntity victim, in Shape2D area) =>
        victim.HasHitbox && Shape2D.Overlaps(victim.Hitbox.Shape, area);

    public static bool HasInRange(this CoreEntity attacker, CoreEntity victim) =>
        attacker.HasAttackRange
        && victim.HasHitbox
        && Shape2D.Overlaps(attacker.AttackRange.Shape, victim.Hitbox.Shape);
}
